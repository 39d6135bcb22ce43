using System.Text;
using Engine;
using Rules;

namespace Check;

/// <summary>The ground of the maps in the packed content.</summary>
static class GameMaps
{
    static readonly Dictionary<string, MapGrid> grids = [];
    static readonly ILookup<string, string> grounds = GameTables.Table("Map").Rows
        .Where(row => row.Cells.Attribute("mapData") is not null).ToLookup(row => row.Id, row => row.Cells.Attribute("mapData")!.Value);

    /// <param name="map">The ID of a row in Map.xml. The result is null if there is no such row, or if the map has no ground.</param>
    public static MapGrid? Grid(string? map)
    {
        if (grounds[map ?? ""].FirstOrDefault() is not { } ground) return null;
        if (grids.TryGetValue(ground, out var known)) return known;
        using var file = new MemoryStream(Encoding.UTF8.GetBytes(Pack.BuiltIn.Load<Text>("Conf/MapGrid/" + ground)!.Content));
        return grids[ground] = MapGrid.Read(file);
    }

    /// <summary>Reads a cell from "x,height,z" or "x,z"; null for anything else.</summary>
    public static (int X, int Z)? Cell(string? place) =>
        place?.Split(',') is [var x, .., var z] && int.TryParse(x, out int column) && int.TryParse(z, out int row) ? (column, row) : null;
}
