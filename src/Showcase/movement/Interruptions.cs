using static Showcase.Playing;

namespace Showcase;

/// <summary>Interruptions of walks and of automatic fights, and how the player continues afterwards.</summary>
static class Interruptions
{
    const uint WinterCoats = 10121;

    static OnHookSettingManager Habits => OnHookSettingManager.Instance;

    /// <summary>The player falls in an automatic fight for a task, and loses his connection on the way back to it, or before he has reached the
    /// town.</summary>
    [Chapter]
    static void LosingALinkAfterAFall(Playing game)
    {
        game.Enter(new(Level: 11, Map: PreparedRole.Meadow, With: static player => player.Tasks.Start(player.Server.Row<Realm.TaskRow>(WinterCoats)!)));
        Habits.ChooseReturn(true);
        foreach (bool inTown in (bool[])[true, false])
        {
            // In the second round the player follows no task.
            TaskManager.Instance.followTask = inTown ? TaskManager.Instance.getTask(WinterCoats) : null;
            game.FightByItself();
            game.Wait(5).Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity");
            if (inTown) game.Await(() => IsIn(PreparedRole.City) && Habits.AIPathFind);
            NetBase.GetInstance().ReConnect();
            game.Wait(2).Await(() => Global.AutoFight, 90, $"hunts on, having been in town: {inTown}").Check(IsIn(PreparedRole.Meadow));
            game.Tap("Skill_Auto_Attack").Check(!Global.AutoFight);
        }
    }

    /// <summary>The player is on his way to a hunt, to a talk or to a treasure. After each kind of interruption he walks on by himself.</summary>
    [Chapter]
    static void BeingHeldUpOnTheWay(Playing game)
    {
        var player = game.Enter(OrdinaryPlayer.Of(40, with: MountSteps.Owning()) with { Map = PreparedRole.Meadow }).OnRealm;
        (Action SetOut, Func<bool> Arrived)[] ways =
        [
            (() => ToHunt(), () => Global.AutoFight),
            (() => TaskManager.Instance.FindPathByNPC(Farthest(game)), () => Find(Tracker.Talk) is not null),
            (() => TreasureMapManager.Instance.moveTo((int)PreparedRole.Meadow, PathGrid.Center(34, 26), 0),
                () => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_COLLECT)),
        ];
        Action[] holds =
        [
            () => game.HoldUp(Holds.Stun), () => game.HoldUp(Holds.Roots), () => game.HoldUp(Holds.Ice),
            () => player.PutBack(), player.Dismount, () => game.Press(Key.F).Await(() => player.IsTransformed),
        ];
        foreach (var (turn, hold) in holds.Index())
            foreach (var (which, way) in ways.Index())
            {
                game.CloseWindows().GoTo(PreparedRole.Meadow, (20, 20)).Wait(1);
                AutoPlay.Leave();
                game.Await(() => !player.IsTransformed);
                player.AddAnger(Rules.FightGains.MostAnger);
                player.Mount();
                way.SetOut();
                game.Wait(0.6f).Check(!way.Arrived());
                hold();
                game.Wait(0.2f).Await(way.Arrived, 60, $"way {which} goes on after hold {turn}");
            }
    }

    /// <summary>If the player steers, taps another place or falls during the interruption, he does not walk on.</summary>
    [Chapter]
    static void GivingUpAWayWhileHeld(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow });
        Action[] acts =
        [
            () => game.Hold(Key.D, 0.1f),
            () => game.HoldUp(Holds.Ice).TapGround(game.Me.mirroPos + new Vector3(1, 0, 0)),
            () => game.Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity").Await(() => IsIn(PreparedRole.City)),
        ];
        foreach (var act in acts)
        {
            game.GoTo(PreparedRole.Meadow, (20, 20)).Wait(1);
            ToHunt();
            game.Wait(0.6f).HoldUp(Holds.Roots);
            act();
            var place = game.Wait(1).Me.mirroPos;
            game.Wait(5).Check(game.Me.mirroPos == place && !Global.AutoFight);
        }
    }

    /// <summary>The player arrives at an NPC while the chat is open. When he closes it, the talk opens, even if a blow has just hit him, but not if
    /// he has already tapped another place.</summary>
    [Chapter]
    static void ArrivingBehindTheChat(Playing game)
    {
        var player = game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow }).OnRealm;
        (Action Meanwhile, bool Talks)[] arrivals =
        [
            (() => { }, true),
            (() => Flinch(), true),
            (() => Flinch().TapGround(game.Me.mirroPos + new Vector3(0.5f, 0, 0)), false),
        ];
        foreach (var (turn, (meanwhile, talks)) in arrivals.Index())
        {
            game.CloseWindows().GoTo(PreparedRole.Meadow, (20, 20)).Wait(1);
            TaskManager.Instance.FindPathByNPC(Farthest(game));
            game.Wait(0.5f);
            TalkManager.Instance.OpenWindow();
            game.Await(() => AutoPlay.Goal is null, 60);
            meanwhile();
            UIManager.Instance.closeWindow(TalkManager.Window);
            game.Wait(2).Check(Find(Tracker.Talk) is not null == talks, $"a talk after arrival {turn}: {talks}");
        }

        Playing Flinch()
        {
            game.Wait(0.5f).Server.Hits.Deal(player, player, Realm.Blow.Of(1, DAMAGE_TYPE.DT_COMMON_DAMAGE));
            return game.Await(() => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_BE_HIT));
        }
    }

    /// <summary>The cell before the woodcutter is blocked. The player already stands on the free cell beside it, and the talk must open from
    /// there.</summary>
    [Chapter]
    static void TalkingFromACorner(Playing game)
    {
        game.Enter(new(Level: 12, Map: PreparedRole.Forest)).GoTo(PreparedRole.Forest, (28, 23)).Wait(1);
        TaskManager.Instance.FindPathByNPC(NPCManager.Instance.getNPCs(PreparedRole.Forest).Find(static npc => npc.npcName == "樵夫·木桑")!);
        game.See(Tracker.Talk);
    }

    /// <summary>The player taps a wall, and already stands on the free cell that is nearest to it.</summary>
    [Chapter]
    static void PointingAtAWall(Playing game)
    {
        game.Enter(new(Level: 12, Map: PreparedRole.Forest));
        var (grid, wall) = (AStarAlgorithm.GetInstance(), PathGrid.Center(22, 18));
        var free = grid.FreePlaceNear(wall);
        grid.GamePointToIndex(free, out int x, out int z);
        game.Check(free != wall, "this is a wall").GoTo(PreparedRole.Forest, (x, z)).Wait(1).Check(game.Me.mirroPos == free);
        game.TapGround(wall).Wait(1).Check(!CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_PURSUE));
    }

    /// <summary>The player leaves his automatic fight for an event. If he returns to the map of his hunt, the automatic fight goes on; on any other
    /// map it does not, and he is not led back.</summary>
    [Chapter]
    static void HuntingOnAfterAnEvent(Playing game)
    {
        const uint wolves = 200100038;
        game.Enter(OrdinaryPlayer.Of(25, with: PreparedGuild.Join) with { Map = PreparedRole.Meadow }).FightByItself();
        foreach (var (way, fromGuild) in ((uint, bool)[])[(PreparedRole.Meadow, false), (PreparedRole.Meadow, true), (PreparedRole.City, false)])
        {
            game.Wait(3).Check(Global.AutoFight);
            if (fromGuild) game.TapFunction("guild").JoinEvent(0).Await(() => IsIn(Realm.GuildLand.MapId)).Wait(3);
            new Realm.PrivateInstance(game.Server, game.Server.Maps[wolves]!).Enter(game.OnRealm);
            // The player steers for a moment during the event.
            game.Await(() => IsIn(wolves)).Wait(3).Hold(Key.A, 0.5f).Wait(1);
            if (way == PreparedRole.City) game.OnRealm.Travel(game.Server.Maps.EntranceOf(way)!);
            else game.OnRealm.LeavePrivateInstance();
            game.Await(() => IsIn(way));
            // A step before the automatic fight goes on only delays it.
            if (!fromGuild) game.Check(!Global.AutoFight).Hold(Key.A, 0.1f);
            game.Wait(6).Check(IsIn(way) && Global.AutoFight == (way == PreparedRole.Meadow), $"hunts on in {way}");
        }
    }

    static void ToHunt(string prey = "咕咕菇") =>
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(place => place.mapid == (int)PreparedRole.Meadow && place.name == prey));

    static NPC Farthest(Playing game) => NPCManager.Instance.getNPCs(PreparedRole.Meadow).FindAll(npc => npc is { npcType: eNpcType.eDialog, Mutable: 0 })
        .MaxBy(npc => Vector3.Distance(npc.npcPos, game.Me.mirroPos))!;

    /// <summary>The player has talked to another NPC since, so he is not led back to his task.</summary>
    [Chapter]
    static void LosingALinkInAnotherTalk(Playing game)
    {
        game.Enter(new(Level: 11, Map: PreparedRole.Meadow, With: static player => player.Tasks.Start(player.Server.Row<Realm.TaskRow>(WinterCoats)!)));
        TaskManager.Instance.DoTask(WinterCoats);
        game.Await(() => Find(Tracker.Talk) is not null, 60).CloseWindows().TalkTo("孟千山");
        NetBase.GetInstance().ReConnect();
        game.Wait(2).Await(() => IsInWorld).Wait(5).Check(!TaskManager.Instance.IsTaskFollow && Find(Tracker.Talk) is null);
    }

    /// <summary>A player who taps the ground while he casts a skill steps aside, and keeps the selected enemy.</summary>
    [Chapter]
    static void DodgingInASkill(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(25));
        var strong = HookTaskManager.Instance.HookList.First(place => place.level >= 40);
        AStarAlgorithm.GetInstance().GamePointToIndex(strong._vecPos, out int x, out int z);
        game.GoTo((uint)strong.mapid, (x, z)).Wait(1);
        game.Insist(() => game.Press(Key.D1), () => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_SKILL), every: 0.1f);
        var (enemy, place) = (game.Me.FightPropert!.m_kLockedEnemy, game.Me.mirroPos);
        game.Check(enemy is not null).TapGround(AStarAlgorithm.GetInstance().FreePlaceNear(place + new Vector3(1, 0, -1)));
        game.Await(() => game.Me.mirroPos != place).Check(game.Me.FightPropert!.m_kLockedEnemy == enemy);
    }

    /// <summary>The button on the map's frame only tells the player his task. It must not make him leave his automatic fight to hand in a finished
    /// task.</summary>
    [Chapter]
    static void ReadingOfADoneTaskInAHunt(Playing game)
    {
        const uint boars = 10011;
        game.Enter(TaskSamples.At(boars, 12, PreparedRole.Meadow)).OnRealm.Tasks.Complete(game.Server.Row<Realm.TaskRow>(boars)!);
        game.Await(() => Tracker.Main is { taskState: eTaskState.eFinish }).FightByItself();
        game.Wait(1).Tap("top_right/taskFollowing").Read("当前主线：篝火外的獠牙").Wait(3).Check(Global.AutoFight);
    }

    /// <summary>A short step only pauses the automatic fight. Several taps that lead the player away end it, and so does its button, even while he
    /// walks to a drop.</summary>
    [Chapter]
    static void LeavingAHunt(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow });
        for (int round = 0; round < 4; round++)
        {
            Hunt().Wait(round * 0.4f).Hold(round % 2 == 0 ? Key.A : Key.W, 0.2f).Check(!Global.AutoFight).Await(() => Global.AutoFight, 6);
            for (int click = 0; click < 5; click++) game.TapGround(FreeGround(round % 2 == 0 ? 1.5f : -1.5f)).Wait(1);
            game.Wait(5).Check(!AutoPlay.Fights, "he has gone away");
            Hunt().Await(IsOnTheWayToADrop, 90);
            game.Tap("Skill_Auto_Attack").Wait(4).Check(!AutoPlay.Fights, "he has pressed the button");
        }

        bool IsOnTheWayToADrop() =>
            OnHookSettingManager.Instance.SearchPoint != default && CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_PURSUE);

        // A tap on somebody who stands there would not lead him away.
        Vector3 FreeGround(float up) =>
            ((float[])[0, 0.5f, -0.5f, 1, -1]).Select(aside => game.Me.mirroPos + new Vector3(aside, 0, up)).First(IsFreeGround);

        // The foxes live in the middle of the map. At its edge, windows lie over the ground beside him.
        Playing Hunt()
        {
            ToHunt("赤尾狐");
            return game.Await(() => Global.AutoFight, 90).Wait(1);
        }
    }

    /// <summary>Each tap moves the player only a little, but after four taps he is too far from his paused automatic fight, which then
    /// ends.</summary>
    [Chapter]
    static void LeavingAHuntByAndBy(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow }).EmptyMap();
        foreach (var (clicks, hunts) in ((int, bool)[])[(2, true), (4, false)])
        {
            game.GoTo(PreparedRole.Meadow, (20, 20)).FightByItself();
            for (int click = 0; click < clicks; click++) game.TapGround(game.Me.mirroPos + new Vector3(0.8f, 0, 0)).Wait(1);
            game.Wait(5).Check(AutoPlay.Fights == hunts, $"hunts on after {clicks} clicks: {hunts}");
        }
    }

    /// <summary>During a skill, the player sets out for another hunting ground, and then presses the button of the automatic fight. He must stay and
    /// fight here.</summary>
    [Chapter]
    static void StayingInAHuntAfterAll(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow }).GoTo(PreparedRole.Meadow, (20, 20)).FightByItself();
        game.Await(() => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_SKILL), 60);
        ToHunt();
        game.Check(!Global.AutoFight).Tap("Skill_Auto_Attack").Wait(3).Check(Global.AutoFight);
    }

    /// <summary>After a reconnection the automatic fight starts again with a short delay. If the player leaves the map before, he is not led back. If
    /// he only steps aside, the fight pauses and then goes on.</summary>
    [Chapter]
    static void ActingAsTheLinkIsFound(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40, with: player => PreparedRole.Give(player, Rules.Charms.Town, 1)) with { Map = PreparedRole.Meadow });
        (Action Act, uint Map, bool Hunts)[] acts =
        [
            (() => MapManager.Instance.EnterMap((int)PreparedRole.Forest), PreparedRole.Forest, false),
            (() => game.Tap("package").Use(Rules.Charms.Town), PreparedRole.City, false),
            (() => game.Hold(Key.A, 0.1f), PreparedRole.Meadow, true),
        ];
        foreach (var (act, map, hunts) in acts)
        {
            game.CloseWindows().GoTo(PreparedRole.Meadow, (20, 20)).FightByItself();
            game.Wait(1);
            NetBase.GetInstance().ReConnect();
            game.Await(() => !IsInWorld).Await(() => IsInWorld).Check(!Global.AutoFight);
            act();
            game.Await(() => IsIn(map)).Wait(6).Check(IsIn(map) && AutoPlay.Fights == hunts, $"hunts in {map}: {hunts}");
        }
    }

    /// <summary>During an automatic fight, most taps come while the player casts a skill. A tap on an NPC must still lead to the talk.</summary>
    [Chapter]
    static void TurningToSomebodyInAHunt(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow });
        for (int round = 0; round < 4; round++)
        {
            game.FightByItself();
            game.Await(() => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_SKILL), 60).Wait(round * 0.1f);
            var far = Farthest(game);
            game.Check(TaskManager.Instance.FindPathByNPC(far)).Await(() => Find(Tracker.Talk) is not null, 60, $"a talk with {far.npcName}");
            game.Check(!Global.AutoFight && NPCManager.Instance.openNPC == far).CloseWindows();
        }
    }
}
