using Rules;

namespace Check;

/// <summary>Checks that the cells to which players are led are free in their map, and that no roofs or trees hide what stands there.</summary>
sealed class TablePlaces : Rule
{
    const string Monsters = "monsterspawn";

    /// <summary>The tables with such cells: the column with "x,height,z" or "x,z", and the column with the map.</summary>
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
        // A hunting player is led to the first monster of a kind. The other ones may stand behind trees.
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

        // Tells whether scenery must not hide this place. Passages to other maps may be hidden, as they have a light of their own.
        bool IsLedTo(string table, Row cells) => table == Monsters ? first.Contains(cells) : cells.Attribute("toMap") is null;
    }
}
