/*
 * Plays scenes around the activity window and compares what the client shows with what the realm
 * holds. Methods marked as samples bring up one window each, while chapters play longer stories
 * with waits and checks. Chapters set level and clock through Enter, then move the clock with
 * SkipTo or SleepUntil, so the order of the steps is part of the test. Where a fight or task would
 * take long, they act directly on game.OnRealm and wait until the client has heard of it. Row,
 * Join, WinFight and StrikeAll are the steps that the scenes share.
 */
using Realm;

namespace Showcase;

static class ActivityShowcase
{
    /// <summary>
    /// Monday ends with a space so that a time can be appended: Monday + "10:00" gives "2026-01-05
    /// 10:00". Scenes that pass midnight go on with 2026-01-06.
    /// </summary>
    const string List = "ui_active", Monday = "2026-01-05 ";
    /// <summary>
    /// These are ids of activities, not places in the list. Row looks up the place, which can
    /// differ with the list that is shown.
    /// </summary>
    const int Daily = 27, Treasure = 13, Cave = 6, TeamCave = 1, Wolves = 43, Bonfire = 47, Pandora = 62;
    const uint FirstAward = 5000201, Pill = 1000034;

    static ActiveValueManager Liveness => ActiveValueManager.Instance;
    /// <summary>
    /// Gives 0 while there is no player yet as well as when he has no such buff, so a wait for more
    /// than 3500 seconds simply goes on during a login.
    /// </summary>
    static int SecondsOfDouble => CharacterPlayer.sPlayerMe?.GetBuffByType(Rules.BUFF_TYPE.BT_BUFF_EXP)?.LeftSeconds ?? 0;

    [Sample(List)]
    static void Activities(Playing game) => game.Enter(new(Level: 40, Date: Monday + "10:00", With: HasBeenBusy)).TapFunction("event");

    [Sample("ui_duorenActive")]
    static void Details(Playing game) => game.Open(List).Tap(game.Row(Treasure));

    [Sample("ui_duorenActive")]
    static void TeamDetails(Playing game) => game.Open(List).Tap(game.Row(TeamCave));

    [Sample("ui_act_award")]
    static void Awards(Playing game) => game.Open(List).Tap("awards");

    [Sample("ui_weekTime")]
    static void Week(Playing game) => game.Open(List).Tap("background");

    /// <summary>
    /// At 16:05 the second event of the schedule is running: MeetingBosses finds it open at 16:01
    /// and finished at 16:31.
    /// </summary>
    [Sample("ui_event")]
    static void Events(Playing game) =>
        game.Enter(new(Level: 40, Date: Monday + "16:05")).TapFunction("event").Tap("Table3").Tap("schedule");

    [Sample("ui_pandora", Refusal = "已完成")]
    static void Box(Playing game) => game.Open(List).Join(Pandora).See("btnchallenge");

    [Sample("ui_huodong_result")]
    static void Result(Playing game)
    {
        game.Enter(new(Level: 40));
        // Opens the result directly through its manager, so the picture needs no fight.
        ActiveAwardManager.Instance.openWindow(success: true);
        game.See("btnSure");
    }

    [Chapter]
    static void EarningLiveness(Playing game)
    {
        game.Enter(new(Level: 40, Date: Monday + "10:00")).TapFunction("event").Picture("sees what the day offers");
        game.Join(Daily).Await(() => TaskManager.Instance.IsHaveTaskByType(Rules.TaskType.TaskType_Daily)).Gone(List);
        // Rewards the task on the realm instead of playing it. The wait above matters, because
        // OfLine must already find the daily task here.
        game.OnRealm.Tasks.Reward(game.OnRealm.Tasks.OfLine(Rules.TaskType.TaskType_Daily)!);
        game.Await(() => Liveness.ActiveValue == 2).Relogin().TapFunction("event").Join(TeamCave).Read("请先加入队伍");
        // The step given to Insist is empty, so nothing is repeated and just the condition is
        // tried, up to 120 times. The words alone are not enough: the list must be gone too before
        // the answer is chosen.
        game.Join(Cave).Insist(() => { }, () => Playing.Shows("晶窟试炼") && Playing.Find(List) is null, tries: 120).Answer("晶窟试炼");
        game.Await(() => game.OnRealm.Instance is CaveTrial).Relogin();

        // An activity brings liveness only up to its limit, however often the player repeats it.
        game.Count(Treasure, 12).Count(Cave, 2).Await(() => Liveness.ActiveValue == 32).TapFunction("event");
        game.Check(game.Row(Cave).Find("FinisedSprite").Active).Tap("awards").Picture("can claim the first award");
        // The amount is taken before the claim, so the checks below compare with before + 1 and
        // hold whatever the player owned already.
        long before = game.OnRealm.Role.Owns(FirstAward);
        game.Tap("award/1/Texture").Await(() => Playing.Find("award/1/xz") is not null);
        game.Check(game.OnRealm.Role.Owns(FirstAward) == before + 1).Picture("has claimed it");
        // Both requests go out without the buttons: award 1 is claimed already, and award 2 needs
        // more than 32 points. Neither may change the number of items.
        new GCAskActiveAward(1).Send();
        new GCAskActiveAward(2).Send();
        game.Read("活跃度还不够").Check(game.OnRealm.Role.Owns(FirstAward) == before + 1);

        // The claim must survive a restart in both places where the client keeps it, ActiveAward
        // and the day's byte 5. Both must be 0 again after midnight.
        game.Restart().Await(() => Liveness is { ActiveValue: 32, ActiveAward: 1 } && Global.getDayByteMask(5) == 2);
        game.TapFunction("event").Tap("awards").Check(game.TextOf("ui_act_award/now/label") == "32");
        // The award window stays open over midnight, so its label has to change to 0 without being
        // opened again.
        game.SkipTo("2026-01-06 00:01").Await(() => game.TextOf("ui_act_award/now/label") == "0");
        game.Await(() => Liveness is { ActiveValue: 0, ActiveAward: 0 } && Global.getDayByteMask(5) == 0);
    }

    /// <summary>
    /// Joins one row after another and waits for the task or window it leads to. A new login
    /// between most of them clears away the windows and walks of the row before.
    /// </summary>
    [Chapter]
    static void FollowingRowsToTheirFeatures(Playing game)
    {
        game.Enter(new(Level: 40, Date: Monday + "10:00")).TapFunction("event");
        game.Join(Treasure).Await(() => TaskManager.Instance.IsHaveTaskByType(Rules.TaskType.TaskType_TaoBao));
        game.Relogin().TapFunction("event").Join(45).See("ui_killTask");
        game.Relogin().TapFunction("event").Join(24).See("ui_wanyao");
        game.Relogin().TapFunction("event").Join(42).See(HookTaskManager.Window);
        game.Tap("btnTeam").See(RapidTeamView.Window);
        // During the quiz the player may not walk; after leaving it, his next walk must work.
        game.Relogin().TapFunction("event").Join(41).Await(() => Playing.Find("answer_1") is not null).Tap("close_dungeon").Confirm().Gone(LolManager.Window);
        // There is no new login before this step, since that would hide a player who is still held
        // in place after the quiz. The longer patience of 60 leaves time for the walk.
        game.TapFunction("event").Join(14).Await(() => Playing.Find("ui_task_dialog") is not null, 60).Read("通缉要犯");
        game.Relogin().TapFunction("event").Join(59).Await(() => Playing.Find(GuanZhiXiTongManager.BoardWindow) is not null, 60);
        game.Tap("canRefresh").See("selectEffect");
    }

    [Chapter]
    static void TheDotGoesOut(Playing game)
    {
        game.Enter(new(Level: 22, Date: Monday + "10:00")).Await(() => ActivitysManager.Instance.CheckActiveRMTime());
        // Each entry counts one join, so an activity with several joins stands in the list several
        // times, such as 24 with three.
        foreach (int activity in (int[])[TeamCave, Bonfire, Wolves, 24, 24, 24, 2, 3, 3, 3, 10, 10]) game.Count(activity);
        game.Await(() => !ActivitysManager.Instance.CheckActiveRMTime());
        // The frame announces two pairs and names the wolves in both, first with 3 and then with
        // 1. The last check of the chapter expects 1, so the later pair must win.
        game.OnRealm.Send(new FrameWriter(eG2CType.s2c_469).U8(2).U8(Wolves).U8(3).U8(Wolves).U8(1));
        game.OnRealm.Send(new FrameWriter(eG2CType.s2c_459).I32(3).I32(9));
        // This value comes from the frame that was sent second. Once it has arrived, the first
        // frame has been handled too, and the wolves can be checked without another wait.
        game.Await(() => ActivitysManager.Instance.GetActiveRemainTimeByID(44) == 3);
        game.Check(ActivitysManager.Instance.GetActiveRemainTimeByID(Wolves) == 1);
    }

    /// <summary>The notice board counts the tasks that were taken, while every other activity counts the joins that are left.</summary>
    [Chapter]
    static void NothingIsLeft(Playing game)
    {
        game.Enter(new(Level: 40, Date: Monday + "10:00"));
        foreach (int activity in (int[])[TeamCave, Bonfire, Wolves, 24, 24, 24, 2, 3, 3, 3, 10, 10, 20, 20, 57, 61, 61, 61, Pandora, Pandora, Pandora])
            game.Count(activity);
        // Three tasks of the board are the last things left. The dot must still be lit before each
        // of them and go out after the third.
        for (int i = 0; i < 3; i++)
        {
            // The order inside the check matters: if the dot is already out, Take is not called
            // and the chapter fails here.
            game.Check(ActivitysManager.Instance.CheckActiveRMTime() && OfficeBoard.Take(game.OnRealm, 0) == Realm.Result.Done);
            game.OnRealm.Tasks.Reward(game.OnRealm.Tasks.OfLine(Rules.TaskType.TaskType27_HuangBang)!);
            game.Wait(1);
        }
        game.Check(!ActivitysManager.Instance.CheckActiveRMTime());

        // The field of glory is closed on Tuesdays.
        game.SkipTo("2026-01-06 10:00").Await(() => ActivitysManager.Instance.GetActiveRemainTimeByID(Wolves) == 1);
        // Activity 20 was used up on Monday, so a 0 could be left over from that day. The wait for
        // the wolves' new count shows that Tuesday's numbers have arrived.
        game.Check(ActivitysManager.Instance.GetActiveRemainTimeByID(20) == 0);
    }

    [Chapter]
    static void TheNightOfTheWolves(Playing game)
    {
        game.Enter(new(Level: 20, Date: Monday + "18:58")).TapFunction("event").Tap("Table2").Read("19:00开启");
        game.Picture("waits for the wolves").Tap("close_active").SkipTo(Monday + "19:00").Read("狼群正在逼近").Picture("is called");
        game.Confirm().Join(Wolves).WinFight().Await(() => Liveness.ActiveValue == 10).Picture("has held the camp");
        // Ends the stay on the realm's side. The client has to follow by itself, back to the city
        // and without the button of the event.
        game.OnRealm.LeavePrivateInstance();
        // The name of this node begins with a space, which must be kept or the search finds
        // nothing and Gone proves nothing.
        game.Await(() => Playing.IsIn(PreparedRole.City)).Gone(" XianShiHuoDong");
        game.Relogin().TapFunction("event").Tap("Table2").Check(game.Row(Wolves).Find("FinisedSprite").Active);
        // The request bypasses the finished row, so it is the realm that has to refuse a second
        // fight. The second of waiting gives a wrong entry time to show.
        ActivitysManager.Instance.RequestEnterActive(Wolves);
        game.Wait(1).Check(game.OnRealm.Instance is not ActivityFight);
    }

    /// <summary>When the player opens his laptop again, the hour of a charm or a meal has become shorter, and the button of an activity that has ended
    /// meanwhile is gone. He keeps his hours of double experience.</summary>
    [Chapter]
    static void SleepingThroughAnActivity(Playing game)
    {
        const uint charm = 5100102, bun = 2200001;
        // The invitation is declined, but the button of the running event must stay, as its
        // countdown is read later.
        game.Enter(new(Level: 30, Items: [(charm, 1), (bun, 1)], Date: Monday + "19:05")).Read("狼群正在逼近").TapText("取消").See(" XianShiHuoDong");
        game.Tap("package").Use(charm).Wait(1).Use(bun).Wait(1).CloseWindows();
        DoubleExperience.Extend(game.OnRealm, 3600);
        // From 19:05 to 19:25 twenty minutes pass, so an hour has 3600 - 1200 = 2400 seconds left,
        // less the moments of play. That is read as 39 minutes.
        game.SleepUntil(Monday + "19:25").Tap("FightBuff").Read("39分钟").Picture("sees how long his charm and his meal still work").Press(Key.Escape);
        // Exactly two buffs may lie around 2400 seconds, the charm and the meal. The double
        // experience still has about 3600 and falls outside the range.
        game.Check(CharacterPlayer.sPlayerMe!.Buffs.Count(static buff => buff.LeftSeconds is > 2300 and < 2500) == 2);
        game.Check(game.TextOf(" XianShiHuoDong/Label").StartsWith("00:04")).SleepUntil(Monday + "19:31").Gone(" XianShiHuoDong");
        // By 20:30 charm and meal are over by the clock, on the client and on the realm. The one
        // buff that remains is the double experience.
        game.SleepUntil(Monday + "20:30").Check(CharacterPlayer.sPlayerMe!.Buffs.Count == 1 && !SoulCharm.Guards(game.OnRealm));
        game.Relogin().Await(() => SecondsOfDouble > 3500).Check(CharacterPlayer.sPlayerMe!.Buffs.Count == 1);
        // A second hour is added to what is left: more than 3500 + 3600 = 7100 seconds, less the
        // time of the wait, which is still above 7000.
        DoubleExperience.Extend(game.OnRealm, 3600);
        game.Await(() => SecondsOfDouble > 7000);
    }

    /// <summary>A fight that the player began before midnight uses up none of the new day's entries.</summary>
    [Chapter]
    static void WinningAfterMidnight(Playing game)
    {
        game.Enter(new(Level: 40, Date: Monday + "23:57")).TapFunction("event").Join(Pandora).Tap("btnchallenge");
        // The fight must exist on the realm before the clock passes midnight, or the entry would
        // belong to the new day.
        game.Await(() => game.OnRealm.Instance is ActivityFight).SkipTo("2026-01-06 00:01").WinFight();
        int stones = game.OnRealm.Role.Owns(5000102);
        // The free entry must still be offered on the new day. If this fight had used it, the
        // window would name a price, as in MeetingBosses.
        game.Relogin().Check(game.OnRealm.Role.Owns(5000102) >= stones + 2).TapFunction("event").Join(Pandora).Read("免费挑战");
    }

    /// <summary>A player in a dungeon is invited to the bonfire only after he has left the dungeon.</summary>
    [Chapter]
    static void HearingOfTheBonfireLater(Playing game)
    {
        game.Enter(new(Level: 60, Map: PreparedRole.Forest, Date: Monday + "18:29"));
        // The trial is made and entered directly on the realm, so the player is inside within the
        // minute before the bonfire begins.
        var trial = new Realm.CaveTrial(game.Server, game.Server.Maps[Realm.CaveTrial.MapId]!) { TimeLimit = 900 };
        trial.Enter(game.OnRealm);
        // Reading the dungeon's aim first makes sure that the client has arrived. The five seconds
        // after 18:30 then give an early invitation time to show up.
        game.Read("副本目标").SkipTo(Monday + "18:30").Wait(5).Check(Playing.Find("ui_dialog") is null);
        game.Tap("BtnExit").Confirm().Await(() => trial.IsClosed && Playing.IsInWorld).Read("围炉夜话已经开始");
    }

    /// <summary>An invitation that comes in the last minute of an event ends with the event.</summary>
    [Chapter]
    static void BeingInvitedInTheLastMinute(Playing game)
    {
        // The bonfire ends at 18:50 and the wolves at 19:30. Both invitations come one minute
        // before the end, so a wait of 60 seconds reaches it.
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow, Date: Monday + "18:49")).Read("围炉夜话已经开始").Picture("is invited late").Wait(60).Gone("ui_dialog");
        game.SkipTo(Monday + "19:29").Read("狼群正在逼近").Wait(60).Gone("ui_dialog");
    }

    [Chapter]
    static void TheEveningAtTheBonfire(Playing game)
    {
        // The player enters a minute early and the clock is then moved, so that he is in the world
        // when the bonfire begins.
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow, Date: Monday + "18:29")).SkipTo(Monday + "18:30").Read("围炉夜话已经开始");
        game.Picture("is invited to the bonfire").Confirm().Await(() => Playing.IsIn(PreparedRole.City)).Read("坐一会儿  (0/10)");
        ulong before = game.OnRealm.Role.Exp;
        // Exactly one effect is expected, so a second one laid over the first by a later tick
        // would fail here.
        game.Await(() => game.OnRealm.Role.Exp > before, 25).Await(() => game.Me.Node.All<HotSpringEffect>().Length == 1, 25);
        game.Picture("sits at the bonfire").Await(() => Liveness.ActiveValue == 5, 200);
        // Today's bonfire is done but still burning. Neither a new login nor the talk with the NPC
        // may bring its task back.
        game.Relogin().Wait(6).Check(Playing.Find("ui_dialog") is null);
        game.TalkTo("花四娘").Answer("围炉烤火").Check(game.OnRealm.Tasks.OfLine(TaskType.TaskType_SelkaBonfire) is null);

        const string tuesday = "2026-01-06 ";
        // A player who already sits at the bonfire is not invited to it.
        game.SkipTo(tuesday + "18:29").SkipTo(tuesday + "18:30").Read("坐一会儿  (0/10)").Check(Playing.Find("ui_dialog") is null);
        game.SkipTo(tuesday + "18:50").Await(() => !TaskManager.Instance.getTaskType(TaskType.TaskType_SelkaBonfire));
        game.Check(game.OnRealm.Tasks.OfLine(TaskType.TaskType_SelkaBonfire) is null);
        game.TapFunction("event").Tap("Table2").Check(game.Row(Bonfire).Find("ActivitysGuoShi").Active, "it is called over at once").Tap("close_active");

        game.SkipTo("2026-01-07 18:30").Read("坐一会儿  (0/10)");
        // First gives up the task and then asks for it again. The day's task counts from the
        // moment it was taken, so the second request must bring nothing.
        foreach (bool take in (bool[])[false, true]) new GCAcceptDialyTaskReq(TaskType.TaskType_SelkaBonfire, take, 0).Send();
        game.Wait(1).Check(game.OnRealm.Tasks.OfLine(TaskType.TaskType_SelkaBonfire) is null);
    }

    [Chapter]
    static void AnEventsNextDay(Playing game)
    {
        game.Enter(new(Level: 40, Date: Monday + "23:58")).TapFunction("event").Tap("Table3").Tap("schedule");
        game.Check(game.TextOf("eventlist/1/btn/Label") == "已结束");
        // The schedule stays open over midnight, so its button has to change from ended to not yet
        // open without a tap.
        game.SkipTo("2026-01-06 00:01").Await(() => game.TextOf("eventlist/1/btn/Label") == "未开启");
    }

    [Chapter]
    static void MeetingBosses(Playing game)
    {
        // The 30 diamonds are chosen for the end of the chapter: the second challenge costs 20,
        // which leaves the 10 checked there.
        game.Enter(new(Level: 40, Diamonds: 30, Date: Monday + "15:58")).TapFunction("event").Tap("Table3").Tap("schedule");
        game.Tap("eventlist/2/btn").Read("尚未开启").Tap("eventlist/1/btn").Read("已经结束");
        game.SkipTo(Monday + "16:01").Await(() => game.TextOf("eventlist/2/btn/Label") == "加入").Tap("eventlist/2/btn");
        game.Await(() => game.OnRealm.Instance is BossLair).Gone("ui_event").Wait(2).Picture("has come to the boss");
        // The boss's death counts for the player although another player deals the last blow.
        game.Join(new(Name: "乙", Level: 40));
        // The lair may hold other monsters, so the boss is taken to be the one with the most
        // health in its settings.
        var boss = game.OnRealm.Instance!.Monsters.MaxBy(monster => monster.Spot.Hp)!;
        game.Server.Hits.Deal(game.Server.Players.Values.First(player => player.Role.Name == "乙"), boss,
            Blow.Of(boss.Hp, Rules.DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Await(() => Liveness.ActiveValue == 5);
        // The same object is checked again after later logins and fights, so the finished state
        // must stay on it and not be reset by them.
        var meeting = EventManager.Instance.DictionaryEvent[2];
        game.Check(meeting.EventStates == EventState.Finish);

        int stones = game.OnRealm.Role.Owns(5000102);
        game.GoTo(MapIds.City).TapFunction("event").Join(Pandora).Tap("btnchallenge").WinFight();
        // The points rise from 5 for the boss to 10 with the box. The stones are compared after a
        // new login and may be more than two.
        game.Await(() => Liveness.ActiveValue == 10).Relogin().Check(game.OnRealm.Role.Owns(5000102) >= stones + 2);
        game.Check(meeting.EventStates == EventState.Finish).TapFunction("event").Join(Pandora).Read("20灵玉挑战");
        game.Picture("reads the price").Tap("btnchallenge");
        game.Await(() => game.OnRealm.Instance is ActivityFight).Check(game.OnRealm.Role.Owns(1000002) == 10);
        // Once the event's time is over, a login must not mark it as updated by the server again.
        game.SkipTo(Monday + "16:31").Await(() => meeting.EventStates == EventState.Finish).Relogin().Check(!meeting.IsServerUpdate);
    }

    [Chapter]
    static void DoublingExperience(Playing game)
    {
        game.Enter(new(Level: 44, Items: [(Pill, 1)], Date: Monday + "10:00")).TapFunction("event").Tap("doubleExp").Tap("btnBuy").Read("45级");
        // The pill works below level 45 although buying does not. It brings an hour, so more than
        // 3500 seconds must be left.
        game.Tap("btnUse").Await(() => SecondsOfDouble > 3500).Check(game.OnRealm.Role.Owns(Pill) == 0);
        game.RiseTo(45).Relogin().TapFunction("event").Join(42).Tap("btnUseExp").Tap("btnBuy").Read("购买(1/10)").Picture("has two hours");
        // The pill's hour and the bought one make at most 7200 seconds. The upper limit would
        // reveal a restart that adds time.
        game.Restart().Await(() => SecondsOfDouble is > 7000 and <= 7200).Check(!SignInManager.Instance.isGetDoubleExp);
        // Two hours make the buff longer, not stronger: its value is 100 and not 200.
        game.Check(game.OnRealm.Buffs.Strongest(Rules.BUFF_TYPE.BT_BUFF_EXP) == 100);
    }

    /// <summary>
    /// Prepares a player whose list shows progress. Each entry finishes an activity once, so
    /// repeated ids give higher counts.
    /// </summary>
    static void HasBeenBusy(Player player)
    {
        foreach (int activity in (int[])[Cave, Pandora, Pandora, 14, 14, 14, 21, 21, 21]) player.Finish(Deed.Activity, activity);
    }

    /// <summary>
    /// Finds the row of an activity in the open window. It waits for the first row, because the
    /// list is empty until then, and relies on the grid having the order of acGoingList. An id that
    /// is not listed gives the index -1, hence no usable row.
    /// </summary>
    public static Node Row(this Playing game, int activity)
    {
        game.See("ui_active/list/Grid/0");
        var view = UIManager.Instance.ViewOf<ActivitysView>(List)!;
        return view.F($"list/Grid/{view.acGoingList.FindIndex(vo => vo.id == activity)}");
    }

    /// <summary>
    /// Taps the button in the row of an activity, so the activity window must be open. Join with a
    /// description of a player is something else: it brings another player into the game.
    /// </summary>
    public static Playing Join(this Playing game, int activity) => game.Tap(game.Row(activity).Find("BtnSprite"));

    /// <summary>
    /// Strikes again and again until the fight is won, up to 30 times, because one round hits just
    /// the monsters that are alive at that moment.
    /// </summary>
    static Playing WinFight(this Playing game) => game.Await(() => game.OnRealm.Instance is ActivityFight).Wait(2)
        .Insist(() => StrikeAll(game), () => game.OnRealm.Instance is ActivityFight { Ending: Ending.Won }, tries: 30);

    public static void StrikeAll(Playing game)
    {
        // The monsters are copied into an array first, as their deaths may change the collection
        // during the loop. Each blow equals the monster's present health.
        foreach (var monster in game.OnRealm.Instance!.Monsters.Where(monster => monster.Alive).ToArray())
            game.Server.Hits.Deal(game.OnRealm, monster, Blow.Of(monster.Hp, Rules.DAMAGE_TYPE.DT_COMMON_DAMAGE));
    }
}
