/*
 * Compares the bag of the client with the one that the realm keeps for the same player. The
 * constructor logs in, creates a role and waits for the first items: 30 pills in place 1 and 20
 * dews in place 2. Tests then send requests or give goods on the realm, and call Settle so that
 * the answers arrive before they compare. Several expected numbers rest on these first items.
 */
using Realm;

namespace Client.Tests;

public sealed class BagTests : IDisposable
{
    /// <summary>
    /// The first four are kinds of items, while PillOffer is the number of an offer in the shop.
    /// </summary>
    const uint Pill = 2100001, Dew = 2100011, Sword = 10110510, Bundle = 4000001, PillOffer = 1001;

    readonly World world = new();

    public BagTests()
    {
        world.Login();
        world.CreateRole("青岚");
        world.Until(() => Bag.IsFristGetBagItems);
    }

    /// <summary>
    /// This is the bag of the client. The class of the realm with the same name has to be written
    /// as Realm.Bag.
    /// </summary>
    static ItemManager Bag => ItemManager.GetInstance();
    Player OnRealm => world.Server.Players.Values.Single();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Each_record_tells_what_became_of_its_place()
    {
        var told = new List<string>();
        ItemEvent.GetInstance().EventItemchange += (_, type) => told.Add(type.ToString());
        (ushort Place, uint Kind, uint Count, uint End)[] records =
            [(5, Pill, 3, 0), (5, Pill, 2, 0), (5, Pill, 2, 0), (5, Dew, 1, 1), (5, 0, 2, 0), (5, 0, 2, 0), (30000, Pill, 1, 0)];
        foreach (var (place, kind, count, end) in records) Bag.Change(new() { instanceId = place, tempId = kind, num = count, endTime = end });
        // The first three records fill place 5, lower its count from 3 to 2 and repeat the same
        // content, which gives Add, Num and Edit. Kind 0 empties the place, and place 30000 adds
        // nothing to the bag, so only the first two places remain.
        Assert.Equal("Add Num Edit Overdue Edit Delete", string.Join(' ', told));
        Assert.Equal([1, 2], Bag.items.Keys);
    }

    [Fact]
    public void Sales_and_uses_have_their_bytes()
    {
        byte[] sale = new GCAskUseGoods(UseGoodsStatus.Sale, [new ItemStruct { instanceId = 3, num = 1 }, new() { instanceId = 7, num = 20 }]).ToBytes();
        byte[] use = new GCAskUseGoods(UseGoodsStatus.Use, new ItemInfo(123456, 12, 1, 0)).ToBytes();
        // After the head come the status in one byte and the number of items in two, low byte
        // first. Each item has two bytes for its place, two for its count and four for its kind:
        // 20 becomes 1400, and a kind that was not set stays 0.
        Assert.Equal("010200" + "0300010000000000" + "0700140000000000", Convert.ToHexString(sale[Frame.HeadSize..]));
        Assert.Equal("000100" + "0C00010040E20100", Convert.ToHexString(use[Frame.HeadSize..]));
    }

    [Fact]
    public void Both_ends_agree_on_what_fits()
    {
        Assert.Equal(30u, Bag.GetItemNumById(Pill));
        // Pills and dew take two places, so this many swords leave a single place free.
        Assert.True(OnRealm.Give(new Realm.Goods(Sword, Realm.Bag.FirstSize - 3)).Done);
        Settle();
        Assert.Equal(Realm.Bag.FirstSize - 3, EquipmentManager.GetInstance().equipments.Keys.Count(place => place < BagManager.EQUIP_BEGIN));
        // A place holds 99 pills, so there is room for 69 beside the first 30 and for 99 in the
        // free place. One more than that is refused as a whole, 69 + 98 fits, and then there is
        // room for 1 but not for 2. Both places end full, with 198.
        foreach (var (count, fits) in ((int, bool)[])[(69 + 99 + 1, false), (69 + 98, true), (2, false), (1, true)])
        {
            // The client has to be asked before the gift, which changes the room that is left.
            Assert.Equal(fits, BagManager.Instance.CheckCanAddItemToBag(Pill, count));
            Assert.Equal(fits, OnRealm.Give(new Realm.Goods(Pill, count)).Done);
            Settle();
        }
        Assert.Equal(198u, Bag.GetItemNumById(Pill));
        Assert.Contains(TalkManager.Instance.Contents, line => line.Content.Contains("小还丹") && line.Content.EndsWith("*167"));
    }

    [Fact]
    public void Nobody_sells_what_he_lacks_or_buys_without_money()
    {
        // All three requests must fail: there is no gold yet, 31 pills are one more than he has,
        // and place 1 holds pills and not dew.
        new GCAskBuyShopItem { m_unShopItemID = PillOffer, u16ShopNum = 1 }.Send();
        Ask(UseGoodsStatus.Sale, new(Pill, 1, 31, 0));
        Ask(UseGoodsStatus.Sale, new(Dew, 1, 1, 0));
        Assert.Equal((30u, 0), (Bag.GetItemNumById(Pill), CharacterPlayer.character_asset!.gold));

        Ask(UseGoodsStatus.Sale, new(Dew, 2, 20, 0));
        new GCAskBuyShopItem { m_unShopItemID = PillOffer, u16ShopNum = 3 }.Send();
        Settle();
        // 20 dews sell for 3 each and 3 pills cost 15 each, so 60 - 45 = 15 gold remain.
        Assert.Equal((33u, 0u, 20 * 3 - 3 * 15), (Bag.GetItemNumById(Pill), Bag.GetItemNumById(Dew), CharacterPlayer.character_asset.gold));
    }

    [Fact]
    public void A_package_gives_what_it_holds()
    {
        OnRealm.Give(new Realm.Goods(Bundle, 1));
        // The bundle lies in place 3, the first one free. It adds 10 pills to the 30, and 200
        // gold.
        Ask(UseGoodsStatus.Use, new(Bundle, 3, 1, 0));
        Assert.Equal((0u, 40u, 200), (Bag.GetItemNumById(Bundle), Bag.GetItemNumById(Pill), CharacterPlayer.character_asset!.gold));
    }

    [Fact]
    public void The_guide_finds_the_item_of_its_step_and_no_other()
    {
        GuideManager.Instance.Hash[3] = new() { Id = 3, ItemId = $"{Dew},{Dew},{Dew}" };
        Global.tipBindVo = new() { Id = 2 };
        var icon = new Node("icon");
        GuideMarks.MarkInBag(icon, ItemTemplate.Of(Dew));
        Assert.Equal(3, icon.Get<TipBind>().Id);
        GuideMarks.MarkInBag(icon, ItemTemplate.Of(Pill));
        // The mark is gone only after the world has run on, so the check has to wait. The static
        // field is cleared afterwards for the tests that follow.
        Settle();
        Assert.Null(icon.GetOrNull<TipBind>());
        Global.tipBindVo = null;
    }

    void Ask(UseGoodsStatus what, ItemInfo item)
    {
        new GCAskUseGoods(what, item).Send();
        Settle();
    }

    /// <summary>
    /// The condition is never true, so the world always runs for the full second.
    /// </summary>
    void Settle() => world.Until(() => false, 1);
}
