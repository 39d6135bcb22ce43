/*
 * Plays client and realm together on a HuntStage and checks where the player ends up. A test
 * places the player, gives an order through the stick, a window, the task manager or the
 * character's state, and lets time run with Wait or Until. OnRealm shows the position that the
 * server holds, while Me and Global show the client's state. PathGrid.Center turns a cell into a
 * client position, so that the two sides can be compared. xUnit makes a new instance, and so a new
 * stage, for each test.
 */
using System.Numerics;
using Realm;
using static Client.Tests.HuntStage;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>Tests how the player walks over the realm's maps, by his own control and automatically.</summary>
public sealed class WayTests : IDisposable
{
    const uint City = 100000002, Forest = 100000020;

    readonly HuntStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_stick_steers_follows_the_pointer_and_lets_go_when_a_window_opens()
    {
        stage.Alone();
        var socket = Scenes.Search("joystick/place/base")!;
        var middle = UIManager.Instance.GetUICamera()!.ToScreen(socket.WorldPosition);
        Global.AutoFight = true;
        // A press on the middle of the stick gives no direction. So the player must stay in cell
        // (32, 54), yet the press alone has to end automatic fighting.
        stage.Point(middle, InputKind.Down);
        stage.Wait(0.5f);
        Assert.Equal(((32, 54), false), (stage.Cell, Global.AutoFight));

        // The pointer moves as far left as down, so the walk is diagonal: from (32, 54) to (27,
        // 49) both numbers fall by 5. Gold arrives while the stick is held, and must not break off
        // the walk.
        stage.Point(middle + new Vector3(-100, -100, 0));
        stage.OnRealm.Give(Realm.Money.Of(eGoldType.gold, 5));
        stage.Until(() => stage.Cell == (27, 49), 2.5f);
        Assert.True(socket.LocalPosition is { X: < -40, Y: < -40 });

        // The pointer has not been released. So opening the window must itself stop the player,
        // centre the stick and lock it.
        UIManager.Instance.openWindow("ui_mail", isCloseAll: false);
        stage.Wait(1);
        Assert.Equal((CS_IDLE, Vector3.Zero, false), (Me.GetAI().GetCharacterState(), socket.LocalPosition, VirtualJoyStickProperty.IsJoyStickEnable()));
        UIManager.Instance.closeWindow("ui_mail");
        Assert.True(VirtualJoyStickProperty.IsJoyStickEnable());
    }

    [Fact]
    public void A_hunting_ground_on_another_map_is_reached_from_its_window()
    {
        new Realm.Counters(stage.World.Server, stage.OnRealm.Role).Add(Realm.Hunts.Kills, 700);
        stage.OnRealm.GainExperience(90_000);
        HookTaskManager.Instance.AskForWindow();
        stage.Until(() => Scenes.Search("ui_hookTask/task/Grid/0") is not null);
        stage.Wait(0.5f);
        var window = Scenes.Search("ui_hookTask")!;
        Assert.Equal(("700/3000", "600/600"), (window.Get<Label>("monsterNum/slider/num").Text, window.Get<Label>("sliderTask/slider/num").Text));
        Assert.True(window.Find("page/right").Active);

        // Each path is looked up only when its turn comes, so the second click meets the row as it
        // is after the page was turned.
        foreach (string path in (string[])["page/left", "task/Grid/1/map"])
            stage.Click(UIManager.Instance.GetUICamera()!.ToScreen(window.Find(path).WorldPosition));
        // Automatic fighting is taken as the sign of arrival: map and cell are compared at the
        // moment it switches on.
        stage.Until(() => Global.AutoFight, 90);
        var place = HookTaskManager.Instance.HookList[7];
        Assert.Equal((Forest, place._vecPos), (stage.OnRealm.Role.Place.Map, PathGrid.Center(stage.OnRealm.X, stage.OnRealm.Z)));
    }

    [Fact]
    public void Somebody_on_another_map_is_reached_through_the_gate()
    {
        var host = NPCManager.Instance.getNPCs(City).First(npc => npc.npcType != eNpcType.eLua_Transport);
        var tasks = TaskManager.Instance;
        tasks.IsTaskFollow = true;
        tasks.PursuePos((int)City, host.pathLocatePos);
        Assert.Equal(2, tasks.FolllowPath.Count);
        tasks.onChangeSceneOver();
        stage.Until(() => stage.OnRealm.Role.Place.Map == City && PathGrid.Center(stage.OnRealm.X, stage.OnRealm.Z) == host.pathLocatePos, 60);
    }

    [Fact]
    public void Automatic_fighting_does_not_lead_out_of_the_map()
    {
        stage.Alone().WalkTo(32, 57);
        // The gold lies five cells from the player. That he owns it after six seconds proves that
        // he walked, so the unchanged map is not due to his standing still.
        Drops.Put(stage.Instance, stage.OnRealm, Drop.Gold, 1, 32, 62);
        Global.AutoFight = true;
        stage.Wait(6);
        Assert.Equal((Meadow, 1, true), (stage.OnRealm.Role.Place.Map, stage.OnRealm.Role.Owns(eGoldType.gold), Global.AutoFight));
    }

    [Fact]
    public void Automatic_fighting_passes_over_an_enemy_behind_walls()
    {
        // The nearest enemy must be picked before the walls are set, as the later choice is
        // compared with him.
        var (grid, nearest) = (AStarAlgorithm.GetInstance(), Me.GetAI().GetNearestEnemy()!);
        grid.GamePointToIndex(nearest.mirroPos, out int x, out int z);
        grid.monsterWallGrids.AddRange(WalkGrid.Neighbours.Select(step => new Global.MoveGrid { nIndexX = x + step.X, nIndexZ = z + step.Z }));
        grid.SetMonsterWallGrids(false);
        Global.AutoFight = true;
        Assert.True(Me.GetAI().GetNearestEnemy() is { } other && !ReferenceEquals(other, nearest));
    }

    [Fact]
    public void Whoever_walks_away_is_followed_until_he_is_within_reach()
    {
        // Picked before the call of Alone. From here on the monster only lends the runner its key,
        // looks and starting cell.
        var monster = stage.Instance.Beings.OfType<Monster>().MinBy(monster => MapInstance.Distance(monster, stage.OnRealm))!;
        stage.Alone().WalkTo(monster.X - 8, monster.Z);
        var runner = new Runner(stage.OnRealm, monster);
        stage.Instance.Add(runner);
        stage.Wait(0.5f);
        // Single also makes sure that the client knows exactly one monster before it is locked as
        // the target.
        Me.FightPropert!.SetLockedEnemy(MonsterManager.Instance.getAllMonsterList().Single());
        Global.AutoFight = true;
        stage.Until(() => Me.GetAI().GetCharacterState() is CS_ATTACK or CS_SKILL, 12);
        // The player starts 8 columns behind. At least 4 steps of the runner before the first blow
        // show that there was a pursuit, and the distance is measured on the realm.
        Assert.True(runner.X - monster.X >= 4 && MapInstance.Distance(runner, stage.OnRealm) <= 6, $"{stage.Cell} {runner.X}");
    }

    [Fact]
    public void Steps_that_the_realm_does_not_allow_are_taken_back()
    {
        stage.Alone();
        // Only the client's own property changes, so the client walks at a speed that the realm
        // was not told of.
        CharacterPlayer.character_property.setMoveSpeed(4);
        Me.GetAI().SendStateMessage(CS_PURSUE, PathGrid.Center(75, 10));
        stage.Until(() => stage.OnRealm.ToldBack > 0, 5);
        stage.Wait(2);
        Assert.Equal(PathGrid.Center(stage.OnRealm.X, stage.OnRealm.Z), Me.mirroPos);
        // The range lies between the starting column 32 and the goal 75: he got ahead, but the
        // realm did not let him through to the end.
        Assert.InRange(stage.OnRealm.X, 40, 60);
    }

    /// <summary>In whichever frame the player is sent out, neither the end of a blow nor the end of his last walk may stop him.</summary>
    [Fact]
    public void Whoever_is_sent_out_goes()
    {
        stage.Alone().WalkTo(32, 54);
        // Each round waits 0.05 s longer after the start of the blow, from 0 to 1.45 s, so the
        // order to walk meets the blow at 30 different moments. The walk back to column 32
        // restores the start for the next round.
        for (int frames = 0; frames < 30; frames++)
        {
            Me.GetAI().SendStateMessage(CS_ATTACK);
            stage.Wait(frames * 0.05f);
            Walk(30);
            stage.Until(() => Me.CurrentAppear is null, 1);
            Walk(32);
        }

        void Walk(int column)
        {
            Me.GetAI().SendStateMessage(CS_PURSUE, PathGrid.Center(column, 54));
            stage.Until(() => stage.Cell == (column, 54), 3);
        }
    }

    /// <summary>A character that looks like a monster, and walks to the right at half the player's speed.</summary>
    sealed class Runner(Player watcher, Monster looks) : IBeing
    {
        /// <summary>
        /// Time before which no further step is made. It starts at 0, so the first step is due as
        /// soon as the watcher sees the runner.
        /// </summary>
        double due;

        public ulong Key => looks.Key;
        public int X { get; private set; } = looks.X;
        public int Z => looks.Z;

        public FrameWriter Appearance() => looks.Appearance();

        public void Act(double now)
        {
            if (now < due || !watcher.Seen.Contains(this)) return;
            due = now + 0.5;
            // X++ hands over the old column and raises X afterwards. With X at 50 the message says
            // 50, and the runner then stands at 51.
            watcher.Send(new FrameWriter(eG2CType.GSMonsterMove).U32((uint)Key).I16((short)X++).I16((short)Z).U8(3));
        }
    }
}
