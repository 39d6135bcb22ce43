/*
 * Plays instances with rooms and compares the client's path grid, arrow and camera with the
 * realm's RoomInstance. The first two chapters enter the trial through its NPC and follow the
 * rooms by RoomIndex and IsFighting, which the realm sets. The third clears the client's monsters
 * and loads a level that runs on the client alone, and the last breaks off shows halfway to see
 * that nothing stays behind. Most steps wait for a state that lasts only a short time, so their
 * order matters.
 */
namespace Showcase;

/// <summary>Instances with several rooms: the arrow that leads on, waves of monsters, barriers, the entrance of the boss, the last blow and the
/// chest.</summary>
static class LevelChapters
{
    const uint Trial = Realm.CaveTrial.MapId, AdvanceStone = 5000201;

    /// <summary>
    /// True as soon as a target is set, which can be before the arrow itself appears, as
    /// LeavingDuringAShow checks.
    /// </summary>
    static bool HasArrow => BindProperty.OfPlayer!.IsToTagrget;

    [Chapter]
    static void TheCaveTrial(Playing game)
    {
        game.Enter(new(Level: 45)).TalkTo("苍梧子").Answer("晶窟试炼").Await(() => Playing.IsIn(Trial) && HasArrow);
        var trial = (Realm.RoomInstance)game.OnRealm.Instance!;
        // Asks the client whether a path leads into the second room. The realm's IsWalkable is
        // checked beside it, because both sides keep their own barriers and must agree.
        bool CanEnterSecondRoom() => AStarAlgorithm.GetInstance().CanReach(game.Me.mirroPos, PathGrid.Center(9, 32));
        game.Picture("is led by the arrow", settle: 0.3f).Check(!CanEnterSecondRoom() && !trial.IsWalkable(9, 32));

        game.Await(() => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_PURSUE)).Tap("Skill_Auto_Attack");
        var place = game.Wait(0.5f).Me.mirroPos;
        // Switching automatic fighting off in the middle of a pursuit must stop him where he is.
        // The second tap switches it on again, and the rest of the chapter relies on it.
        game.Wait(2).Check(game.Me.mirroPos == place, "he has stopped on the way").Tap("Skill_Auto_Attack");

        game.Await(() => trial.IsFighting && !HasArrow, 30).Picture("meets the first wave", settle: 0.5f);
        game.Await(() => trial.RoomIndex == 1, 90).Await(() => HasArrow && CanEnterSecondRoom()).Check(trial.IsWalkable(9, 32));
        // Cell 33, 37 must be blocked while the second room is being fought over.
        game.Await(() => trial.IsFighting, 60).Picture("fights behind the second barrier").Check(!trial.IsWalkable(33, 37));

        // A tap now and then keeps the screen from locking.
        game.TapText("任务").Await(() => trial.RoomIndex == 2, 90).TapText("任务");
        game.Await(() => Global.m_bCameraCruise, 180).Picture("watches the birth of the boss", settle: 0.9f).Read("扰我清修者");
        // During the show the camera is closer than usual and has a focus. The next line waits
        // until both the show and the focus are over.
        game.Check(CameraFollow.sCameraFollow is { Zoom: < 0.85f, Focus: not null });
        game.Await(() => !Global.m_bCameraCruise && CameraFollow.sCameraFollow!.Focus is null);

        // Slowed time marks the last blow, and the chapter goes on only when the scale is exactly
        // 1 again.
        game.TapText("任务").Await(() => Time.Scale < 1, 180).Picture("deals the last blow", settle: 0.7f).Await(() => Time.Scale == 1);
        // Counted before the chest opens, so that its two stones can be told from those owned
        // earlier.
        long stones = game.OnRealm.Role.Owns(AdvanceStone);
        // The pattern demands exactly one box in the level, and that it is open.
        game.Await(() => LevelStage.Current.Node.All<Qinglan.Box>() is [{ is_open: true }]).Picture("sees the chest open", settle: 0.9f);
        game.Await(() => game.OnRealm.Role.Owns(AdvanceStone) >= stones + 2).Await(() => Playing.IsIn(PreparedRole.Forest), 40);
        game.TalkTo("苍梧子").Answer("晶窟试炼").Read("没有宝箱").Picture("reads that he fights for nothing now", settle: 0);
    }

    /// <summary>The player reconnects and starts at the entrance, while his mates already fight in the room.</summary>
    [Chapter]
    static void ComingBackIntoARoom(Playing game)
    {
        game.Enter(new(Level: 45)).TalkTo("苍梧子").Answer("晶窟试炼").Await(() => Playing.IsIn(Trial));
        var trial = (Realm.RoomInstance)game.OnRealm.Instance!;
        var enemy = game.Await(() => trial.IsFighting && trial.Monsters.Any(), 30).Server.Ask(() => trial.Monsters.First());
        // Sleeping monsters stay where they are and do not end the fight, so the distances
        // measured below depend on the player alone.
        foreach (var monster in trial.Monsters) monster.Sleep(double.PositiveInfinity);
        NetBase.GetInstance().ReConnect();
        // He must first be seen to leave the world. Otherwise the state from before the
        // reconnection would satisfy the second wait at once.
        game.Await(() => !Playing.IsInWorld).Await(() => Playing.IsIn(Trial) && HasArrow).Check(Realm.MapInstance.Distance(game.OnRealm, enemy) > 8);
        game.Picture("is led to the fight", settle: 0.3f).Await(() => Realm.MapInstance.Distance(game.OnRealm, enemy) <= 3, 30);
        game.Picture("takes part in it", settle: 1).Await(() => trial.RoomIndex == 1, 90, "the end of the room");
    }

    /// <summary>A level whose monsters the client itself controls. No map uses one, as the realm controls all monsters, so this chapter removes them
    /// itself.</summary>
    [Chapter]
    static void ALevelThatTheClientLeads(Playing game)
    {
        game.Enter(new(Level: 30)).GoTo(Trial);
        // Automatic fighting would lead the player about, but here he must walk into the area by a
        // tap.
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
        MonsterManager.Instance.destroyAllMonster();
        var level = AssetsManager.LoadTemplate("Scene/Battle/example")!;
        var area = level.Get<MonsterArea>("MonsterArea1");
        bool IsDoorOpen() => AStarAlgorithm.GetInstance().IsGridWalkable(25, 15);
        // The door at 25, 15 is shut at first. Walking to 25, 12 triggers the area, which also
        // takes the arrow away.
        game.Await(() => HasArrow && !IsDoorOpen()).TapGround(PathGrid.Center(25, 12)).Await(() => area.triggered && !HasArrow);
        game.Await(() => Global.m_bCameraCruise).Await(() => area.spawn_over).Picture("sees the monsters of an area");
        // The area places bats at two points, and both must appear although the table has only one number for them.
        game.Await(() => !Global.m_bCameraCruise).Check(area.monster_ids.Count == 2);

        MonsterManager.Instance.destroyAllMonster();
        // With its monsters gone the area removes itself and opens the door, which must still be
        // open four seconds later.
        game.Await(() => !area.Exists && IsDoorOpen()).Wait(4).Check(IsDoorOpen() && level.FindOrNull("chest") is null);
    }

    [Chapter]
    static void LeavingDuringAShow(Playing game)
    {
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow));
        var camera = CameraFollow.sCameraFollow!;
        EffectManager.Instance.BeginCloseUpEffect(game.Me.Position);
        // The camera is inactive while the close-up ends, so time must return to normal without
        // its help.
        camera.Active = false;
        EffectManager.Instance.EndCloseUpEffect();
        camera.Active = true;
        game.Check(Time.Scale == 1);

        int Arrows() => game.Me.Node.Children.Count(child => child.Name.StartsWith("JianTou", StringComparison.Ordinal));
        BindProperty.OfPlayer!.GenerateIndicator(default, game.Me.Position);
        game.Check(HasArrow && Arrows() == 0);
        // Removed before the arrow has appeared. The check a second later shows that a late arrow
        // does not turn up after all.
        BindProperty.OfPlayer.RemoveIndicator();
        game.Wait(1).Check(!HasArrow && Arrows() == 0);
        BindProperty.OfPlayer.GenerateIndicator(default, game.Me.Position);
        game.Await(() => Arrows() == 1);

        // The map is changed one second into the boss's show, and neither the camera tour nor the
        // suspended game may outlive it.
        camera.BossBorn(game.Me.Position);
        game.Wait(1).GoTo(PreparedRole.Meadow).Check(!Global.m_bCameraCruise && !MainLogic.sMainLogic!.isGameSuspended());
    }
}
