using Pack.Maps;

namespace Pack.Tables;

/// <summary>Finds the cells of places that maps name, so that no table repeats them.</summary>
sealed class MapPlaces(IEnumerable<string> files)
{
    readonly Dictionary<string, List<Place>> maps = files.ToDictionary(file => Path.GetFileNameWithoutExtension(file), Places.Read);

    /// <summary>The cell of a place, or of one of many points that are spread over an area.</summary>
    /// <param name="name">"city/smith", or "city/exit/south" where a place to enter has the same name</param>
    public (int X, int Z) Cell(string name, int point = 0)
    {
        string[] parts = name.Split('/');
        if (!maps.TryGetValue(parts[0], out var places)
            || places.Find(p => p.Name == parts[^1] && (parts.Length < 3 || p.Kind == parts[1])) is not { } found)
            throw new FormatException($"no map has a place {name}");
        return (Spread(found.Column, found.ToColumn, 0.7548777, point), Spread(found.Row, found.ToRow, 0.5698403, point));
    }

    /// <summary>One coordinate of a point in an area. The steps for x and z are chosen so that no point comes close to an earlier one, however many
    /// there are.</summary>
    static int Spread(int from, int to, double step, int point) => from + (int)((0.5 + step * point) % 1 * (to - from + 1));
}
