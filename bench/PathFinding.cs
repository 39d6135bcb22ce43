using Client.Tests;

namespace Bench;

/// <summary>How long the search for a way takes, as a share of the time that the same search with plain lists takes. Nearly every cell of a large map
/// must be looked at.</summary>
static class PathFinding
{
    const int Size = 400, Rounds = 9;

    public static double Measure()
    {
        // Each wall has a gap at one end only, by turns left and right, so the way leads to and fro. The goal lies behind the last wall.
        var grid = new WalkGrid(Size, Size, static (x, z) => z % 20 != 19 || x == (z / 20 % 2 == 0 ? Size - 1 : 0));
        int start = 0, goal = (Size - 2) * Size + Size / 2;
        var (search, way) = (new PathSearch(grid), new List<int>());
        double ratio = FrameMeter.Ratio(Rounds,
            () => FrameMeter.Cpu(() => search.Find(start, goal, way)), () => FrameMeter.Cpu(() => PlainSearch.Find(grid, start, goal)));
        if (way.Count == 0 || !way.SequenceEqual(PlainSearch.Find(grid, start, goal))) throw new InvalidOperationException("The searches take different ways");
        return ratio;
    }
}
