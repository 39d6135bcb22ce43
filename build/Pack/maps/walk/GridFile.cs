using System.Text;

namespace Pack.Maps;

/// <summary>The grid file that the game reads: it must begin with its root element.</summary>
static class GridFile
{
    /// <summary>Shared resource of the light over a way to another map, and the name by which the game tilts
    /// it.</summary>
    const int portal = 11;
    const string portalName = "chuansongdian_01";

    public static string Write(Cells cells, IEnumerable<Place> places)
    {
        int tiles = cells.Side / Cells.PerTile;
        var text = new StringBuilder($"<Map CountX=\"{tiles}\" CountY=\"{tiles}\" Version=\"1.0\">\n");
        for (int row = 0; row < cells.Side; row++)
            for (int column = 0; column < cells.Side; column++)
                if (cells[column, row] is not Cell.Free and var cell)
                    text.Append($"<Obstacle GridX=\"{column}\" GridY=\"{row}\" ObsType=\"{(int)cell}\"/>\n");
        foreach (var place in places)
            if (place.Kind == "exit")
                text.Append($"<Effect Id=\"{portal}\" Name=\"{portalName}\" GridX=\"{Middle(place.Column)}\" GridY=\"{Middle(place.Row)}\"/>\n");
        foreach (var place in places)
            if (place.Kind == "safe")
                text.Append($"<Region SGridX=\"{place.Column}\" SGridY=\"{place.Row}\" EGridX=\"{place.ToColumn}\" EGridY=\"{place.ToRow}\" Mask=\"1\"/>\n");
        return text.Append("</Map>\n").ToString();
    }

    static int Middle(int cell) => cell * 64 + 32;
}
