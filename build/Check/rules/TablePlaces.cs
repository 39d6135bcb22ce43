using Rules;

namespace Check;

/// <summary>Cells that people walk to must be free in their map, and no roofs or trees may hide who is there.</summary>
sealed class TablePlaces : Rule
{
    const string Monsters = "monsterspawn";

    /// <summary>Table, column with "x,height,z" or "x,z", column with the map.</summary>
    static readonly (string Table, string Column, string Map)[] places =
    [
        ("NPC", "PosXZ", "MapID"),
        ("NPC", "PathfindingXZ", "MapID"),
        ("NPC", "toPos", "toMap"),
        (Monsters, "MonsterSpawnPos", "MapID"),
        ("Collection", "XYZPos", "mapID"),
        ("Task", "pos", "MapID"),
        ("Room", "Pos", "MapID"),
        ("Map", "enterPos", "ID"),
        ("CutScene", "Pos", "MapID"),
        ("Xuanshang", "Pos", "map_ID"),
        ("Hangup", "Posxz", "mapid"),
        ("Taobao", "Pos", "MapID"),
    ];

    public override void Check(Report report)
    {
        // A hunt leads to the first monster of a kind; the others may roam behind trees.
        var first = GameTables.Table(Monsters).Rows.Select(row => row.Cells)
            .DistinctBy(cells => (cells.Attribute("MonsterDataID")?.Value, cells.Attribute("MapID")?.Value)).ToHashSet();
        foreach (var (table, column, map) in places)
            foreach (var (id, cells) in GameTables.Table(table).Rows)
                if (GameMaps.Cell(cells.Attribute(column)?.Value) is var (x, z))
                {
                    if (GameMaps.Grid(cells.Attribute(map)?.Value) is not { } grid)
                        report.Add($"{table}.xml: row {id}, {column}: there is no map \"{cells.Attribute(map)?.Value}\", or it has no ground");
                    else if (!grid.Walkable(x, z)) report.Add($"{table}.xml: row {id}, {column}: nobody can stand at {x},{z}");
                    else if (grid.Cells[z, x] == MapGrid.Shaded && IsLedTo(table, cells))
                        report.Add($"{table}.xml: row {id}, {column}: scenery hides whoever stands at {x},{z}");
                }

        // Passages have a light of their own.
        bool IsLedTo(string table, Row cells) => table == Monsters ? first.Contains(cells) : cells.Attribute("toMap") is null;
    }
}
