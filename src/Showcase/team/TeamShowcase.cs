using Realm;

namespace Showcase;

static class TeamShowcase
{
    const uint Meadow = 100000010, Cave = 100000021;
    const int CaveActivity = 1;

    static TeamManager Team => TeamManager.Instance;

    [Sample("ui_team")]
    static void Members(Playing game) => game.Enter(new(Level: 30)).Found().Fill(3);

    [Sample("ui_inviteTeam")]
    static void Inviting(Playing game) => game.Enter(new(Level: 30)).Found().Tap("yaoQingDuiYuan").Tap("btn_nearby");

    [Sample("ui_rapidTeam")]
    static void Listed(Playing game) => game.Enter(new(Level: 30)).Tap("table/Table1").Tap("找队").See("applyteam");

    [Sample("ui_changeTarget")]
    static void Targets(Playing game) => game.Enter(new(Level: 30)).TalkTo("石开").Answer("寻找同伴");

    [Chapter]
    static void LeadingATeam(Playing game)
    {
        game.Enter(new(Level: 20)).Tap("table/Table1").Picture("has no team yet").Tap("创建").Await(Team.BSelfLeader);
        game.Tap("yaoQingDuiYuan").Read("没有在线的好友").Tap("btn_nearby").Tap("grid/0/btn_invite").Tap("grid/1/btn_invite");
        game.Picture("invites two passers-by").Await(() => Team.TeamMemList.Count > 1).Tap("btn_close").Wait(5).Fill(4);
        game.Tap("slots/1/touch").Picture("opens the menu of a member").Tap("playerCheck_mask").Tap("ui_team/close");

        game.Tap("grid/0/tips").Picture("calls everybody").Tap("quanyuangensui").GoTo(Meadow);
        game.Await(() => game.OnRealm.MatesNearby.Count() == 4).Picture("is followed into the meadow");
        var (mate, prey) = (game.OnRealm.Team!.Members[1], game.OnRealm.Instance!.Monsters.MaxBy(monster => monster.Level)!);
        game.GoTo(Meadow, (prey.X, prey.Z)).Await(() => MapInstance.Distance(mate, game.OnRealm) < 5);
        var fox = game.OnRealm.Pets.OutPet!;
        var (before, ofFox) = (game.OnRealm.Role.Exp, fox.Exp);
        game.Server.Hits.Deal(mate, prey, Blow.Of(prey.Hp, DAMAGE_TYPE.CSR_Buff));
        game.Check(game.OnRealm.Role.Exp > before && fox.Exp > ofFox).Wait(1);

        game.Tap("grid/2/tips").Tap("popup/kickOut").Await(() => Team.TeamMemList.Count == 3).See("邀请");
        game.Tap("grid/0/tips").Tap("popup/changeLeader").Read("是否跟随队长").Tap("btn_cancel").Check(!Team.BSelfLeader());
        game.Tap("grid/0/tips").Tap("askLeader").Await(Team.BSelfLeader).Picture("has won the vote");
        game.Tap("grid/0/tips").Tap("popup/quit").See("创建");
        game.Wait(0.5f).Check(!Playing.Shows("是否跟随队长")).Check(mate.Team is null && mate.Resident!.IsFree);
    }

    [Chapter]
    static void FollowingALeader(Playing game)
    {
        game.Enter(new(Level: 25, Items: [(Charms.Town, 1)])).Tap("table/Table1").Tap("找队").Tap("refresh").Read("等待刷新");
        game.Picture("sees the teams").Tap("grid/1/applyteam").Read("是否跟随队长").Confirm();
        game.Await(() => Team.LeaderInFightState(), 120).Picture("fights beside his leader");
        game.Await(() => game.OnRealm.MatesNearby.Count() == game.OnRealm.Team!.Seats.Count);
        // While the player was led to his leader's map, he must not have read that he has to stop following first. That refusal is only for his own
        // actions.
        game.Check(!game.Texts.Exists(text => text.Contains("请先取消跟随"))).Press(Key.Space).Read("请先取消跟随");
        game.Wait(4).Check(!Playing.Shows("请先取消跟随")).Tap("package").Use(Charms.Town).Read("请先取消跟随").Press(Key.Escape);
        game.Check(game.OnRealm.Role.Owns(Charms.Town) == 1);
        game.Tap("grid/0/tips").Tap("quxiaogensui").Await(() => !Team.BFollowState(false));
        game.Restart().Check(!TeamManager.InTeam && Team.TeamMemList.Count == 0);
    }

    /// <summary>The wishes for team mates of one role must not be kept for the next role.</summary>
    [Chapter]
    static void SeekingMatesAsAnotherRole(Playing game)
    {
        game.Enter(new(Level: 60)).TalkTo("石开").Answer("寻找同伴").Tap("careers/1").Tap("wish/left").Read("41-60").Tap("ui_changeTarget/sure");
        game.MakeWayForNextRole(rich: null).Enter(new(Level: 30)).TalkTo("石开").Answer("寻找同伴").Read("21-40").Picture("seeks mates of every career");
        game.Check(game.See("careers/1").Get<Toggle>().On);
    }

    /// <summary>A player who reaches his leader during a fight takes part in it, and goes on after the leader has fallen.</summary>
    [Chapter]
    static void FightingForAFallenLeader(Playing game)
    {
        var host = game.Enter(new(Level: 20)).Join(new(Name: "乙", Level: 20));
        var leader = host.OnRealm;
        game.Check(new Team(leader).Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => Team.BFollowState(false));
        leader.Travel(game.Server.Maps.EntranceOf(Meadow)!);
        leader.Suffer(1, leader);
        game.Await(() => Playing.IsIn(Meadow) && Global.AutoFight, 5).Fell(leader, leader).Wait(10).Check(Global.AutoFight);
        leader.Travel(leader.Role.Place);
        game.Await(() => !Global.AutoFight, 10);

        // If the player stops following, the fight that he has joined for his leader ends for him, too.
        leader.Suffer(1, leader);
        game.Await(() => Global.AutoFight, 5).Tap("table/Table1").Tap("grid/0/tips").Tap("quxiaogensui");
        game.Await(() => !Team.BFollowState(false)).Check(!Global.AutoFight);
    }

    /// <summary>A player who searches for mates in the window of an activity becomes their leader, and can enter the activity with them at
    /// once.</summary>
    [Chapter]
    static void SeekingATeamForTheCave(Playing game)
    {
        game.Enter(new(Level: 25)).TapFunction("event").Tap(game.Row(CaveActivity)).Tap("quick_join");
        game.Check(game.TextOf("ui_changeTarget/info/name") == "晶石窟").Picture("seeks a team for the cave").Tap("ui_changeTarget/sure");
        game.Await(Team.BSelfLeader, 20).Picture("is asked to lead", 2).Tap("btn_matching");
        game.Await(() => Playing.IsIn(CaveTrial.MapId)).Check(game.OnRealm.Team!.Members[1].Instance == game.OnRealm.Instance);
    }

    /// <summary>The player searches for mates for a certain task. Enough residents join, and they do that task with him.</summary>
    [Chapter]
    static void MeetingForAnErrand(Playing game)
    {
        game.Enter(new(Level: 28)).TalkTo("石开").Answer("寻找同伴").TapText("差事").Picture("chooses an errand").Tap("ui_changeTarget/sure");
        game.Await(Team.BSelfLeader, 20).Await(() => Team.TeamMemList.Count >= ExorcismRules.FewestPlayers, 40);
        game.TalkTo("燕赤").Answer("结队驱魔").Read("结队驱魔 (1/10)");
        game.Check(game.OnRealm.Team!.Members.All(member => member.Tasks.OfLine(TaskType.TaskType_QuMo) is not null));
    }

    /// <summary>The realm has noticed the lost connection before the client. It has revived the player and dissolved his team, which consisted only
    /// of residents otherwise.</summary>
    [Chapter]
    static void ComingBackAfterALostLink(Playing game)
    {
        game.Enter(new(Level: 20, Map: Meadow)).Found().Fill(3).Tap("ui_team/close").Slay().See("ui_revival");
        NetBase.GetInstance().ReConnect();
        game.Gone("ui_revival").Await(() => game.OnRealm.Alive && !Team.BSelfLeader()).Tap("table/Table1").Sees("创建").Picture("is back without his team");
        game.Check(Team.TeamMemList.Count == 0 && CharacterPlayer.character_property.getHP() > 0);

        SearchInVain();
        NetBase.GetInstance().ReConnect();
        game.Read("您离线后匹配已取消");

        foreach (var role in game.Server.Residents.All) role.Contacts.Ignored.Clear();
        // The first mates have joined, and the search for more still runs when the connection is lost.
        game.TalkTo("石开").Answer("寻找同伴").Tap("ui_changeTarget/sure").Await(Team.BSelfLeader, 40).Texts.Clear();
        NetBase.GetInstance().ReConnect();
        game.Read("您离线后匹配已取消").Await(() => Playing.IsInWorld).Wait(1);

        // A player who comes back after two minutes is not told that his search has ended.
        SearchInVain();
        game.Texts.Clear();
        game.Relogin(() => game.Wait(125)).Wait(1).Check(!game.Texts.Exists(text => text.Contains("匹配已取消")));

        // No team of residents takes the player in, so that his search still runs when the connection is lost.
        void SearchInVain()
        {
            foreach (var role in game.Server.Residents.All) role.Contacts.Ignored.Add(game.OnRealm.Role.Id);
            game.TalkTo("石开").Answer("寻找同伴").Tap("ui_changeTarget/sure").Await(() => game.OnRealm.Transient<TeamSearch>().Target is not null);
        }
    }

    [Chapter]
    static void LosingALeader(Playing game)
    {
        var host = game.Enter(new(Level: 20)).Join(new(Name: "乙", Level: 20));
        var leader = host.OnRealm;
        var city = leader.Instance!;
        // The leader stands in sight and does not move. The player must walk to him as soon as he follows.
        leader.Travel(city.PlaceNear(game.OnRealm.X, game.OnRealm.Z + 12), city);
        game.Check(new Team(leader).Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => Team.BFollowState(false));
        game.Await(() => MapInstance.Distance(game.OnRealm, leader) <= 3, what: "the way to his leader");
        // A death has brought the player back to the entrance. He must walk to his leader again.
        game.GoTo(PreparedRole.City).Await(() => MapInstance.Distance(game.OnRealm, leader) <= 3, what: "the way to his leader after a death");
        leader.Join(city, city.Members.MaxBy(one => MapInstance.Distance(one, leader))!);
        game.Check(MapInstance.Distance(game.OnRealm, leader) > 24);
        game.Await(() => IsSeenBesideMe((int)leader.Role.Id)).Wait(1).Picture("is carried after him");
        // The leader stands where a passage has led him into the city. On the way to his side, the player must not be taken back through it.
        var (arrivalX, arrivalZ) = game.Server.Maps.ArrivalsIn(PreparedRole.City).MinBy(static cell => cell.Z);
        leader.Travel(leader.Role.Place with { X = arrivalX, Z = arrivalZ });
        game.Await(() => MapInstance.Distance(game.OnRealm, leader) <= 3).Wait(3).Check(Playing.IsIn(PreparedRole.City), "stays with his leader");
        // While the player follows his leader, automatic walks to NPCs are refused.
        var friar = Qinglan.NPCManager.Instance.getNPCs(PreparedRole.City).First(npc => !npc.checkDistanceTrigger);
        game.Check(!Qinglan.TaskManager.Instance.FindPathByNPC(friar)).Read("请先取消跟随");

        // A player with a cart is not moved to a distant leader, as that would take the cart to its goal without any risk.
        Escorts.Begin(game.OnRealm, CartKind.Own, 1);
        leader.Join(city, city.Members.MaxBy(one => MapInstance.Distance(one, leader))!);
        game.Wait(3).Check(MapInstance.Distance(game.OnRealm, leader) > 24);
        Escorts.End(game.OnRealm);

        // The leader stands just out of sight and does not move. The player must still be brought to him.
        game.Await(() => IsSeenBesideMe((int)leader.Role.Id));
        var (x, z) = Enumerable.Range(0, 10_000).Select(cell => (X: cell / 100, Z: cell % 100))
            .Where(cell => Realm.Terrain.Distance(game.OnRealm, cell.X, cell.Z) == 21 && city.Terrain.IsVacant(cell.X, cell.Z))
            .MinBy(cell => Math.Abs(cell.X - city.Map.Entrance.X) + Math.Abs(cell.Z - city.Map.Entrance.Z));
        leader.Travel(city.PlaceNear(x, z));
        game.Await(() => IsSeenBesideMe((int)leader.Role.Id));

        // In an instance of his own the player does not follow his leader. As soon as he has left it, he follows him again.
        new PrivateInstance(game.Server, game.Server.Maps[Meadow]!).Enter(game.OnRealm);
        game.Await(() => Playing.IsIn(Meadow) && !Team.BFollowState(false)).Wait(2).Check(!Playing.Shows("队长去了您到不了的地方"));
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City) && Team.BFollowState(false) && IsSeenBesideMe((int)leader.Role.Id));

        // In the prison the player does not follow his leader either.
        game.GoTo(MapIds.Prison).Await(() => !Team.BFollowState(false)).Wait(3).Check(Playing.IsIn(MapIds.Prison)).GoTo(PreparedRole.City);
        game.Await(() => Team.BFollowState(false));

        leader.Travel(new(Cave, game.Server.Maps[Cave]!.Client, 30, 30), new PrivateInstance(game.Server, game.Server.Maps[Cave]!));
        game.Read("队长去了您到不了的地方").Check(!Team.BFollowState(false) && host.Send(new GCTeamFollowInviteReq()) == TeamRequests.MatesCannotCome);
    }

    /// <summary>When the team gets a new leader, a player who fights automatically is not made to follow him. The new leader can end and restart the
    /// search for mates.</summary>
    [Chapter]
    static void LeadingAfterALeader(Playing game)
    {
        var host = game.Enter(new(Level: 45, Map: Meadow)).Join(new(Name: "乙", Level: 45));
        var (heir, team) = (game.Join(new(Name: "丙", Level: 45)), new Team(host.OnRealm));
        game.Check(team.Admit(heir.OnRealm) && team.Admit(game.OnRealm)).Read("是否跟随队长").Tap("btn_cancel");
        ShortcutManager.Instance.ChangeFightAutoState(true, true);
        host.Leave();
        game.Await(() => Team.leaderID == heir.Id).Read("是否跟随队长").Wait(12).Check(!team.SeatOf(TeamManager.MyId)!.Follows && Global.AutoFight);

        (team.Target, team.Wish) = (CaveActivity, new(1, 100, [true, true, true]));
        team.Tell(() => TeamMessages.MatchState(team.Id, team.Target, team.Wish, true));
        heir.Leave();
        game.Await(Team.BSelfLeader).Tap("table/Table1").Tap("table/Table1").TapText("取消匹配").Await(() => team.Wish is null);
        game.Check(game.TextOf("mubiaoValue") == "晶石窟").TapText("开始匹配").Await(() => team is { Wish: not null, Target: CaveActivity });
    }

    /// <summary>Two mates hand the lead to each other. A player who has refused to follow one of them is not asked again at each change, but only
    /// when that leader calls him.</summary>
    [Chapter]
    static void RefusingNewLeaders(Playing game)
    {
        var host = game.Enter(new(Level: 20)).Join(new(Name: "乙", Level: 20));
        var (heir, team) = (game.Join(new(Name: "丙", Level: 20)), new Team(host.OnRealm));
        game.Check(team.Admit(heir.OnRealm) && team.Admit(game.OnRealm)).Read("是否跟随队长").Tap("btn_cancel");
        PassTo(heir).Read("是否跟随队长").Tap("btn_cancel");
        PassTo(host).Wait(1).Check(Playing.Find("btn_cancel") is null);
        // The question on the screen is about the new leader, who has not called the player yet. So his refusal does not block that leader's first
        // call.
        host.Send(new GCTeamFollowInviteReq());
        game.Read("是否同意");
        PassTo(heir).Wait(1).Tap("btn_cancel").Wait(1);
        heir.Send(new GCTeamFollowInviteReq());
        game.Read("是否同意").Confirm().Await(() => Team.BFollowState(false));

        Playing PassTo(Guest next)
        {
            team.HandOver(team.SeatOf(next.Id)!);
            return game.Await(() => Team.leaderID == next.Id);
        }
    }

    /// <summary>The leader loses his connection during a hunt, and his follower goes on hunting. When the leader comes back, he leads again, and his
    /// follower follows him without being asked.</summary>
    [Chapter]
    static void FollowingALeaderWhoComesBack(Playing game)
    {
        var host = game.Enter(new(Level: 20, Map: Meadow)).Join(new(Name: "乙", Level: 20, Map: Meadow));
        var team = new Team(host.OnRealm);
        game.Check(team.Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => Team.BFollowState(false));
        host.OnRealm.Travel(host.OnRealm.Role.Place, game.Server.Instances.Open(Meadow, 2));
        game.Await(() => game.OnRealm.Instance!.Line == 2);
        host.OnRealm.Suffer(1, host.OnRealm);
        game.Await(() => Global.AutoFight).Await(() => !Global.AutoFight, what: "the end of the fight and of the picking up");
        game.Await(() => MapInstance.Distance(game.OnRealm, host.OnRealm) <= 3, what: "the way back to his leader, who has not moved");
        host.Leave();
        ulong before = game.Await(Team.BSelfLeader).OnRealm.Role.Exp;
        game.Wait(25).Check(Global.AutoFight && game.OnRealm.Role.Exp > before, "hunts on alone");
        host = game.Join(new(Name: "乙"));
        game.Await(() => Team.leaderID == host.Id).Wait(12).Check(Team.BFollowState(false));
        game.Check(host.OnRealm.Instance!.Line == 2 && game.OnRealm.Instance == host.OnRealm.Instance);

        // If the player is removed from the team during his leader's fight, his automatic fight stops, as he did not start it himself.
        host.OnRealm.Suffer(1, host.OnRealm);
        game.Await(() => Global.AutoFight);
        host.Send(new GCTeamKickOutReq(game.OnRealm.Role.Id));
        game.Await(() => !TeamManager.InTeam).Wait(1).Check(!Global.AutoFight);
    }

    /// <summary>The former leader logs in again in the town while the team is in a dungeon. The mates keep their new leader.</summary>
    [Chapter]
    static void SettingOutInPlaceOfALeader(Playing game)
    {
        const uint dragonPool = 200500010;
        var host = game.Enter(new(Level: 60)).Join(new(Name: "乙", Level: 60));
        var team = new Team(host.OnRealm);
        game.Check(team.Admit(game.OnRealm)).Read("是否跟随队长").Tap("btn_cancel");
        host.Leave();
        game.Await(Team.BSelfLeader).Fill(4);
        var run = new PrivateInstance(game.Server, game.Server.Maps[dragonPool]!);
        foreach (var member in team.Members) run.Enter(member);
        game.Await(() => Playing.IsIn(dragonPool)).Join(new(Name: "乙"));
        game.Wait(2).Check(Team.BSelfLeader() && team.Members.Count == 4);
    }

    /// <summary>In another team the player has followed the same leader. In the new team he has not agreed to, so his automatic fight goes
    /// on.</summary>
    [Chapter]
    static void HuntingBesideAFormerLeader(Playing game)
    {
        var host = game.Enter(new(Level: 45, Map: Meadow)).Join(new(Name: "乙", Level: 45));
        var team = new Team(host.OnRealm);
        game.Check(team.Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => Team.BFollowState(false));
        host.Leave();
        game.Await(Team.BSelfLeader);
        Team.quitTeam();
        game.Await(() => !TeamManager.InTeam);
        host = game.Join(new(Name: "乙"));
        var other = game.Join(new(Name: "丙", Level: 45));
        team = new Team(other.OnRealm);
        game.Check(team.Admit(host.OnRealm) && team.Admit(game.OnRealm)).Read("是否跟随队长").Tap("btn_cancel").Wait(1).FightByItself();
        other.Leave();
        game.Await(() => Team.leaderID == host.Id).Read("是否跟随队长").Wait(12).Check(!Team.BFollowState(false) && Global.AutoFight);
    }

    /// <summary>The leader enters an instance of his own, and the player hunts on alone. Later the player loses his connection, and then both lose
    /// theirs.</summary>
    [Chapter]
    static void HuntingOnWithoutALeader(Playing game)
    {
        var host = game.Enter(new(Level: 45, Map: Meadow)).Join(new(Name: "乙", Level: 45, Map: Meadow));
        game.Check(new Team(host.OnRealm).Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => Team.BFollowState(false));
        host.OnRealm.Suffer(1, host.OnRealm);
        game.Await(() => Global.AutoFight);
        new PrivateInstance(game.Server, game.Server.Maps[Cave]!).Enter(host.OnRealm);
        game.Read("队长去了您到不了的地方").Wait(1).Check(!Team.BFollowState(false) && Global.AutoFight, "hunts on").Picture("hunts on alone");

        host.OnRealm.LeavePrivateInstance();
        game.Check(host.Send(new GCTeamFollowInviteReq()) == Result.Answered).Read("是否同意").Confirm().Await(() => Team.BFollowState(false));
        foreach (bool both in (bool[])[false, true])
        {
            host.OnRealm.Suffer(1, host.OnRealm);
            game.Await(() => Global.AutoFight).Wait(1);
            NetBase.GetInstance().ReConnect();
            if (both) host.Leave();
            game.Wait(2).Await(() => Playing.IsInWorld).Wait(12).Check(both ? Global.AutoFight : Team.BFollowState(false), $"hunts on, alone: {both}");
        }
    }

    /// <summary>A passenger on a mount can't fight. When he dismounts, he joins his leader's fight.</summary>
    [Chapter]
    static void RidingBehindALeader(Playing game)
    {
        var leader = game.Enter(new(Level: 40, Map: Meadow)).Join(new(Name: "乙", Level: 40, Map: Meadow)).OnRealm;
        game.Check(new Team(leader).Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => Team.BFollowState(false));
        MountSteps.Owning(MountSteps.Kylin)(leader);
        leader.Mount();
        leader.Travel(game.OnRealm.Role.Place, game.OnRealm.Instance);
        game.Wait(1).Check(SharedRides.Invite(leader, game.OnRealm) == Result.Answered).Read("邀请您共乘").Confirm();
        game.Await(() => game.Me.MSState == MountState.MS_2);
        leader.Suffer(1, leader);
        game.Await(Team.LeaderInFightState).Check(!Global.AutoFight).OnRealm.Dismount();
        game.Await(() => Global.AutoFight, 3);
    }

    /// <summary>A stranger whose invitation was refused has to wait before he can invite the player again.</summary>
    [Chapter]
    static void RefusingAStranger(Playing game)
    {
        var stranger = game.Enter(new(Level: 40)).Join(new(Name: "乙", Level: 40));
        for (int i = 0; i < 2; i++) Team.invitePlayer(stranger.Id, "乙");
        game.Read("请稍候再问").Picture("has to wait before he asks again", settle: 0.2f);
        Result Invite() => stranger.Send(new GCTeamInviteReq(TeamManager.MyId, ""));
        game.Check(Invite() == Result.Answered).Read("乙邀请您加入队伍").Wait(8).TapText("取消").Wait(4);
        game.Check(Invite() == Result.AskedJustNow).Wait(7).Check(Invite() == Result.Answered).Read("乙邀请您加入队伍").Wait(1).TapText("确定");
        game.Read("是否跟随队长").Tap("btn_cancel");
        // After the player has agreed, he can be asked for the next thing without a pause.
        Result Call() => stranger.Send(new GCTeamFollowInviteReq());
        game.Check(Call() == Result.Answered).Read("是否同意").Wait(1).Confirm().Await(() => Team.BFollowState(false));
        Team.followCancelReq();
        game.Await(() => !Team.BFollowState(false)).Check(Call() == Result.Answered).Read("是否同意").Wait(1).Tap("btn_cancel").Wait(5);
        game.Check(Call() == Result.AskedJustNow);
    }

    /// <summary>The player hunts automatically when his leader takes him into a dungeon, a haunt, a trial and an expedition. He fights there, and
    /// hunts on afterwards.</summary>
    [Chapter]
    static void HuntingOnAfterADungeon(Playing game)
    {
        const uint dragonPool = 200500010, expedition = 200330010;
        var host = game.Enter(new(Level: 60, Map: Meadow)).Join(new(Name: "乙", Level: 60));
        var team = new Team(host.OnRealm);
        game.FightByItself();
        game.Check(team.Admit(game.OnRealm)).Read("是否跟随队长").Wait(12).Check(!Team.BFollowState(false) && Global.AutoFight);
        uint haunt = game.Server.Rows<TaskRow>().First(task => task.Line == TaskType.TaskType_QuMo).MapId;
        foreach (uint map in (uint[])[dragonPool, haunt, CaveTrial.MapId, expedition])
        {
            new PrivateInstance(game.Server, game.Server.Maps[map]!).Enter(game.OnRealm);
            game.Await(() => Playing.IsIn(map)).Wait(3).Check(Global.AutoFight, $"fights in {map}").OnRealm.LeavePrivateInstance();
            game.Await(() => Playing.IsIn(Meadow)).Wait(2).Check(Global.AutoFight, $"hunts on after {map}");
        }
        // The player loses his connection in the dungeon. In the second round the dungeon closes before he is back.
        foreach (bool closes in (bool[])[false, true])
        {
            var run = new PrivateInstance(game.Server, game.Server.Maps[dragonPool]!);
            run.Enter(game.OnRealm);
            game.Await(() => Playing.IsIn(dragonPool) && Global.AutoFight).Wait(1);
            NetBase.GetInstance().ReConnect();
            if (closes) run.Close();
            else game.Wait(1).Await(() => Playing.IsIn(dragonPool) && Global.AutoFight).Wait(1).OnRealm.LeavePrivateInstance();
            game.Await(() => Playing.IsIn(Meadow) && Global.AutoFight, 10, $"hunts on after a lost link, closed: {closes}").Wait(1);
        }
        // If the player steers in the dungeon himself, he is at the screen, so his hunt does not start again afterwards.
        new PrivateInstance(game.Server, game.Server.Maps[dragonPool]!).Enter(game.OnRealm);
        game.Await(() => Playing.IsIn(dragonPool)).Wait(1).Hold(Key.W, 0.5f).Wait(1).OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(Meadow)).Wait(2).Check(!Global.AutoFight);
    }

    [Chapter]
    static void BeingFound(Playing game)
    {
        game.Enter(new(Level: 25)).Tap("table/Table1").Tap("找队").Tap("single").Read("是否跟随队长").Tap("btn_cancel").Tap("退队");
        game.FollowWhisper("一起走吧", "[申请入队", patience: 60).Await(() => TeamManager.InTeam);
    }

    [Chapter]
    static void RecruitingForTheCave(Playing game)
    {
        game.Enter(new(Level: 45)).Found().Tap("ui_team/close").TalkTo("石开").Answer("寻找同伴");
        game.Tap("careers/1").Tap("careers/2").Tap("careers/3").Read("至少选择一个职业").Tap("careers/1").Tap("wish/input");
        game.Tap("lowest/grid/19").Picture("picks the levels").Tap("sureLevel").Read("20-60");
        OnHookSettingManager.Instance.ApplyOption = false;
        game.Tap("ui_changeTarget/sure").Await(() => Team.TeamApply.Count == 3, 20).Tap("table/Table1").Tap("applyTab").See("grid/2/btn_apply");
        game.Picture("sees who applies").Tap("grid/0/btn_apply").Await(() => Team.TeamMemList.Count == 2).Tap("clearapply");
        OnHookSettingManager.Instance.ApplyOption = true;
        game.Tap("myteam").Await(() => Team.TeamMemList.Count == 5, 30).Read("开始匹配").Picture("has a full team");
        game.Check(Team.TeamMemList.Skip(1).All(member => member is { careerID: not CHARACTER_CAREER.CC_JIANXIAN, lev: >= 20 and <= 60 }));

        game.Tap("ui_team/close").TapFunction("event").Tap(game.Row(CaveActivity)).Picture("is about to enter").Tap("btn_matching");
        game.Await(() => Playing.IsIn(CaveTrial.MapId)).Check(game.OnRealm.MatesNearby.Count() == 5);
        game.Await(() => game.OnRealm.Instance is RoomInstance { IsFighting: true }, 30).Picture("fights with his team");
        game.Await(() => game.OnRealm.Instance is RoomInstance { RoomIndex: 1 }, 90);
    }

    [Chapter]
    static void PlayingWithAFriend(Playing game)
    {
        var friend = game.Enter(new(Level: 20)).Join(new(Name: "乙", Level: 20));
        friend.Send(new GCTeamInviteReq(TeamManager.MyId, ""));
        // This message invites another player. The open question must still answer the first invitation.
        game.Read("乙邀请您加入队伍").OnRealm.Send(TeamMessages.Invitation(from: game.OnRealm, to: friend.OnRealm));
        // Neither keys nor a change of map close the invitation.
        game.Press(Key.B).Press(Key.M).GoTo(Meadow).Read("乙邀请您加入队伍").Picture("is still invited in another map");
        game.Wait(1).TapText("确定").Read("是否跟随队长").Tap("btn_cancel");
        game.Check(friend.Send(new GCAskCreateTeam()) == TeamRequests.AlreadyInTeam && !friend.OnRealm.MayAttack(game.OnRealm));

        friend.OnRealm.GainExperience((int)friend.OnRealm.Role.ExpOfLevel(game.Server.Tables));
        game.Await(() => Team.GetTeamMem(friend.Id).lev == 21);
        game.Check(DungeonManager.Instance.DungeonVo.PeopleList[0] is { name: "乙", leader: true, level: 21 });

        game.Relogin().Await(() => Team.TeamMemList.Count == 2).Read("是否跟随队长").Tap("btn_cancel");
        friend.Leave();
        game.Await(Team.BSelfLeader).Tap("table/Table1").Read("离线").Picture("leads in place of his friend");
    }

    /// <summary>While a friend searches for a team, residents leave the free places in the player's team to him.</summary>
    [Chapter]
    static void WaitingForAFriend(Playing game)
    {
        var friend = game.Enter(new(Level: 5)).Join(new(Name: "乙", Level: 5));
        game.Found().TapText("开始匹配").Wait(20).Check(Team.TeamMemList.Count == 1 && Team.TeamApply.Count == 0);
        friend.Send(new GCTeamApplyReq(game.OnRealm.Role.Id, 0, 0, 0));
        game.Await(() => Team.TeamMemList.Count == 2).Picture("is found by his friend").Await(() => Team.TeamMemList.Count > 2, 20);
    }

    [Chapter]
    static void ApplyingInVain(Playing game)
    {
        var (host, mate) = (game.Enter(new(Level: 20)).Join(new(Name: "乙", Level: 20)), game.Join(new(Name: "丙", Level: 20)));
        var team = new Team(host.OnRealm);
        game.Check(team.Admit(mate.OnRealm));
        new GCTeamApplyReq(host.Id, 0, 0, 0).Send();
        game.Await(() => team.Applicants.Count == 1).Check(host.Send(new GCTeamSetLeaderReq(mate.Id)) == Result.Answered).Read("入队申请已失效");
        mate.OnRealm.Role.Contacts.Ignored.Add(game.OnRealm.Role.Id);
        new GCTeamApplyReq(mate.Id, 0, 0, 0).Send();
        game.Read("对方已将您加入黑名单").Check(team.Applicants.Count == 0);
    }

    [Chapter]
    static void SharingAKill(Playing game)
    {
        var friend = game.Enter(new(Level: 20, Map: Meadow)).Join(new(Name: "乙", Level: 20, Map: Meadow));
        var (me, mate) = (game.OnRealm, friend.OnRealm);
        var hunt = game.Server.Rows<TaskRow>()
            .First(task => task is { Goal: eTaskFinish.killEnemy, Count: > 2 } && !me.Tasks.Holds(task.Id) && PreyOf(task).Any());
        me.Tasks.Start(hunt);
        var prey = PreyOf(hunt).Take(2).ToArray();
        game.GoTo(Meadow, (prey[0].X, prey[0].Z));
        Slay(prey[0]);
        game.Check(Kills() == 0 && !Owners().Contains(me.Role.Id));

        friend.Send(new GCTeamInviteReq(TeamManager.MyId, ""));
        game.Read("乙邀请您加入队伍").TapText("确定").Read("是否跟随队长").Tap("btn_cancel").GoTo(Meadow, (prey[1].X, prey[1].Z));
        Slay(prey[1]);
        game.Check(Kills() == 1);

        // Each drop belongs to one member of the team, chosen at random.
        for (int i = 0; i < 30; i++) Drops.DropLoot(new(game.Server, me.Instance!, prey[1], mate));
        game.Check(Owners().SetEquals([me.Role.Id, friend.Id]));

        IEnumerable<Realm.Monster> PreyOf(TaskRow task) => me.Instance!.Monsters.Where(monster => task.Targets.Contains(monster.Spot.Kind));
        int Kills() => me.Tasks.State.Held[hunt.Id].Counts.Values.Sum();
        HashSet<uint> Owners() => [.. me.Instance!.Beings.OfType<Realm.Drop>().Select(drop => drop.Owner)];
        void Slay(Realm.Monster monster) => game.Server.Hits.Deal(mate, monster, Blow.Of(monster.Hp, DAMAGE_TYPE.CSR_Buff));
    }

    [Chapter]
    static void VotingOnTheLead(Playing game)
    {
        var (asker, leaver) = (game.Enter(new(Level: 20)).Join(new(Name: "乙", Level: 20)), game.Join(new(Name: "丙", Level: 20)));
        var team = game.Found().Tap("ui_team/close").OnRealm.Team!;
        game.Check(team.Admit(asker.OnRealm) && team.Admit(leaver.OnRealm));
        asker.Send(new C2S_909());
        leaver.Send(new GCTeamQuitTeamReq());
        leaver.Send(new C2S_910(false));
        game.Wait(1).Picture("is asked for the lead").Confirm().Await(() => Team.leaderID == asker.Id).Read("是否跟随队长").Tap("btn_cancel");

        asker.OnRealm.Role.Looks.Weapon++;
        game.Await(() => Team.GetTeamMem(asker.Id).weaponId == asker.OnRealm.Role.Looks.Weapon);
    }

    /// <summary>Whether the client shows this player near the own one.</summary>
    static bool IsSeenBesideMe(int player) => PlayerManager.Instance.getPlayerOther(player) is { m_bVisible: true } other
        && CharacterPlayer.sPlayerMe is { } me && AStarAlgorithm.GetInstance().characterDisGrid(me, other) < 6;

    public static Playing Found(this Playing game) => game.Tap("table/Table1").Tap("创建").Await(Team.BSelfLeader);

    public static Playing Fill(this Playing game, int size)
    {
        var team = game.OnRealm.Team!;
        foreach (var resident in game.Server.Residents.Pick(size - team.Seats.Count, game.OnRealm.Level)) team.Admit(resident);
        return game.Await(() => Team.TeamMemList.Count == size);
    }
}
