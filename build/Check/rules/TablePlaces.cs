using System.Xml.Linq;
using Engine;

namespace Check;

/// <summary>Cells that people walk to must be free in their map, and NPCs must not seem to stand on roofs and trees.</summary>
sealed class TablePlaces : Rule
{
    const string Shade = "2", Standing = "PosXZ";

    /// <summary>Table, column with "x,height,z" or "x,z", column with the map.</summary>
    static readonly (string Table, string Column, string Map)[] places =
    [
        ("NPC", Standing, "MapID"),
        ("NPC", "PathfindingXZ", "MapID"),
        ("NPC", "toPos", "toMap"),
        ("monsterspawn", "MonsterSpawnPos", "MapID"),
        ("Collection", "XYZPos", "mapID"),
        ("Task", "pos", "MapID"),
        ("Room", "Pos", "MapID"),
        ("Map", "enterPos", "ID"),
        ("CutScene", "Pos", "MapID"),
        ("Xuanshang", "Pos", "map_ID"),
        ("Hangup", "Posxz", "mapid"),
        ("Taobao", "Pos", "MapID"),
    ];

    readonly Dictionary<string, Dictionary<(string, string), string>> obstacles = [];

    public override void Check(Report report)
    {
        var maps = GameTables.Table("Map").Rows.ToLookup(row => row.Id, row => row.Cells.Attribute("mapData")?.Value);
        foreach (var (table, column, map) in places)
            foreach (var (id, cells) in GameTables.Table(table).Rows)
                if (cells.Attribute(column)?.Value.Split(',') is [var x, .., var z] && maps[cells.Attribute(map)?.Value ?? ""].FirstOrDefault() is { } grid
                    && Obstacles(grid).TryGetValue((x, z), out string? kind) && (kind != Shade || column == Standing && cells.Attribute("toMap") is null))
                    report.Add($"{table}.xml: row {id}, {column}: nobody can stand at {x},{z}");
    }

    Dictionary<(string, string), string> Obstacles(string grid)
    {
        if (obstacles.TryGetValue(grid, out var cells)) return cells;
        var map = XDocument.Parse(Pack.BuiltIn.Load<Text>("Conf/MapGrid/" + grid)!.Content).Root!;
        return obstacles[grid] = map.Elements("Obstacle")
            .ToDictionary(cell => (cell.Attribute("GridX")!.Value, cell.Attribute("GridY")!.Value), cell => cell.Attribute("ObsType")!.Value);
    }
}
