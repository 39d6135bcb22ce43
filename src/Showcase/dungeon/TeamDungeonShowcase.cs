using Realm;

namespace Showcase;

/// <summary>Samples and chapters of dungeons for teams, and of the question whether each mate is ready for the rift in time.</summary>
static class TeamDungeonShowcase
{
    const uint DragonPool = 200500010;
    /// <summary>After so many seconds without a connection, a player loses his place in the dungeon.</summary>
    const int TooLong = 125;

    static TeamManager Team => TeamManager.Instance;
    static DungeonManager Dungeons => DungeonManager.Instance;

    [Sample("ui_duoren")]
    static void WaitingTeams(Playing game) => game.Enter(new(Level: 40)).TapFunction("dragonTreasure").See("join_team");

    [Sample("ui_dungeoninfo")]
    static void OwnTeam(Playing game) =>
        game.Open("ui_duoren").Tap("quick_join").Tap("recruit").Await(() => Dungeons.DungeonVo.PeopleList.Count == 3);

    [Sample("ui_copyTarget", Stays = true)]
    static void ReadyCheck(Playing game) => game.Enter(new(Level: 40)).AskedByAnotherLeader();

    static Guest AskedByAnotherLeader(this Playing game)
    {
        var leader = game.Join(new(Name: "乙", Level: 40, Career: 2, With: player => player.Travel(player.Instance!.PlaceNear(40, 53))));
        leader.Send(new GCAskCreateTeam());
        game.Await(() => game.Server.Service<Teams>().All.Count > 0).Server.Service<Teams>().All[0].Admit(game.OnRealm);
        // If this window is opened a second time, the leader has asked just before, and must wait until he may ask again.
        game.Wait(10);
        leader.Send(new ReqEnterTimeSpace(TimeSpace.MapId));
        game.See("btnSure");
        return leader;
    }

    [Chapter]
    static void ADungeonWithAWaitingTeam(Playing game)
    {
        game.Enter(new(Level: 47)).TapFunction("dragonTreasure").Read("碧篁龟潭").Tap("next_dungeon").Read("丹枫熊岭").Gone("next_dungeon");
        game.Tap("prev_dungeon").Read("0/3").Tap("join_team").Read("即将进入秘境").Picture("is counted down", settle: 0.3f);
        game.Await(() => Playing.IsIn(DragonPool)).Check(game.OnRealm.Instance!.Members.Count == 3).Picture("enters with two others", settle: 5);
        game.Check(game.TextOf("ui_fight/Time_Function/Label").StartsWith("09:", StringComparison.Ordinal));
        game.FightToTheAward().Picture("has cleared it").Tap("miaoshu/sure").Wait(1).Gone("ui_card");
        game.Await(() => Playing.IsIn(PreparedRole.City), 60).Check(Team.BSelfLeader()).Restart().TapFunction("dragonTreasure");
        game.Await(() => Dungeons.DungeonVo.PassNum == 1).Tap("quick_join").Tap("leave_team").See("ui_duoren");
    }

    [Chapter]
    static void LeadingATeamThatFails(Playing game)
    {
        game.Open("ui_duoren");
        Dungeons.AskAddTeam(uint.MaxValue);
        game.Read("该队伍已满员").Tap("quick_join").Tap("recruit").Await(() => Dungeons.DungeonVo.PeopleList.Count == 3);
        var run = (TeamRun)game.Tap("start_battle").Read("即将进入秘境").Await(() => Playing.IsIn(DragonPool)).OnRealm.Instance!;
        game.Wait(1).FightByItself();
        game.Await(() => run.IsFighting, 60).Slay().Tap("Function/btnObj/Btn_GoCity").Await(() => game.OnRealm.Alive);
        game.Wait(2).Gone("ui_revival").Check(game.OnRealm.Instance == run);
        // The player falls just before the time runs out, and is not asked how to revive, since the run is over.
        game.Fell(game.OnRealm, game.OnRealm);
        run.Finish(Ending.TimeUp);
        game.Wait(2).Read("挑战失败").Gone("ui_revival").Picture("has run out of time").Tap("btnRet").Await(() => Playing.IsIn(PreparedRole.City));
        game.Wait(1).TapFunction("dragonTreasure").Read("0/3");
    }

    /// <summary>A player who loses his connection in a dungeon, or logs out there, comes back to his place in the dungeon and in his team.</summary>
    [Chapter]
    static void ComingBackIntoADungeon(Playing game)
    {
        game.Open("ui_duoren").Tap("quick_join").Tap("recruit").Await(() => Dungeons.DungeonVo.PeopleList.Count == 3);
        var run = game.Tap("start_battle").Await(() => Playing.IsIn(DragonPool)).OnRealm.Instance!;
        game.Wait(1).OnRealm.Revivals = 2;
        var award = AwardManager.Instance.Vo;
        var before = (award.EnterLevl, award.EnterExp, award.EnterMoney);
        game.OnRealm.Give(Money.Gold(500), Money.Experience(100));
        NetBase.GetInstance().ReConnect();
        game.Wait(1).AwaitPlaceIn(run).Picture("is back in the dungeon", settle: 3).Check(Team.BSelfLeader());
        game.Check(game.OnRealm.Revivals == 2 && RevivalManager.Instance.RevivalTimes == 2);
        // What the player has won before he was away still counts for the result.
        game.Check((award.EnterLevl, award.EnterExp, award.EnterMoney) == before);
        game.Await(() => game.OnRealm.Team!.Seats.Skip(1).All(seat => seat.Follows), 20);

        // The player and his friend are away at the same time. The first who comes back leads the team, and the other joins it.
        var friend = game.Join(new(Name: "乙", Level: 47));
        game.Check(game.OnRealm.Team!.Admit(friend.OnRealm) && ((PrivateInstance)run).Enter(friend.OnRealm));
        game.Relogin(() =>
        {
            friend.Leave();
            game.Server.Step(100);
            friend = game.Join(new(Name: "乙"));
        });
        game.AwaitPlaceIn(run, 4).Check(Team.leaderID == friend.Id && friend.OnRealm.Instance == run);

        // The friend clears the dungeon while the player is away.
        game.Relogin(() => Clear((TeamRun)run, friend.OnRealm));
        game.Check(Playing.IsIn(PreparedRole.City)).Read("是否跟随队长").Tap("btn_cancel").Tap("bottom/friend").Tap("EmailList/Grid/0");
        game.Read("同伴捎来的奖励").Picture("is paid for the victory that he has missed").Tap("Descrption/Button").Read("附件领取成功");
        game.Tap("btn_close").TapFunction("dragonTreasure").Read("1/3");
    }

    /// <summary>A player who stays away too long, or is removed from the team, comes back to the place from which he entered the dungeon.</summary>
    [Chapter]
    static void LosingAPlaceInADungeon(Playing game)
    {
        var friend = game.Enter(new(Level: 40)).Join(new(Name: "乙", Level: 40));
        var (server, team) = (game.Server, new Team(game.OnRealm));
        game.Check(team.Admit(friend.OnRealm));
        var run = SetOut();
        friend.Leave();
        server.Step(TooLong);
        friend = game.Join(new(Name: "乙"));
        game.Check(friend.OnRealm.Instance!.Map.Id == PreparedRole.City && friend.OnRealm.Team == team && !run.IsClosed);
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City)).Check(run.IsClosed);

        // The friend does not come back alone into a run that his team has left for another run.
        run = SetOut();
        friend.Leave();
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City)).Check(!run.IsClosed);
        SetOut();
        friend = game.Check(run.IsClosed).Join(new(Name: "乙"));
        game.Check(friend.OnRealm.Instance!.Map.Id == PreparedRole.City).OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City));

        // A run waits for the friend who is away. If the player leaves it, he can start another run with the residents at once.
        var resident = server.Residents.Pick(1, 40, _ => true)[0];
        game.Check(team.Admit(resident));
        run = SetOut();
        friend.Leave();
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City)).Check(resident.Instance == run);
        game.Check(TeamDungeons.Start(game.OnRealm, DragonPool, 0) == Result.Answered).Await(() => Playing.IsIn(DragonPool));
        game.Check(resident.Instance == game.OnRealm.Instance && run.IsClosed);
        friend = game.Join(new(Name: "乙"));
        game.Check(friend.OnRealm.Instance!.Map.Id == PreparedRole.City && friend.OnRealm.Team == team).OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City));

        // A player who has fallen is revived when he reconnects. In the cave only the first revival is free, so the second time he loses his place.
        run = SetOut();
        game.Check(FallAndComeBack() == (run, 0) && FallAndComeBack() == (run, 0));
        var cave = new Realm.CaveTrial(server, server.Maps[Realm.CaveTrial.MapId]!);
        cave.Enter(friend.OnRealm);
        game.Check(FallAndComeBack() == (cave, 1) && FallAndComeBack().Place != cave).OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City));

        run = SetOut();
        friend.Leave();
        new GCTeamKickOutReq(friend.Id).Send();
        friend = game.Wait(1).Join(new(Name: "乙"));
        game.Check(friend.OnRealm.Instance!.Map.Id == PreparedRole.City && friend.OnRealm.Team is null);
        game.Relogin(() => server.Step(TooLong)).Check(Playing.IsIn(PreparedRole.City) && run.IsClosed && game.OnRealm.Team is null);

        (MapInstance? Place, int Revivals) FallAndComeBack()
        {
            server.Hits.Deal(friend.OnRealm, friend.OnRealm, Blow.Of(friend.OnRealm.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
            friend.Leave();
            friend = game.Join(new(Name: "乙"));
            return (friend.OnRealm.Instance, friend.OnRealm.Revivals);
        }

        MapInstance SetOut()
        {
            TeamRun.Begin(team, server.Maps[DragonPool]!, Counter.Daily("passes"), _ => true);
            return game.Await(() => Playing.IsIn(DragonPool)).Wait(1).OnRealm.Instance!;
        }
    }

    static void Clear(TeamRun run, Realm.Player fighter)
    {
        var rooms = run.Server.Rows<RoomRow>().Where(room => room.MapId == run.Map.Id).OrderBy(room => room.Id).ToArray();
        for (int seconds = 0; run.Ending is null; seconds++)
        {
            if (seconds > 100) throw new Trouble($"The dungeon is not cleared: room {run.RoomIndex}");
            if (!run.IsFighting) fighter.Travel(run.PlaceNear(rooms[run.RoomIndex].Middle.X, rooms[run.RoomIndex].Middle.Z));
            foreach (var monster in run.Monsters.ToList()) run.Server.Hits.Deal(fighter, monster, Blow.Of(monster.Hp, DAMAGE_TYPE.CSR_Buff));
            run.Server.Step(1);
        }
    }

    static Playing AwaitPlaceIn(this Playing game, MapInstance run, int members = 3) =>
        game.Await(() => game.OnRealm.Instance == run && Playing.IsIn(run.Map.Id) && Team.TeamMemList.Count == members, 20);

    [Chapter]
    static void TheReadyCheck(Playing game)
    {
        // The player's level is too low to open the rift himself, but he can be asked to join.
        var leader = game.Enter(new(Level: 25)).AskedByAnotherLeader();
        game.Picture("is asked").Tap("btnRefuse").Read("青岚没有同意").Gone("ui_copyTarget");
        game.Check(leader.Send(new ReqEnterTimeSpace(TimeSpace.MapId)) == Result.AskedJustNow).Wait(10);

        // The question closes when the player loses his connection or his place in the team.
        leader.Send(new ReqEnterTimeSpace(TimeSpace.MapId));
        game.Tap("btn_min").See("waitPanel");
        NetBase.GetInstance().ReConnect();
        game.Read("是否跟随队长").Tap("btn_cancel").Gone("waitPanel").Wait(10);
        leader.Send(new ReqEnterTimeSpace(TimeSpace.MapId));
        game.See("btnSure");
        leader.Send(new GCTeamKickOutReq(game.OnRealm.Role.Id));
        game.Gone("ui_copyTarget").Wait(TeamDungeonRules.SecondsToAgree);
        game.Check(leader.OnRealm.Team!.Admit(game.OnRealm)).Read("是否跟随队长").Tap("btn_cancel");

        leader.Send(new ReqEnterTimeSpace(TimeSpace.MapId));
        game.Tap("btn_min").Picture("has put the question aside");
        // The leader asks again before the player has answered.
        leader.Send(new ReqEnterTimeSpace(TimeSpace.MapId));
        game.Wait(1).Check(!Playing.Shows("没有同意")).Tap("waitPanel/bg").Tap("btnSure").Await(() => Playing.IsIn(TimeSpace.MapId));
        game.Check(game.OnRealm.Instance!.Members.Count == 2).Gone("waitPanel");

        // The player is away when the rift is cleared, and gets the prizes of his cards by mail.
        var run = (TeamRun)game.OnRealm.Instance!;
        int Cards() => game.OnRealm.Role.State<Mailbox>().Mails.Where(mail => mail.Title == "同伴捎来的奖励").Sum(mail => mail.Attachments.Length);
        game.Relogin(() => Clear(run, leader.OnRealm));
        int chest = game.Server.Rows<RoomRow>().Where(room => room.MapId == TimeSpace.MapId).MaxBy(room => room.Id)!.Chest.Length;
        game.Check(Cards() > chest, $"{Cards()} prizes, {chest} of them from the chest");
    }

    [Chapter]
    static void FollowingALeaderOnceMore(Playing game)
    {
        var leader = game.Enter(new(Level: 40)).AskedByAnotherLeader();
        game.Tap("btnRefuse").Gone("ui_copyTarget").OnRealm.Counters.Add(Counter.Daily("dungeon.passes").For(DragonPool));
        leader.Send(new GCPreviewMulti(DragonPool));
        game.Wait(0.5f).Check(TeamDungeons.Start(leader.OnRealm, DragonPool, 0) == Result.Answered).Read("1/3").Picture("reads how often he has passed it");
    }

    [Chapter]
    static void LeadingResidentsIntoTheRift(Playing game)
    {
        game.Enter(new(Level: 45)).TalkTo("了尘").Answer("时空裂隙").Read("你不是队长").Press(Key.Escape);
        game.TapFunction("dragonTreasure").Tap("quick_join").Tap("recruit").Await(() => Dungeons.DungeonVo.PeopleList.Count == 3).Tap("close_Team");
        game.TalkTo("了尘").Answer("时空裂隙").Read("已确认").Await(() => Playing.IsIn(TimeSpace.MapId), 25);
        game.FightToTheAward().Tap("miaoshu/sure").See("ui_card");

        // The connection is lost before the player has turned a card.
        var prizes = game.Server.Rows<CardRow>().Select(row => row.Prize.Item).ToHashSet();
        int Owned() => prizes.Sum(game.OnRealm.Role.Owns);
        int before = Owned();
        NetBase.GetInstance().ReConnect();
        game.Await(() => Playing.IsIn(PreparedRole.City)).Check(Owned() > before);
    }
}
