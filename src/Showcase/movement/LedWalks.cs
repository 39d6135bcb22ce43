using static Showcase.Playing;

namespace Showcase;

/// <summary>Whoever is led to somebody arrives there, though passages to other maps lie on the way.</summary>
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

    /// <summary>A way that was refused in an instance is forgotten, and not followed by its cells in the next map.</summary>
    [Chapter]
    static void AfterARefusal(Playing game)
    {
        WorldChapters.EnterEmptyCave(game.Enter(new(Level: 40)));
        TreasureMapManager.Instance.moveTo((int)PreparedRole.Meadow, PathGrid.Center(20, 20), 0);
        game.Wait(1).OnRealm.LeavePrivateInstance();
        game.Await(() => IsIn(PreparedRole.City)).Wait(0.5f);
        var place = game.Me.mirroPos;
        game.Wait(2).Check(game.Me.mirroPos == place);
    }

    /// <summary>From hunting grounds and people to people, for each passage the first ways that lead over it.</summary>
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
