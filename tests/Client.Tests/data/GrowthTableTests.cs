/*
 * The tests read rows for pets, mounts, wings, medals, titles, fashion colours and the clone, then
 * check how lists inside a cell are cut into places, pairs or attributes, and what happens when
 * their length is wrong. Some readers merge rows with the same ID, others keep the first. Lookups
 * that depend on the career use the shared player, which a test sets before it asks.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>Tests the tables of what a role owns: pets, mounts, looks, arts and its clone.</summary>
public class GrowthTableTests
{
    [Fact]
    public void Pets_keep_what_their_lists_hold()
    {
        using var tables = new Tables();
        var pets = tables.Read<DataReadPetData>("""
            <p ID="1" sort="2" PetItemID="7" PetSkill="11,12" attack_interval="1,2,3" succeed_probability="0,10,0,20,0,30,0,40,0,50" L_Mp_zizhi="7"/>
            <p ID="2" sort="1" PetItemID="8" attack_interval="1,2.5" anagenesis_Atk_zizhi="1,2,3,4,5,6" eFPC_Atk="1.5,2"/>
            <p ID="3" sort="3" anagenesis_Atk_zizhi="1,2"/>
            """);
        var pet = pets.getPetData(1);
        Assert.Equal([11, 12, 0, 0, 0, 0], pet.Skills);
        // Only every second number is kept, so the zeros between them vanish.
        Assert.Equal([10, 20, 30, 40, 50], pet.evolutionStarNumber);
        // The column L_Mp_zizhi is filed under the blast attack's aptitude, which its name does
        // not suggest.
        Assert.Equal(7, pet.aptitudeDatasNormal[eFighintAptitude.eFPC_BlastAttackAptitude_Grow]);
        // The upper bound is taken only from a pair; the three numbers of pet 1 leave it at 0.
        Assert.Equal((0, 2.5f), (pet.attack_interval_upper, pets.getPetData(2).attack_interval_upper));
        Assert.Equal([2, 1, 3], pets.GetPetDataList().Select(p => p.id));
        // No pet has item 9, and the lookup then answers with pet 3, the last one, rather than
        // null.
        Assert.Equal([2, 3], new[] { 8, 9 }.Select(item => pets.getPetDataByItemId(item)!.id));
        // An unknown id gives a blank pet, and asking for it does not add it to the table.
        Assert.Equal((0, 3), (pets.getPetData(9).id, pets.getData().Count));
        Assert.Single(tables.Errors);
    }

    [Fact]
    public void Pets_are_strengthened()
    {
        using var tables = new Tables();
        tables.Read<DataReadPetIntensify>("<p ID='5' intensify3='7,250' wastage15='1,5000,20,3'/>");
        var levels = PetManager.Instance.petIntensifyDictionary[5];
        // Column numbers start at 1 and the arrays at 0: intensify3 goes to index 2 and wastage15
        // to index 14. Gold is the second number of wastage15 and stars the fourth.
        Assert.Equal((250, 5000, 3), (levels.SPNumber[2], levels.goldNumber[14], levels.starNumber[14]));

        var equipment = tables.Read<DataReadPetEquipmentQiangHua>("""
            <p ID="1" Level="3" Part_2="1,100" ZhanLi_2="50"/><p ID="2" Level="4" LimitLevel="9"/><p ID="5" Level="5"/>
            """);
        // Rows are asked for by level, not by id. The row with id 5, beyond the three rows there
        // are, is not found by its level and a blank comes back.
        Assert.Equal((1, 2, 0), (equipment.getTemplateData(3).Id, equipment.getTemplateData(4).Id, equipment.getTemplateData(5).Id));
        Assert.Equal(100, equipment.getTemplateData(3).ePetEquipPartAttrDic[ePetEquipPart.ePetBreastplate][0].Value);
        Assert.Equal((true, false), (equipment.IsHadThisLimitLevelAndStrengthLevel(9, 4), equipment.IsHadThisLimitLevelAndStrengthLevel(9, 3)));

        var protection = tables.Read<DataReadPetEquipmentBaoHuQuan>("<p ID='0' DeputyEquipment1='9'/><p ID='1' DeputyEquipment3='6'/>");
        // Column 5 is not given and counts as 0. Id 0 also gives 0, even though its row holds a 9.
        Assert.Equal([6, 0, 0], new[] { (1, 3), (1, 5), (0, 1) }.Select(ask => protection.getNeedDeputyEquipmentItemNum(ask.Item1, ask.Item2)));
        Assert.Empty(tables.Errors);
    }

    [Fact]
    public void A_bad_cell_of_pet_equipment_changes_nothing()
    {
        using var tables = new Tables();
        // The second row repeats the ID with an odd count of numbers. Not even its complete pair
        // 3,30 may be taken over.
        var row = tables.Read<DataReadPetEquipment>("<p ID='1' StateValue='1,10,2,20'/><p ID='1' StateValue='3,30,4'/>").getTemplateData(1);
        Assert.Equal([10, 20], row.BaseAtrb.Select(a => a.Value));
        Assert.Equal((20, 0), (row.bStateValue2, row.bStateValue3));
    }

    [Fact]
    public void Mounts_take_unknown_columns_as_attributes()
    {
        using var tables = new Tables();
        tables.Read<DataReadMountBase>("""
            <m ID="2" dec="a" bone="b" location="1,2" eFPC_Hp="3,150" eFPC_Def="3"/><m ID="1" dec="a" location="1,2,3"/><m ID="2" speed="5"/>
            """);
        var mounts = MountManager.Instance.mountsList;
        // The bone cell replaces the text that dec gave to des. A location needs three numbers,
        // else it is zero, and the repeated ID 2 adds no mount.
        Assert.Equal([(2, "b", Vector3.Zero), (1, "a", new(1, 2, 3))], mounts.Select(m => (m.id, m.des, m.pos)));
        // The attribute's id comes from the cell, not from the column name; the lone 3 of eFPC_Def
        // is ignored without an error.
        Assert.Equal([(3, 150)], mounts[0].attribe.Select(a => (a.Id, a.Value)));

        tables.Read<DataReadMountSkill>("<m ID='1' at_cike='5,50' attr2='6,60' attr3='7'/>");
        CharacterPlayer.character_property.career = CHARACTER_CAREER.CC_JIANXIAN;
        var art = MountManager.Instance.GetMountSkilData(1, false)!;
        // Index 0 is answered by at_cike for the career set above, the others by the attr column
        // of that number. A cell that is not a pair gives null.
        Assert.Equal([50, 60, null], new[] { 0, 2, 3 }.Select(index => art.getAttribe(index)?.Value));
        Assert.Empty(tables.Errors);
    }

    [Fact]
    public void Looks_are_filed_with_their_managers()
    {
        using var tables = new Tables();
        tables.Read<DataReadWing>("<w ID='101' evoCost='1,5000' qingling='0'/><w ID='101' evoCost='2,300'/>");
        var wing = WingManager.Instance.WingHash[101];
        // Both rows go into one wing: a cost of kind 1 is gold and kind 2 diamonds, so neither
        // overwrites the other.
        Assert.Equal((5000u, 300u, false), (wing.costGold, wing.costDiamond, wing.isLimit));

        tables.Read<DataReadMedal>("<m ID='1' Level='5'/><m ID='2' Level='9' LvUp_resource='1,100,2'/><m ID='3' Level='2'/>");
        // MaxLevel is the highest level read, not the level of the last row.
        Assert.Equal((9, 1), (MedalManager.Instance.MaxLevel, MedalManager.Instance.MedalHash[2].Consumes.Count));

        tables.Read<DataReadChenghao>("<t ID='1' attr1='1,100,99,5,2,50'/><t ID='2' attr1='1,100,45'/>");
        Assert.Equal([2, 1], ChenghaoManager.Instance.FruitionList.Select(t => t.attributes.Count));

        tables.Read<DataReadFashionColor>("<c ID='1' type='1' color='1,2' costitemB='7,1' costitem='8,2'/>"
            + "<c ID='2' type='2' color='1,2,3'/><c ID='3' type='1' color='256,0,0'/>");
        var cloth = Assert.Single(FashionManager.Instance.clothColors);
        Assert.Equal([7u, 8u], cloth.costItems.Select(c => c.itemId));
        // The colour 1,2 is too short and leaves 0 but its row stays, while 256 is out of range
        // and its row is dropped. A good colour packs 16 bits for each part, with the lowest 16
        // left at zero.
        Assert.Equal((0ul, 0x1_0002_0003_0000ul), (cloth.color, FashionManager.Instance.hairColors[0].color));
        Assert.Equal(2, tables.Errors.Count);
    }

    [Fact]
    public void The_heavenly_book_knows_its_experience()
    {
        using var tables = new Tables();
        // An empty table gives null here, not an empty list.
        Assert.Null(tables.Read<DataReadTianshu>("").GetAllTianshu());
        var rows = tables.Read<DataReadTianshuExp>("<t ID='1' Type='2' Level='35' Experience='800'/><t ID='2' Type='2' Level='35' Experience='900'/>");
        // The outer key is the type times 10000 plus the level: 2 * 10000 + 35 = 20035. The second
        // row with this key is reported and dropped, so 800 stays.
        Assert.Equal(800, TianshuManager.Instance.expDic[20035][35]);
        Assert.Equal([1], rows.GetAllTianshuExp()!.Select(r => r.id));
        // Only ids from 1000 to 1999 are listed, both ends included.
        Assert.Equal([1000, 1999], tables.Read<DataReadAmbit>("<a ID='999'/><a ID='1000'/><a ID='1999'/><a ID='2000'/>").getAmbitList().Select(a => a.state));
        Assert.Single(tables.Errors);
    }

    [Fact]
    public void Steps_of_the_clone_share_their_columns()
    {
        using var tables = new Tables();
        tables.Read<DataReadFenShenYuanQiEx>("<e ID='1' level='4' momei='9,150' wuxuan='3' need_item='5'/><e ID='2' jianxian='1,2,3,4,5'/>");
        var clone = FenShenManager.Instance;
        var step = Assert.Single(clone.AllFenShenYuanQiExXmlList);
        // The level cell goes to BreakLevelInEx and leaves level at 0. Attributes need pairs, so
        // the lone 3 gives none.
        Assert.Equal((0, 4, 150, 0), (step.level, step.BreakLevelInEx, step.momeiAttributes[0].Value, step.wuxuanAttributes.Count));
        Assert.Null(step.need_item);
        // Row 2 is found by id though it is not in the list above; its fifth number has no partner
        // and is dropped.
        Assert.Equal(2, clone.YuanShenYuanQiExHashtable[2].jianxianAttributes.Count);
        tables.Read<DataReadfFenShenLearningSkill>("<s ID='1' LevelItem='5,2'/><s ID='2' LevelItem='5,2,1'/>");
        // Two numbers are an id and a value; three leave an item whose value is 0, not null.
        Assert.Equal([2, 0], clone.AllFenShenSkillXmlList.Select(s => s.LevelItem!.Value));
    }
}
