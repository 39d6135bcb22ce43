/*
 * Checks what a player is offered when an item or a currency runs short, and how one currency is
 * exchanged for another. A call of FeebManager.CheckIsHave for more than the player owns returns
 * false and brings up the prompt, so the chapters use it both as a question and as the way to open
 * that window. They then buy, follow the listed ways to get the item, or lack the money. Balances
 * given on the realm reach the client a little later, so the steps wait before they rely on them.
 */
using Qinglan;

namespace Showcase;

/// <summary>What the game offers to a player who lacks an item or a currency.</summary>
static class ShortageShowcase
{
    const uint Stone = 5000201, Iron = 5000101, Luck = 5100001;
    const int ReducedPrice = 9;

    [Sample(FeebView.Window)]
    static void Prompt(Playing game)
    {
        game.Enter(new(Level: 12, Diamonds: 500));
        // The result is ignored: the call is made to bring up the prompt, and 9999 is far more
        // than a new player has.
        FeebManager.Instance.CheckIsHave(Stone, 9999);
    }

    [Sample(CoinChangeView.Window)]
    static void Gold(Playing game) => game.Enter(new(Diamonds: 500)).Tap("wealth/gold");

    [Sample(YuanBaoChangeView.Window)]
    static void Crystal(Playing game) => game.Enter(new(Diamonds: 500)).Open(CoinChangeView.Window).Tap("ways/crystal");

    [Sample(ExchangeCurrencyView.Window)]
    static void Diamonds(Playing game) => game.Enter(new(Diamonds: 500)).Tap("wealth/diamond");

    [Sample(Keypad.Window)]
    static void Pad(Playing game) => game.Enter(new(Diamonds: 500)).Open(CoinChangeView.Window).Tap("coindikuang");

    [Chapter]
    static void Shortage(Playing game)
    {
        game.Enter(new(Level: 12, Diamonds: 100)).Open(FeebView.Window);
        // Four are typed and Button_Add makes it five, so the purchase costs 5 * 9 = 45 and leaves
        // 55 of the 100 diamonds.
        game.Tap("InputCount").TapText("4").Picture("types a count").Tap("btnSure").Tap("Button_Add");
        game.Tap("Button_BuyItem").Gone(FeebView.Window);
        game.Await(() => FeebManager.Instance.CheckIsHave(Stone, 5)).Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 100 - 5 * ReducedPrice);

        // The player has bought all that are sold at a reduced price each day.
        game.Open(FeebView.Window).Tap("Button_Max").Tap("Button_BuyItem").Read("灵玉不足").Picture("cannot pay for so many");
        game.OnRealm.Give(Realm.Money.BoundDiamonds(5000));
        // Bound diamonds aren't taken in this window, however many he has; the message sends him
        // to the shop instead.
        game.Wait(1).Tap("Button_BuyItem").Read("在商城可以用绑定灵玉").Picture("reads where bound diamonds would do");
        game.TapText("获取途径").Read("15级开放交易行").Picture("looks where it is won");
        // The player is at level 12, so the way that opens at level 15 refuses him and leaves the
        // prompt open. The first way is open to him and closes it.
        game.Tap("Grid/1/Button").Read("15级开放此功能").See(FeebView.Window);
        game.Tap("Grid/0/Button").Gone(FeebView.Window).See(UiNameConst.ui_buypanel);

        // A player who has gold is offered the cheapest way to buy the item, although he could also pay with diamonds.
        game.CloseWindows().OnRealm.Give(Realm.Money.Gold(10_000));
        // He owns five stones, so asking for six makes him short of exactly one.
        game.Await(() => Cost.BalanceOf(eGoldType.gold) >= 10_000).Check(!FeebManager.Instance.CheckIsHave(Stone, 6));
        game.Tap("Button_BuyItem").Await(() => game.OnRealm.Role.Owns(Stone) == 6).Check(!FeebManager.Instance.CheckIsHave(Iron, 1));
        game.Tap("Button_BuyItem").Await(() => game.OnRealm.Role.Owns(Iron) == 1).CloseWindows().Check(!FeebManager.Instance.CheckIsHave(Iron, 2));
        game.TapText("获取途径").Tap("Grid/2/Button").See("ui_skill");
        game.Check(SkillLifeManger.Instance._curSelectSkillLifeType == SkillLifeType.SKILL_LIFE_WAKUANG);
        // Still 55 diamonds, which proves that the later stone and the iron were paid for in gold.
        game.Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 100 - 5 * ReducedPrice);
    }

    /// <summary>The player has no currency but bound diamonds.</summary>
    [Chapter]
    static void LackingAnyOtherCurrency(Playing game)
    {
        game.Enter(new(Level: 12)).OnRealm.Give(Realm.Money.BoundDiamonds(300));
        game.Wait(1).Check(!FeebManager.Instance.CheckIsHave(Luck, 1));
        game.Tap("Button_BuyItem").Read("在商城可以用绑定灵玉").Picture("reads where he can pay");

        // The item costs much less in gold than in diamonds, so the player is asked for gold.
        game.CloseWindows().Check(!FeebManager.Instance.CheckIsHave(Stone, 1)).Press(Key.Enter).Read("金币不足，在商城可以用绑定灵玉").Picture("lacks gold");
        // Without bound diamonds the hint about them has to go. The wait lets the earlier message
        // disappear, as the last check would fail if it were still on the screen.
        game.Check(!game.OnRealm.Pay(Realm.Money.BoundDiamonds(300)).Refused).Wait(3).Press(Key.Enter).Read("金币不足").Check(!Playing.Shows("绑定灵玉"));
        game.Give(CurrencyItems.Gold, 4000).Wait(1).Press(Key.Enter).Await(() => game.OnRealm.Role.Owns(Stone) == 1);
    }

    [Chapter]
    static void Exchanging(Playing game)
    {
        game.Enter(new(Diamonds: 100));
        long gold = game.OnRealm.Role.Owns(eGoldType.gold);
        game.Open(CoinChangeView.Window).Tap("yuanbao").Tap("coinSure").Read("元宝不足");
        // BtnCancle takes back the last digit, so 257 becomes 25. The preview of 250000 means
        // 10,000 gold for a diamond.
        game.Tap("linyu").Tap("coindikuang").TapText("2").TapText("5").TapText("7").Tap("BtnCancle").Read("250000").Picture("types 25 diamonds");
        // The first Enter closes the pad and the second confirms the exchange, so they must not
        // come in the same moment.
        game.Press(Key.Enter).Wait(0.5f).Press(Key.Enter).Gone(CoinChangeView.Window);

        game.Open(YuanBaoChangeView.Window).Press(Key.Enter).Gone(YuanBaoChangeView.Window);
        game.Open(ExchangeCurrencyView.Window).Tap("sure").Read("请输入兑换数量");
        // The 500 include what the window before gave: 1 diamond there and 4 here, at 100 each.
        game.Tap("paid/input").Press(Key.D4).Press(Key.Enter).Wait(0.5f).Press(Key.Enter).Await(() => Cost.BalanceOf(eGoldType.shuijing) == 500).Tap("cancle");

        // 71 is one more than the 70 diamonds that are left after 25 + 1 + 4 were spent.
        game.Open(Keypad.Window).Press(Key.D7).Press(Key.D1).Press(Key.Enter).Tap("coinSure").Read("可以前往充值");
        game.Restart().Check(game.OnRealm.Role.Owns(eGoldType.gold) == gold + 250_000 && game.OnRealm.Role.Owns(eGoldType.zuanshi) == 70);
    }
}
