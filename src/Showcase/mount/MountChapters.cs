/*
 * Plays through riding: gaining and choosing mounts, practising, sharing a mount, and how riding
 * gets along with fights, teams and changes of map. A chapter enters the game in a prepared state,
 * acts through taps and keys, and compares two sides: game.Me and FigureOf give the figures in the
 * client, game.OnRealm and the other Player objects give the state on the realm. The client
 * follows the realm with a delay, so most chapters wait for a figure's state before they check or
 * go on. The prepared mounts and the common steps, such as MountUp and Beside, come from
 * MountSteps.
 */
using Realm;
using static Rules.eFighintPropertyCate;
using static Showcase.ItemSteps;
using static Showcase.MountSteps;

namespace Showcase;

static class MountChapters
{
    const uint Cave = 100000021, Desert = 100000074;
    const byte Rightwards = 3;

    static MountManager Mounts => MountManager.Instance;

    [Chapter]
    static void TheFirstHorse(Playing game)
    {
        // The reins in the bag belong to another mount than the first horse. Until he owns that
        // horse, both the button in the window and the use of these reins are refused with the
        // same message.
        game.Enter(new(Level: 15, Items: [(KylinReins, 1)])).Gone("ride/Sprite").TapFunction("mounts").Tap("button1").Read("请先获得第一匹坐骑");
        game.Tap("tab2").Read("使用“走进苍梧林”所赠的缰绳").Picture("reads who gives the first horse").Gone("middle/showbutton").Tap("closeMount");
        game.Tap("package").Use(KylinReins).Read("请先获得第一匹坐骑").CloseWindows();
        // Two reins are given on purpose: the quick use spends one, and the other is refused below
        // because the horse is already owned. One of each kind must then be left in the bag.
        game.Give(HorseReins, 2).Tap("ui_quickUse/ButtonQuick").See(DialogMountView.Window);
        game.Picture("has gained a horse").Tap("sureButton").Read("已幻化").Tap("closeMount");
        game.Tap("package").Use(HorseReins).Read("已经拥有").Check(Owned(HorseReins) == 1 && Owned(KylinReins) == 1);

        game.CloseWindows().MountUp().Picture("sits on it").Tap("ride/Sprite").Wait(1).Check(game.OnRealm.Ride is not null);
        // The rider must first fall into his casual pose and then come back to the idle one. The
        // two waits have to stay in this order, since he may already be idle when he begins.
        game.Await(() => game.Me.m_eAppearState == Appear.BATTLE_STATE.BS_CASUAL, 12);
        game.Await(() => game.Me.m_eAppearState == Appear.BATTLE_STATE.BS_IDLE);
        // The speed is a float, so it is compared with a tolerance: 1.395 would pass, 1.42 would
        // not.
        game.Check(MathF.Abs(game.Me.GetProperty().getMoveSpeed() - 1.4f) < 0.01f);
        game.TapRide().Await(() => !game.Me.m_mount.Exists);

        // Nobody taps the ride button here. The player mounts by himself while he follows his main
        // task.
        game.Restart().Follow(Tracker.Main!.taskID, () => game.Me.m_mount.Exists).Wait(5).Check(game.OnRealm.ToldBack < 0);
        game.RideToMeadow().Check(game.Me.m_mount.Exists).Picture("rides into the meadow");
        // An attack makes him dismount, and both the figure and the realm must show it.
        game.Press(Key.D1).Await(() => game.Me.MSState == MountState.MS_NULL && game.OnRealm.Ride is null);
        // The horse can't be ridden in the cave: he arrives on foot although he set out mounted,
        // and a new attempt reads the refusal.
        game.MountUp().GoTo(Cave).Check(!game.Me.m_mount.Exists).TapRide().Read("当前场景禁止骑乘");
    }

    [Chapter]
    static void PractisingTheRidingArt(Playing game)
    {
        game.Enter(new(Level: 10, Gold: 5000, Items: [(Notes, 9)], With: Owning())).TapFunction("mounts");
        // Both values are read before the first step, because the check below expects exactly 20
        // more health and 100 less gold.
        var (health, gold) = (game.OnRealm.Value(eFPC_MaxHP), Gold);
        game.Gain("power/num", () => game.Tap("button1")).Read("1/8").Picture("has practised once", settle: 0.3f);
        game.Check(game.OnRealm.Value(eFPC_MaxHP) == health + 20 && Gold == gold - 100);

        // This button practises eight steps at once. The last of them belongs to the next stage, for which the player's level is too low.
        game.Tap("button2").See(DialogMountView.Window);
        // One note went into the first step and seven into the steps that were still possible, so
        // 9 - 1 - 7 = 1 is left. The new horse can be looked at now, but not chosen at level 10.
        game.Read("枣骝骏").Check(Owned(Notes) == 1).Tap("sureButton").Read("跑过三千里").Tap("showbutton").Read("15级才能幻化");
        game.Tap("tab1").Read("2阶骑术").Tap("button1").Read("等级不足").Picture("must grow first").Tap("closeMount").Check(!HasDot());
        // The dot stands for a step that can be taken now. The note was there before, and it was
        // the level that held him back.
        game.RiseTo(15).Check(HasDot());
        // The last note pays for the first of the sixteen steps, so the second tap finds none.
        game.Restart().TapFunction("mounts").Tap("button1").Read("1/16").Wait(0.5f).Tap("button1").Read("骑术心得不足");

        // The stable is changed directly on the realm, one step before the end of the art. The
        // client learns of it through the new login below, and a single tap then completes the
        // last stage.
        var stable = game.Tap("closeMount").RiseTo(85).Give(Notes, 6).Give(Coins, 5000).OnRealm.Role.State<Stable>();
        (stable.Stage, stable.Steps, stable.Owned) = (9, 71, [.. Enumerable.Range(0, 9)]);
        game.Relogin().TapFunction("mounts").Tap("button1").Tap("sureButton").Tap("tab1").Read("骑术已臻化境").Picture("has mastered the art", settle: 4);
        // Notes are left over, but there is nothing more to practise, so the dot must stay off.
        game.Check(Owned(Notes) > 0 && !HasDot());

        static bool HasDot() => MainView.mainView!.Node.Find("bottom_right/allFunction/mounts/notify").Active;
    }

    [Chapter]
    static void ChangingTheMount(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(KylinReins, 1)], With: Owning())).MountUp().Tap("package").Use(KylinReins).Tap("sureButton");
        var model = game.Read("蹄下生火").Wait(1).See("BgRotationArea").Get<FigureStand>().Figure!;
        // The rotation is kept before the drag, as the figure's own value changes with it.
        var turn = model.LocalRotation;
        game.Drag(game.See("BgRotationArea"), new(-60, 0)).Check(model.LocalRotation != turn);
        // The id of a mount is one more than its index here: the kylin has index 10 and id 11.
        game.Tap("showbutton").Read("已幻化").Await(() => game.Me.mountvo?.id == Kylin + 1).Picture("has chosen the kylin");

        game.Tap("left/4").Tap("left/5").Read("骑术达到6阶后获得").Picture("looks at one that is still locked");
        // Three mounts have been shown one after the other. The figure of the last one must have
        // replaced the earlier ones instead of standing among them.
        game.Check(game.See("BgRotationArea/foot").Children.Count() == 1);
        game.Tap($"left/{Tiger}").Read("获取途径").Tap("showbutton").See("AllMos");
        // A restart keeps the choice of the mount but ends the ride.
        game.Restart().Check(Mounts.CurSelectMountIndex == Kylin && game.OnRealm.Ride is null);
    }

    [Chapter]
    static void CarryingAPassenger(Playing game)
    {
        game.Enter(new(Level: 40, With: Owning(Kylin)));
        var guest = game.Beside(game.Server.Residents.Pick(1, 30).First(), cellsRight: -4);
        // The player is still on foot, so the window first asks whether he wants to mount and
        // invite.
        game.TapRidingTogether(guest).Read("是否上马并邀请").Confirm().Read("同意您的上坐骑邀请");
        game.Await(() => FigureOf(guest)!.MSState == MountState.MS_2).Picture("has a passenger");
        game.Hold(Key.D, 1.5f).Picture("carries him", settle: 0).Wait(1);
        // A passenger has no place of his own: he shares the owner's on the realm, and his figure
        // shares the position in the client.
        game.Check(guest.Role.Place == game.OnRealm.Role.Place && FigureOf(guest)!.mirroPos == game.Me.mirroPos);
        game.RideToMeadow().Await(() => FigureOf(guest)?.MSState == MountState.MS_2).Picture("takes him to the meadow");

        // The message that the owner has dismounted arrives before the message about his passenger.
        Mounts.NotifyMounting(game.OnRealm.Role.Id, MountManager.NoMount, 0, []);
        game.Check(FigureOf(guest) is { Exists: true, Enabled: true, MSState: MountState.MS_NULL });
        game.Await(() => FigureOf(guest)!.MSState == MountState.MS_2).TapRide().Await(() => guest.Ride is null && !game.Me.m_mount.Exists);

        var stranger = game.MountUp().Join(new(Level: 40, Name: "乙"));
        // Sends the stranger's request for a seat and returns the realm's answer, so the same
        // request can be tried at different moments.
        Result Apply() => stranger.Send(new ApplyMount(game.OnRealm.Role.Id));
        game.Check(Apply() == Result.TooFar);
        stranger.OnRealm.Travel(game.OnRealm.Role.Place, game.OnRealm.Instance);
        // The operands run from left to right: the first request opens the question, and the
        // second is refused because it is still open. Once the stranger sits there, a third finds
        // no seat, as one passenger fills the kylin.
        game.Check(Apply() == Result.Answered && Apply() == MountRefusal.StillAsked).Read("乙想与您共乘").Confirm();
        game.Await(() => FigureOf(stranger.OnRealm)?.MSState == MountState.MS_2).Check(Apply() == MountRefusal.NoSeat);
        stranger.OnRealm.Dismount();
        // The owner stays mounted when his passenger gets off, so his state is MS_DOUBLE and not
        // MS_NULL.
        game.Await(() => game.Me.MSState == MountState.MS_DOUBLE);
    }

    [Chapter]
    static void BeingCarried(Playing game)
    {
        game.Enter(new(Level: 30));
        // The rider stands close to the player: at a greater distance he would cover an NPC, who would then take the tap.
        var host = game.Beside(game.Server.Residents.Pick(1, 30).First(), cellsRight: -2);
        // Owning returns an action that is normally handed to Enter or Join. The host is already
        // in the game, so it is run on him at once, before he mounts.
        Owning(Ox)(host);
        host.Mount();
        SharedRides.Invite(host, game.OnRealm);
        // An invitation without an answer must close by itself and leave the player on foot.
        game.Read("邀请您共乘").Picture("is invited").Await(() => Playing.Find("btn_sure") is null, 12).Wait(1).Check(game.OnRealm.Ride is null);

        var start = game.Me.mirroPos;
        // Here the host is the one who rides, so the same button asks him for a seat instead of
        // inviting him.
        game.TapRidingTogether(host).Read("同意您的上坐骑申请").Await(() => game.Me.MSState == MountState.MS_2);
        // The host walks and the player does nothing, so the distance from the start shows that he
        // is really carried.
        host.Resident!.GoTo(host.Instance!.PlaceNear(host.X - 14, host.Z));
        game.Await(() => Vector3.Distance(start, game.Me.mirroPos) > 1.5f).Picture("is carried", settle: 0);
        // There are two ways to get off, and both are tried: the button that now cancels the
        // shared ride, and afterwards the player's own ride button.
        game.Tap("otherPlayerInfo/target").Read("取消共乘").Tap("mountson").Confirm().Await(() => game.Me.MSState == MountState.MS_NULL);
        // Seat needs no invitation. The tap that closes the panel is part of its argument, so it
        // is done before the player is seated.
        host.Ride!.Seat(game.Tap("playerCheck_mask").OnRealm);
        game.Await(() => game.Me.MSState == MountState.MS_2).Tap("ride/Sprite").Await(() => game.Me.MSState == MountState.MS_NULL);

        var down = game.Wait(2).OnRealm.Role.Place;
        // After the ride he must be able to walk by himself. A follower buff that stayed behind
        // would tie him to his host, and the cells of client and realm would drift apart.
        game.Hold(Key.S, 1).Wait(1).Check(game.OnRealm.Role.Place != down && !game.Me.HasBuff(BUFF_TYPE.BT_FOLLOWER_MOUNT));
        game.Check((game.Me.m_curGridIndexX, game.Me.m_curGridIndexZ) == (game.OnRealm.X, game.OnRealm.Z));

        host.Ride.Seat(game.OnRealm);
        // The host goes to a map for which the player's level is too low. The passenger is put
        // down and told why, instead of being taken along.
        host.Travel(game.Server.Maps.EntranceOf(100000074)!);
        game.Read("级才能进入").Check(game.OnRealm.Ride is null);
    }

    /// <summary>A player who fights automatically may be away from the screen, so an invitation that he does not answer is declined.</summary>
    [Chapter]
    static void InvitedDuringAHunt(Playing game)
    {
        var (me, host) = (game.Enter(new(Level: 40, Map: PreparedRole.Meadow)).OnRealm, game.Join(new(Name: "乙", Level: 40, With: Owning(Ox))).OnRealm);
        host.Travel(me.Instance!.PlaceNear(me.X + 3, me.Z), me.Instance);
        // The host is also the leader of the player's team. The player declines to follow him, so
        // that he fights on his own account.
        game.Check(new Team(host).Admit(me)).Read("是否跟随队长").Tap("btn_cancel").FightByItself();
        host.Mount();
        SharedRides.Invite(host, me);
        game.Read("邀请您共乘").Await(() => Playing.Find("btn_sure") is null, 12).Wait(1).Check(me.Ride is null && Global.AutoFight);

        // The same holds for a player who has just come out of an instance, where his fight is about to go on.
        new PrivateInstance(game.Server, game.Server.Maps[Rules.MapIds.GoblinHunt]!).Enter(me);
        game.Await(() => Playing.IsIn(Rules.MapIds.GoblinHunt)).Wait(10).OnRealm.LeavePrivateInstance();
        // The fight has not gone on yet at this moment. The invitation has to arrive in this gap,
        // and the fight must still resume after it has run out.
        game.Await(() => Playing.IsIn(PreparedRole.Meadow) && FigureOf(host) is not null).Check(!Global.AutoFight);
        SharedRides.Invite(host, me);
        game.Read("邀请您共乘").Await(() => Playing.Find("btn_sure") is null, 12).Wait(1).Check(me.Ride is null && Global.AutoFight);

        host.Ride!.Seat(me);
        // A passenger does not fight. The button of the automatic fight then takes him from his
        // seat and starts the fight again.
        game.Await(() => game.Me.MSState == MountState.MS_2).Check(!Global.AutoFight).Picture("rests on the back seat");
        game.Tap("Skill_Auto_Attack").Await(() => game.Me.MSState == MountState.MS_NULL).Check(Global.AutoFight && me.Ride is null);
    }

    [Chapter]
    static void InvitedBesideAFightingLeader(Playing game)
    {
        var me = game.Enter(new(Level: 40, Map: PreparedRole.Meadow)).OnRealm;
        var leader = game.Join(new(Name: "乙", Level: 40, Map: PreparedRole.Meadow)).OnRealm;
        var (team, mate) = (new Team(leader), game.Join(new(Name: "丙", Level: 40, With: Owning(Ox))).OnRealm);
        // The player must really follow his leader, since it is through following that he joins in
        // the leader's fights.
        game.Check(team.Admit(me) && team.Admit(mate)).Read("是否跟随队长").Confirm().Await(() => TeamManager.Instance.BFollowState(false));
        mate.Travel(me.Instance!.PlaceNear(me.X + 2, me.Z), me.Instance);
        // A blow of 1 that the leader deals himself is enough to count as a fight, and the player
        // who follows him begins to fight too.
        leader.Suffer(1, leader);
        game.Await(() => Global.AutoFight, 5);
        mate.Mount();
        SharedRides.Invite(mate, me);
        game.Read("邀请您共乘").Picture("is invited beside his fighting leader").Await(() => Playing.Find("btn_sure") is null, 12).Wait(1).Check(me.Ride is null);

        // The fight is started once more, so that the player is taken onto the mount out of a
        // running fight. He must not be told to stop following first.
        leader.Suffer(1, leader);
        game.Await(() => Global.AutoFight, 5);
        mate.Ride!.Seat(me);
        game.Await(() => game.Me.MSState == MountState.MS_2).Check(!Global.AutoFight && !Playing.Shows("请先取消跟随"));
    }

    /// <summary>The player's only mount can't be ridden on this map, so he follows his leader on foot, without a message about mounts.</summary>
    [Chapter]
    static void FollowingARiderOnFoot(Playing game)
    {
        var (me, leader) = (game.Enter(new(Level: 40, Map: Cave, With: Owning())).OnRealm, game.Join(new(Name: "乙", Level: 40, With: Owning(Kylin))).OnRealm);
        leader.Travel(me.Role.Place, me.Instance);
        game.Check(new Team(leader).Admit(me)).Read("是否跟随队长").Confirm().Await(() => TeamManager.Instance.BFollowState(false));
        // The leader may already be riding, and then Mount can give another answer. What counts is
        // that he rides.
        game.Check(leader.Mount() == Result.Answered || leader.Ride is not null);
        for (int step = 0; step < 6; step++)
        {
            leader.Role.Place = leader.Role.Place with { X = leader.X + 1 };
            // The place has already been moved, so X - 1 is the cell he comes from: on the way
            // from 20 to 21, the step is told as one from 20 to the right.
            leader.TellStep(leader.X - 1, leader.Z, Rightwards);
            game.Wait(0.5f);
        }
        game.Await(() => MapInstance.Distance(me, leader) <= 2).Check(!game.Texts.Exists(static text => text.Contains("坐骑") || text.Contains("骑乘")));
    }

    [Chapter]
    static void AFriendOffersARide(Playing game)
    {
        game.Enter(new(Level: 30));
        var host = game.Server.Residents.Pick(1, 30).First();
        game.Befriend([host.Role]);
        Owning(Ox)(host);
        // KeptNear stands inside the condition, so it runs again with each look and keeps the
        // resident close and mounted. The invitation is his own doing: no step here calls Invite.
        game.Await(() => KeptNear(game, host) && Playing.Shows("邀请您共乘"), 45).Confirm().Await(() => game.Me.MSState == MountState.MS_2);
        var start = game.Me.mirroPos;
        // The host also ends the ride by himself, and must have carried the player more than 3
        // away by then.
        game.Await(() => game.Me.MSState == MountState.MS_NULL, 60).Check(Vector3.Distance(start, game.Me.mirroPos) > 3).Picture("is set down");
    }

    [Chapter]
    static void SeatingTheTeam(Playing game)
    {
        game.Enter(new(Level: 40, With: Owning(Dragon))).Found().Fill(4).Tap("ui_team/close");
        // The first member is the player himself. The others must stand near him and on foot
        // before he can seat them with one button.
        foreach (var mate in game.OnRealm.Team!.Members.Skip(1)) game.Beside(mate);
        game.Tap("grid/0/tips").Tap("oneKeyForSit").Await(() => game.Me.m_mount?.otherRider.Count == 3).Picture("has seated the team");
        game.Hold(Key.A, 1.2f).Picture("rides off with them", settle: 0);
        // When one of three passengers leaves the game, the other two keep their seats. The realm
        // counts them at once, the client a little later.
        game.OnRealm.Ride!.Passengers[0].Leave();
        game.Check(game.OnRealm.Ride.Passengers.Count == 2).Await(() => game.Me.m_mount!.otherRider.Count == 2);
        // When the owner goes offline, nobody may be left behind as the passenger of a mount that
        // is gone.
        game.Relogin().Check(game.Server.Roles.Online.All(one => !one.IsPassenger));
    }

    [Chapter]
    static void NobodyRidesTransformed(Playing game)
    {
        // Full anger is needed before he can ask for the transformation, which then takes him off
        // his mount.
        game.Enter(new(Level: 60, With: Owning())).MountUp().OnRealm.AddAnger(FightGains.MostAnger);
        new GCAskBianShen().Send();
        game.Await(() => game.OnRealm.IsTransformed && !game.Me.m_mount.Exists).Wait(2);
        // On long walks the player mounts automatically. While he is transformed he can't, and he must not read a refusal for what he has not asked
        // for.
        AutoPlay.Lead(PathGrid.Center(16, 50));
        game.Wait(1).Check(game.Me.PathFinding!.KnowsWay && !game.Texts.Exists(static text => text.Contains("骑乘"))).TapRide().Read("变身");
        // The realm refuses as well when it is asked directly, so the rule does not rest on the
        // client's button.
        game.Check(game.OnRealm is { IsTransformed: true, Ride: null } && game.OnRealm.Mount() == MountRefusal.NotNow);
    }

    [Chapter]
    static void TwoClientsOnOneMount(Playing game)
    {
        game.Enter(new(Name: "甲", Level: 40, Sex: 0, Items: [(AppearanceSamples.PeachDress, 1)], With: Owning(Kylin)));
        using var other = new SecondClient(game);
        // The game inside this lambda is the other client's own. The word static keeps the lambda
        // from using variables of this chapter by mistake.
        other.Does(static game => game.Enter(new(Name: "乙", Level: 40, Career: 2, Sex: 1, With: Owning())));
        // Single fails unless exactly one player bears this name, so the second client must have
        // entered before.
        var (me, guest) = (game.OnRealm, game.Server.Players.Values.Single(player => player.Role.Name == "乙"));
        guest.Travel(me.Instance!.PlaceNear(me.X + 4, me.Z), me.Instance);
        other.Does(static game => game.Wait(3));

        game.Tap("package").TapItem(AppearanceSamples.PeachDress).Tap("btn/active").Read("剩余时间").Tap("close_role");
        game.MountUp().TapRidingTogether(guest).Wait(0.5f);
        other.Does(static game => game.Read("甲邀请您共乘").Confirm().Await(() => game.Me.MSState == MountState.MS_2));
        game.Await(() => FigureOf(guest)?.MSState == MountState.MS_2).Hold(Key.A, 0.6f).Wait(1).Picture("carries another client");
        game.RideToMeadow().Await(() => FigureOf(guest)?.MSState == MountState.MS_2);
        other.Does(static game => game.Await(() => Playing.IsIn(PreparedRole.Meadow) && game.Me.MSState == MountState.MS_2));

        // Each of the two riders can hide alone. The mount stays visible as long as one of them is.
        var hiding = BuffRow.Read(game.Server.Tables, 1033)!;
        guest.Buffs.Add(hiding, value: 0, guest);
        game.Wait(0.5f).Check(!IsDrawn(FigureOf(guest)!.Node) && IsDrawn(game.Me.Node)).Picture("carries somebody who hides");
        guest.Buffs.Remove(BUFF_TYPE.BT_HIDING);
        me.Buffs.Add(hiding, value: 0, me);
        game.Wait(0.5f).Check(IsDrawn(FigureOf(guest)!.Node)).Picture("hides in the saddle");
        other.Does(static game =>
        {
            var host = FigureOf(game.OnRealm.Ride!.Owner)!;
            // The other client sees the reverse: the owner is hidden, but his passenger and the
            // whole mount are still drawn.
            game.Check(!IsDrawn(host.Node) && IsDrawn(game.Me.Node) && host.m_mount!.Parts<Visual>().All(part => part.Enabled));
            game.Check(host.GetProperty() is CharacterOtherProperty { fashionClothId: AppearanceSamples.PeachDress });
            game.TapRide().Await(() => game.Me.MSState == MountState.MS_NULL).Wait(2);
            // The passenger's cell must agree with the realm after he gets off, or his next steps
            // would begin at a wrong place.
            game.Check((game.Me.m_curGridIndexX, game.Me.m_curGridIndexZ) == (game.OnRealm.X, game.OnRealm.Z));
        });
        game.Await(() => game.Me.m_mount!.otherRider.Count == 0).Check(guest.Ride is null && me.Ride is not null);
    }

    /// <summary>When the player mounts, his attack and his work stop, since the next blow would make him dismount again.</summary>
    [Chapter]
    static void RidingAwayFromAFight(Playing game)
    {
        const uint forest = 100000020;
        const int vein = 7000131;
        // The map is emptied first, so that the king is the one enemy there. He is the monster
        // with the most health, and lasts through several rounds.
        var meadow = game.Enter(new(Level: 12, Map: PreparedRole.Meadow, With: Owning())).EmptyMap().OnRealm.Instance!;
        var king = new Monster(game.Server, meadow, Spots.OfMap(game.Server, meadow.Map.Id).MaxBy(static spot => spot.Hp)!);
        meadow.Add(king);
        // The player mounts during a plain attack, during a skill, and while he is still on his
        // way to an enemy 12 cells off.
        foreach (var (key, cellsOff) in ((Key, int)[])[(Key.Space, 1), (Key.D1, 1), (Key.D1, 12)])
        {
            game.GoTo(PreparedRole.Meadow, (king.X + cellsOff, king.Z)).Insist(() => game.Press(Key.Tab), () => Chosen() == king.Spot.Kind);
            // The king loses what he has above 90,000: with 250,000 he suffers 160,000.
            king.Suffer(king.Hp - 90_000, game.OnRealm);
            game.Press(key).Wait(0.2f).Check(game.Me.NeedAttackPersist).Tap("ride/Sprite").Await(() => game.Me.m_mount.Exists, 3);
            game.Wait(3).Check(game.Me.m_mount.Exists && game.OnRealm.Ride is not null, $"rides on after {key}").TapRide();
            // The mask lies over the ride button for a while after its use. The next round taps
            // the button directly, without the wait in TapRide, so the mask must be gone.
            game.Await(() => !game.Me.m_mount.Exists).Gone("ride/mask");
        }
        // An automatic fight that pauses while the player attacks by hand does not make him dismount either.
        game.GoTo(PreparedRole.Meadow, (king.X + 1, king.Z)).OnRealm.RestoreFully();
        game.FightByItself();
        game.Press(Key.D1).Await(() => Global.SemiFightState == 1).Tap("ride/Sprite").Await(() => game.Me.m_mount.Exists);
        game.Wait(4.5f).Check(game.Me.m_mount.Exists && !AutoPlay.Fights).TapRide().Await(() => !game.Me.m_mount.Exists).Gone("ride/mask");
        // If the player presses another skill after he has asked for his mount, he wants to fight, and stays on foot.
        game.GoTo(PreparedRole.Meadow, (king.X + 1, king.Z)).Press(Key.D3).Wait(0.2f).Tap("ride/Sprite").Press(Key.D1);
        game.Wait(5).Check(!game.Me.m_mount.Exists && game.Me.NeedAttackPersist);

        var cell = game.RiseTo(30).Server.Row<CollectionRow>(vein)!.Cell;
        game.GoTo(forest, (cell.X + 2, cell.Z - 1)).Await(() => CollectionManager.Instance.GetCollection(vein) is not null).Gone("ride/mask");
        // The tap is repeated until the window of the work is open, since a single one may miss
        // the vein.
        game.Insist(() => game.TapFigure(CollectionManager.Instance.GetCollection(vein)!.Node), () => Playing.Find("ui_collect") is not null, every: 3);
        game.Tap("ride/Sprite").Await(() => game.Me.m_mount.Exists).Wait(1).Check(game.Me.m_mount.Exists && Playing.Find("ui_collect") is null);

        // Gives null if nothing is selected or if the target is not a monster, and null does not
        // equal the king's kind, so Insist goes on.
        uint? Chosen() => (uint?)(game.Me.FightPropert?.m_kLockedEnemy?.GetProperty() as MonsterProperty)?.template_id;
    }

    /// <summary>Shows every mount with one of the six heroes in wings and fashion, and with a passenger where the mount has a second seat.</summary>
    [Chapter]
    static void AParadeOfRiders(Playing game)
    {
        game.Enter(new()).GoTo(Desert);
        var (me, riders) = (game.OnRealm, new List<Player>());
        // ToList makes a copy, because the monsters are removed from the collection while the loop
        // runs.
        foreach (var monster in me.Instance!.Monsters.ToList()) me.Instance.Remove(monster);
        game.GoTo(Desert, (61, 12)).Wait(3).Check(me.Alive);
        // Five mounts fit into one picture, so fourteen would be shown in groups of 5, 5 and 4.
        foreach (byte[] mounts in Enumerable.Range(0, Mounts.mountsList.Count).Select(index => (byte)index).Chunk(5))
        {
            foreach (var (i, mount) in mounts.Index())
            {
                // The five owners stand at -7, -5, -2, 0 and +3 cells from the player, in turn
                // behind and before him, so that large mounts cover each other less.
                var place = me.Role.Place with { X = me.X - 7 + i * 2 + i / 2, Z = me.Z + (i % 2 == 0 ? 1 : -4) };
                var owner = Dressed(game, riders, place);
                Owning(mount)(owner);
                owner.Mount();
                if (owner.Ride!.HasRoom) owner.Ride.Seat(Dressed(game, riders, place));
            }
            // A passenger's figure has a mount too, so this waits for owners and passengers alike.
            // A figure that is not there yet counts as not ready.
            game.Await(() => riders.TrueForAll(rider => FigureOf(rider)?.m_mount is not null)).Picture($"faces riders from mount {mounts[0]} on");
            // Passengers are left out, as they move with their owners.
            foreach (var owner in riders.Where(rider => !rider.IsPassenger))
                for (int steps = 0; steps < 3; steps++)
                {
                    owner.Role.Place = owner.Role.Place with { X = owner.X + 1 };
                    owner.TellStep(owner.X - 1, owner.Z, Rightwards);
                }
            game.Picture("sees them run", settle: 0.3f).Picture("sees them stand");
            riders.ForEach(rider => rider.Leave());
            // Without this, the next group would wait for figures of riders who have already left.
            riders.Clear();
        }
    }

    static Player Dressed(Playing game, List<Player> riders, Realm.Place place)
    {
        // The looks follow from a running number, and six numbers in a row give the six pairs of
        // career and sex. Number 7 gives sex 1, career 1 + 3 % 3 = 1, no fashion since 7 / 6 is
        // odd, and wing 1000 + 1 + 1 = 1002.
        int number = (int)game.Server.NewId("parade");
        byte sex = (byte)(number % 2);
        var rider = game.Join(new(Career: 1 + number / 2 % 3, Sex: sex, Name: $"骑手{number}")).OnRealm;
        rider.Role.Looks.Fashion = number / 6 % 2 == 0 ? AppearanceSamples.PeachDress + sex : 0;
        rider.Role.Looks.Wing = (uint)(rider.Role.Career * 1000 + 1 + number % 3);
        rider.Travel(place, game.OnRealm.Instance);
        // The caller owns this list: it waits for the figures of those in it and sends them away
        // after the pictures.
        riders.Add(rider);
        return rider;
    }

    /// <summary>Lets the rider move freely, but brings him back whenever he is too far away from the player.</summary>
    static bool KeptNear(Playing game, Player host)
    {
        var me = game.OnRealm;
        // He is brought back when he is more than 5 cells away or in another instance, and is
        // otherwise left alone.
        if (host.Instance != me.Instance || MapInstance.Distance(host, me) > 5) host.Travel(me.Instance!.PlaceNear(me.X + 3, me.Z), me.Instance);
        if (host.Ride?.Index != Ox) host.Mount();
        // The result is true in each case, so that the method can stand before && in a condition
        // and leave the decision to what follows.
        return true;
    }
}
