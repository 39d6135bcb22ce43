/*
 * Plays the payments, gifts, cards, VIP ranks and gift codes, and checks amounts on the realm as
 * well as texts in the windows. The samples open one window each, and the chapters buy through the
 * payment windows or hand a product straight to the role with Products.Deliver. The extension
 * block at the end adds steps that return the game, so they fit into a chain. Many checks depend
 * on the date of the game, which SkipTo moves on and Restart can set, so the order of purchases
 * and days must be kept.
 */
using Realm;

namespace Showcase;

static class RechargeShowcase
{
    const string Window = "ui_charge";
    const uint Diamonds = 1000002, BoundDiamonds = 1000013, TigerEgg = 10000104, SecondVipPack = 4000022, Iron = 5000101;

    /// <summary>
    /// Read anew on each use, so a check after a restart sees the manager that is current then.
    /// </summary>
    static VipManager Vip => VipManager.Instance;

    [Sample(Window)]
    static void Packs(Playing game) => game.Enter(new(Level: 30, With: player => VipLevels.Raise(player, 2))).Tap("Recharge");

    [Sample("ui_pay")]
    static void Pay(Playing game) => game.Open(Window).Tap("charge/2");

    /// <summary>
    /// Opens the waiting window directly, since in a real payment it vanishes again as soon as the
    /// payment is done.
    /// </summary>
    [Sample(RechargeWaitView.Window)]
    static void Waiting(Playing game)
    {
        game.Enter(new(Level: 30));
        UIManager.Instance.openWindowUI(RechargeWaitView.Window, null);
    }

    [Sample("ui_firstCharge")]
    static void FirstGift(Playing game) => game.Enter(new(Level: 30)).TapFunction("firstCharge");

    [Sample("ui_Fristcharge")]
    static void Advertisement(Playing game) => game.Enter(new(Level: 30)).Tap("Recharge").Tap("Title/first");

    [Sample("ui_vip")]
    static void Ranks(Playing game) => game.Enter(new(Level: 30, With: player => VipLevels.Raise(player, 3))).Tap("ui_main_new/vip");

    [Sample("ui_GiftCode")]
    static void Code(Playing game) =>
        game.Enter(new(Level: 30)).TapFunction("shop_btn").Tap("Button_AddMoney").Tap("ui_charge/btn_close").Tap("recharge/code");

    [Chapter]
    static void RechargingForTheFirstTime(Playing game)
    {
        // The pack promises 315 bound diamonds before the first purchase. Afterwards it shows 15,
        // so 300 of them belong to the first time only.
        game.Enter(new(Level: 20)).TapFunction("firstCharge").TapText("前往充值").Check(game.TextOf("charge/2/present/num") == "315");
        game.Tap("charge/2").Read("30.00").Picture("is asked how to pay");
        game.Buy("alipay").Gone("ui_pay").Read("VIP2");
        game.Check(game.Owned(Diamonds) == 300 && game.Owned(BoundDiamonds) == 315).Picture("has his diamonds");
        game.Check(game.TextOf("charge/2/present/num") == "15");
        // The purchase of 30 leaves 170 of a daily 200, too little for this pack. The diamonds
        // must stay at 300 after the refusal.
        game.Tap("charge/8").Tap("wechat").Read("体验金只剩170元").Check(game.Owned(Diamonds) == 300).Tap("ui_pay/close");
        game.Tap("Title/first").Tap("ui_firstCharge/Btn").Read("已领取").Check(game.Owned(TigerEgg) == 1);
        game.Tap("ui_firstCharge/close").Gone("Title/first").CloseAll();
        game.TapFunction("leiJiChongZhi").Tap("Grid/1/CanGetAward").Sees("Grid/1/HavedGetAward").Picture("has claimed a gift for his sum");
        // Row 1 stays claimed after the restart, while row 0 was never tapped and can still be
        // claimed.
        game.Restart().TapFunction("leiJiChongZhi").Sees("Grid/1/HavedGetAward").Sees("Grid/0/CanGetAward").Check(Vip.VipLevel == 2);
    }

    [Chapter]
    static void VisitingTheLabels(Playing game)
    {
        game.Enter(new(Level: 20, Diamonds: 560)).Tap("Recharge").Tap("tab3").Picture("sees all products");
        game.Label(2).Picture("sees the first gift").TapText("前往充值").Tap("Grid/3/right").Buy("alipay");
        game.Label(2).TapText("领取奖励").Read("已领取").Check(SignInManager.Instance.firstRecharge == SignInManager.RechargeGiftTaken);
        game.Label(4).Picture("may claim for what he has bought").ClaimFirstRow().Label(9).ClaimFirstRow();
        // At level 20 two rows of the fund can be claimed. The third claim follows only after the
        // rise to level 30.
        game.Label(6).Tap("titleBG/button").Confirm().Read("已经购买").Picture("has the level fund").ClaimFirstRow().ClaimFirstRow();
        game.RiseTo(30).ClaimFirstRow();
        // The 800 is the sum spent on the two funds bought under labels 6 and 7, so label 5 must
        // be visited after both.
        game.Label(7).Tap("titleBG/button").Confirm().Read("已经购买").ClaimFirstRow().Label(5).Read("累计消费800灵玉").ClaimFirstRow();
        // Too few diamonds lead to the recharge page instead of an error, and the player returns
        // to label 8 by himself after paying.
        game.Label(8).Tap("grid2/1/button").Read("是否前往充值").Confirm().Tap("Grid/3/right").Buy("alipay").Label(8);
        // Cancelling must leave the limit at 3 of 3. The wait gives a wrong purchase time to show.
        game.Tap("grid2/0/button").Read("是否花费").Picture("is asked before he buys").Tap("btn_cancel").Wait(1).Check(game.TextOf("grid2/0/Label") == "每日限购3/3");
        // Counts what is left after each purchase: 2, 1 and then 0 of 3.
        for (int left = 2; left >= 0; left--) game.Tap("grid2/0/button").Confirm().Read($"每日限购{left}/3");
        game.Read("已售罄").Wait(4).Picture("has bought an offer out");

        game.SkipTo("2026-01-06 09:00").Restart().Tap("Recharge").Tap("tab3").Label(7).Read("登录第2天").ClaimFirstRow();
        // On the new day the recharged sum is back to 0 and the offer's limit is full again.
        game.Label(9).Read("今日充值0灵玉").Label(8).Check(game.TextOf("grid2/0/Label") == "每日限购3/3").Gone("table2");
    }

    [Chapter]
    static void OwningCards(Playing game)
    {
        game.Enter(new(Level: 20)).SkipTo("2026-01-06 10:00").Tap("Recharge").Tap("tab3").Label(3).Tap("monthcardbuy25");
        // The second tap on a card already owned must answer with a notice and start no payment.
        game.Tap("Grid/0/left").Buy("alipay").Tap("Grid/0/left").Read("已购买月卡");
        game.Tap("Grid/0/right").Buy("wechat").Tap("Grid/0/right").Read("已购买终身卡");
        // The monthly card pays 50 and the lifetime card 60, and both pay on the day of purchase.
        game.Label(3).Read("剩余30天").Read("已经购买").Picture("owns both cards").Check(CardMails(game).SequenceEqual([50, 60]));
        // The page stays open over midnight and must count down from 30 to 29 without being
        // reopened.
        game.Label(1).Read("剩余时间:30天").SkipTo("2026-01-07 00:01").Read("剩余时间:29天");
        game.SkipTo("2026-01-07 10:00").Restart().Tap("Recharge").Tap("tab3").Label(3).Read("剩余29天");
        game.Check(CardMails(game).SequenceEqual([50, 60, 50, 60]));
        // The day of purchase is the first of the 30, so one day remains on the thirtieth. After
        // the next midnight the card is offered for sale again.
        game.Restart("2026-02-04 23:00").Tap("Recharge").Tap("tab3").Label(3).Read("剩余1天").SkipTo("2026-02-05 00:01").Read("前往购买");
    }

    [Chapter]
    static void ComingBackAfterAWeek(Playing game)
    {
        game.Enter(new(Level: 20, Date: "2026-01-05 22:00"));
        // Delivered without a payment window, monthly card first. The expected mails below rely on
        // this order.
        foreach (int card in (int[])[RechargeRules.MonthCard, RechargeRules.LifetimeCard])
            Products.Deliver(game.OnRealm, game.Server.Row<ProductRow>(card)!);
        game.SkipTo("2026-01-06 00:01").Check(CardMails(game).SequenceEqual([50, 60, 50, 60]));
        // Two days grant 200 each, and the cards cost 30 and 198, which leaves 172. What was not
        // used on the first day carries over.
        game.Check(RechargeManage.Instance.Allowance == 2 * 200 - 30 - 198);
        // Six days passed since the last payment, and each card sends one mail with the sum: 300
        // and 360.
        game.Restart("2026-01-12 09:00").Check(CardMails(game)[^2..].SequenceEqual([6 * 50, 6 * 60]));
        // The monthly card has paid for 2 and then 6 of its 30 days, so 22 remain however long the
        // player was away. The lifetime card pays for all 48 days.
        game.Restart("2026-03-01 09:00").Check(CardMails(game)[^2..].SequenceEqual([22 * 50, 48 * 60]));
        // Only the lifetime card still pays. The last two mails are therefore its 48 days from
        // before and the single day of now.
        game.Restart("2026-03-02 09:00").Check(CardMails(game)[^2..].SequenceEqual([48 * 60, 60]));
    }

    [Chapter]
    static void RisingAsAGuest(Playing game)
    {
        game.Enter(new(Level: 20, Gold: 1_000_000, With: player => player.Role.Bag.Size = 60));
        // Noted before the rank rises, so that the gain can be compared with the VipPower of rank
        // 2 alone.
        uint power = game.OnRealm.Role.Power;
        // Sent as a message, so it is the realm that refuses the 61st place. The same message is
        // sent again once the rank has risen.
        new GCAskBuyBagSize(61).Send();
        game.Read("VIP等级不足").Tap("ui_main_new/vip").Gone("Button_Receive").Tap("Button_Add").Tap("charge/2").Buy("alipay").Tap("btn_close");
        game.Read("0/380").Check(game.TextOf("Top/Title/Label").Contains("380"));
        new GCAskBuyBagSize(61).Send();
        // The request names place 61, yet the bag grows to 62, the size that the window gives for
        // this rank.
        game.Await(() => BagManager.Instance.CanUseBagSize == 62).Check(Vip.BornCount == 5);
        game.Check(game.OnRealm.Role.Power == power + Vip.Vips[2].VipPower);
        game.Tap("Right").Tap("Button_Receive").Read("礼包已领").Tap("Center/2").Read("背包可扩至62格").Picture("has claimed a pack");
        game.Tap("Table2").Read("副本复活次数").Tap("Table3").Read("VIP10");
        game.Restart().Check(game.Owned(SecondVipPack) == 1 && Vip.Vips[2].IsReceive == VipState.Receiveed);

        VipLevels.Raise(game.OnRealm, VipManager.MAX_VIP_LEVEL);
        // At the highest rank there is no next goal: the label is empty and the slider is full.
        game.Tap("Recharge").Read("VIP10").Check(game.TextOf("Title/Diamond/Label") == "");
        game.Check(Playing.Find("VipNow/Slider")!.Get<Slider>().Value == 1);
        // Takes rank 2 out of the client's table to show that the window copes with a missing
        // rank. It comes last because the later checks of a chapter would miss that entry.
        Vip.Vips.Remove(2);
        game.Tap("Title/vip").Gone("Top/Title").Tap("Right").Gone("Panel/Grid/0");
    }

    [Chapter]
    static void PayingWhileTheListIsOpen(Playing game)
    {
        game.Enter(new(Level: 30)).TapFunction("Month").Tap("left/singlerecharge").Gone("2_1/rechargeGet");
        // The product arrives while the window is open, and the award button must appear without
        // reopening it.
        Products.Deliver(game.OnRealm, game.Server.Row<ProductRow>(7)!);
        game.Sees("2_1/rechargeGet").Picture("can claim the award at once");
    }

    [Chapter]
    static void RedeemingACode(Playing game)
    {
        game.Open("ui_GiftCode").Type("input", "QL888").Tap("Button_Send").Read("兑换失败");
        game.Type("input", "QL88").Tap("Button_Send").Read("兑换成功").Gone("ui_GiftCode");
        // Single also fails if the gift was mailed twice.
        game.Check(Mails(game).Single(mail => mail.Title == "迎新礼包").Attachments.Any(goods => goods.Item == Iron));
        // The same code in small letters counts as used, so case makes no difference, and the
        // realm remembers it over a restart.
        game.Restart().TapFunction("Month").Tap("Grid/code").Type("code/input", "ql88").Tap("Button_Send").Read("已被使用").Picture("tries again");
    }

    extension(Playing game)
    {
        public int Owned(uint item) => game.OnRealm.Role.Owns(item);

        // Lets a chain go on with the game after See.
        public Playing Sees(string path)
        {
            game.See(path);
            return game;
        }

        /// <summary>Taps a button that starts a payment, and waits until the payment is done.</summary>
        public Playing Buy(string path) => game.Tap(path).Sees(RechargeWaitView.Window).Gone(RechargeWaitView.Window);

        Playing Label(int label) => game.Tap($"table{label}/normal");

        Playing CloseAll()
        {
            UIManager.Instance.closeAllUI(false, false);
            return game;
        }

        // Notes the text of the first row and waits until another stands there, as a claimed row
        // gives up its place. Two neighbouring rows with the same text would make it wait in vain.
        Playing ClaimFirstRow()
        {
            string first = game.TextOf("grid1/0/level");
            return game.Tap("grid1/0/button_get").Await(() => game.TextOf("grid1/0/level") != first);
        }
    }

    /// <summary>
    /// The realm's own mailbox, so mails count even if the client has not shown them.
    /// </summary>
    static List<Mail> Mails(Playing game) => game.OnRealm.Role.State<Mailbox>().Mails;

    /// <summary>The daily amounts that the monthly cards have paid, in the order of the mails.</summary>
    static int[] CardMails(Playing game) =>
        [.. Mails(game).Where(mail => mail.Title.EndsWith("每日返还")).Select(mail => mail.Attachments.Single().Count)];
}
