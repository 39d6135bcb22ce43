/*
 * Checks the search for ways on two levels. PathSearch is compared cell by cell with PlainSearch
 * on random grids and must refuse an unreachable goal without visiting a cell. AStarAlgorithm is
 * tested on the small drawn map for its status, the end of its way, walls that close and open, and
 * the place where a visitor stops.
 */
using System.Numerics;

namespace Client.Tests;

public sealed class PathTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(0.2)]
    [InlineData(0.4)]
    public void Takes_the_same_way_as_the_plain_search(double walls)
    {
        // The fixed seed makes grids and pairs the same in each run.
        var dice = new Random(7);
        int found = 0;
        for (int round = 0; round < 60; round++)
        {
            var grid = new WalkGrid(23, 17, (_, _) => dice.NextDouble() >= walls);
            // One search and one list serve all five pairs, so anything left over from an earlier
            // pair would show up as a difference.
            var (search, way) = (new PathSearch(grid), new List<int>());
            for (int pair = 0; pair < 5; pair++)
            {
                int from = dice.Next(grid.Count), to = dice.Next(grid.Count);
                if (!grid.IsFree(from) || !grid.IsFree(to) || from == to) continue;
                var plain = PlainSearch.Find(grid, from, to);
                Assert.Equal(plain.Count > 0, search.Find(from, to, way));
                Assert.Equal(plain, way);
                found += way.Count > 0 ? 1 : 0;
            }
        }
        // Two empty ways are also equal, so enough real ways must have been compared.
        Assert.True(found > 30);
    }

    /// <summary>
    /// The ring of walls encloses the free cell (5, 3), which therefore cannot be reached.
    /// </summary>
    static readonly string[] map =
    [
        "..........",
        "...###....",
        "...#.#....",
        "...###....",
        "..........",
    ];

    /// <summary>Builds the grid from a drawing whose first row is the highest. Row 0 and column 0 stay unused, as they mean nowhere in the
    /// game.</summary>
    static AStarAlgorithm Grid()
    {
        var cells = new int[map.Length + 1, map[0].Length + 1];
        // The first index is z and the second x, both moved up by one. The last row of the drawing
        // becomes z = 1.
        for (int z = 0; z < map.Length; z++)
            for (int x = 0; x < map[0].Length; x++) cells[z + 1, x + 1] = map[map.Length - 1 - z][x] == '#' ? 1 : 0;
        var grid = new AStarAlgorithm();
        grid.Use(cells);
        return grid;
    }

    [Theory]
    [InlineData(1, 1, 1, 1, "FPS_FOUND_INIT", 1, 1)]
    [InlineData(1, 1, 6, 1, "FPS_FOUND", 6, 1)]
    // If the goal is a wall, the way ends in a free cell beside it. The lower left one is tried first.
    [InlineData(1, 1, 4, 2, "FPS_FOUND", 3, 1)]
    [InlineData(1, 1, 5, 3, "FPS_NOT_FOUND", 0, 0)]
    [InlineData(4, 2, 1, 1, "FPS_START_NOT_WALKABLE", 0, 0)]
    [InlineData(1, 1, 0, 3, "FPS_NONE", 0, 0)]
    [InlineData(1, 1, 3, 99, "FPS_NONE", 0, 0)]
    public void Finds_a_usable_goal(int fromX, int fromZ, int toX, int toZ, string status, int endX, int endZ)
    {
        var grid = Grid();
        Assert.Equal(status, grid.FindPath(fromX, fromZ, toX, toZ).ToString());
        List<Vector3> points = [];
        grid.Get_FoundContainer(ref points);
        // The points run from the goal back to the start, so the first one is the end of the way.
        // An endX of 0 stands for no way.
        if (endX != 0) Assert.Equal(PathGrid.Center(endX, endZ), points[0]);
    }

    [Fact]
    public void A_goal_behind_a_wall_is_refused_without_a_search()
    {
        // A cell's number is its row times the columns plus its column, so the door is column 7 of
        // the wall in row 200.
        const int Size = 400, Door = 200 * Size + 7;
        var grid = new WalkGrid(Size, Size, static (_, z) => z != 200);
        var search = new PathSearch(grid);
        foreach (bool open in (bool[])[false, true, false])
        {
            grid.Set(Door, open);
            // Find runs before Visited is read, as a tuple is evaluated from left to right. The
            // same search must notice each change of the door.
            Assert.Equal((open, open), (search.Find(0, Size * Size - 1, []), search.Visited > 0));
        }
    }

    [Fact]
    public void Walls_close_and_open_the_way()
    {
        var grid = Grid();
        // Closes column 8 over the full height, so no way leads round it.
        for (int z = 1; z <= map.Length; z++) grid.monsterWallGrids.Add(new() { nIndexX = 8, nIndexZ = z });
        grid.SetMonsterWallGrids(false);
        Assert.Equal(AStarAlgorithm.EFindPathStatus.FPS_NOT_FOUND, grid.FindPath(1, 1, 10, 1));
        grid.SetMonsterWallGrids(true);
        Assert.Equal(AStarAlgorithm.EFindPathStatus.FPS_FOUND, grid.FindPath(1, 1, 10, 1));
    }

    [Fact]
    public void Whoever_visits_stops_beside_the_host()
    {
        int x = 9, z = 3;
        Grid().AutoRandPath(1, 3, ref x, ref z);
        Assert.Equal((8, 3), (x, z));
    }
}
