namespace Qinglan;

/// <summary>One map on a way that leads through several maps.</summary>
/// <param name="parent">The map before this one on the way; null for the first.</param>
/// <param name="enterPoint">Where the door to this map stands on the map before.</param>
sealed record MapNode(MapNode? parent, MapDataItem data, Vector3 enterPoint);

/// <summary>Finds a way from map to map through their doors. It takes the first way that it meets, beginning with the doors found last, so there may
/// be a shorter one.</summary>
static class MapToMapFindPath
{
    const int MostMaps = 100, MostDoors = 20;

    /// <summary>The map of the goal, whose parents lead back to the start; null without a way.</summary>
    public static MapNode? FindPath(int mapID, int targetMapID) => FindPath(mapID, targetMapID, Record);

    public static MapNode? FindPath(int from, int to, Func<int, MapDataItem?> record)
    {
        if (record(from) is not { } first) return null;
        if (from == to) return new(null, first, default);
        var open = new Stack<MapNode>([new(null, first, default)]);
        var seen = new HashSet<int> { from };
        for (int i = 0; i < MostMaps && open.TryPop(out var map); i++)
            foreach (var (door, id) in Doors(map.data))
            {
                if (record(id) is not { } next) continue;
                var node = new MapNode(map, next, door);
                if (id == to) return node;
                if (seen.Add(id)) open.Push(node);
            }
        return null;
    }

    /// <summary>Fills the list with the doors of a way, the last one first.</summary>
    public static void GetWay(List<Vector3> _followPath, MapNode? finiNode)
    {
        if (finiNode is null) return;
        _followPath.Clear();
        for (var node = finiNode; node.parent is not null; node = node.parent)
        {
            if (_followPath.Count == MostDoors)
            {
                Log.Error($"i >= {MostDoors}");
                return;
            }
            _followPath.Add(node.enterPoint);
        }
    }

    /// <summary>The doors of a map that have a place and lead to another map.</summary>
    public static IEnumerable<(Vector3 Place, int Map)> Doors(MapDataItem map) =>
        map.transferPos.Zip(map.transferMapIDs).Where(door => door.First != default && door.Second != 0);

    static MapDataItem? Record(int id) => ConfigDataManager.GetInstance().getMapConfig().getMapData(id) is { id: not 0 } map ? map : null;
}
