/*
 * Passes rows or single attributes straight to three readers and checks their lookups and
 * defaults. The first two tests go through a Tables fixture, whereas the grid test calls the
 * append methods itself and needs no manager.
 */
namespace Client.Tests;

/// <summary>Tests readers for which no table is registered. The features that own them pass the rows to them.</summary>
public class UnregisteredTableTests
{
    [Fact]
    public void Effects_to_load_ahead_are_listed_once_in_the_order_of_the_rows()
    {
        using var tables = new Tables();
        var reader = tables.Read<DataReadPreloadEffects>(
            "<a ID='7' MonsterModel='wolf' EffectTemplates='bite;howl'/><a ID='3' MonsterModel='fox' EffectTemplates='howl;dust'/>");

        // Row order counts, not ID order: row 7 comes before row 3. The effect howl occurs in both
        // and keeps its first position.
        Assert.Equal(["bite", "howl", "dust"], reader.GetPreloadEffectList());
        Assert.Equal(3u, reader.GetPreloadEffectData("fox")?.unMonsterID);
        Assert.Null(reader.GetPreloadEffectData("Fox"));
        Assert.Empty(reader.GetPreloadEffectDataByID(4).MonsetEffectsList);
        // Asking for the unknown ID 4 gave an empty record, which must not have been stored.
        Assert.False(reader.HasRecord(4));
    }

    /// <summary>
    /// With both quality and Quality present, the lower-case cell wins. The last row has ID 6, so
    /// looking up 5 yields only defaults, among them quality 1.
    /// </summary>
    [Theory]
    [InlineData("<a ID='5' id='50' category='2' skillID=' 12 '/>", 50, 1, "12")]
    [InlineData("<a ID='5' quality='4' Quality='9'/>", 0, 4, "")]
    [InlineData("<a ID='6' id='60' quality='4'/>", 0, 1, "")]
    public void Older_equipment_keeps_its_defaults(string row, int id, int quality, string skill)
    {
        using var tables = new Tables();
        var equip = tables.Read<DataReadEquip>(row).getEquipData(5);
        Assert.Equal((id, quality, skill), (equip.id, equip.quality, equip.skill_id));
    }

    [Fact]
    public void Kinds_of_a_grid_file_share_their_keys_until_the_next_file()
    {
        var reader = new DataReadMapGrid();
        reader.appendMapInfoAttr(0, "Version", "1.5");
        reader.appendAttribute(1, "GridX", "8");
        reader.appendMonsterAttr(2, "Name", "wolf");
        reader.appendNPCAttr(3, "NG", "4");

        Assert.Equal(1.5f, Assert.IsType<MapInfoItem>(reader.getData()[0]).version);
        Assert.Equal(8, Assert.IsType<MapGridDataItem>(reader.getData()[1]).gridX);
        Assert.Equal("wolf", Assert.IsType<MapMonsterDataItem>(reader.getData()[2]).monsterName);
        Assert.Equal(4, Assert.IsType<MapNPCDataItem>(reader.getData()[3]).ng);
        // Key 1 already holds a MapGridDataItem, so treating it as an NPC fails in the cast.
        Assert.Throws<InvalidCastException>(() => reader.appendNPCAttr(1, "NG", "4"));

        // Asking for the root node's name also empties the data, so earlier records must be
        // fetched before this call.
        Assert.Equal("Map", reader.getRootNodeName());
        Assert.Empty(reader.getData());
    }
}
