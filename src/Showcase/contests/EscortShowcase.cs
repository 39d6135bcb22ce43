/*
 * Plays the escort of carts from the offer to the delivery, the robbery or the end of its time,
 * for a single player, a team and a guild. The chapters tap and read the windows, then compare the
 * client's managers with the player in the realm. Offer opens the window in which a cart is chosen
 * and started, and HandIn finishes once the client has no cart any more. Chapters about the road
 * itself begin the escort in the realm and skip the window. Dates are fixed, because the pay and
 * the daily counts depend on the clock.
 */
using Realm;
using Rules;

namespace Showcase;

static class EscortShowcase
{
    const string Captain = "陆铮", Morning = "2026-01-05 10:00";
    const uint Token = 1000038, ShapePill = 5100105, FoxFires = 10151, ToForest = 20000904;

    /// <summary>
    /// Asks for the instance at each use, so a manager that a restart replaces would not be held
    /// here.
    /// </summary>
    static ChargeDartManager Carts => ChargeDartManager.Instance;

    [Sample(ChargeDartManager.Window)]
    static void Alone(Playing game) => game.Enter(new(Level: 40, Date: Morning)).Offer("护送镖车");

    [Sample(ChargeDartManager.Window)]
    static void WithTeam(Playing game) => game.Enter(new(Level: 40, Date: Morning)).FoundTeam().Offer("组队押镖").Fill(3);

    [Sample(BangPaiDartManager.Window, Refusal = "次数已用完")]
    static void ForGuild(Playing game) =>
        game.Enter(new(Level: 40, Date: Morning, With: PreparedGuild.Join)).TalkTo("燕归").Answer("帮派押镖").Sees(BangPaiDartManager.Window);

    [Chapter]
    static void EscortingACart(Playing game)
    {
        game.Enter(new(Level: 25, Items: [(Token, 2), (1000007, 10), (ShapePill, 1)], Date: "2026-01-05 14:10"));
        // He sets out in a changed shape on purpose: the start of the escort must end the change,
        // which is checked below.
        game.Tap("package").Use(ShapePill).CloseWindows().Await(() => CharacterPlayer.sPlayerMe!.M_Distortion.Exists);
        game.Offer("护送镖车").Read("此刻报酬加倍");
        game.Tap("check1").Tap("shua").Await(() => Carts.ConvoyQuality == 3).Wait(6).Check(game.TextOf("seccess/number") == "0%");
        game.Picture("has refreshed his cart to the best").Tap("shua").Read("已经是最大，无须刷新");
        game.Tap("start").Await(() => CharacterPlayer.sPlayerMe!.M_fairy.Exists);
        game.Check(!CharacterPlayer.sPlayerMe!.M_Distortion.Exists).Sees("yabiao").Wait(1).Picture("sets out");
        // The cart and the count of the day's runs must both survive the restart.
        game.Restart().Await(() => Carts.IsInChargeDart(false)).Check(Carts.ConvoyCount == 1).Tap("yabiao");
        // A sleep of the computer shortens the time of the cart, and the walk goes on.
        game.Wait(3).SleepUntil("2026-01-05 14:25").Check(CharacterPlayer.sPlayerMe!.Buffs.Single().LeftSeconds < 17 * 60);
        long gold = game.Gold();
        // The pay grows with the level: 25 * 120 = 3000, doubled at this hour to 6000. The gold is
        // compared with the amount noted just before, so earlier income does not matter.
        game.HandIn().Check(game.Gold() - gold == 2 * 25 * 120).Gone("yabiao").Picture("has delivered it");

        game.GoTo(PreparedRole.City).Offer("护送镖车").Check(Carts.ConvoyQuality == 1);
        game.Tap("start").Tap("qiujiuTeam").Read("还没有加入帮派");
        // An abandoned cart counts as a run, too: of three a day, one was delivered and one given
        // up, so one is left.
        game.Tap("fangqiTeam").Confirm().Await(() => !Carts.IsInChargeDart(false)).Check(Carts.GetDartRmTime() == 1);
    }

    /// <summary>A player who follows a task of the epic line can still hand in his cart.</summary>
    [Chapter]
    static void EscortingDuringAnEpic(Playing game)
    {
        game.Enter(new(Level: 60, Date: Morning, With: static player => player.Tasks.Start(player.Server.Row<TaskRow>(FoxFires)!)));
        game.TapRow(FoxFires).Await(() => !Playing.IsIn(PreparedRole.City)).Offer("护送镖车").Tap("start").Await(() => game.OnRealm.IsEscorting);
        // The delivery must not take the place of the epic task that he follows.
        game.Wait(1).Tap("yabiao").HandIn().Check(TaskManager.Instance.followTask?.taskID == FoxFires && game.Gold() > 0);
    }

    [Chapter]
    static void BuyingTokensAndComingTooLate(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 12, Items: [(1000007, 10)], Date: Morning)).Offer("护送镖车");
        game.Tap("check1").Tap("check2").Tap("shua").Await(() => Carts.ConvoyQuality == 3).Wait(6);
        // He came with 12 diamonds and no token, so the refreshes must have cost exactly 2.
        game.Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 10).Tap("start").Await(() => Carts.IsInChargeDart(false));
        game.TalkTo("田满仓").Answer("回我的田庄").Read("押镖途中无法这样做").CloseWindows();
        game.TalkTo("幽烛").Answer("进入魔魂塔").Wait(1).Check(game.OnRealm.IsEscorting);
        // After 31 minutes the time of the cart is over: it vanishes without any pay.
        game.Skip(TimeSpan.FromMinutes(31)).Await(() => !Carts.IsInChargeDart(false)).Check(game.Gold() == 0).Gone("yabiao");
    }

    /// <summary>Ways into places to which a cart can't follow. Each must be refused before the player has paid for it.</summary>
    static readonly Func<Player, Result?>[] waysOffTheRoad =
    [
        player => GuildLand.Visit(player, GuildLand.MapId),
        player => SiegeField.Join(player, SiegeField.Outside),
        player => PetDreamland.Begin(player, 0, 0),
        player => ActivityFight.ChallengePandora(player, 1, 0),
    ];

    [Chapter]
    static void StayingWithTheCart(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 5000, Diamonds: 150, Date: Morning, With: static player =>
        {
            PreparedGuild.Join(player);
            player.Server.State<WorldDays>().Opened = player.Server.Today.AddDays(-2);
            // With the free challenges used up, the request below is about a challenge that has to
            // be bought.
            player.Counters[Counter.Daily("arena.challenges")] = ArenaRules.FreeChallenges;
        }));
        Escorts.Begin(game.OnRealm, CartKind.Own, grade: 1);
        // The request is sent without any window, so the refusal has to come from the realm.
        new GCAskBuyChallengeNum().Send();
        game.Read("押镖途中无法这样做").Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 150);
        // The comparison is with this one refusal, so a way that fails for another reason does not
        // pass.
        foreach (var leave in waysOffTheRoad) game.Check(leave(game.OnRealm) == Escorts.IsUnderWay);
        // The wait gives a journey that was begun in spite of the refusal time to show itself.
        game.Wait(3).Check(game.OnRealm.IsEscorting && game.Gold() == 5000);
    }

    [Chapter]
    static void ChoosingCartsOverMidnight(Playing game)
    {
        const string runs = "bottom/left/lefttime/number";
        // Three runs are recorded without being played, so the window opens with none left.
        game.Enter(new(Level: 60, Date: "2026-01-05 23:50", With: PreparedGuild.Join)).Finish(3, Escorts.OwnActivity).Offer("护送镖车");
        // The clock stops two seconds before midnight and runs on, so the day changes while the
        // window is open, and the number must go from 0 to 3 by itself.
        game.Check(game.TextOf(runs) == "0").SkipTo("2026-01-05 23:59:58").Await(() => game.TextOf(runs) == "3").Press(Key.Escape);

        game.TalkTo("燕归").Answer("帮派押镖").Sees(BangPaiDartManager.Window);
        // Uses up the three free refreshes in the realm. The window learns of it only through the
        // new offer that is asked for next.
        for (int i = 0; i < 3; i++) game.OnRealm.Counters.Add(Counter.Daily("escort.guildRefreshes"));
        BangPaiDartManager.AskOffer();
        game.Await(() => game.TextOf("btn1/Label") == "付费刷新").SkipTo("2026-01-06 23:59:58");
        game.Await(() => game.TextOf("bottom/middle/bottom/num") == "3").Check(game.TextOf("btn1/Label") == "免费刷新");
        game.Picture("has free refreshes again").Press(Key.Escape);

        game.FoundTeam().Offer("组队押镖").Tap("chargedartTeam/item/2").Read("高级").SkipTo("2026-01-07 23:59:58").Wait(3);
        // Midnight renews the counts, but it must not reset the grade that he has picked.
        game.Check(Carts.ConvoyQuality == 3 && Carts.ConvoylevelCurrent == FairyLevel.FL_LEVEL_3).Picture("still has the cart of his choice");
    }

    [Chapter]
    static void RobbingAndBeingRobbed(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(Token, 1), (1000007, 10)], Date: Morning, With: PreparedGuild.Join)).Offer("护送镖车");
        long yuan = game.OnRealm.Role.Owns(eGoldType.shuijing);
        // When the last token is used up, the automatic refreshing stops and does not take yuan without asking.
        game.Tap("check1").Tap("shua").Read("不足!").Wait(6).Check(Carts.ConvoyQuality == 2 && game.OnRealm.Role.Owns(eGoldType.shuijing) == yuan);
        game.Tap("start").Await(() => game.Fighters().Count == 1, 60);
        // Taken while there is just one fighter, so the first is surely the robber. After the call
        // for help there are two.
        var robber = game.Fighters()[0];
        game.Await(() => Playing.IsInWorld).Tap("qiujiuTeam").Await(() => game.Fighters().Count == 2);
        game.Read("押镖被劫").Picture("calls his guild for help");
        game.Tap("qiujiuTeam").Read("求援太频繁");
        game.Fell(robber, game.OnRealm).Read("镖车被劫，损失了1600金币").Check(!game.OnRealm.IsEscorting);

        // Now the roles change: without a cart of his own, he waits for another player's cart to
        // rob.
        game.OnRealm.Travel(game.Server.Maps.EntranceOf(PreparedRole.Meadow)!);
        game.Await(() => game.Carter() is not null, 60).Wait(1);
        var carter = PlayerManager.Instance.getPlayerOther((int)game.Carter()!.Role.Id)!;
        // The frame tells the client alone about the cart's grade, and the figure must then bear
        // the matching name.
        game.OnRealm.Send(new FrameWriter(eG2CType.G2C_GSBuffUpdate).U32(game.Carter()!.Role.Id).U8(1).U8(1).U8(2));
        game.Await(() => carter.M_fairy.Exists && carter._kFariy?.GetProperty().GetName() == "精良物资").Picture("sees another's cart");
        long gold = game.Gold();
        game.Fell(game.OnRealm, game.Carter()!).Read("劫镖成功").Check(game.Gold() > gold && !carter._kFariy.Exists);
    }

    /// <summary>After each interruption the player walks on by himself, without another press of the button.</summary>
    [Chapter]
    static void BeingHeldUpOnTheRoad(Playing game)
    {
        game.Enter(new(Level: 40, Date: Morning));
        Escorts.Begin(game.OnRealm, CartKind.Own, grade: 1);
        // The button is tapped this once. If he did not walk on after a hold or the reconnection,
        // HandIn would wait in vain for the dialog.
        game.Sees("yabiao").Tap("yabiao");
        foreach (int hold in (int[])[Holds.Stun, Holds.Roots, Holds.Ice]) game.Wait(4).HoldUp(hold);
        NetBase.GetInstance().ReConnect();
        game.Wait(2).HandIn();
    }

    /// <summary>No second robber comes when the player has lost his connection and reconnects.</summary>
    [Chapter]
    static void BeingWaylaidOnce(Playing game)
    {
        game.Enter(new(Level: 40, Map: PreparedRole.Meadow, Date: Morning));
        Escorts.Begin(game.OnRealm, CartKind.Own, grade: 2);
        game.Await(() => game.Fighters().Count == 1, 60).Fell(game.OnRealm, game.Fighters()[0]);
        // Fighters does not ask who is alive, so the felled robber can still be found here.
        var robber = game.Fighters()[0];
        NetBase.GetInstance().ReConnect();
        // Waits until he has left the world first, or the second condition would be met at once by
        // the old connection. An empty list passes as well, since the robber may have gone.
        game.Await(() => !Playing.IsInWorld).Await(() => Playing.IsInWorld).Wait(10).Check(game.Fighters().TrueForAll(one => one == robber));
    }

    [Chapter]
    static void ComingToAMatesHelp(Playing game)
    {
        game.Enter(new(Level: 40, Date: Morning, With: PreparedGuild.Join));
        var mate = game.Join(new(Name: "乙", Level: 40, Map: PreparedRole.Meadow, With: PreparedGuild.Join)).OnRealm;
        Escorts.Begin(mate, CartKind.Own, grade: 1);
        Robberies.CallForHelp(mate);
        game.Tap("TextListBoard").Tap("ui_chat/Table/Table1").Read("押镖被劫").Picture("reads a mate's call");
        // The link is found by the mate's place, as "(120,85" for X 120 and Z 85, so he must not
        // move between the call and the tap.
        ChatShowcase.TapLink(game, $"({mate.Role.Place.X},{mate.Role.Place.Z}").Read("是否前往支援").Confirm();
        // Compares the instances and not only the maps, since he must arrive where his mate really
        // is.
        game.Await(() => game.OnRealm.Instance == mate.Instance, 20);

        // The mate's cart arrives. The player's own cart is still on its way, so he can't leave the road through a passage.
        Escorts.Begin(game.OnRealm, CartKind.Own, grade: 1);
        // The mate's cart must be on the screen before it ends, or its removal would prove nothing
        // about the player's own button.
        game.Sees("yabiao").Await(() => PlayerManager.Instance.getPlayerOther((int)mate.Role.Id)?.M_fairy.Exists == true);
        Escorts.End(mate);
        game.Wait(2).Sees("yabiao");
        var west = game.Server.Maps.WayOf(ToForest)!;
        game.OnRealm.Travel(game.OnRealm.Instance!.PlaceNear(west.X, west.Z));
        // Sends the passage's action directly after he has been put beside it, so the refusal does
        // not depend on his walking.
        LuaAction.sendAction(ToForest, 0, 0);
        game.Read("押镖途中无法这样做").Check(game.OnRealm.IsEscorting);
    }

    [Chapter]
    static void EscortingAsATeam(Playing game)
    {
        game.Enter(new(Level: 28, Gold: 280, Date: Morning)).Offer("组队押镖").Tap("btn_team_start").Read("请先组队");
        // The level that the player has chosen for a team's cart must not change the quality of his own cart.
        game.Tap("chargedartTeam/item/2").Tap("close_dungeon").Offer("护送镖车").Check(Carts.ConvoyQuality == 1).Tap("close_dungeon");
        game.FoundTeam().Offer("组队押镖").Fill(3).Wait(8);
        // The highest grade can be looked at with level 28, but starting it is refused below level
        // 60.
        game.Tap("chargedartTeam/item/2").Read("高级").Tap("btn_team_start").Read("未达到60级");
        game.Tap("chargedartTeam/item/0").Picture("chooses the team's cart").Tap("btn_team_start").Await(() => Carts.ConvoyTeamCount == 1);
        var members = game.OnRealm.Team!.Members;
        // Setting out has taken all of his 280 gold, which makes the pay easy to check: 28 * 80 =
        // 2240 in his purse at the end. A team's run leaves the count of his own runs at 0.
        game.Check(members.All(member => member.IsEscorting) && game.Gold() == 0).Wait(2).Picture("leads three carts");
        game.HandIn().Check(game.Gold() == 28 * 80 && !members.Any(member => member.IsEscorting) && Carts.ConvoyCount == 0);

        // At level 40 the player may lead a better cart, so the matching offers him only mates who are old enough for it.
        ResidentTeams.Offer(game.RiseTo(40).OnRealm, Escorts.TeamActivity);
        var found = Matching.Open(game.Server, Escorts.TeamActivity).FindAll(team => team.Leader.Resident is not null);
        // The count is checked as well, because TrueForAll holds for an empty list.
        game.Check(found.Count > 0 && found.TrueForAll(static team => team.Members.All(static one => one.Level >= 40)));
    }

    [Chapter]
    static void EscortingForTheGuild(Playing game)
    {
        game.Enter(new(Level: 28, Gold: 5000, Date: Morning, With: PreparedGuild.Join)).JoinFromList(Escorts.GuildActivity);
        // The bag stays open while he is on his way. Once it is closed, the dialog must come by
        // itself within the short limit below.
        game.Tap("package").Wait(15).Picture("looks into his bag before he talks").Press(Key.Escape);
        game.Await(() => Playing.Find("ui_task_dialog") is not null, 5).Answer("帮派押镖");
        // One of the three free refreshes is spent, so two are left.
        game.Tap("btn1").Await(() => BangPaiDartManager.Instance.LeftTimes == 2);
        long treasury = game.OnRealm.Guild!.Treasury;
        game.Picture("is offered the guild's cart").Tap("btn2").Sees("BangPai").Tap("qiujiu").Read("押镖被劫").Tap("husong");
        game.Await(() => !game.OnRealm.IsEscorting, 120).Gone("BangPai").Check(game.OnRealm.Guild!.Treasury > treasury);
        // The guild's run of the day is used up, and the restart must not give it back.
        game.Restart().GoTo(PreparedRole.City).TalkTo("燕归").Answer("帮派押镖").Read("次数");
    }

    static Playing FoundTeam(this Playing game) => game.Found().Sees(TeamPlatformView.Window).Press(Key.Escape);
    static Playing Offer(this Playing game, string kind) => game.TalkTo(Captain).Answer(kind).Sees(ChargeDartManager.Window);

    /// <summary>
    /// Records the deeds in the realm and then sends the day's report, without which the client
    /// would not hear of them here.
    /// </summary>
    static Playing Finish(this Playing game, int times, int activity)
    {
        for (int i = 0; i < times; i++) game.OnRealm.Finish(Deed.Activity, activity);
        game.OnRealm.Send(DayReport.Of(game.OnRealm));
        return game;
    }

    /// <summary>
    /// Does not start the walk: he must be on his way to the receiver already, or the dialog does
    /// not open in time.
    /// </summary>
    static Playing HandIn(this Playing game) =>
        game.Await(() => Playing.Find("ui_task_dialog") is not null, 120).Answer("交付镖车").Await(() => !Carts.IsInChargeDart(false));

    static long Gold(this Playing game) => game.OnRealm.Role.Owns(eGoldType.gold);
    /// <summary>
    /// Finds the members by their free battle mode, so helpers count like robbers, and the fallen
    /// like the living.
    /// </summary>
    static List<Player> Fighters(this Playing game) => [.. game.OnRealm.Instance!.Members.Where(one => one.Mode == BATTLE_MODE.BM_FREE)];
    /// <summary>
    /// Can be the player himself while he escorts, and is null when nobody does.
    /// </summary>
    static Player? Carter(this Playing game) => game.OnRealm.Instance!.Members.FirstOrDefault(one => one.IsEscorting);
}
