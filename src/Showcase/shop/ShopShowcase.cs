/*
 * Plays the shop windows as a player would and checks the outcome on the client and on the realm.
 * Methods marked Sample bring one window to a typical state, while those marked Chapter play a
 * longer course in which Read, See, Await and Check decide whether it holds. The steps are chained
 * on one Playing object, so a step starts from the screen that the step before it left. Client
 * state comes from managers such as ShopManager, the server's state from OnRealm, and Await
 * bridges the time until the two agree.
 */
using Qinglan;

namespace Showcase;

/// <summary>Samples and chapters of the shop, and of the smaller windows that sell its offers.</summary>
static class ShopShowcase
{
    const uint Stone = 5000201, Pill = 2100001, Gift = 34000011;
    const int GiftOffer = 108;

    [Sample(ShopManager.Window)]
    static void Shop(Playing game) => game.Enter(new(Level: 20)).Tap("shop_btn").See("Items/Grid/0");

    [Sample(BtnModelView.Window)]
    static void Preview(Playing game) => game.Open(ShopManager.Window).Tap("Table5").Tap("AllMos").Tap("Grid/0/1/Item/Icon");

    [Sample(UiNameConst.ui_buypanel)]
    static void OneOffer(Playing game) =>
        game.Enter(new(Level: 20, Gold: 100, Items: [(Pill, 1)])).Tap("package").TapItem(Pill).Tap("path_商城");

    [Sample(QuickBuy.Window)]
    static void Apothecary(Playing game) => game.Enter(new(Level: 20)).TalkTo("白芷").Answer("买些药品");

    [Sample(ShopFriendsView.Window)]
    static void Friends(Playing game)
    {
        game.Open(ShopManager.Window);
        game.Befriend(game.Residents(6));
        // The offer is looked up by its id, so the sample does not depend on its place in the
        // list.
        var offer = UIManager.Instance.ViewOf<ShopView>(ShopManager.Window)!.FindShopDisplayItemById(GiftOffer)!;
        game.Tap(offer.Node.Find("Button_Buy")).Tap("zengBtn");
    }

    [Chapter]
    static void Shopping(Playing game)
    {
        // Ten plain diamonds can't pay for the five discounted stones, so the first attempt ends
        // in the hint about bound diamonds. The second pays with those: at 9 each, 100 - 5 * 9
        // leaves the 55 that are checked below.
        game.Enter(new(Level: 20, Gold: 60000, Diamonds: 10, With: player => player.Give(Realm.Money.BoundDiamonds(100))));
        game.Open(ShopManager.Window).Read("本日限购5次").Tap("Button_Max").Picture("takes all that is discounted today");
        game.Tap("Button_BuyItem").Tap("SureDiamond").Read("可以改选绑定灵玉").Picture("reads that bound diamonds would do").Tap("CancelCharge");
        game.Tap("Button_BuyItem").Tap("bindLingYuBuy").Check(game.See("tradeSureDiamond/item/yuanbao").Get<Image>().Texture is not null);
        game.Picture("pays with bound diamonds").Tap("SureDiamond").Read("本日限购0次").Read("已拥有5个");
        game.Check(game.OnRealm.Role.Owns(eGoldType.bindDiamond) == 55 && game.OnRealm.Role.Bag.Stacks.Values.Single(s => s.Item == Stone).Bound);
        game.Tap("Button_Add").Tap("Button_BuyItem").Read("已达到限购次数");

        // The daily limit has to outlast a restart and end with the day: 0 are left before and
        // after Restart, and 5 again once a day is skipped.
        game.Restart().Open(ShopManager.Window).Read("本日限购0次").Tap("Button_BuyItem").Read("已达到限购次数");
        game.Picture("finds it sold out").Skip(TimeSpan.FromDays(1)).Read("本日限购5次");
        game.Tap("Table5").Tap("AllMos").Picture("looks at the mounts").Tap("Grid/0/1/Item/Icon").Picture("previews one").Tap("Btn_CloseModel");
        // The mount costs more than he has, so the purchase leads to the charge window. Closing
        // that must bring back the same page of the shop.
        game.Tap("Grid/0/1/Button_Buy").Tap("Button_BuyItem").Tap("SureDiamond").Tap("SureCharge").Tap("ui_charge/btn_close");
        game.Sees("Grid/0/1/Backgrounds").Picture("has the mount before him again").Tap("Jinbi").Picture("turns to what gold buys");

        var shop = ShopManager.Instance;
        game.Tap("InputCount").Press(Key.D1).Press(Key.D2).Press(Key.Enter).Check(shop.SelectItemBuyCount == 12);
        // Typing for another offer starts a new count, so 3 replaces 12 and isn't appended to it.
        // Enter without a digit, as in the next step, keeps the count.
        game.Tap("Grid/0/1/Button_Buy").Tap("InputCount").Press(Key.D3).Press(Key.Enter).Check(shop.SelectItemBuyCount == 3);
        game.Tap("InputCount").Press(Key.Enter).Check(shop.SelectItemBuyCount == 3);
        // The count may stand at 99 while the pad is open. It is cut to what is left of the offer
        // when Enter is pressed, hence one check on either side of that key.
        game.Tap("Table3").Tap("InputCount").Press(Key.D9).Press(Key.D9).Check(shop.SelectItemBuyCount == 99).Press(Key.Enter);
        game.Check(shop.SelectItemBuyCount == shop.LeftOf(shop.SelectItem!));

        // The player has got gold after he chose the offer, and the number pad must allow as many as he can pay for by then.
        game.Tap("Table1").OnRealm.Pay(Realm.Money.Gold(game.OnRealm.Role.Owns(eGoldType.gold)));
        // The offer is chosen at a balance of 0, and the count is typed at 10,000. A limit
        // computed at the time of the choice would refuse the 50.
        game.Await(() => Cost.BalanceOf(eGoldType.gold) == 0).Tap("Grid/0/1/Button_Buy").OnRealm.Give(Realm.Money.Gold(10_000));
        game.Await(() => Cost.BalanceOf(eGoldType.gold) == 10_000).Tap("InputCount").Press(Key.D5).Press(Key.D0).Press(Key.Enter);
        game.Check(shop.SelectItemBuyCount == 50);
    }

    /// <summary>The player is taken to another map while the cards are still being turned.</summary>
    [Chapter]
    static void DrawingALot(Playing game)
    {
        game.Enter(new(Level: 20)).TalkTo("白芷").Answer("每日赠药").See("bonus/itemPanel/title");
        // Counted before a card is tapped, so that the ten items of the gift show up as a
        // difference.
        long before = Potions();
        game.Press(Key.Escape).Wait(0.5f).Check(Playing.Find("ui_dialog") is null);
        game.Tap("bonus/itemPanel/grid/1/unknow/normal").Wait(0.5f).GoTo(PreparedRole.Meadow).Await(() => Potions() == before + 10);
        game.GoTo(MapIds.City).TalkTo("白芷").Answer("每日赠药").Read("今天已经领过了");
        game.TalkTo("沈三娘").Answer("看看货物").Read("小还丹").Picture("sees what the grocer sells for gold");

        // Sums every stack in the bag, not just potions. The comparison therefore holds only while
        // nothing but the gift changes the bag.
        long Potions() => game.OnRealm.Role.Bag.Stacks.Values.Sum(stack => (long)stack.Count);
    }

    [Chapter]
    static void EveryTabHasGoods(Playing game)
    {
        game.Open(ShopManager.Window);
        foreach (var (page, tabs) in new[] { ("Zuanshi", 6), ("Shuijing", 2), ("Jinbi", 3) })
            for (int tab = 1; tab <= tabs; tab++)
            {
                game.Tap(page).Tap($"Pages/Table{tab}");
                // With no offer selected, the left side is null and doesn't match the type of the
                // open tab, so an empty tab fails here, as does a selection left over from the
                // previous tab.
                game.Check(ShopManager.Instance.SelectItem?.Table == ShopManager.Instance.GetSelectedShopType());
            }
    }

    [Chapter]
    static void BuyingForAFriend(Playing game)
    {
        game.Enter(new(Level: 20, Diamonds: 100)).Join(new(Name: "阿乙"));
        var (friend, former) = (game.Server.Roles.Find("阿乙")!, game.Join(new(Name: "阿甲")));
        game.Befriend([former.OnRealm.Role, friend]).Open(ShopFriendsView.Window);
        // The row is searched by name, because two friends are in the list and their order isn't
        // fixed here.
        int row = FriendManager.Instance.MyFriendList.FindIndex(one => one.Name == friend.Name);
        game.Tap($"friendsPanel/Grid/{row}/BtnSong").Read(friend.Name + "？").Picture("chooses a friend");
        // The other friend ends the friendship while the question is open, so the rows move up.
        // The gift must still go to the friend who was chosen, not to whoever now stands in that
        // row.
        former.Send(new GCAskAddFriend(GCAskAddFriend.FriendSendType.DeleteFriend, (int)game.OnRealm.Role.Id));
        game.Await(() => !FriendManager.Instance.CheckIsMyFriend("阿甲")).Check(game.TextOf("friendsPanel/Grid/0/name") == friend.Name);
        game.Tap("ui_Friends/Sure").Read("赠送成功");
        // The gift costs 20 of the 100 diamonds. It must not pass through the buyer's own bag, but
        // arrive as an attachment in the friend's mail.
        game.Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 80 && game.OnRealm.Role.Owns(Gift) == 0);
        game.Check(friend.State<Realm.Mailbox>().Mails.Exists(mail => mail.Attachments.Any(goods => goods.Item == Gift)));
    }

    [Chapter]
    static void BuyingOnTheSpot(Playing game)
    {
        game.Enter(new(Level: 20, Gold: 100, Items: [(Pill, 1)]));
        long pills = game.OnRealm.Role.Owns(Pill), gold = game.OnRealm.Role.Owns(eGoldType.gold);
        game.Open(QuickBuy.Window).Tap($"{Pill}/Btn_buy").Tap("Button_Add").Picture("takes two pills").Tap("Button_BuyItem").Read("购买成功");
        game.Tap("2100031/Btn_buy").Read("是否花费").Confirm().Read("金币不足").Tap("Btn_Close");

        game.Open(UiNameConst.ui_buypanel).Tap("InputCount").Press(Key.D9).Press(Key.D9).Press(Key.Enter).Tap("Button_BuyItem");
        // At 15 gold each, 100 / 15 gives 6 by integer division. Two pills were bought in the
        // first window for 30, so the 99 typed in the second end as four more for 60, and 10 gold
        // remain.
        game.Await(() => game.OnRealm.Role.Owns(Pill) == pills + gold / 15);
    }
}
