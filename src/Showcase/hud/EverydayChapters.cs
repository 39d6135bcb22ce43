using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Showcase;

static class EverydayChapters
{
    static CharacterPlayer Me => CharacterPlayer.sPlayerMe!;

    /// <summary>The tab of the tasks stays selected on the HUD while the player changes the tabs of the settings.</summary>
    [Chapter]
    static void EverydayTabs(Playing game)
    {
        game.Enter(new());
        game.Open("ui_setting");
        foreach (var tab in game.See("ui_setting").All<Toggle>().Where(toggle => toggle.Tab).ToArray()) game.Tap(tab.Node);
        game.Press(Key.Escape).Gone("ui_setting").See("taskAndTeam/task");
    }

    /// <summary>The thumb of a scroll bar follows the pointer.</summary>
    [Chapter]
    static void EverydayScrolling(Playing game)
    {
        game.Start().Tap("SureBtn/Sprite").Tap("read").Wait(0.5f);
        var list = game.See("ui_notice/scroll").Get<ScrollView>();
        var corner = Vector3.Transform(new(list.ClipArea.Right - 5, -list.ClipArea.Top - 20, 0), list.Node.WorldMatrix);
        var thumb = Picking.CameraFor(list.Node)!.ToScreen(corner).AsVector2();
        game.Drag(thumb, thumb - new Vector2(0, 60), 0.3f).Wait(1);
        game.Check(list.Position.Y > 40);
    }

    /// <summary>A walk to a person that starts from the map ends in a talk, in which the player faces that person.</summary>
    [Chapter]
    static void EverydayWalksToPeople(Playing game)
    {
        game.Enter(new(Level: 10));
        for (int row = 0; row < 4; row++)
        {
            game.Press(Key.M).Tap($"ui_map/{row}/btnNpc").Await(() => Playing.Find("ui_task_dialog") is not null, 60);
            var person = MapManager.Instance.NPCS[row].npcPos;
            game.Check(AStarAlgorithm.GetInstance().vecDisGrid(Me.mirroPos, person) is >= 1 and <= 3);
            game.Check(Vector3.Dot(Me.getFaceDir(), person - Me.mirroPos) > 0).Press(Key.Escape).Gone("ui_task_dialog");
        }
    }

    /// <summary>If the player starts a walk while he is picking something up, he still reaches its goal.</summary>
    [Chapter]
    static void EverydayPickUps(Playing game)
    {
        game.Enter(new(Level: 10, Map: PreparedRole.Meadow));
        var (home, hook) = (Me.mirroPos, OnHookSettingManager.Instance);
        for (int round = 0; round < 4; round++)
        {
            var moment = round % 2 == 0 ? CS_PURSUE : CS_PICKITEM;
            game.Press(Key.M).Wait(0.5f);
            var hunt = MapManager.Instance.Monsters[1].pathLocatePos;
            game.Press(Key.Escape);
            TaskManager.Instance.PursueAIPathFinding((int)PreparedRole.Meadow, hunt);
            game.Await(() => Reached(hunt), 60);
            ShortcutManager.Instance.ChangeFightAutoState(true, false);
            game.Await(() => hook.SearchPoint != default && CharacterAI.IsInState(Me, moment), 200).Wait(round * 0.1f).Unlock();
            TaskManager.Instance.PursueAIPathFinding((int)PreparedRole.Meadow, home);
            game.Await(() => Reached(home), 40).Unlock();
        }

        static bool Reached(Vector3 place) => AStarAlgorithm.GetInstance().vecDisGrid(Me.mirroPos, place) <= 1;
    }

    /// <summary>Some touchpads send the press and the release of a tap at once. Such a click means whom it hits, too.</summary>
    [Chapter]
    static void EverydayQuickClicks(Playing game)
    {
        var me = game.Enter(new(Level: 40, Map: PreparedRole.Forest)).GoTo(PreparedRole.Forest).EmptyMap().OnRealm;
        var npc = NPCManager.Instance.getNPCs(PreparedRole.Forest).Find(static one => one.npcName == "樵夫·木桑")!;
        var (x, z) = ((int)(npc.pathLocatePos.X / PathGrid.CellSize), (int)(npc.pathLocatePos.Z / PathGrid.CellSize));
        var other = game.GoTo(PreparedRole.Forest, (x, z)).Join(new(Name: "乙", Map: PreparedRole.Forest)).OnRealm;
        other.Travel(me.Instance!.PlaceNear(me.X + 5, me.Z), me.Instance);
        game.Await(() => MountSteps.FigureOf(other).Exists).Wait(2);
        var figure = MountSteps.FigureOf(other)!;
        Click(figure.Node).Check(Me.FightPropert!.m_kLockedEnemy == figure);
        Click(npc._sceneNPC!).See("ui_task_dialog");
        game.Press(Key.Escape).Gone("ui_task_dialog").Wait(1);
        Click(figure.Node).Check(Me.FightPropert.m_kLockedEnemy == figure);

        Playing Click(Node who)
        {
            var chest = Global.camera!.ToScreen(who.WorldPosition + new Vector3(0, 0.2f, 0)).AsVector2();
            Input.Push(new(InputKind.Down, chest));
            Input.Push(new(InputKind.Up, chest));
            return game.Wait(0.5f);
        }
    }

    /// <summary>If the player's pet and clone stand at his own place, they step aside, so that he can be seen.</summary>
    [Chapter]
    static void EverydayCompanions(Playing game)
    {
        game.Enter(new(Level: 60, Rich: true));
        game.Await(() => Me.m_kPet.Exists && Me.m_kFenShen.Exists).Wait(3);
        Me.m_kPet!.mirroPos = Me.m_kFenShen!.mirroPos = Me.mirroPos;
        var grid = AStarAlgorithm.GetInstance();
        game.Await(() => grid.characterDisGrid(Me, Me.m_kPet) > 1 && grid.characterDisGrid(Me, Me.m_kFenShen) > 1, 3);
        // In a narrow place there may be no room for the clone. It must not run to and fro for ever.
        var place = game.GoTo(PreparedRole.City, (28, 10)).Wait(4).Me.m_kFenShen!.mirroPos;
        game.Wait(1).Check(Me.m_kFenShen!.mirroPos == place, "the clone rests");
    }
}
