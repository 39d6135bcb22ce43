/*
 * The tests read a base table, put it on the table manager and then read a second one that writes
 * into its records; that order is needed, as the later reader finds the base through the manager.
 * The last tests check values derived from an id and compare the registered tables with the packed
 * list.
 */
namespace Client.Tests;

/// <summary>Tests tables that change the rows of other tables.</summary>
public class FeatureTableTests
{
    [Fact]
    public void Stars_and_experience_join_the_heroes()
    {
        using var tables = new Tables();
        var heroes = tables.Manager.YXPuData = tables.Read<YingXiongPuData>("<h ID='7' Name='x' HeroID1='1,2'/>");
        // Rows with the same ID add to one hero's lists, and row 8, which has no hero yet, creates
        // one.
        tables.Read<HeroShengXingData>("<s ID='7' FragmentNum='5' Multiple='1'/><s ID='7' FragmentNum='9' Multiple='1.5'/><s ID='8' Multiple='2'/>");
        tables.Read<ReadHeroExp>("<e ID='30001' Experience='10'/><e ID='30002' Experience='20'/>");
        var hero = heroes.FindHeroXmlData(7)!;
        Assert.Equal([5, 9], hero.FragmentNum);
        Assert.Equal([7, 8], heroes.HeroXmlDataList.Select(h => h.id));
        // The id 30001 carries the quality in its first digit, so both rows go under 3.
        Assert.Equal([10, 20], heroes.HeroMaxExp_quality_lv[3]);
    }

    [Fact]
    public void Rulers_stand_in_their_cities()
    {
        using var tables = new Tables();
        var cities = tables.Manager.readcitysdayaward = tables.Read<ReadCitysDayAward>("<c ID='1' DayReward='5,2,1|6,3'/>");
        tables.Read<CityModel>("<c ID='1' manHead='owner'/><c ID='6' manHead='elder'/>");
        var city = cities.getStorageReward(1);
        Assert.Equal([new DayReward(5, 2, 1)], city.DayRewards);
        // Row 6 is no city of its own: it fills the second ruler of city 1.
        Assert.Equal(("owner", "elder"), (city.manHead, city.manHead_ZL));
    }

    [Fact]
    public void Forged_equipment_is_told_by_its_id()
    {
        using var tables = new Tables();
        tables.Read<DataEquipProduce>("<s ID='1004012' normalSmith_production='5,1' material3='9,2,30'/>");
        var row = HomeSteadManager.Instance.XmlEquipProduce[1004012];
        // No cell gives these four values; they are all read out of the id 1004012.
        Assert.Equal((10, 40, eUseSex.Male, true), (row.type, row.level, row.usesex, row.isSuit));
        Assert.Equal((5, 2), (row.normalProduce[0].Id, row.noramlMeterial[2]!.Value));
    }

    [Fact]
    public void Every_registered_table_is_packed()
    {
        using var tables = new Tables();
        tables.Manager.init();
        string[] packed = File.ReadAllLines(Path.Combine(Checkout.Root, "content", "tables", "list.txt"));
        // Only registered tables that are not packed fail; extra names in the list are allowed.
        Assert.Empty(tables.Manager.GetDataBase.Select(table => Path.GetFileNameWithoutExtension(table.path)).Except(packed));
    }
}
