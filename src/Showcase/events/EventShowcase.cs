/*
 * Plays the timed events on a realm whose clock the samples and chapters set themselves: opening,
 * festival and merge events, blessings, the seven-day award, the star puzzle and the notices of
 * activities. A chapter enters at a fixed date, claims or buys in the window, skips to a later
 * date and checks what is still open and what has been paid. Some steps change the realm directly
 * through OnRealm, to reach a state without playing up to it. Dates must move forward in the
 * written order, because later checks rest on what was claimed on earlier days.
 */
using Realm;

namespace Showcase;

static class EventShowcase
{
    const string Opening = "ui_kaifuyouli", FestivalDay = "2026-01-07 10:00", MergeDay = "2026-01-12 10:00";
    /// <summary>
    /// The five blessings have consecutive ids from FirstBlessing, 34000006 to 34000010, and the
    /// loops below count on that.
    /// </summary>
    const uint Diamonds = 1000002, BoundDiamonds = 1000013, FirstBlessing = 34000006, Puzzle = 38001;
    const int Treasure = 13, Wolves = 43;

    [Sample(Opening)]
    static void OpeningEvents(Playing game) => game.Enter(new(Level: 30)).TapFunction("kaiFuYouLi");

    [Sample(JieRiHuoDongManager.Window)]
    static void Festival(Playing game) => game.Enter(new(Level: 30, Date: FestivalDay)).TapFunction("jieRiHuoDong");

    [Sample(HeFuHuoDongManager.Window)]
    static void Merge(Playing game) => game.Enter(new(Level: 30, Date: MergeDay, With: HasAnOldWorld)).TapFunction("heFuHuoDong").See("btnGet");

    [Sample(XinCunManager.Window)]
    static void Blessings(Playing game) => game.Enter(new(Level: 30, Items: [(FirstBlessing, 2)])).TalkTo("了尘").Answer("五福临门").See("Btn_he");

    [Sample(SevenAwardManager.Window)]
    static void SevenDays(Playing game) => game.Enter(new(Level: 10)).TapFunction("sevenAward").See("AwardGet");

    [Sample(DailyManager.Window)]
    static void StarPuzzle(Playing game)
    {
        game.Enter(new(Level: 33, With: player => player.Tasks.Start(player.Server.Row<TaskRow>(Puzzle)!))).TapRow(Puzzle).See("button1");
        // Arranges the stars so that two turns of a block never solve the puzzle by chance, and every turn changes the picture.
        foreach (var (place, cell) in DailyManager.Instance.Arr.Index()) (cell.X, cell.Y) = (place < 3 ? 1 : 0, place is 5 or 6 or 7 ? 2 : 0);
        // The cells were changed behind the view's back, so it has to be told to draw them again.
        Gate.Send(MsgConstant.MSG_RUSHVIEW);
    }

    /// <summary>
    /// The player is online a minute before the activity begins at 19:00, so that the notice
    /// arrives while he is playing. The prompt has to go first, and then the sample waits until the
    /// notice is in the list.
    /// </summary>
    [Sample(EventNoticeManager.Window)]
    static void Notice(Playing game) => game.Enter(new(Level: 20, Date: "2026-01-05 18:59")).SkipTo("2026-01-05 19:00").DeclinePrompt()
        .Await(() => EventNoticeManager.Instance.EventNoticeList.Count > 0).See("list/grid/0");

    /// <summary>
    /// Enters while the activity already runs. The button's name begins with a space, here and in
    /// every other lookup of it.
    /// </summary>
    [Sample(UiNameConst.ui_XianShiQuickActive)]
    static void QuickJoin(Playing game) =>
        game.Enter(new(Level: 20, Date: "2026-01-05 19:05")).DeclinePrompt().TapFunction(" XianShiHuoDong").See("Btn_Join");

    /// <summary>
    /// The window was opened at 19:05 and stays open past the end of the activity. Its button must
    /// then be refused and the window must close.
    /// </summary>
    [Chapter]
    static void JoiningTooLate(Playing game) => game.Open(UiNameConst.ui_XianShiQuickActive).SkipTo("2026-01-05 19:31").Wait(1)
        .Tap("Btn_Join").Read("活动已结束").Gone(UiNameConst.ui_XianShiQuickActive);

    /// <summary>In a dungeon the player is not offered an event, not even when his new level arranges the buttons anew.</summary>
    [Chapter]
    static void FightingWhileAnEventRuns(Playing game)
    {
        game.Enter(new(Level: 20, Date: "2026-01-05 19:05")).DeclinePrompt().See(" XianShiHuoDong");
        // Rising to level 21 makes the client arrange its buttons anew, so the button is looked
        // for once before and once after.
        game.EnterFirstGate().Gone(" XianShiHuoDong").RiseTo(21).Gone(" XianShiHuoDong").Picture("sees no gap among his buttons");
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City)).See(" XianShiHuoDong");
    }

    /// <summary>Declines the invitation to an event. A client shows the invitation only once each time it is started.</summary>
    static Playing DeclinePrompt(this Playing game)
    {
        // Waits for the data of the top right view and then a little longer, so that a prompt has
        // time to appear. If none comes, the game is returned unchanged, and callers needn't know
        // whether it was shown before.
        game.Await(() => TopRightView._instance?._data is not null).Wait(0.5f);
        return Playing.Shows("狼群正在逼近") ? game.TapText("取消") : game;
    }

    [Chapter]
    static void CelebratingTheOpening(Playing game)
    {
        // The event ends at midnight before 5 February. From 29 January, 10:00, that is 6 days and
        // 14 hours, shown as 6 days.
        game.Enter(new(Level: 50, Diamonds: 200, Date: "2026-01-29 10:00")).TapFunction("kaiFuYouLi").Read("剩余时间：6天");
        // The 200 diamonds don't suffice for the pack in row 2, but they do for the one in row 1.
        game.Tap("Grid/2/ButtonBuy").Tap("Sure").Read("灵玉不足").Tap("Grid/1/ButtonBuy").Picture("is asked for the price").Tap("Sure");
        game.Await(() => game.TextOf("Grid/1/ButtonBuy/Label") == "已购买").Picture("has bought a pack");
        // The pack cost 128 diamonds, 200 - 128 = 72. This spending is also enough for the first
        // award of the next tab.
        game.Await(() => game.Owned(Diamonds) == 72).Sees("Top/grid/1/notify").Tap("Top/grid/1").Picture("has spent enough");
        game.Tap("Grid/0/ReceiveAward").Sees("Grid/0/hasReceived").Gone("Top/grid/1/notify");
        // The race of pairs needs a couple, so the player is married to the first resident without
        // a spouse. The link is set on both sides.
        var (role, spouse) = (game.OnRealm.Role, game.Server.Residents.All.First(resident => resident.Looks.Spouse == 0));
        (role.Looks.Spouse, spouse.Looks.Spouse) = (spouse.Id, role.Id);
        game.Tap("Top/grid/2").Read("青岚（暂列）").Gone("Grid/0/ReceiveAward").Tap("Top/grid/5").Read(spouse.Name).Picture("sees the race of pairs");
        game.Tap("Top/grid/4").Picture("sees the best pets").Tap("Grid/1/itemPet/icon").Wait(1).Picture("inspects a rival's pet");

        // Three days and 15 hours are left. The race that was only provisional on the first day is
        // now decided, and its award can be claimed.
        game.SkipTo("2026-02-01 09:00").Restart().TapFunction("kaiFuYouLi").Read("剩余时间：3天").Tap("Top/grid/2").Picture("has won a race");
        long before = game.Owned(BoundDiamonds);
        game.Tap("Grid/0/ReceiveAward").Sees("Grid/0/ReceiveAward/bgdark").Tap("Grid/0/ReceiveAward").Wait(0.5f);
        // The button was tapped twice, but the 300 bound diamonds may come only once.
        game.Check(game.Owned(BoundDiamonds) == before + 300);
        // An hour before the end the time is shown in hours and minutes. A minute after midnight
        // both the open window and its button must have gone.
        game.SkipTo("2026-02-04 23:00").Read("剩余时间：0：59：").SkipTo("2026-02-05 00:01").Gone(Opening).Gone("kaiFuYouLi");
    }

    [Chapter]
    static void KeepingTheFestival(Playing game)
    {
        // The player starts with the blessings 2 to 5. The first one is missing and has to come
        // from the steps before the five are combined.
        game.Enter(new(Level: 12, Diamonds: 200, Date: FestivalDay, Items: [.. Enumerable.Range(1, 4).Select(k => (FirstBlessing + (uint)k, 1))]));
        game.TapFunction("jieRiHuoDong").Tap("grid/1/GiftOne/Buy").Tap("Sure").Sees("grid/1/GiftOne/Buy/hasTitle").Picture("has bought a pack");
        // The 128 are the diamonds paid for the pack just bought, out of the 200 of the start.
        game.Tap("left/Grid/4").Read("128/300").Tap("0/CanGetAward").Sees("0/HavedGetAward").Picture("claims for what he has spent");
        game.Tap("left/Grid/3").Read("0/60").Tap("left/Grid/1").Tap("0/gotoActive").Picture("has the day's gift").Tap("1/gotoActive");
        game.Tap("left/Grid/2").Sees("left/Grid/2/notify").Picture("sees where to go").Tap("0/gotoActive");
        game.Await(() => Playing.IsIn(PreparedRole.Forest)).Wait(1).TapFunction("jieRiHuoDong").Tap("left/Grid/2").Tap("1/gotoActive");
        // The client walks to the character by itself, which can take long, hence the great
        // patience.
        game.Await(() => Playing.IsIn(PreparedRole.City)).Await(() => game.OnRealm.IsNearNpc(10000013), patience: 90);

        long before = game.Owned(BoundDiamonds);
        game.TalkTo("了尘").Answer("五福临门").Tap("Btn_he").Await(() => game.Owned(BoundDiamonds) == before + 20).Picture("combines the five");
        // Combining used up the set, so a second try is refused.
        game.Tap("Btn_he").Read("五福还没有集齐");
        game.SkipTo("2026-01-08 09:00").Restart().TapFunction("jieRiHuoDong").Sees("grid/1/GiftOne/Buy/hasTitle").Tap("left/Grid/1");
        // On the next day the first entry is open again, while the second keeps the mark of
        // something already taken.
        game.Sees("0/gotoActive/title").Sees("1/gotoActive/hasTitle");

        var kill = KillOfAMonster(game.GoTo(PreparedRole.Meadow));
        // Blessings drop by chance. The loop stops as soon as all five are held, and its limit
        // keeps bad luck from running on forever; the check below fails in that case.
        for (int i = 0; i < 2000 && !Realm.Blessings.HoldsAll(game.OnRealm); i++) Realm.Blessings.Drop(kill);
        game.Check(Realm.Blessings.HoldsAll(game.OnRealm)).Await(JieRiHuoDongManager.Instance.CheckJieRiHuoDongJieRiHuoDong);

        // If the bag is full, the blessings are left on the ground.
        for (uint k = FirstBlessing; k < FirstBlessing + 5; k++) game.OnRealm.Pay(new Goods(k, game.OnRealm.Role.Owns(k)));
        // Gives one piece for each slot of the bag, so that nothing else fits in.
        for (int i = 0; i < game.OnRealm.Role.Bag.Size; i++) game.OnRealm.Give(new Goods(10110520));
        for (int i = 0; i < 200; i++) Realm.Blessings.Drop(kill);
        game.Check(game.OnRealm.Instance!.Beings.OfType<Realm.Drop>().Any(drop => drop.Item is >= FirstBlessing and < FirstBlessing + 5));
    }

    [Chapter]
    static void JoiningTheMergeEvents(Playing game)
    {
        game.Enter(new(Level: 30, Diamonds: 300, Date: MergeDay, With: HasAnOldWorld)).TapFunction("heFuHuoDong").Tap("leftScroll/Grid/1").Read("还不能领取");
        game.Tap("btnGet/CanGetAward").Sees("leftScroll/Grid/0/titlePic").Tap("left/Grid/2").Picture("reads of double experience");
        // Five treasure activities give 50 points, and one more below gives 60, so each counts 10.
        game.Count(Treasure, 5).Tap("left/Grid/3").Read("50/1000").Tap("Grid/0/CanGetAward").Sees("Grid/0/HavedGetAward").Picture("has gathered points");
        game.Count(Treasure).Read("60/1000");
        game.Tap("left/Grid/4");
        // Tries four times although the limit is three. Only three purchases are paid: 300 - 3 *
        // 68 = 96.
        for (int i = 0; i < 4; i++) game.Tap("Grid/0/BuyAward").Tap("Sure");
        game.Read("3/3").Check(game.Owned(Diamonds) == 96).Picture("has bought a pack up to its limit");
        // Recharges through the realm's ledger, with no purchase in the client. The mark on tab 5
        // shows that the client has been told.
        DiamondLedger.Buy(game.OnRealm, 60);
        game.Sees("left/Grid/5/notify").Tap("left/Grid/5").Picture("has recharged").Tap("Grid/0/CanGetAward").Sees("Grid/0/HavedGetAward");
        game.SkipTo("2026-01-14 09:00").Restart().TapFunction("heFuHuoDong").Tap("btnGet/CanGetAward").Sees("leftScroll/Grid/1/titlePic");

        var kill = KillOfAMonster(game.GoTo(PreparedRole.Meadow));
        ulong twice = Gained();
        game.SkipTo("2026-01-20 09:00");
        ulong once = Gained();
        // Both numbers are unsigned. A difference of 0 or 1 passes, which leaves room for
        // rounding: 15 against 7 gives 1. Had the doubled gain been too small, the subtraction
        // would not give a small number, and the check would fail.
        game.Check(once > 0 && twice - 2 * once <= 1);

        // Uses the same kill for both measurements, so that only the date differs between them.
        ulong Gained()
        {
            ulong before = game.OnRealm.Role.Exp;
            Realm.Player.GainExperienceForKill(kill);
            return game.OnRealm.Role.Exp - before;
        }
    }

    [Chapter]
    static void ClaimingSevenDays(Playing game)
    {
        game.Open(SevenAwardManager.Window).Tap("Grid/1").Sees("AwardGet_Disable");
        // Asks past the disabled button, to see that the realm itself refuses a day that has not
        // come.
        SevenAwardManager.Instance.AskAwardByDay(2);
        game.Read("这一天还没有到").SkipTo("2026-01-07 09:00").Restart().TapFunction("sevenAward").Press(Key.Enter).Sees("Grid/2/haveSigned");

        // The button claims the award of the selected day, whichever other days are claimed.
        game.Tap("Grid/0").SkipTo("2026-01-08 00:01").Await(() => SevenAwardManager.Instance.dayNum == 4).Sees("AwardGet").Picture("has missed days");
        game.SkipTo("2026-01-20 09:00").Restart().TapFunction("sevenAward");
        // Cell 2 is left out because the award of day 3 was claimed above with Enter.
        foreach (int cell in (int[])[0, 1, 3, 4, 5, 6]) game.Tap($"Grid/{cell}").Tap("AwardGet").Sees($"Grid/{cell}/haveSigned");
        // With all seven claimed the button goes for good, after a restart as well.
        game.Picture("has all seven").Tap("btn_close").Gone("sevenAward").Restart().Wait(1).Gone("sevenAward");
    }

    [Chapter]
    static void SolvingTheStarPuzzle(Playing game)
    {
        game.Open(DailyManager.Window).CloseWindows().TalkTo("了尘").Answer("星移斗转").Tap("npcDialog").See(DailyManager.Window);
        // Each step of the player clears the followed task, too. The puzzle must count all the same.
        TaskManager.Instance.followTask = null;
        // The solution is computed in full before the first tap, and the search leaves the board
        // as it found it. The taps therefore start from the arrangement that was solved.
        foreach (int block in Solution(DailyManager.Instance)) game.Tap($"button{block}");
        game.Gone(DailyManager.Window).Await(() => game.OnRealm.Tasks.IsFinished(Puzzle)).Restart().Do(Puzzle);
    }

    [Chapter]
    static void FollowingANotice(Playing game)
    {
        game.Open(EventNoticeManager.Window).Picture("is told that an activity begins").Tap("list/grid/0").Gone(EventNoticeManager.Window).Read("狼群来袭");
        game.Relogin().DeclinePrompt().TapFunction(" XianShiHuoDong").Tap("Btn_Join");
        game.Await(() => game.OnRealm.Instance is PrivateInstance).Check(DuorenActiveManager.Instance.SelectActiveID == Wolves);
    }

    /// <summary>The notice of an event that has begun waits until the duel is over, or until the covering window is closed.</summary>
    [Chapter]
    static void HearingLaterWhatHasBegun(Playing game)
    {
        game.Enter(new(Level: 20, Date: "2026-01-05 18:58"));
        // Only the player enters the duel. That is enough to put him on the duel's map when the
        // activity begins.
        new Duel(game.Server, game.OnRealm, game.Server.Residents.All.First()).Enter(game.OnRealm);
        game.Await(() => Playing.IsIn(Duel.MapId)).SkipTo("2026-01-05 19:00").Check(EventNoticeManager.Instance.EventNoticeList.Count == 0);
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City)).DeclinePrompt().Tap("ui_main_event/list/grid/0").CloseWindows();

        // On the second day the package covers the screen. It stays open for more than a minute
        // after the start, and the notice must still come once it is closed.
        game.SkipTo("2026-01-06 18:59").Tap("package").SkipTo("2026-01-06 19:00").Wait(65).Press(Engine.Key.Escape).See("ui_main_event/list/grid/0");
        // The notice is no window that Escape would have to close.
        game.Check(!Playing.AsksForEscape);
        // A notice that appears late goes with its event.
        game.SkipTo("2026-01-06 19:29:30").Check(ActivityNotices.TellWhatRuns(game.OnRealm, 0, 0) == Realm.Result.Answered);
        game.Read("狼群来袭").Wait(30).Check(!Playing.Shows("狼群来袭"));
    }

    [Chapter]
    static void ClaimingAnAchievement(Playing game)
    {
        const uint TwentyActivities = 5;
        game.Enter(new(Level: 20));
        // The client reports the full 20 by itself. The realm must go by its own count and refuse
        // the prize.
        new GCReportAchievementSchedule(TwentyActivities, 20, true).Send();
        new GCAskAchievementPrize(TwentyActivities).Send();
        game.Read("尚未达到领取条件");
        game.Count(Treasure, 20);
        long before = game.Owned(BoundDiamonds);
        // Asks twice in a row, but the 10 bound diamonds may be paid only once.
        for (int i = 0; i < 2; i++) new GCAskAchievementPrize(TwentyActivities).Send();
        game.Wait(1).Check(game.Owned(BoundDiamonds) == before + 10);
    }

    /// <summary>
    /// Opens the world 42 days before MergeDay. Both the sample and the chapter of the merge events
    /// pass this as their setup.
    /// </summary>
    static void HasAnOldWorld(Player player) => player.Server.State<WorldDays>().Opened = new(2025, 12, 1);

    /// <summary>
    /// Describes a kill without any fight: the monster stays alive, and the same kill can be used
    /// again and again. The player must be on a map with monsters, or First throws.
    /// </summary>
    static Kill KillOfAMonster(Playing game) =>
        new(game.Server, game.OnRealm.Instance!, game.OnRealm.Instance!.Beings.OfType<Realm.Monster>().First(), game.OnRealm);

    /// <summary>The shortest solution of the puzzle, found by trying one turn, then two, and so on. Four turns of a block restore it.</summary>
    static List<int> Solution(DailyManager board)
    {
        List<int> turns = [];
        // Allows one more turn each time, so the first solution found is a shortest one. A board
        // that can't be solved would keep the loop going without end.
        for (int most = 1; !Search(most); most++) { }
        return turns;

        bool Search(int most)
        {
            // Tested before the turns left are counted, so that a board solved by the last allowed
            // turn is recognized.
            if (board.IsSolved) return true;
            for (int block = 1; block <= 4 && most > 0; block++)
            {
                board.Turn(block);
                bool found = Search(most - 1);
                // Three more turns complete the four that restore the block. This happens after a
                // success too, so the caller gets the board back unchanged.
                for (int back = 0; back < 3; back++) board.Turn(block);
                // The innermost call adds its turn first, so each outer one goes in front. For
                // block 2 and then 4, the list becomes [4] and then [2, 4].
                if (found) turns.Insert(0, block);
                if (found) return true;
            }
            return false;
        }
    }
}
