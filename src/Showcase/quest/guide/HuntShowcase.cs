/*
 * Plays the treasure digging, monster hunts, bounties, office board and exorcism through the
 * client and compares what it shows with the state of the realm behind it. Methods marked Sample
 * bring a role to one window, while chapters play a whole story and take pictures on the way.
 * Client singletons such as KillTaskManager tell what the player sees, and game.OnRealm tells what
 * the realm holds, so many steps wait until both agree. Steps build on each other within a
 * chapter, because items, counters and the date carry over to the next line. Dig is shared by the
 * treasure chapters and ends with the card window open.
 */
using Realm;
using static Showcase.Playing;
using static Showcase.ItemSteps;

namespace Showcase;

static class HuntShowcase
{
    /// <summary>
    /// OldMap is also the lower end of a run of item ids: DiggingInEveryLand counts upward from the
    /// id after it. Errand and Spiders are task ids, while Warrant and Ingot are items counted with
    /// Owns.
    /// </summary>
    const uint OldMap = 16000001, Warrant = 34000002, Ingot = 1000007, Errand = 10411, Spiders = 10431;
    /// <summary>
    /// Rows of the event list that Join and Row pick, so they must match the table the list is
    /// built from.
    /// </summary>
    const int TreasureRow = 13, ExorcismRow = 21, CatalogueRow = 45;
    const string Board = "ui_guanzhihuangbangtask";

    /// <summary>
    /// Dig returns only once ui_taobao is on screen, so the sample needs no wait of its own.
    /// </summary>
    [Sample("ui_taobao")]
    static void Cards(Playing game) => Dig(game.Enter(new(Level: 15, Map: PreparedRole.Meadow, Items: [(OldMap, 1)])));

    [Sample("ui_killTask")]
    static void Catalogue(Playing game) => game.Enter(new(Level: 25)).TalkTo("燕赤").Answer("悬赏追猎");

    [Sample("ui_monster_reward")]
    static void Wanted(Playing game) => game.Enter(new(Level: 25, Gold: 9000, Items: [(Warrant, 4)])).TalkTo("陆铮").Answer("通缉要犯");

    [Sample(Board)]
    static void OfficeBoard(Playing game)
    {
        game.Enter(new(Level: 38, Gold: 2400, Items: [(2100003, 50)])).GoTo(PreparedRole.City, (44, 21));
        // The figure comes from the client's own NPC list, so the player must already stand in the
        // city. The tap is repeated until the board is found.
        game.Insist(() => game.TapFigure(NPCManager.Instance.getNPCByID(10000171)!._sceneNPC!), () => Find(Board) is not null);
    }

    [Chapter]
    static void DiggingForTreasure(Playing game)
    {
        game.Enter(new(Level: 15)).TapFunction("event").Join(TreasureRow).Await(() => game.OnRealm.Tasks.Holds(Errand));
        // Follow ends when the role owns one map, not when the errand is reported as done.
        game.Follow(Errand, () => game.OnRealm.Role.Owns(OldMap) == 1).GoTo(PreparedRole.City).See("ui_quickUse");
        // The offer to use the map must give way to the conversation and return once Escape has
        // closed it.
        game.TalkTo("花四娘").Gone("ui_quickUse").Press(Key.Escape).See("ui_quickUse");
        game.Picture("is offered to use his map").Tap("ui_quickUse/ButtonQuick").Await(() => Find("ui_taobao") is not null, 90);
        game.Picture("sees what may be there", 0.2f).Wait(2).Picture("has ten cards to choose from");
        // The prize has to be read before a card is turned, because the turn clears it on the
        // realm, as the check after the tap shows.
        var prize = game.OnRealm.Role.State<TreasureState>().Prize!;
        // The client must already hold the same item as the realm before any card is chosen, so
        // tapping card 7 reveals the prize rather than deciding it.
        game.Check(TreasureMapManager.Instance.CardIndex == prize.Item).Tap("ui_taobao/Panel/7").Picture("turns one");
        game.Check(game.OnRealm.Role.State<TreasureState>().Prize is null && game.OnRealm.Role.Owns(OldMap) == 0).Gone("ui_taobao");
        // The restart makes the client ask the realm again, so the 9 is not a number left over
        // from the old session.
        game.Restart().Check(TreasureMapManager.Instance.GetTreasurMapRMTime() == 9);
        // Giving up ten errands uses up none of the nine digs that are left.
        for (int i = 0; i < 10; i++)
        {
            // Ten rounds are one more than the nine digs left. If giving up used up a dig, the
            // tenth request would not return Done.
            game.Check(Treasures.TakeErrand(game.OnRealm, 0) == Result.Done);
            game.OnRealm.Tasks.Drop(game.OnRealm.Tasks.OfLine(TaskType.TaskType_TaoBao)!);
        }
        game.GoTo(PreparedRole.City).TalkTo("花四娘").Answer("打听宝藏").Await(() => game.OnRealm.Tasks.Holds(Errand));
    }

    [Chapter]
    static void HuntingByTheCatalogue(Playing game)
    {
        // The 600 crystals are chosen to cover one buy-off at 500 but not the two others at 1000
        // together.
        game.Enter(new(Level: 20, With: player => player.Give(Money.Crystals(600)))).TapFunction("event").Join(CatalogueRow);
        // The three hunts are taken first. Tapping row 1 again, now under its taskGet_have button,
        // offers to buy it off for 500.
        game.Tap("Grid/0/taskGet").Tap("Grid/1/taskGet").Tap("Grid/2/taskGet").Tap("Grid/1/taskGet_have").Read("500").Confirm();
        game.See("Grid/1/taskGet_finish");
        // Only 100 crystals remain, so confirming the price of 1000 buys nothing: the spider hunt
        // is still held afterwards.
        game.Tap("btnGo").Read("1000").Confirm().Check(game.OnRealm.Tasks.Holds(Spiders) && game.OnRealm.Role.Owns(Warrant) == 1);
        game.Picture("has bought one off, and cannot pay for the others").Insist(() => game.Press(Key.Escape), () => Find("ui_killTask") is null);
        // One hunt was bought off and one fought, which makes two finished rows. Counting after
        // the restart shows that the realm kept them.
        game.Follow(Spiders, () => !game.OnRealm.Tasks.Holds(Spiders)).Restart().Check(Finished() == 2);

        // Handing in a finished hunt costs nothing.
        var last = game.OnRealm.Tasks.OfLine(TaskType.TaskType_Kill)!;
        game.OnRealm.Tasks.Complete(last);
        // The hunt is completed on the realm, so the client must learn of it before btnGo is
        // tapped, or the button would act on the unfinished state.
        game.Await(() => TaskManager.Instance.getTask(last.Id)?.taskState == eTaskState.eFinish);
        game.TapFunction("event").Join(CatalogueRow).Tap("ui_killTask/btnGo").Await(() => !game.OnRealm.Tasks.Holds(last.Id));
        // 600 less the single payment of 500 leaves 100, so handing in took nothing.
        game.Check(game.OnRealm.Role.Owns(eGoldType.shuijing) == 100);
        // Passing midnight empties the catalogue of finished rows while the client keeps running.
        game.SkipTo("2026-02-01 00:01").Check(Finished() == 0);

        static int Finished() => KillTaskManager.Instance.KillTaskList.Count(row => row.State == eKillTaskState.eGuildTask_Finish);
    }

    [Chapter]
    static void ChasingABounty(Playing game)
    {
        // No Enter comes before this Open, so the role's level and its four warrants are those of
        // the Wanted sample.
        game.Open("ui_monster_reward").Read("熔心石卫").Tap("btn/next").Picture("may not chase the toad yet");
        // The drag runs from 45 to 60 percent of the screen's width at 70 percent of its height,
        // so it works at any resolution. The waits let the list come to rest before and after it.
        game.Tap("btn/prev").Wait(0.5f).Drag(App.ScreenSize * new Vector2(0.45f, 0.7f), App.ScreenSize * new Vector2(0.6f, 0.7f), 0.2f).Wait(0.5f);
        // The quick button must be missing before the first chase. It is tapped further down,
        // after that chase has been fought.
        game.Check(game.TextOf("currentcmd/name").Contains("独眼") && Find("btnquick") is null).Tap("currentcmd/btngo");
        game.Await(() => IsIn(100000082)).Picture("finds the bandit", 5).Await(() => game.OnRealm.Role.Owns(5000101) > 0, 120);
        // The player is brought back to the city without a step of his own, and the window is
        // reopened after a restart so that its count comes from the realm.
        game.Await(() => IsIn(PreparedRole.City)).Restart().Open("ui_monster_reward").Tap("btn/prev").Wait(0.5f).Tap("currentcmd/btnquick");
        game.Read("2/3").Picture("has had the second chase settled").Check(game.OnRealm.Role.Owns(Warrant) == 1);

        VipLevels.Raise(game.OnRealm, 9);
        // The rank, warrants and gold are changed on the realm, and the restart lets the client
        // start from them before btnclear asks for its price.
        game.Give(Warrant, 400).Give(CurrencyItems.Gold, 900000).Restart().Open("ui_monster_reward").Tap("btn/prev").Wait(0.5f).Tap("currentcmd/btnclear");
        var bounty = MonsterRewardManager.Instance.CurrentMonsterRewardVo!;
        // The question is opened on one day and confirmed on the next. The confirmation must be
        // answered with a notice that things have changed, instead of charging a price worked out
        // for the day before.
        game.SkipTo("2026-01-07 00:01").Confirm().Wait(0.4f).TapAgain().Read("情况有变");
        game.Check(bounty.ChasesLeft == bounty.MaxClearNum, "the new day's chases cost more");
        // Price and stock are taken after midnight and before the confirmation. Earlier the sum
        // would be yesterday's, and later the warrants would already be spent.
        int price = bounty.SumOf(MonsterRewardNumType.Item), before = game.OnRealm.Role.Owns(Warrant);
        game.Read($"×{price}").Picture("is told what all chases cost").Confirm().Await(() => bounty.ChasesLeft == 0);
        game.Check(game.OnRealm.Role.Owns(Warrant) == before - price);
    }

    [Chapter]
    static void TheOfficeBoard(Playing game)
    {
        game.Open(Board).Tap("canRefresh").Tap("canRefresh").Read("2次").Picture("has paid for two other tasks");
        uint task = game.OnRealm.Role.State<BoardState>().Offer;
        // A third tap must leave the offer as it is, and the count must still read 2 after the
        // restart.
        game.Tap("canRefresh").Wait(1).Check(game.OnRealm.Role.State<BoardState>().Offer == task).Restart().Open(Board).Read("2次");
        // The board opening again by itself is the sign that the task has been done and the player
        // has walked back.
        game.Tap("CanReceiveTask").Gone(Board).Follow(task, () => Find(Board) is not null).Picture("comes back for the reward");
        game.Tap("CanGetAward").See("CanReceiveTask");
        game.Await(() => GuanZhiXiTongManager.Instance.Prestige > 0).OnRealm.Give(Money.Of(eGoldType.gold, 300000));
        // Refreshing goes on with the new gold until a question appears, within twelve tries. The
        // crystals are given only then, while the question is already open.
        game.Insist(() => game.Tap("canRefresh"), () => Find("btn_cancel") is not null, tries: 12).OnRealm.Give(Money.Crystals(100));
        // 100 were given and 90 are left, so this refresh costs 10.
        game.Picture("is asked before he pays ingots").Confirm().Await(() => game.OnRealm.Role.Owns(Ingot) == 90);
    }

    [Chapter]
    static void AnExorcism(Playing game)
    {
        // Looks the task up on every call, since each haunt has its own task and map. A stored row
        // would still name the haunt before.
        TaskRow Haunt() => game.OnRealm.Tasks.OfLine(TaskType.TaskType_QuMo)!;
        game.Enter(new(Level: 22, Items: [(2100003, 50)])).Found().Fill(2).Tap("ui_team/close").Tap("table/Table2");
        // With Fill(2) the exorcist refuses, as fewer than three are present. The same answer
        // after Fill(3) starts the round at 1 of 10.
        game.TapFunction("event").Join(ExorcismRow).Await(() => Find(Tracker.Talk) is not null, 60).Answer("结队驱魔").Read("不足三人");
        game.Fill(3).TalkTo("燕赤").Answer("结队驱魔").Read("结队驱魔 (1/10)");
        // Asks directly for the haunt's map without walking to its entrance. The realm must not
        // let the player in, so he is still in the city a second later.
        MessageManager.Instance.sendMessageChangeScene((int)game.OnRealm.Tasks.OfLine(TaskType.TaskType_QuMo)!.MapId, true, true);
        game.Wait(1).Check(IsIn(PreparedRole.City));

        EnterHaunt().Check(game.OnRealm.MatesNearby.Count() == 3).Picture("drives out demons with his team", 3);
        // A finished haunt adds 5 to fengmo. The loop below therefore waits for 5 * haunt, for
        // instance 15 after the third, and ends at 50.
        game.Await(() => TaskManager.Instance.fengmo == 5, 120);
        for (int haunt = 2; haunt <= 10; haunt++)
        {
            // The game leads the player to each further haunt, but not back to a haunt in which he has fallen or which he has left.
            game.Read($"结队驱魔 ({haunt}/10)").Await(() => IsIn(Haunt().MapId), 90);
            // The third haunt is left by dying and returning to the city, the fifth through the
            // exit button.
            if (haunt == 3) game.Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity");
            if (haunt == 5) game.Tap("BtnExit").Confirm();
            if (haunt is 3 or 5)
            {
                // Ten seconds in the city prove that nothing draws him back. Only then does
                // EnterHaunt tap the task, without which the loop would never reach its points.
                game.Await(() => Global.InCurrencyMap() && IsInWorld, 30).Wait(10).Check(Global.InCurrencyMap() && !TaskManager.Instance.IsTaskFollow);
                EnterHaunt();
            }
            game.Insist(() => ActivityShowcase.StrikeAll(game), () => TaskManager.Instance.fengmo == 5 * haunt, tries: 30);
        }
        game.Await(() => Shows(LanguageManager.GetText("exorcism_tips")), 30).Picture("is asked about another round").TapText("确定");
        game.Await(() => Find(Tracker.Talk) is not null, 90).Answer("结队驱魔").Read("结队驱魔 (1/10)");
        // The second round has been accepted but not fought, so the restarted client still shows
        // the 50 points of the first.
        game.Restart().Check(TaskManager.Instance.fengmo == 50);

        Playing EnterHaunt() => game.TapRow(Haunt().Id).Await(() => IsIn(Haunt().MapId), 90);
    }

    /// <summary>The leader takes the task for the whole team, and his followers enter the haunt with him.</summary>
    [Chapter]
    static void FollowingAnExorcist(Playing game)
    {
        var leader = game.Enter(new(Level: 22)).Join(new(Name: "乙", Level: 25));
        leader.Send(new GCAskCreateTeam());
        var team = leader.OnRealm.Team!;
        team.Admit(game.OnRealm);
        // A resident is the third member, since AnExorcism shows that two are too few.
        team.Admit(game.Server.Residents.Pick(1, level: 25)[0]);
        leader.OnRealm.Travel(Npcs.PlaceBefore(game.Server, TaskRules.Exorcist)!);
        // The leader has no window to tap, so his requests are sent as messages, after he has been
        // placed before the exorcist.
        leader.Send(new GCAcceptDialyTaskReq(TaskType.TaskType_QuMo, true, 0));
        // Declining to follow does not keep the task from him: his tracker shows the first haunt
        // all the same.
        game.Read("是否跟随队长").Tap("btn_cancel").Read("结队驱魔 (1/10)");

        var task = game.OnRealm.Tasks.OfLine(TaskType.TaskType_QuMo)!;
        // Two maps are involved: the entrance is found through the MapId of the haunt's row, and
        // the request to enter names the MapId of the task.
        leader.OnRealm.Travel(game.Server.Maps.EntranceOf(game.Server.Row<HauntRow>(task.Id)!.MapId)!);
        leader.Send(new GCAskEnterScene { m_n32MapID = (int)task.MapId });
        game.Await(() => IsIn(task.MapId)).Await(() => Global.AutoFight, 3, "his automatic fight beside his team");
        // The ingot lies three units away from the player and belongs to him. It is there so that
        // something can be left on the ground when the haunt ends.
        Drops.Put(game.OnRealm.Instance!, game.OnRealm, Ingot, 1, game.OnRealm.X + 3, game.OnRealm.Z);
        game.Insist(() => ActivityShowcase.StrikeAll(game), () => TaskManager.Instance.fengmo == 5, tries: 40);
        game.Await(() => IsIn(PreparedRole.City) && IsInWorld).Read("结队驱魔 (2/10)").Picture("has been given what still lay there", 0.3f);
        // Exactly one shows that the ingot was handed over, and not twice.
        game.Check(game.OnRealm.Role.Owns(Ingot) == 1);

        // Adding the full daily amount to the points already earned brings the counter to its
        // limit or above. The leader must then drop and take the task again, as the notice comes
        // with a new one.
        game.OnRealm.Counters.Add(Counter.Daily("exorcism.points"), ExorcismRules.MostPoints);
        leader.OnRealm.Tasks.Drop(leader.OnRealm.Tasks.OfLine(TaskType.TaskType_QuMo)!);
        leader.OnRealm.Travel(Npcs.PlaceBefore(game.Server, TaskRules.Exorcist)!);
        leader.Send(new GCAcceptDialyTaskReq(TaskType.TaskType_QuMo, true, 0));
        game.Read("今日的驱魔奖励已领满").Picture("is told that he only helps", 0);
    }

    [Chapter]
    static void BuyingADig(Playing game)
    {
        game.Enter(new(Level: 15, Items: [(OldMap, 1), (Ingot, 15)])).TapFunction("event").Tap(game.Row(TreasureRow));
        // Buying is refused while free digs remain. Raising the counter by FreeDigs uses them up
        // without digging, and the new login brings that to the client.
        game.Tap("treasure/buy").Read("请用完免费次数再来吧").OnRealm.Counters.Add(Treasures.Digs, TreasureRules.FreeDigs);
        game.Relogin().TapFunction("event").Tap(game.Row(TreasureRow)).Tap("treasure/buy").Await(() => game.OnRealm.Tasks.Holds(Errand));
        game.TapFunction("event").Tap(game.Row(TreasureRow)).Read("可购买9次").Picture("has bought a dig");
        // A second tap while the bought errand is still held must buy nothing, so the count stays
        // at 1.
        game.Tap("treasure/buy").Wait(1).Restart().Check(TreasureMapManager.Instance.BuyCount == 1);
        Dig(game).Check(TreasureMapManager.Instance.GetTreasurMapRMTime() == 0);
    }

    /// <summary>The player can walk to the treasure of every map.</summary>
    [Chapter]
    static void DiggingInEveryLand(Playing game)
    {
        game.Enter(new(Level: 100));
        // The ids must follow one another, as the first one without a row ends the loop. The card
        // window has to be gone before the next turn, or Dig would find the old one and return
        // before anything was dug.
        for (uint map = OldMap + 1; game.Server.Row<TreasureRow>(map) is not null; map++)
            Dig(game.Give(map), map).Wait(2).Tap("ui_taobao/Panel/0").Gone("ui_taobao");
    }

    /// <summary>Uses a treasure map and waits until the player has dug. He sorts his bag on the way, which moves the treasure map to another
    /// place.</summary>
    static Playing Dig(Playing game, uint map = OldMap) => game.Open("ui_bag").Use(map).Tap("package").Tap("page/zhengli").Wait(0.5f)
        .Press(Key.Escape).Await(() => Find("ui_taobao") is not null, 90);
}
