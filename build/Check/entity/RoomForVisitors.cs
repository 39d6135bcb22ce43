using Qinglan;
using Rules;
using static Qinglan.AStarAlgorithm.EFindPathStatus;

namespace Check;

/// <summary>Checks the cells at which players stop when the game leads them to an NPC. The player must be visible there, and no other NPC may stand
/// in front of him, as the words of his host would seem to come from that one.</summary>
sealed class RoomForVisitors : Rule
{
    const string Passage = "4";
    /// <summary>How many cells a figure covers on each side, and how many behind it.</summary>
    const int Wide = 1, High = 2;
    /// <summary>The longest way in cells from a visitor to his host. A longer way means that a wall is between them.</summary>
    const int Near = 6;

    static readonly (string Table, string Column, string Map)[] starts =
        [("Map", "enterPos", "ID"), ("NPC", "toPos", "toMap"), ("NPC", "PathfindingXZ", "MapID"), ("Hangup", "Posxz", "mapid")];

    sealed record Person(string Name, (int X, int Z) At, (int X, int Z) Before);

    static AStarAlgorithm Ways => AStarAlgorithm.GetInstance();

    public override void Check(Report report)
    {
        var people =
            from row in GameTables.Table("NPC").Rows
            let at = Cell(row.Cells, "PosXZ")
            where at is not null && row.Cells.Attribute("Mutable") is null && row.Cells.Attribute("NPC_type")?.Value != Passage
            select (Map: row.Cells.Attribute("MapID")!.Value,
                Person: new Person(row.Cells.Attribute("NPC_name")!.Value, at.Value, Cell(row.Cells, "PathfindingXZ")!.Value));
        foreach (var map in people.GroupBy(entry => entry.Map, entry => entry.Person))
        {
            if (GameMaps.Grid(map.Key) is not { } grid) continue;
            Ways.Use(grid.Cells);
            // Cells on which nobody can stand are left out, as the rule TablePlaces reports them.
            (int X, int Z)[] from = [.. StartsIn(map.Key).Distinct().Where(cell => grid.Walkable(cell.X, cell.Z))];
            foreach (var host in map.Where(host => grid.Walkable(host.At.X, host.At.Z) && grid.Walkable(host.Before.X, host.Before.Z)))
                foreach (var stop in from.Where(start => start != host.Before).Select(start => StopBefore(host, start)).Distinct())
                    if (Cover(host, stop, grid, map) is { } cover)
                        report.Add($"NPC.xml: {host.Name} in map {map.Key}: whoever is led to him stops at {stop.X},{stop.Z}, behind {cover}");
        }
    }

    static string? Cover(Person host, (int X, int Z) stop, MapGrid grid, IEnumerable<Person> people) =>
        grid.Cells[stop.Z, stop.X] == MapGrid.Shaded ? "scenery"
        : WayTo(host.At, stop).Count > Near ? "a wall"
        : people.FirstOrDefault(one => one != host && Math.Abs(one.At.X - stop.X) <= Wide && stop.Z - one.At.Z is > 0 and <= High)?.Name;

    static IEnumerable<(int X, int Z)> StartsIn(string map) =>
        from start in starts
        from row in GameTables.Table(start.Table).Rows
        where row.Cells.Attribute(start.Map)?.Value == map
        let cell = Cell(row.Cells, start.Column)
        where cell is not null
        select cell.Value;

    static (int X, int Z) StopBefore(Person host, (int X, int Z) start)
    {
        var (x, z) = host.Before;
        Ways.AutoRandPath(start.X, start.Z, ref x, ref z);
        return WayTo((x, z), start)[0];
    }

    /// <summary>Finds the cells of the way, beginning with its end.</summary>
    static List<(int X, int Z)> WayTo((int X, int Z) goal, (int X, int Z) start)
    {
        if (Ways.FindPath(start.X, start.Z, goal.X, goal.Z) is not (FPS_FOUND or FPS_FOUND_INIT))
            throw new InvalidDataException($"No way leads from {start} to {goal}");
        List<int> way = [];
        Ways.Get_FoundPath(ref way);
        return [.. way.Select(cell => (cell % Ways.m_nColumnNum, cell / Ways.m_nColumnNum))];
    }

    static (int X, int Z)? Cell(Row cells, string column) => GameMaps.Cell(cells.Attribute(column)?.Value);
}
