/*
 * Checks the shops in which points and tokens are spent, reached from the bag, from the activity
 * window or directly. The chapters give the player a balance that is chosen so that either the
 * daily limit or the money runs out first, buy goods, and compare the balance and the bag on the
 * realm. Restart shows that limits are stored, and Skip shows that they end with the day. Row
 * turns a place in the open list into a node name that Tap can find.
 */
using Qinglan;
using static Rules.eGoldType;

namespace Showcase;

/// <summary>Samples and chapters of the shops that take points and tokens.</summary>
static class TokenShowcase
{
    const uint FormationPage = 34100010;

    [Sample(ShopActiveManager.PageWindow)]
    static void Pages(Playing game) => game.Enter(new(Level: 20)).Tap("package").Tap("btnDaiBi").Tap("80000101");

    [Sample(LingChenShopView.Window)]
    static void Dust(Playing game) => game.Enter(new(Level: 20)).Tap("package").Tap("btnDaiBi").Tap($"{ShopActions.OpenDustShop}");

    [Sample(ShopActiveManager.TabWindow)]
    static void Tabs(Playing game) => game.Enter(new(Level: 20)).Open("ui_active").Tap("honourShop");

    [Chapter]
    static void SpendingTokens(Playing game)
    {
        game.Enter(new(Level: 20, With: player => player.Give(Realm.Money.Of(salary, 110), Realm.Money.Of(rongyu, 130))));
        game.Tap("package").Tap("btnDaiBi").Read("110").Picture("looks at his tokens").Tap("80000107").See("itemList/Grid/1");
        game.Tap(Row(1)).Tap("Btn_Max").Picture("takes all of today's books").Tap("Btn_Exchange").Read("今日剩余:0");
        game.Tap("close_active").See("daibiPanel");
        // Five pages at 20 each use 100 of the 110 points. The client's own count must also show
        // the 10 that are left.
        game.Check(game.OnRealm.Role.Owns(FormationPage) == 5 && ShopActiveManager.Instance.GetNum(22) == 10);

        game.Restart().Open(ShopActiveManager.PageWindow).TapText("俸禄").Read("今日剩余:0");
        // After the restart both the limit and the money stand in the way, as 10 points don't pay
        // for a page at 20. The message about the money is the one expected.
        game.Tap(Row(1)).Tap("Btn_Exchange").Read("兑换物品的消耗资源不足");
        game.Tap("close_active").Press(Key.Escape).Open(ShopActiveManager.TabWindow);
        game.Tap(Row(7)).Picture("looks at the dearest goods for honour");
        // Here the money sets the maximum: 130 pays for two at 60 each, which leaves 10 points and
        // 8 of the day's 10 pieces.
        game.Tap(Row(1)).Tap("Btn_Max").Tap("Btn_Exchange").Read("今日剩余:8").Check(game.OnRealm.Role.Owns(rongyu) == 10);
        game.Restart().Open(ShopActiveManager.TabWindow).Read("今日剩余:8").Tap("ui_activeShop/close_active").See("honourShop");
        game.Skip(TimeSpan.FromDays(2)).Tap("Table5").Tap("rightBtn/shop").Read("今日剩余:10").See("ui_activeShop");
    }

    /// <summary>Only the guild's shop accepts contribution points, so their entry in the bag leads there.</summary>
    [Chapter]
    static void FromTheBagToTheGuildShop(Playing game)
    {
        // Without a guild the entry answers with a message. Once he has joined, the same tap opens
        // the shop, and Escape leads back to the tokens in the bag.
        game.Enter(new(Level: 20)).Tap("package").Tap("btnDaiBi").Tap($"{GuildActions.OpenShop}").Read("帮派");
        PreparedGuild.Join(game.OnRealm);
        game.Tap($"{GuildActions.OpenShop}").See("ui_guild_shop/ItemPanel");
        game.Picture("is in the guild's shop");
        game.Press(Key.Escape).See("daibiPanel");
    }

    [Chapter]
    static void ExchangingSeveralTimes(Playing game)
    {
        game.Enter(new(Level: 20, With: player => player.Give(Realm.Money.Of(salary, 200)))).Open(ShopActiveManager.PageWindow).TapText("俸禄");
        // Two taps on btn_add raise the count from 1 to 3. The next exchange takes the remaining
        // two without a new choice, so the count must have been cut to what is left: 5 * 20 = 100
        // points in all.
        game.Tap(Row(1)).Tap("btn_add").Tap("btn_add").Tap("Btn_Exchange").Read("今日剩余:2").Picture("has taken three of five");
        game.Tap("Btn_Exchange").Read("今日剩余:0").Check(game.OnRealm.Role.Owns(FormationPage) == 5 && game.OnRealm.Role.Owns(salary) == 100);
    }

    [Chapter]
    static void PayingOnceForAFrame(Playing game)
    {
        game.Enter(new(Level: 20, With: player => player.Give(Realm.Money.Of(lovenum, 2 * 520)))).Open(ShopActiveManager.TabWindow).Tap("Table_2");
        // A frame costs 520, so the money would do for a second one, and the skipped day renews
        // any daily limit. That leaves the frame in the bag as the reason for the refusal.
        game.Tap(Row(5)).Tap("Btn_Exchange").Await(() => game.OnRealm.Role.Owns(lovenum) == 520).Skip(TimeSpan.FromDays(1));
        game.Tap(Row(5)).Tap("Btn_Exchange").Read("背包里已有一件").Check(game.OnRealm.Role.Owns(lovenum) == 520);
    }

    [Chapter]
    static void SpiritDust(Playing game)
    {
        game.Enter(new(Level: 20, Diamonds: 30, With: player => player.Give(Realm.Money.Of(spiritDust, 45))));
        game.Open(LingChenShopView.Window).Tap("bt_ShuaXin").Confirm().Read("无需刷新");
        game.Tap("Btn_buy").Confirm().Read("已兑换").Picture("has bought with spirit dust");
        game.Restart().Open(LingChenShopView.Window).See("Btn_buyed");
        game.Tap("bt_ShuaXin").Confirm().Gone("Btn_buyed");
        // One refresh costs 20 of the 30 diamonds. The attempt before the purchase was turned down
        // and must have cost nothing.
        game.Check(game.OnRealm.Role.Owns(zuanshi) == 10 && game.OnRealm.Role.Owns(spiritDust) < 45);
        game.Tap("Btn_buy").Confirm().See("Btn_buyed");
        game.Skip(TimeSpan.FromDays(1)).Gone("Btn_buyed");
    }

    /// <summary>
    /// Reads the name of the first node in the cell at that place. It doesn't wait, so the list
    /// must already be on the screen: a missing cell or one without children throws.
    /// </summary>
    public static string Row(int place) => Playing.Find($"itemList/Grid/{place}")!.Children[0].Name;
}
