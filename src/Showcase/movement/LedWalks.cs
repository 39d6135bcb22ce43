using static Showcase.Playing;

namespace Showcase;

/// <summary>Automatic walks to an NPC reach him even if passages to other maps lie on the way.</summary>
static class LedWalks
{
    const int WaysEach = 2, Reach = 2;

    [Chapter]
    static void PastThePassages(Playing game)
    {
        game.Enter(new(Level: 100));
        var grounds = game.Server.Rows<Realm.HuntingGround>().ToLookup(ground => (uint)ground.MapId, ground => (ground.PosXz.X, ground.PosXz.Z));
        int walked = 0;
        foreach (uint map in grounds.Select(group => group.Key).Append(PreparedRole.City))
        {
            game.GoTo(map);
            foreach (var (from, to) in WaysOverPassages(map, [.. grounds[map]]))
            {
                game.GoTo(map, from);
                TaskManager.Instance.StopCurrentTask();
                TaskManager.Instance.FindPathByNPC(to);
                game.Await(() => Find(Tracker.Talk) is not null || !IsIn(map), patience: 90, what: $"a talk with {to.npcName}, led from {from} of map {map}");
                game.Check(IsIn(map) && NPCManager.Instance.openNPC == to).CloseWindows();
                walked++;
            }
        }
        game.Check(walked > 0);
    }

    /// <summary>An automatic walk that was refused must not start later, when the player enters the map to which it would have led.</summary>
    [Chapter]
    static void AfterARefusal(Playing game)
    {
        const int Forest = (int)PreparedRole.Forest;
        game.Enter(new(Level: 40, Map: PreparedRole.Meadow, With: PreparedGuild.Join));
        var hermit = NPCManager.Instance.getNPCs(PreparedRole.Forest).First(npc => npc.npcType == eNpcType.eDialog);
        foreach (var way in (Action[])
            [() => TreasureMapManager.Instance.moveTo(Forest, PathGrid.Center(20, 20), 0), () => TaskManager.Instance.FindPathByNPC(hermit),
            () => HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(place => place.mapid == Forest))])
        {
            Refuse(way);
            StandsAfter(() => game.GoTo(PreparedRole.Forest)).GoTo(PreparedRole.Meadow);
        }
        Refuse(GuildManager.Instance.JoinDemonActivy);
        StandsAfter(() => game.Check(Realm.GuildLand.Visit(game.OnRealm, Realm.GuildLand.MapId) == Realm.Result.Answered)
            .Await(() => IsIn(Realm.GuildLand.MapId)));
        game.OnRealm.LeavePrivateInstance();

        // The same holds for a walk that the player asks for in an instance, and for a walk through passages if he is taken to another map.
        WorldChapters.EnterEmptyCave(game.Await(() => IsIn(PreparedRole.Meadow)));
        TreasureMapManager.Instance.moveTo((int)PreparedRole.Meadow, PathGrid.Center(20, 20), 0);
        game.Wait(1).OnRealm.LeavePrivateInstance();
        StandsAfter(() => game.Await(() => IsIn(PreparedRole.Meadow))).GoTo(PreparedRole.City);
        TaskManager.Instance.WalkThroughDoors(hermit.npcID, talkIfNear: false);
        StandsAfter(() => game.Wait(1).GoTo(PreparedRole.Forest));

        void Refuse(Action way)
        {
            game.Me.SetBuffState(BUFF_TYPE.BT_DIZZY);
            way();
            game.Wait(0.5f).Me.ClearBuffState(BUFF_TYPE.BT_DIZZY);
        }

        Playing StandsAfter(Action travel)
        {
            travel();
            var place = game.Wait(0.5f).Me.mirroPos;
            return game.Wait(2).Check(game.Me.mirroPos == place && !Global.AutoFight);
        }
    }

    /// <summary>The player is walking to a drop when he chooses another map, and reaches the drop before that map comes.</summary>
    [Chapter]
    static void ReachingADropBeforeTheNextMap(Playing game)
    {
        const uint fungus = 10019;
        game.Enter(OrdinaryPlayer.Of(40, with: player => Tracker.SkipTo(player, fungus)) with { Map = PreparedRole.Meadow });
        (Action SetOut, Func<bool> Arrived)[] ways =
        [
            (() => HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(place => place.mapid == (int)PreparedRole.Forest)), () => Global.AutoFight),
            (() => TaskManager.Instance.DoTask(fungus), () => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_COLLECT)),
        ];
        foreach (var (which, way) in ways.Index())
        {
            game.GoTo(PreparedRole.Meadow, (20, 20)).FightByItself();
            way.SetOut();
            game.Check(TaskManager.Instance.AwaitsMap).Me.PathFinding!.SearchProcess();
            game.Await(() => IsIn(PreparedRole.Forest)).Await(way.Arrived, 90, $"way {which} goes on");
        }
    }

    /// <summary>The cave of the story and the cave of the hunts use the same terrain, so no scene is loaded between them. The player must still reach
    /// his goal.</summary>
    [Chapter]
    static void BetweenMapsOfOneGround(Playing game)
    {
        const uint vein = 100000075, bats = 10024;
        game.Enter(OrdinaryPlayer.Of(17, with: player => Tracker.SkipTo(player, bats)) with { Map = vein });
        var hunt = HookTaskManager.Instance.HookList.Last(place => place.level <= 17);
        HookTaskManager.GoTo(hunt);
        game.Await(() => IsIn((uint)hunt.mapid)).Await(() => Global.AutoFight, 60, "the hunt to which he was led");
        game.TapRow(bats).Await(() => IsIn(vein)).Await(() => Global.AutoFight, 60, "the monsters of his task");
    }

    /// <summary>The player holds a steering key down when he starts an automatic walk. The held key does not stop the walk, but another press
    /// does.</summary>
    [Chapter]
    static void ToAnotherMapWithAKeyHeld(Playing game)
    {
        const uint winterCoats = 10121;
        game.Enter(new(Level: 11, Map: PreparedRole.Forest, With: static player => player.Tasks.Start(player.Server.Row<Realm.TaskRow>(winterCoats)!)));
        Input.Push(new(InputKind.Down, Key: Key.D));
        game.Wait(0.5f).TapRow(winterCoats).Await(() => IsIn(PreparedRole.Meadow)).Await(() => Find(Tracker.Talk) is not null, 60).CloseWindows();

        game.GoTo(PreparedRole.Forest).TapRow(winterCoats).Await(() => IsIn(PreparedRole.Meadow)).Await(() => AutoPlay.Goal is not null);
        game.Press(Key.W).Check(AutoPlay.Goal is null).Wait(5).Check(Find(Tracker.Talk) is null);
        Input.Push(new(InputKind.Up, Key: Key.D));
    }

    [Chapter]
    static void ToSomebodyWithAKeyHeld(Playing game)
    {
        game.Enter(new(Level: 12, Map: PreparedRole.Forest)).GoTo(PreparedRole.Forest, (28, 20)).Wait(1);
        Input.Push(new(InputKind.Down, Key: Key.S));
        game.Wait(0.3f).TapFigure(NPCManager.Instance.getNPCs(PreparedRole.Forest).Find(static npc => npc.npcName == "樵夫·木桑")!._sceneNPC!).See(Tracker.Talk);
        Input.Push(new(InputKind.Up, Key: Key.S));
    }

    /// <summary>If an automatic walk is refused, the player's automatic fight goes on.</summary>
    [Chapter]
    static void RefusedInAFight(Playing game)
    {
        game.Enter(new(Level: 18, Map: PreparedRole.Meadow)).TapText("挂机").Await(() => Global.AutoFight);
        HookTaskManager.Instance.AskForWindow();
        string tooHard = HookTaskManager.Instance.HookList.First(place => place.level > 18).name;
        var row = game.Read(tooHard).See(HookTaskManager.Window).All<Label>().First(label => label.Text == tooHard).Node.Parent!;
        game.Tap(row.Find("map")).Read("级才能进入").Picture("reads that it is too hard");
        game.Check(Global.AutoFight).Press(Key.Escape);

        WorldChapters.EnterEmptyCave(game);
        Global.AutoFight = true;
        game.Open("ui_map").Tap("mapScrollView/Texture").Read("无法自动寻路").Check(Global.AutoFight);
    }

    /// <summary>Walks from hunting grounds and from NPCs to NPCs that cross a passage to another map: the first few for each passage.</summary>
    static List<((int, int) From, NPC To)> WaysOverPassages(uint map, List<(int X, int Z)> starts)
    {
        var grid = AStarAlgorithm.GetInstance();
        var here = NPCManager.Instance.getNPCs(map);
        var people = here.FindAll(npc => npc is { npcType: eNpcType.eDialog, Mutable: 0 });
        starts.AddRange(people.Select(npc => CellOf(npc.pathLocatePos)));
        var ways =
            from start in starts
            from to in people
            let goal = CellOf(to.pathLocatePos)
            where grid.FindPath(start.X, start.Z, goal.X, goal.Z) == AStarAlgorithm.EFindPathStatus.FPS_FOUND
            let cells = Way()
            from passage in here
            where passage.npcType == eNpcType.eLua_Transport && cells.Exists(point => grid.vecDisGrid(point, passage.npcPos) < Reach)
            select (Passage: passage, From: start, To: to);
        return [.. ways.GroupBy(way => way.Passage).SelectMany(group => group.Take(WaysEach)).Select(way => (way.From, way.To))];

        (int X, int Z) CellOf(Vector3 place)
        {
            grid.GamePointToIndex(place, out int x, out int z);
            return (x, z);
        }

        List<Vector3> Way()
        {
            List<Vector3> way = [];
            grid.Get_FoundContainer(ref way);
            return way;
        }
    }
}
