using System.Text;

namespace Pack.Maps;

/// <summary>Writes the grid file that the game reads. The file must begin with its root element.</summary>
static class GridFile
{
    /// <summary>The name by which the game knows the light over a way to another map.</summary>
    const string portalName = "chuansongdian_01";

    public static string Write(Layout layout, Cells cells, IEnumerable<Place> places)
    {
        int tiles = cells.Side / Cells.PerTile;
        var text = new StringBuilder($"<Map CountX=\"{tiles}\" CountY=\"{tiles}\" Version=\"1.0\">\n");
        for (int row = 0; row < cells.Side; row++)
            for (int column = 0; column < cells.Side; column++)
                if (cells[column, row] is not Cell.Free and var cell)
                    text.Append($"<Obstacle GridX=\"{column}\" GridY=\"{row}\" ObsType=\"{(int)cell}\"/>\n");
        // The game starts the effects one after the other, from the last line to the first. So the passages stand last, and the fires before them.
        foreach (var single in layout.Singles.Where(single => Shines(single.Prop.Effect, layout.Mood)).OrderByDescending(s => s.Prop.Effect))
        {
            float seenAt = single.At.Y * View.Away + (single.Up + single.Prop.EffectHeight * single.Size) * View.Up;
            text.Append(Line(single.Prop.Effect, single.Prop.Name, (int)(single.At.X * View.Tile), (int)(seenAt * View.Tile)));
        }
        foreach (var place in places)
            if (place.Kind == "exit") text.Append(Line(Effect.Portal, portalName, Middle(place.Column), Middle(place.Row)));
        foreach (var place in places)
            if (place.Kind == "safe")
                text.Append($"<Region SGridX=\"{place.Column}\" SGridY=\"{place.Row}\" EGridX=\"{place.ToColumn}\" EGridY=\"{place.ToRow}\" Mask=\"1\"/>\n");
        return text.Append("</Map>\n").ToString();
    }

    /// <summary>True if the game shows this effect on the map. Lamps are not shown by day.</summary>
    static bool Shines(Effect effect, Mood mood) => effect != Effect.None && (effect != Effect.Lamp || mood.Lamps > Mood.Day.Lamps);

    static string Line(Effect effect, string name, int x, int y) => $"<Effect Id=\"{(int)effect}\" Name=\"{name}\" GridX=\"{x}\" GridY=\"{y}\"/>\n";

    static int Middle(int cell) => cell * 64 + 32;
}
