using System.Globalization;

namespace Check;

/// <summary>Checks that monsters live away from the left and right ends of a map. The picture does not scroll there, so they would stand under the
/// buttons.</summary>
sealed class MonstersInView : Rule
{
    const int FromSides = 10, CellsOfTile = 4;
    const double TextureWidth = 622, TileWidth = 256;
    /// <summary>The ground of the cave, which is not checked, as its halls reach to its sides.</summary>
    const string Cave = "201";

    public override void Check(Report report)
    {
        var maps = GameTables.Table("Map").Rows.ToLookup(row => row.Id, row => row.Cells);
        foreach (var (id, cells) in GameTables.Table("monsterspawn").Rows)
            if (maps[cells.Attribute("MapID")?.Value ?? ""].FirstOrDefault() is { } map && map.Attribute("mapData")?.Value != Cave
                && cells.Attribute("MonsterSpawnPos")?.Value.Split(',') is [var column, ..] && int.TryParse(column, out int x)
                && (x < FromSides || x >= Width(map.Attribute("size")!.Value) - FromSides))
                report.Add($"monsterspawn.xml: row {id}: at column {x} the buttons hide it; areas of monsters lie {FromSides} cells from the sides");
    }

    static int Width(string size) =>
        (int)Math.Round(double.Parse(size, CultureInfo.InvariantCulture) * TextureWidth / TileWidth) * CellsOfTile;
}
