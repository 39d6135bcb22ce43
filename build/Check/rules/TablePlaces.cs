using System.Xml.Linq;
using Engine;

namespace Check;

/// <summary>Cells that people walk to must be free in their map.</summary>
sealed class TablePlaces : Rule
{
    /// <summary>Table, column with "x,height,z", column with the map.</summary>
    static readonly (string Table, string Column, string Map)[] places =
    [
        ("NPC", "PathfindingXZ", "MapID"),
        ("monsterspawn", "MonsterSpawnPos", "MapID"),
        ("Collection", "XYZPos", "mapID"),
        ("Task", "pos", "MapID"),
    ];

    readonly Dictionary<string, HashSet<(string, string)>> blocked = [];

    public override void Check(Report report)
    {
        var maps = GameTables.Table("Map").Rows.ToLookup(row => row.Id, row => row.Cells.Attribute("mapData")?.Value);
        foreach (var (table, column, map) in places)
            foreach (var (id, cells) in GameTables.Table(table).Rows)
                if (cells.Attribute(column)?.Value.Split(',') is [var x, _, var z] && maps[cells.Attribute(map)?.Value ?? ""].FirstOrDefault() is { } grid
                    && Blocked(grid).Contains((x, z)))
                    report.Add($"{table}.xml: row {id}, {column}: nobody can stand at {x},{z}");
    }

    HashSet<(string, string)> Blocked(string grid)
    {
        const string shade = "2";
        if (blocked.TryGetValue(grid, out var cells)) return cells;
        var map = XDocument.Parse(Pack.BuiltIn.Load<Text>("Conf/MapGrid/" + grid)!.Content).Root!;
        return blocked[grid] = [.. from cell in map.Elements("Obstacle") where cell.Attribute("ObsType")!.Value != shade
            select (cell.Attribute("GridX")!.Value, cell.Attribute("GridY")!.Value)];
    }
}
