/*
 * Each test opens its own Tables, passes it a few rows of XML and checks the records that come
 * out. Some records are taken from the reader that Read returns, others from the Instance of a
 * manager that the reader fills, so the reading must come before any look at a manager. Faulty
 * cells do not throw in these tests; they show up in the Errors of Tables, which several tests
 * count.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>Tests the tables of activities, awards, shops and payments.</summary>
public class AwardTableTests
{
    [Fact]
    public void Gifts_count_their_days_as_their_kind_does()
    {
        using var tables = new Tables();
        tables.Read<DataReadMonthAward>("<g ID='1' award_item='5,2,1|6,3'/>");
        tables.Read<DataReadAddMonthAward>("<g ID='1' award_item='5,2,1' grand_total='7'/>");
        // This is the same award text as in the monthly row, read by other rules: the short entry
        // 6,3 is kept here but left out of the monthly gift, and the third number of 5,2,1 does
        // not make the item bound.
        tables.Read<DataReadFightPointAward>("<g ID='1' award_item='5,2,1|6,3' power='9' ico='a,b'/>");
        var awards = SignInManager.Instance;
        GiftVo month = awards.MonthHash[1], total = awards.AddMonthAwardHash[1], power = awards.FightPointAwardHash[1];
        // No row has a cell for the day, so 0, 1 and 1 are what the readers supply themselves.
        Assert.Equal([0, 1, 1], new[] { month, total, power }.Select(g => g.day));
        Assert.Equal([(5u, 2u, true)], month.award_item.Select(i => (i.Id, i.Num, i.isBind)));
        Assert.Equal([false, false], power.award_item.Select(i => i.isBind));
        // One value field serves both kinds: it takes grand_total (7) in one table and power (9)
        // in the other.
        Assert.Equal((7, 9, EAwardType.eAddupSign), (total.value, power.value, total.type));
        Assert.Single(tables.Errors);
    }

    /// <summary>
    /// Parts are split at the bars: model, position, scale, animation, a fifth part that is not
    /// checked, then rotation. With the model alone, position and rotation are zero, scale is one
    /// and the animation is empty.
    /// </summary>
    [Theory]
    [InlineData("a", "0 0 0|1 1 1|0 0 0|")]
    [InlineData("a|1,2,3|2,2,2|idle|4,5,6|7,8,9", "1 2 3|2 2 2|7 8 9|idle")]
    public void Models_of_awards_have_defaults(string text, string expected)
    {
        using var tables = new Tables();
        tables.Read<DataReadSevenAward>($"<s ID='1' Mod_2='{text}'/>");
        // Only Mod_2 is filled, yet its model stands at index 0, so the index is not the number of
        // the column.
        var model = SevenAwardManager.Instance.SevenDayHash[1].model_item[0];
        string Text(Vector3 v) => $"{v.X} {v.Y} {v.Z}";
        Assert.Equal(expected, $"{Text(model.modelXYZ)}|{Text(model.modelScale)}|{Text(model.rotation)}|{model.Anim_Path}");
    }

    [Fact]
    public void Vip_levels_share_their_properties()
    {
        using var tables = new Tables();
        tables.Read<DataReadVIP>("""
            <v ID="1" VIP_shuxing="3,4" VIP_shuxing_zhi="30,40" TL_num="5" VIP_tu2="none"/><v ID="2" VIP_shuxing_zhi="1"/><v ID="3" VIP_tu2="2,p"/>
            """);
        var levels = VipManager.Instance.Vips;
        Assert.Equal([30, 40], levels[1].Attributes.Values.Select(a => a.Value));
        // Privileges are keyed by the name of their column and keep the value as text; the type is
        // worked out by the reader, as no cell states it.
        Assert.Equal((SuffixType.Count, "5"), (levels[1].Privileges["TL_num"].Type, levels[1].Privileges["TL_num"].Value));
        // Pictures count from 0 and their columns from 1, so VIP_tu2 is index 1.
        Assert.Equal((VipPicType.None, VipPicType.Number), (levels[1].VipPictures[1].TipType, levels[3].VipPictures[1].TipType));
        Assert.Equal(2, tables.Errors.Count);
    }

    [Fact]
    public void Offers_for_money_are_grouped()
    {
        using var tables = new Tables();
        var offers = tables.Read<DataReadRecharge>("<r ID='5' show='3' firstItem='1001,2,0|1002,5,1'/><r ID='6' show='3' firstItem='1001,2'/>").getData();
        Assert.Equal([(1001, 2, 0), (1002, 5, 1)], offers[5].mReward.Select(r => (r.Id, r.Value, r.Value2)));
        // An entry needs three numbers to become a reward. The pair 1001,2 stays only as raw text,
        // and the reward list is empty rather than null.
        Assert.Equal(("1001,2", 0), (offers[6].m_FirstItem, offers[6].mReward.Count));
        // Group 2 exists without rows and gives an empty list, while group 4 is unknown and gives
        // null; callers have to handle both.
        Assert.Empty(RechargeManage.Instance.GetRechargeData(2)!);
        Assert.Equal([5, 6], RechargeManage.Instance.GetRechargeData(3)!);
        Assert.Null(RechargeManage.Instance.GetRechargeData(4));

        tables.Read<DataReadFirstRecharge>("<r ID='1' item_2='5' item_3='6,1'/>");
        // RechargeManager is a different class from the RechargeManage used above. Here a lone id
        // makes an item, whereas the pair 6,1 leaves item3 null.
        var first = RechargeManager.Instance.FirstChargeHash[1];
        Assert.Equal((5, null), (first.item2!.Id, first.item3));
    }

    [Fact]
    public void Activities_are_listed_by_their_groups()
    {
        using var tables = new Tables();
        var activities = tables.Read<DataReadActivitys>("""
            <a ID="1" FatherName="A" Type="9" Sort="3" Level="40" OpenType="1"/><a ID="2" FatherName="B" VictoryAward="2,500,0|19,1,0"/>
            <a ID="3" FatherName="A" Sort="2" Level="40"/><a ID="4" FatherName="A" CloseLevel="25"/><a ID="5" FatherName="A" Sort="1" CloseLevel="30"/>
            """);
        Assert.Equal(["A", "B"], activities.GetFatherList());
        // The list depends on the level of the shared player, so it is set before the call. At
        // level 30, row 5 (CloseLevel 30) is still listed and row 4 (CloseLevel 25) is not; row 3
        // appears although its Level is 40. Sort gives the order, 1 before 2.
        CharacterPlayer.character_property.level = 30;
        Assert.Equal([5, 3], activities.getActivitysByType(0).Select(a => a.id));
        // Award id 2 comes out as 1000002, that is with 1000000 added, while 19 stays as it is.
        Assert.Equal([1000002u, 19u], activities.getActivitysData(2).AwardVictory.Select(i => i.Id));
        Assert.Null(activities.getActiveByType(2));
        Assert.Null(activities.GetChildByFatherName("C"));
    }

    /// <summary>
    /// A span of the whole day is no time limit when the related task is 800000003, but it is one
    /// with task 5. Naming all seven days is no limit either, while three days are.
    /// </summary>
    [Theory]
    [InlineData("Time='00:00-24:00' relatedTaskId='800000003'", false)]
    [InlineData("Time='00:00-24:00' relatedTaskId='5'", true)]
    [InlineData("Week='7,1,2,3,4,5,6'", false)]
    [InlineData("Week='1,2,7'", true)]
    [InlineData("Time='12:00-13:00'", true)]
    public void Activities_know_whether_they_have_times(string cells, bool expected)
    {
        using var tables = new Tables();
        var activity = tables.Read<DataReadActivitys>($"<a ID='1' FatherName='A' {cells}/>").getActivitysData(1);
        Assert.Equal(expected, activity.isTimeActive);
        // Day 7 is Sunday and sorts first, so 1,2,7 becomes Sunday, Monday, Tuesday. Cases without
        // a Week cell have null here and skip the check.
        if (activity.openWeeks is { } days) Assert.Equal([DayOfWeek.Sunday, DayOfWeek.Monday, DayOfWeek.Tuesday], days.Take(3));
    }

    /// <summary>Each case has a schedule, the entries that are read from it (year, month, day and weekday with "*" for always, then the time), and
    /// whether the schedule is faulty.</summary>
    [Theory]
    [InlineData("[*][*][*][1-3,7][20:00-21:30];", "* * * 1-3,7 20:0-21:30", false)]
    [InlineData("[][2018][*][*][*]", "2018 * * * 0:0-0:0", false)]
    [InlineData("x[*]", "    0:0-0:0", false)]
    [InlineData("[*];[5-6-7]", "*    0:0-0:0;5-6    0:0-0:0", false)]
    [InlineData("[*];[-3]", "*    0:0-0:0", true)]
    [InlineData("[5-]", "", true)]
    [InlineData("[65536]", "", true)]
    [InlineData("[*][*][*][*][*]", "", true)]
    [InlineData("[*][*][*][*][10:00]", "", true)]
    public void Schedules_are_parsed(string text, string expected, bool bad)
    {
        using var tables = new Tables();
        // Empty brackets are skipped, so in [][2018] the year is 2018. A range uses its first two
        // numbers: 5-6-7 is 5-6. A faulty entry is dropped and reported, but entries before it
        // stay, as in [*];[-3]. The fifth field must be a span of times, so * and 10:00 both fail,
        // and 65536 is too big for the 16-bit cells.
        tables.Read<DataReadPandora>($"<p ID='1' OpenTime='{text}'/>");
        // A unit that was never set has null cells and prints as nothing, which is why some
        // expected texts hold runs of spaces.
        string Unit(STimeUnit unit) => unit.bLoop ? "*" :
            string.Join(',', (unit.kTimeCell ?? []).Select(c => c.bDuration ? $"{c.u16Begin}-{c.u16End}" : $"{c.u16Begin}"));
        var entries = PandoraManager.Instance.PandoraList[0].Schedule.Select(t =>
            $"{Unit(t.kYearUnit)} {Unit(t.kMonthUnit)} {Unit(t.kDayUnit)} {Unit(t.kWeekUnit)} " +
            $"{t.kDayTime.u8BeginHour}:{t.kDayTime.u8BeginMinute}-{t.kDayTime.u8EndHour}:{t.kDayTime.u8EndMinute}");
        Assert.Equal(expected, string.Join(';', entries));
        Assert.Equal(bad, tables.Errors.Count > 0);
    }

    [Fact]
    public void Shops_find_their_goods()
    {
        using var tables = new Tables();
        const string rows = "<s ID='1' itemID='7' buytimes='5'/><s ID='2' itemID='7' ResourceNum='30'/>";
        tables.Read<DataReadShop>(rows);
        var shop = tables.Read<DataReadShopConfig>(rows);
        // Both rows sell item 7; the first one read keeps the place in either lookup.
        Assert.Equal((1, 5), (ShopManager.Instance._shopHashItem[7].Id, ShopManager.Instance.ShopHash[1].canBuyNum));
        Assert.Equal((1, null), (shop.getShopVoByItemID(7)!.Id, shop.getShopVoByItemID(8)));

        // The order of cells matters: row 1 gives Parameter1 before RestrctionType and ends with
        // 0, while row 2 gives it after and keeps 9.
        tables.Read<DataReadActiveShop>("<s ID='1' Sort='3' Parameter1='9' RestrctionType='2'/><s ID='2' RestrctionType='2' Parameter1='9'/>");
        var exchange = ShopActiveManager.Instance.ShopActiveHash;
        Assert.Equal((TableSort.Table3, 0, 9), (exchange[1].Table, exchange[1].Parameter, exchange[2].Parameter));
    }

    [Fact]
    public void Categories_of_the_market_form_a_tree()
    {
        using var tables = new Tables();
        // Row 9 comes before its parent, row 1, so linking must not rely on parents being read
        // first. Children are sorted by id, giving 5, 9.
        var market = tables.Read<DataReadConSale>("""
            <c ID="9" ParentID="1" confirm="101001"/><c ID="1"/><c ID="5" ParentID="1" confirm="101001"/><c ID="6" ParentID="77"/>
            """);
        Assert.Equal([5, 9], market.getData()[1].childID);
        // Row 6 names a parent that does not exist and is not counted as a main category. Rows 9
        // and 5 share a confirm id, and the first read, 9, holds it.
        Assert.Equal((1, 9), (market.totalMainFLagCount, ConSaleManager.Instance.ConsaleDic[101001].id));
    }
}
