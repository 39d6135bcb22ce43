using System.Numerics;

namespace Client.Tests;

public sealed class RouteTests
{
    /// <summary>The maps to which the doors of each map lead. The place of a door has the same number as the map behind it.</summary>
    static readonly Dictionary<int, int[]> doors = new() { [1] = [2, 3], [2] = [1, 4], [3] = [5], [5] = [4], [4] = [], [6] = [1] };

    static MapDataItem? Map(int id)
    {
        if (!doors.TryGetValue(id, out int[]? to)) return null;
        var map = new MapDataItem { id = id, transferMapIDs = [.. to, .. new int[6 - to.Length]] };
        map.transferPos.AddRange(to.Select(target => new Vector3(target, 0, id)));
        return map;
    }

    [Theory]
    [InlineData(1, 1, "")]
    [InlineData(1, 2, "1>2")]
    // The door that was found last is tried first, although the way by map 2 is shorter.
    [InlineData(1, 4, "5>4 3>5 1>3")]
    [InlineData(6, 2, "1>2 6>1")]
    [InlineData(4, 1, null)]
    [InlineData(1, 99, null)]
    public void Leads_through_the_doors_of_maps(int from, int to, string? way)
    {
        var end = MapToMapFindPath.FindPath(from, to, Map);
        Assert.Equal(way is null, end is null);
        List<Vector3> points = [];
        MapToMapFindPath.GetWay(points, end);
        Assert.Equal(way ?? "", string.Join(' ', points.Select(p => $"{p.Z}>{p.X}")));
    }

    [Fact]
    public void Of_several_ways_the_one_with_the_fewest_points_is_taken()
    {
        var ways = new pathWayControl(1);
        foreach (int count in new[] { 0, 3, 2, 2 })
        {
            ways.createPayWay();
            for (int i = 0; i < count; i++) ways.AddFindPos(new(count, 0, i));
        }
        List<Vector3> way = [];
        ways.GetWay(ref way);
        Assert.Equal([new(2, 0, 0), new(2, 0, 1)], way);
    }
}
