using Showcase;
using static Showcase.ItemSteps;

namespace Client.Tests;

public sealed class ItemRuleTests
{
    [Fact]
    public void The_time_left_is_told_in_its_two_largest_units()
    {
        using var game = Playing.As(new());
        Assert.Equal(["60秒", "1分钟1秒", "1小时", "1小时1分钟"], ((int[])[60, 61, 3600, 3661]).Select(DescriptionItemView.TimeText));
    }

    [Theory]
    [InlineData(1, "")]
    [InlineData(99_999, "99999")]
    [InlineData(1_239_999, "123万")]
    [InlineData(1_990_000_000, "19.9亿")]
    public void Large_counts_are_shortened_but_never_rounded_up(long count, string text) => Assert.Equal(text, ItemCell.CountText(count));

    [Theory]
    [InlineData(1, "0")]
    [InlineData(2, "50 0")]
    [InlineData(4, "87 50 0 -50")]
    [InlineData(5, "87 50 0 -50 -87")]
    public void Gained_icons_stand_on_an_arc(int count, string heights) =>
        Assert.Equal(heights, string.Join(' ',
            Enumerable.Range(0, count).Select(icon => (int)MathF.Round(ItemShowControl.OnArc(icon, count, 100).Y))));

    [Fact]
    public void A_cell_that_takes_the_tap_itself_shows_only_counts_that_say_something()
    {
        using var game = Playing.As(new()).Tap("package");
        var node = game.See("bagPanel/Grid/9");
        var (cell, count) = (node.Add<item>(), node.Get<Label>("num"));
        (uint, uint, bool)[] cases = [(WhiteBlade, 2, false), (Iron, 1, false), (Iron, 1000, false), (Iron, 999, true)];
        foreach (var (kind, number, shown) in cases)
        {
            cell.SetInfo(new ItemStruct { tempId = kind, num = number });
            cell.SetItemNum();
            Assert.Equal(((int)number, shown), (cell.GetNum(), count.Active));
        }
        cell.SetInfoNull();
        game.Tap(node).Read("青岚铁");
        Assert.Null(Playing.Find("itemtips/3"));
    }

    [Fact]
    public void Several_stacks_are_sold_once_and_only_as_chosen()
    {
        const uint valuable = 4000012;
        using var game = Playing.As(new(Items: [(Iron, 10), (Gem, 2), (valuable, 1), (WhiteBlade, 1)])).Tap("package");
        foreach (string places in (string[])["3,99,", "4,"]) Gate.Send(MsgConstant.MSG_BAG_SALE, places);
        game.Await(() => Owned(Gem) == 0).Wait(0.5f);
        Assert.Equal((10u, 2 * (int)ItemTemplate.Of(Gem).silivePrice), (Owned(Iron), Gold));
        Assert.NotNull(EquipmentManager.GetInstance().GetDataByItemId(6));

        Gate.Send(MsgConstant.MSG_BAG_SALE, "3,5,");
        game.Read("珍贵").Check(Owned(Iron) == 10).Confirm().Await(() => Owned(Iron) + Owned(valuable) == 0);
    }

    [Fact]
    public void Only_the_last_sales_are_kept_at_both_ends()
    {
        using var game = Playing.As(new(Items: [(Iron, 80)]));
        for (int i = 0; i < 80; i++) new GCAskUseGoods(UseGoodsStatus.Sale, new ItemInfo(Iron, 3, 1, 0)).Send();
        game.Await(() => Owned(Iron) == 0).Wait(0.5f);
        Assert.Equal(Enumerable.Range(6, 75), HuiShouManager.Instance.HSitemstr.Select(sold => (int)sold.hszInstanceId));
        game.Restart();
        Assert.Equal(Enumerable.Range(6, 75), HuiShouManager.Instance.HSitemstr.Select(sold => (int)sold.hszInstanceId));
    }

    [Fact]
    public void What_has_expired_in_the_warehouse_does_not_come_back()
    {
        using var game = Playing.As(new(Items: [(Peaches, 1)])).Tap("package").Tap("btnDepot");
        game.DoubleTap(CellOf(Peaches) + "/icon").Await(() => Owned(Peaches) == 0).Skip(TimeSpan.FromHours(1));
        game.DoubleTap("Grid_depot/0/bankIcon").Read("已过期").Gone("Grid_depot/0/bankIcon");
        Assert.Equal((0u, null), (Owned(Peaches), DepotData.depotDataInstanced.GetItemByItemId(0, 0)));
    }
}
