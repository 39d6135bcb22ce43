/*
 * Plays through the welfare window as a player would: signing in, claiming gifts, buying packs and
 * cards, and buying back missed rewards. Each chapter enters with a role whose level and
 * belongings are chosen so that the later sums come out exactly. Skips of the clock and restarts
 * then show what lasts, what begins anew with a day or a month, and whether client and realm
 * agree. The steps of a chapter build on each other, so a changed price or amount early on shifts
 * the checks after it.
 */
using Realm;

namespace Showcase;

static class WelfareShowcase
{
    const uint Gold = 1000001, Diamonds = 1000002, BoundDiamonds = 1000013, Iron = 5000101, Ticket = 10001201;
    /// <summary>
    /// These numbers serve both as the activities passed to Count and as the names of their rows in
    /// the window.
    /// </summary>
    const int DailyTasks = 27, Treasure = 13, Wanted = 14, Cave = 6;

    static SignInManager Welfare => SignInManager.Instance;

    [Sample(SignInManager.Window)]
    static void Hub(Playing game) => game.Enter(new(Level: 45, Date: "2026-01-14 10:00")).TapFunction("Month");

    [Chapter]
    static void SigningIn(Playing game)
    {
        game.Enter(new(Level: 10, Diamonds: 45)).TapFunction("Month").Sees("month/notify").Tap("btnGetMonthAward").Gone("month/notify");
        // One sign-in and two made-up days give the three days read below. The two cost 40 of the
        // 45 diamonds, so the third attempt fails and 5 remain.
        game.Tap("btnResign").Picture("is asked to make up a day").Tap("resign_now").Gone("resigntip").Tap("btnResign").Tap("resign_now");
        game.Read("3天").Tap("btnResign").Tap("resign_now").Read("灵玉不足").Tap("close_resign").Check(game.Owned(Diamonds) == 5);
        game.Picture("has signed three days").Tap("bottom/1/icon").Sees("bottom/1/monthaward/haveSigned");

        game.Tap("Grid/sevendayaward").Tap("0/getsevendayaward").Sees("0/claimed").Picture("has the first day's gift");
        game.Tap("Grid/levelaward").Tap("1/levelAwardGet").Tap("2/levelAwardGet").Gone("levelaward/notify").Picture("has his level gifts");
        game.Tap("fightpower").Picture("sees the gifts for power");
        // The notice goes away only when nothing is left to claim, so the loop takes each gift
        // whose required power the role has reached. The nodes are named after the gift's day, not
        // its value.
        foreach (var gift in Welfare.FightPointAwardHash.Values.Where(gift => gift.value <= game.OnRealm.Role.Power))
            game.Tap($"{gift.day}/fightAwardGet");
        game.Gone("fightpower/notify").Tap("timeaward").Gone("1/onlinegiftGet");
        // The button is gone by now, so the request is sent without it. The realm must refuse by
        // itself, until three minutes have been spent online.
        Welfare.AskAwardByType(1, EAwardType.eOnLineAward);
        game.Read("尚未达到领取条件").Skip(TimeSpan.FromMinutes(3)).Sees("timeaward/notify").Picture("has been online long enough");
        game.Tap("1/onlinegiftGet").Gone("timeaward/notify");

        // The signed days and the 180 seconds online must come back after a restart, and no
        // claimed gift may be offered again.
        game.Restart().Await(() => Welfare.havedSignDay == 3).Check(!Welfare.isHaveGiftNotify() && Welfare.GetTotalOnLineTime() >= 180);
        game.SkipTo("2026-02-01 00:01").Await(() => Welfare.havedSignDay == 0 && Welfare.isHaveGiftNotify());
        // On the first day of a month no day has been missed, so there is nothing to make up.
        game.TapFunction("Month").Gone("bottom/1/monthaward/haveSigned").Tap("btnGetMonthAward").Read("1天").Gone("btnResign");
        game.SkipTo("2026-02-02 00:01").Wait(1).Tap("btnGetMonthAward").Read("2天");

        // The client's clock may pass midnight before the realm's message about the new day arrives.
        game.SkipTo("2026-02-02 23:59:50");
        // The client jumps from 23:59:50 to midnight while the realm stays on day 2. Two seconds
        // later the realm must still be there. Ten more seconds take it past midnight as well, and
        // only then does the sign-in count as the third day.
        Global.SetServerTime(Global.getServetTime() + 10);
        game.Wait(2).Check(game.Server.Clock.Day == 2).Wait(10).Tap("btnGetMonthAward").Read("3天");
    }

    /// <summary>The player has flown to a time zone in which it is still yesterday. His day in the game stays the same.</summary>
    [Chapter]
    static void SigningInAfterAFlightWest(Playing game)
    {
        // The role signs in for 1 February, although the clock now shows 31 January.
        game.Enter(new(Level: 30, Date: "2026-02-01 00:30")).Restart("2026-01-31 22:30").TapFunction("Month").Tap("btnGetMonthAward").Read("1天");
        game.Sees("row0/0/monthaward/haveSigned").Gone("btnResign").Gone("row5").Picture("has signed in for the new month");
        // When the local clock reaches 1 February, no new day may begin, or the player would seem
        // to have missed one. The next midnight brings the second day.
        game.SkipTo("2026-02-01 00:01").Gone("btnResign").SkipTo("2026-02-02 00:01").Tap("btnGetMonthAward").Read("2天");
    }

    [Chapter]
    static void BuyingInTheHub(Playing game)
    {
        game.Enter(new(Level: 15)).TapFunction("Month").Tap("dayaward").Tap("grid/0/button").Buy("alipay").Sees("grid/0/button/bought");
        game.Check(game.Owned(Iron) == 10).Picture("has a daily pack");
        game.Tap("growUpBonus").Tap("growupList/top/button").Buy("alipay").Sees("growUpBonus/notify").Tap("grid/0/button/getButton");
        game.Sees("grid/0/button/hasget").Check(game.Owned(Diamonds) == 110).Picture("has the growth fund");
        game.Tap("Grid/monthAndseason").Tap("top/month/button").Buy("wechat").Picture("is a member").Tap("baiyin").Sees("baiyined");
        game.Check(game.Owned(BoundDiamonds) == 30);
        game.Tap("tips/monthcard").Picture("looks at the cards").Tap("monthcardbuy50").Read("立得1980灵玉").Tap("ui_charge/btn_close");

        game.Tap("dayaward").Tap("grid/2/button").Buy("alipay").Tap("left/singlerecharge").Tap("2_1/rechargeGet").Read("参与次数: 1/3");
        game.Tap("left/totalrecharge").Read("已累计充值: 93元").Tap("1_2/rechargeGet").Sees("1_2/rechargeGet_Have").Picture("claims for his sum");
        // The diamonds are spent in the realm directly, with no shop window, and the client must
        // still offer the reward for the sum spent.
        game.OnRealm.Pay(Money.Diamonds(100));
        game.Tap("left/totalcost").Tap("3_1/rechargeGet").Sees("3_1/rechargeGet_Have");

        // On a later day the daily pack is for sale again, while the membership and the claimed
        // reward for spending remain. The sum spent is cleared only with the new month.
        game.SkipTo("2026-01-06 09:00").Restart().TapFunction("Month").Tap("dayaward").Gone("grid/0/button/bought");
        game.Tap("Grid/monthAndseason").Sees("baiyin").Check(game.TextOf("month/lastDay/Label") == "6");
        game.Tap("left/totalcost").Sees("3_1/rechargeGet_Have");
        game.SkipTo("2026-02-01 00:01").Await(() => Welfare.TotalCost == 0 && !Welfare.IsInTotalCost(1));
    }

    [Chapter]
    static void RetrievingMissedRewards(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 10_000, Items: [(Ticket, 2)])).Gone("zhao");
        // One visit to the cave and three wanted tasks are enough to count as done, so neither row
        // may appear among the missed ones.
        foreach (int activity in (int[])[Cave, Wanted, Wanted, Wanted]) game.Count(activity);
        game.SkipTo("2026-01-06 09:00").Restart().Tap("zhao").Sees($"rows/{DailyTasks}").Picture("sees what he has missed");
        game.Gone($"rows/{Cave}").Gone($"rows/{Wanted}").Gone("left/Grid/getback/notify");
        // The better way of buying back costs 4 tickets here, and the role has 2, so the purchase
        // is refused and the tickets stay for the treasure below.
        game.Tap($"{DailyTasks}/bt_pFind").Read("2/4").Picture("lacks tickets").Tap("bt_sure").Read("不足").Tap("bt_cancel");
        ulong before = game.OnRealm.Role.Exp;
        // Paying with gold takes 8000 of the 10,000.
        game.Tap($"{DailyTasks}/bt_Find").Tap("bt_sure").Await(() => game.Owned(Gold) == 2000).Check(game.OnRealm.Role.Exp > before);
        game.Tap($"{Treasure}/bt_pFind").Tap("bt_sure").Await(() => game.Owned(Ticket) == 0);
        // Rewards bought back must not return after a restart. Other rows are left, so the note
        // for an empty list stays hidden.
        game.Restart().Tap("zhao").Sees("rows").Wait(0.5f).Gone($"rows/{DailyTasks}").Gone($"rows/{Treasure}").Gone("nothing");

        // The next day has other prices for the same missed activities, so the open question about the price closes.
        game.Tap("rows/21/bt_Find").Wait(12).Read($"{game.Owned(Gold)}/").Give(Gold).Read($"{game.Owned(Gold)}/");
        game.SkipTo("2026-01-07 00:01").Gone("ui_detail").See($"rows/{DailyTasks}");

        // At the highest level, missed activities bring no experience that could be bought back.
        game.Press(Key.Escape).RiseTo(100).SkipTo("2026-01-08 09:00").Restart().Gone("zhao");
    }
}
