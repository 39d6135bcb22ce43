/*
 * The tests feed small XML rows to the readers of maps, monsters, skills, items, equipment, tasks
 * and dialogues, and check the values that are derived, indexed or defaulted on the way. Results
 * are taken from the returned reader or from the manager it fills. Where one table looks into
 * another, as packages do into items, the first must be read and placed on the table manager
 * beforehand. Faults are collected in the Errors of Tables, so an expected count also shows that
 * the remaining rows were accepted.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>Tests what some readers of tables do beyond copying cells into fields.</summary>
public class CoreTableTests
{
    /// <summary>
    /// Every item row in this class carries a FeedBackValue_function cell; this one is for rows
    /// where its content does not matter. Keep it when adding rows.
    /// </summary>
    const string item = "FeedBackValue_function='0'";

    [Fact]
    public void Maps_leave_records_with_the_raids()
    {
        using var tables = new Tables();
        var maps = tables.Read<DataReadMap>("""
            <m ID="1001" mapName="field" guanka_icon="i" transferPoint3="7" transferPos2="5" transferPos1="4" disable="5"/>
            <m ID="1010" Revival="0" mount="2"/>
            """);
        var map = maps.getMapData(1001);
        // transferPoint3 fills the third of six fixed places, and the others stay 0.
        Assert.Equal([0, 0, 7, 0, 0, 0], map.transferMapIDs);
        // Unlike the points, these ids follow the order in which the cells are written, so
        // transferPos2 comes before transferPos1.
        Assert.Equal([5u, 4u], map.transId);
        Assert.Equal((MapCate.City, 1, true), (map.mapCate, map.mountRideState, map.AllowRevival));
        // The disable cell is a set of bits: 5 is 1 + 4, and FollowEnabled is true for the bits
        // that are set, despite the name of the column.
        Assert.Equal([true, true, false], new[] { 1, 4, 2 }.Select(map.FollowEnabled));
        // Cells with a single number still add a zero position each, which keeps this list as long
        // as transId.
        Assert.Equal([Vector3.Zero, Vector3.Zero], map.transferPos);
        Assert.False(maps.getMapData(1010).AllowRevival);
        // Reading a map also files a raid under the same id, with the map's name and icon.
        var raid = RaidManager.Instance.getRaidVo(1001)!;
        Assert.Equal(("field", "i", true), (raid.gateName, raid.gateIcon, raid.isHard));
        Assert.False(RaidManager.Instance.getRaidVo(1010)!.isHard);
    }

    [Fact]
    public void Monsters_are_indexed()
    {
        using var tables = new Tables();
        var kinds = tables.Read<DataReadMonster>("""
            <m ID="1" monsterType="6" level="50" attack_interval="1.5,3"/><m ID="2" monsterType="6" level="40" attack_interval="1"/>
            <m ID="3" monsterType="6" level="50"/><m ID="4" level="1"/>
            """);
        // Bosses are ordered by level, 40 before 50, and equal levels keep the order of the table,
        // so 1 comes before 3.
        Assert.Equal([2, 1, 3], kinds._getWorldBoss().Select(m => m.id));
        // The upper bound is the second number; a lone number leaves it at 0.
        Assert.Equal((3, 0), (kinds.getMonsterData(1)!.attack_interval_upper, kinds.getMonsterData(2)!.attack_interval_upper));

        var placed = tables.Read<DataReadMonsterInstance>("""
            <m ID="1" templateID="9" mapID="5" area="a"/><m ID="2" templateID="9" mapID="5" area="b"/><m ID="3" templateID="9" mapID="6" area="a"/>
            """);
        Assert.Equal([1], placed.GetMonsterInstanceID(9, 5, "a"));
        // The lookup for towers ignores the area, so it finds both monsters of map 5. Nothing
        // found is an empty list, not null.
        Assert.Equal([1, 2], placed.GetMonsterInstanceIDInTower(9, 5));
        Assert.Empty(placed.GetMonsterInstanceIDInTower(8, 5));

        var spawns = tables.Read<DataReadMonsterSpawn>("""
            <m ID="1" MapID="5" MonsterDataID="100" pathLocatePos="0"/><m ID="2" MapID="5" MonsterDataID="100"/>
            <m ID="3" MapID="5" MonsterDataID="200"/><m ID="8000001" MapID="5" MonsterDataID="300"/>
            """);
        // One spawn is kept for each kind of monster: row 2 repeats monster 100 and is passed
        // over. Row 8000001 is left out too, although no other row has its monster 300, and
        // neither case counts as an error.
        Assert.Equal([1, 3], spawns.getMonsters(5).Select(s => s.ID));
        Assert.Empty(tables.Errors);
    }

    [Fact]
    public void Rows_of_AI_belong_to_monsters_or_a_career()
    {
        using var tables = new Tables();
        // Ids starting with 1 are the monsters' rows and those starting with 2 belong to careers.
        // For CC_WUXUAN the hundreds digit may be 1 (2105) or 0 (2011), but not 2 (2205); 3001 is
        // in neither list.
        var rows = tables.Read<DataReadAI>("<a ID='1003'/><a ID='2105'/><a ID='2011'/><a ID='2205'/><a ID='3001'/>");
        Assert.Equal([1003], rows.GetAIList(false, CHARACTER_CAREER.CC_WUXUAN).Select(r => r.id));
        Assert.Equal([2105, 2011], rows.GetAIList(true, CHARACTER_CAREER.CC_WUXUAN).Select(r => r.id));
    }

    [Fact]
    public void Npcs_stand_in_the_middle_of_their_cells()
    {
        using var tables = new Tables();
        tables.Read<DataReadNPC>("""
            <n ID="7" PosXZ="12,0,34" NPC_color="FF0000,GG0000"/><n ID="8" NPC_color="00FF00"/>
            """);
        var npc = NPCManager.Instance.getNPCByID(7)!;
        // Cells are 0.25 wide and the middle adds 0.125: 12 * 0.25 + 0.125 = 3.125 and 34 * 0.25 +
        // 0.125 = 8.625.
        Assert.Equal((12, 34, new Vector3(3.125f, 0, 8.625f)), (npc.GridX, npc.GridZ, npc.npcPos));
        // GG0000 is not a hexadecimal colour, so the effect falls back to its default while the
        // name keeps its red.
        Assert.Equal((new Color(1, 0, 0), new Color(0.43f, 0.043f, 0)), (npc.nameColor, npc.effectColor));
        // Both colours must be given; with only one, even a valid one is not used and the name
        // stays white.
        Assert.Equal(Color.White, NPCManager.Instance.getNPCByID(8)!.nameColor);
    }

    [Fact]
    public void Events_of_a_model_gather_by_animation()
    {
        using var tables = new Tables();
        tables.Read<DataReadAnimationEvent>("""
            <a ID="1" type="2" modelID="9" path="p" template="t" animations="run" functionName1="f"
               functionParam1="Resources/Effect/hit_01.template" eventTime1="45"/>
            <a ID="2" type="2" modelID="9" animations="bad" eventTime1="1" eventTime3="1"/>
            <a ID="3" type="2" modelID="9" animations="die" eventTime1="30" eventTime2="60"/>
            """);
        // The key joins the kind of model, from type 2, with the modelID 9. Row 2, whose events
        // jump from 1 to 3, adds no animation and accounts for the one error.
        var model = AnimationEventDataManager.Instance.data["CT_MONSTER9"];
        Assert.Equal(["run", "die"], model.config.Keys);
        // Events are asked for by number from 1. The key is built from the function, its parameter
        // without "Resources/" and ".template", and the time as written. Times count 30 to the
        // second, so 45 becomes 1.5.
        var first = model.getAnimationEventConfig("run", 1);
        Assert.Equal(("f_Effect/hit_01_45", 1.5f, "run"), (first.key, first.time, first.name));
        Assert.Equal(2, model.getAnimationEventConfig("die")!.Count);
        Assert.Single(tables.Errors);
    }

    [Fact]
    public void Skills_are_found_by_id_and_career()
    {
        using var tables = new Tables();
        var skills = tables.Read<DataReadSkill>("""
            <s ID="10203" weaponType="3" Expend="1,2,3,4" damagePlus="3,7" lastTick="1500" needpoint="1001,2"
               shengji_xiaohao="1,100,2,50" shengji_item="5001,1" functionParam4="Resources/a.template"/>
            """);
        var skill = skills.getSkillData(10203);
        // Buff_ID is the fourth number of Expend, and lastTick turns 1500 milliseconds into 1.5
        // seconds. The parameter loses its folder and extension.
        Assert.Equal((4, 3, 1.5f, 1001, "a"), (skill.Buff_ID, skill.addAttrubuteValue!.Id, skill.lastTick, skill.materialId, skill.functionParam));
        // shengji_xiaohao is a flat list of pairs, and each pair is typed as gold whatever its id;
        // the pair of shengji_item follows as an item.
        Assert.Equal([(1, ConsumeType.Gold, 100), (2, ConsumeType.Gold, 50), (5001, ConsumeType.Item, 1)],
            skill.Consume.Select(c => (c.Id, c.Type, c.Value)));
        // SID is the skill id without its last two digits: 10203 / 100 = 102. The expression table
        // uses the same number as its ID, which is how skill 10203 finds row 102 below.
        Assert.Equal(102, SkillTalentManager.Instance.CareerSkillList[CHARACTER_CAREER.CC_MOMEI][10203].SID);
        // An unknown id gives a blank record with id 0, not null.
        Assert.Equal(0, skills.getSkillData(1).id);

        var looks = tables.Read<DataReadSkillExpression>("<s ID='102' skillAction='hit' eventTime1='60' shape='c,4,6,1.5'/><s ID='103'/>");
        var look = looks.getSkillExpressionDataBySkillID(10203)!;
        Assert.Equal(("hit", 2f, 6f), (look.animationEventConfig[0].name, look.animationEventConfig[0].time, look.sizeZ));
        // Row 103 has no shape and no event, so these are defaults.
        Assert.Equal((20, 2), (looks.getSkillExpressionData(103).sizeX, looks.getSkillExpressionData(103).time));
    }

    [Fact]
    public void Items_are_read_by_name()
    {
        using var tables = new Tables();
        // Row 7 has an empty Quality, which is reported and ends the reading: row 8 is valid but
        // never gets into the table. The second row with ID 5 is only reported, and the first
        // stays.
        var items = tables.Read<DataReadItem>("""
            <i ID="5" Name="first" UsedZhiYe="132" shortcutButton="a,b/c" NewOpenWnd="1,ui_bag,3,4,5,6,7"
               FeedBackValue_function="100,1399,1400,99" GetPath="6"/>
            <i ID="5" Name="second" FeedBackValue_function="0"/>
            <i ID="6" ItemType="19" NewOpenWnd="1,x" FeedBackValue_function="0"/>
            <i ID="7" Quality="" FeedBackValue_function="0"/>
            <i ID="8" FeedBackValue_function="0"/>
            """);
        var item = items.getTemplateData(5);
        Assert.Equal(("first", CHARACTER_CAREER.CC_MOMEI, eUseSex.NotLimit), (item.name, item.career, item.eUseSex));
        // Only the buttons before the slash go to the left list.
        Assert.Equal(["a", "b"], item.Btns_Left!);
        // The function is the seventh entry of NewOpenWnd. A short list such as 1,x keeps the flag
        // but not the name of the window, as item 6 shows below.
        Assert.Equal((1, "ui_bag", 7), (item.IsOpenUI, item.UIWndName, item.functionID));
        // Numbers from 100 to 1399 are split at the hundreds: 100 gives 1 and 0, 1399 gives 13 and
        // 99. Both 1400 and 99 lie outside and add to neither list.
        Assert.Equal([1, 13], item.feedBackFunctionId);
        Assert.Equal([0, 99], item.getRiChangId);
        Assert.Equal([eItemGetPathType.ShangCheng, eItemGetPathType.CaiJi, eItemGetPathType.FuBen], item.getPathList);
        Assert.Equal((1, ""), (items.getTemplateData(6).IsOpenUI, items.getTemplateData(6).UIWndName));
        Assert.Equal([6], FriendManager.Instance.GiftItemList);
        Assert.Equal([5, 6], items.getData().Keys);
        Assert.Equal(0u, items.getTemplateData(8).id);
        Assert.Equal("item表ID重复 重复ID = 5", tables.Errors[0]);
        Assert.Equal(2, tables.Errors.Count);
    }

    [Fact]
    public void Suits_have_one_item_for_each_part()
    {
        using var tables = new Tables();
        var items = tables.Read<DataReadItem>($"""
            <i ID="100003" Param1="1040210" {item}/><i ID="200004" Param1="1040210" Quality="2" {item}/>
            <i ID="300004" Param1="1040210" {item}/><i ID="12" Param1="1040210" {item}/><i ID="400001" Param1="9" {item}/>
            """);
        // The last digit of the id tells the part. 300004 repeats part 4 and loses to 200004,
        // which was read first; 12 is not taken, and 400001 belongs to another suit.
        Assert.Equal([100003, 200004], items.GetItemIDBySuitId(1040210));
        // There are ten places, with blank items of id 0 where nothing fits. Part 3 goes to index
        // 2, while part 4 fills both index 3 and index 8. Quality 0 accepts any quality; 2 leaves
        // only 200004.
        Assert.Equal([0, 0, 100003, 200004, 0, 0, 0, 0, 200004, 0], items.GetItemIDBySuitId2(1040210, 0).Select(i => (int)i.id));
        Assert.Equal([200004, 200004], items.GetItemIDBySuitId2(1040210, 2).Where(i => i.id != 0).Select(i => (int)i.id));
    }

    [Fact]
    public void Packages_hold_items_of_the_table()
    {
        using var tables = new Tables();
        // Packages find their items through item_config, so it has to be set before they are used.
        tables.Manager.item_config = tables.Read<DataReadItem>($"<i ID='5' Name='x' {item}/>");
        tables.Read<DataReadLoot>("<l ID='1' ItemID='5,6' ItemCount='3'/>");
        // Item 6 is not in the table and has no count, so it yields a blank item and 0 instead of
        // being dropped.
        Assert.Equal([("x", 3), ("", 0)], LootManager.Instance.Item(1)!.AwardItems.Select(i => (i.Item.name, i.Count)));

        var drops = tables.Read<DataReadDropOut>("<d ID='1' dropGoods3Rate='0.5' dropGoods10TypeID='7'/>").getDropOutData(1);
        // A slot is listed as soon as one of its cells is given, here a rate for 3 and an id for
        // 10; instance is the number in the column's name.
        Assert.Equal([3, 10], drops.getItemList().Select(d => d.instance));
        Assert.Equal((0, 7), (drops.itemid3, drops.itemid10));
    }

    [Fact]
    public void Equipment_knows_its_materials_and_attributes()
    {
        using var tables = new Tables();
        var equipment = tables.Read<DataReadEquipment>("""
            <e ID="1" Part="5" mesh1="Equip/Mesh/ring01" StateValue="1,10,3,30" EquipmentUpItem="7,1,8,2" EquipmentUpGold="500" LuckStone="9,1,1"/>
            <e ID="2" Part="12" Name="hair" StateValue="1,1"/>
            """);
        var ring = equipment.getTemplateData(1);
        // The material path is the mesh path with a Materials folder put in before the last name.
        Assert.Equal("Equip/Mesh/Materials/ring01", ring.archerMaterial);
        Assert.Equal((eFighintPropertyCate.eFPC_PAttackDL, 30, 0), (ring.bStateType2, ring.bStateValue2, ring.bStateValue3));
        // The gold cost is appended after the items as an entry with id 1.
        Assert.Equal([7, 8, 1], ring.EquipmentUpItem.Select(c => c.Id));
        // Three numbers are not a valid lucky stone, so it stays null.
        Assert.Null(ring.luckStone);
        Assert.Equal("hair", Assert.Single(FashionManager.Instance.allHairList).name);
    }

    [Fact]
    public void Levels_of_strengthening_give_attributes_to_parts()
    {
        using var tables = new Tables();
        tables.Read<DataReadStrengthen>("<s ID='205' StrengthLv='5' LuckyItemUsed='9|10' Part_3='1,100|2,50'/>");
        var level = StrengthenEquipManager.Instance.StrengthenEquipData[205];
        // The lucky cell 9|10 holds the item before the bar and its weight after it.
        Assert.Equal((5, 9, 10), (level.StrengthenLevel, level.LuckyItemUsed, level.LuckyItemUsed_Weight));
        Assert.Equal([100, 50], level.StrengthenValue[eEquipPart.eSuit].Select(a => a.Value));
    }

    [Fact]
    public void Gems_list_their_type_under_each_part()
    {
        using var tables = new Tables();
        tables.Read<DataReadGem>("""
            <g ID="1" GemType="6" EquipmentType="1,8" GemResolved="1001,2"/><g ID="2" GemType="10" EquipmentType="1" GemResolved="0"/>
            <g ID="3" GemType="6" EquipmentType="1"/>
            """);
        // Rows 1 and 3 have the same gem type, which is listed once for the part. A GemResolved of
        // 0 means no items, not an item with id 0.
        Assert.Equal([GemType.MaxHP, GemType.PhyAttack], InlayManager.Instance._equipPartGem[eEquipPart.eShoes]);
        Assert.Equal([1, 0], new[] { 1, 2 }.Select(id => MergeManager.Instance.GemHash[id].ResolvedItems.Count));
    }

    /// <summary>
    /// Value takes every second number, starting with the first, into five places; eleven numbers
    /// would need a sixth, hence the error. att_name has six places and copies the numbers as they
    /// stand only when the list is short: four are copied, eight are not.
    /// </summary>
    [Theory]
    [InlineData("3,5,7,9", "3 7 0 0 0", "3 5 7 9 0 0", 0)]
    [InlineData("1,2,3,4,5,6,7,8", "1 3 5 7 0", "0 0 0 0 0 0", 0)]
    [InlineData("1,2,3,4,5,6,7,8,9,10,11", "1 3 5 7 9", "0 0 0 0 0 0", 1)]
    public void Lists_of_the_divine_weapon_are_short_or_in_pairs(string text, string values, string names, int errors)
    {
        using var tables = new Tables();
        var row = tables.Read<DataReadArtifatCommon>($"<a ID='1' Value='{text}'/>").getData()[1];
        Assert.Equal((values, names), (string.Join(' ', row.Value), string.Join(' ', row.att_name)));
        Assert.Equal(errors, tables.Errors.Count);
    }

    [Fact]
    public void Tasks_join_their_lines()
    {
        using var tables = new Tables();
        tables.Read<DataReadTask>("""
            <t ID="1003" task_type="1" finish_value1="5,6" finish_value4="7" reward_Resource="1,100,0,2,50,1" nextID="0,2001,0" pos="10,5,20"/>
            <t ID="1001" task_type="1" finish_value1="5" reward_Item="1,100,3" pos="10,0"/>
            <t ID="9" task_type="20" finish_value4="7"/><t ID="10" task_type="18"/>
            """);
        var tasks = TaskManager.Instance;
        var first = tasks.TaskHash[1003];
        // Index and first task follow the order of the table, not the ids: 1003 is read before
        // 1001.
        Assert.Equal((1003u, 0, 1), (tasks.FirstID, first.taskIndex, tasks.TaskHash[1001].taskIndex));
        // finish_value1 accepts a single number only, so 5,6 leaves 0. finish_value4 is kept for
        // task type 1 but not for type 20.
        Assert.Equal((0, 5, 7u, 0u), (first.finish_value1, tasks.TaskHash[1001].finish_value1, first.finish_value4, tasks.TaskHash[9].finish_value4));
        Assert.Equal([(1, 100, 0), (2, 50, 1)], first.rewardRes.Select(r => (r.Id, r.Value, r.Value2)));
        // The first number of an item reward moves to the end: 1,100,3 becomes id 100, value 3 and
        // second value 1. Resource rewards above keep their order.
        Assert.Equal([(100, 3, 1)], tasks.TaskHash[1001].rewardItems.Select(r => (r.Id, r.Value, r.Value2)));
        // Zeros in nextID are placeholders and are dropped.
        Assert.Equal([2001u], first.nextTasks);
        // Positions use the same grid as the NPCs: 10 * 0.25 + 0.125 = 2.625. A position without
        // three numbers stays zero.
        Assert.Equal((new Vector3(2.625f, 0, 5.125f), Vector3.Zero), (first.mapPos, tasks.TaskHash[1001].mapPos));
        Assert.Equal([10u], JiangHuManager.Instance.masterTaskVoList.Select(t => t.taskID));
    }

    [Fact]
    public void Dialogues_take_their_steps_from_child_elements()
    {
        using var tables = new Tables();
        tables.Read<DataReadScenario>("""
            <p ID="4" TaskID="9" triggerType="1"><s ID="1" NPC="%p" isLeft="1"/><s ID="2" NPC="7" isLeft="2" diaCon="hello"/></p>
            """, type: 2);
        var steps = ScenarioManager.Instance.ScenarioHash[4].subScenarios;
        // The speaker %p is not a number and gives icon 0. Only isLeft 1 means left, and a step
        // without diaCon has empty text, not null.
        Assert.Equal([(0u, true, ""), (7u, false, "hello")], steps.Select(s => (s.iconID, s.iconLeft, s.content)));
    }
}
