/*
 * Turns a map's list of named places into records, and tests them against the walkable cells. Read
 * hands each line that still has text after its comment is cut to Parse, which stores in the
 * record a function that makes an error for that line. So Check and CheckExits, which run later on
 * finished records, can still point at the line at fault. Check also changes the cells it is
 * given: ground cut off from the entrance becomes wall. Write puts records back into the form that
 * Parse reads.
 */
using System.Text;

namespace Pack.Maps;

/// <summary>A named place in cells; areas reach to a second cell.</summary>
sealed record Place(string Kind, string Name, int Column, int Row, int ToColumn, int ToRow, string More, Func<string,
    SourceException> Fault)
{
    public bool IsArea => Kind is "area" or "safe";
}

/// <summary>Reads the places of a map. content/maps/README.md tells their form.</summary>
static class Places
{
    static readonly string[] kinds = ["enter", "exit", "npc", "spot", "area", "safe"];

    public static List<Place> Read(string file)
    {
        var places = new List<Place>();
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            string text = line.Split('#')[0];
            // The function below keeps the variable, not its value. With number itself, which the
            // loop goes on raising, a later fault would name the last line of the file.
            int here = number;
            if (!string.IsNullOrWhiteSpace(text)) places.Add(Parse(text, fault => new(file, here, fault)));
        }
        // Check relies on this: its search for the first entrance would throw without one.
        return places.Any(place => place.Kind == "enter") ? places
            : throw new SourceException(file, 1, "a map needs a place to enter");
    }

    /// <summary>Every exit that names a place (to=map/place) must lead to one where people can enter.</summary>
    public static void CheckExits(IReadOnlyDictionary<string, List<Place>> maps)
    {
        foreach (var exit in maps.Values.SelectMany(places => places).Where(place => place.Kind == "exit"))
            if (exit.More.Split("to=") is not [_, var way] || way.Split('/') is not [var map, var name]
                || !maps.TryGetValue(map, out var there) || !there.Any(place => place.Kind == "enter"
                && place.Name == name))
                throw exit.Fault($"exit {exit.Name} needs to=MAP/PLACE, a place of another map to enter");
    }

    /// <summary>
    /// Gives "lake" for to=lake/pier. Call it only for exits that passed CheckExits, since without
    /// to= there is no second piece to take.
    /// </summary>
    public static string MapBehind(Place exit) => exit.More.Split("to=")[1].Split('/')[0];

    /// <summary>Every place must be reachable; cells that are not are closed, so that nobody is ever put
    /// there.</summary>
    public static void Check(List<Place> places, Cells cells)
    {
        // The walk starts at the first entrance alone, so further entrances must be reachable from
        // it too. One reachable cell is enough for an area, and its cells beyond the map are
        // skipped before they can index the array.
        var enter = places.First(place => place.Kind == "enter");
        var reached = cells.ReachableFrom(enter.Column, enter.Row);
        foreach (var place in places)
            if (!Cover(place).Any(at => cells.Holds(at.Column, at.Row) && reached[at.Column, at.Row]))
                throw place.Fault($"nobody can walk to {place.Kind} {place.Name}");
        for (int row = 0; row < cells.Side; row++)
            for (int column = 0; column < cells.Side; column++)
                if (cells.Free(column, row) && !reached[column, row]) cells[column, row] = Cell.Wall;
    }

    public static string Write(IEnumerable<Place> places)
    {
        var text = new StringBuilder();
        foreach (var place in places)
        {
            text.Append($"{place.Kind} {place.Name} {place.Column},{place.Row}");
            if (place.IsArea) text.Append($" {place.ToColumn},{place.ToRow}");
            text.Append(place.More.Length > 0 ? $" {place.More}\n" : "\n");
        }
        return text.ToString();
    }

    static Place Parse(string text, Func<string, SourceException> fault)
    {
        // A null separator splits at any white space, so tabs and repeated spaces are fine. Words
        // after the coordinates are joined again with single spaces.
        string[] parts = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 3) throw fault("a place is: KIND NAME column,row");
        if (!kinds.Contains(parts[0])) throw fault($"no kind '{parts[0]}'; there are: {string.Join(", ", kinds)}");
        var from = At(parts[2], fault);
        bool area = parts[0] is "area" or "safe";
        if (area && parts.Length < 4) throw fault($"{parts[0]} needs two corners");
        var to = area ? At(parts[3], fault) : from;
        // Sorts the corners, because Cover counts upwards and would yield nothing for a reversed
        // area. "safe yard 9,4 6,7" becomes columns 6 to 9 and rows 4 to 7. Other kinds get the
        // same cell twice.
        return new(parts[0], parts[1], Math.Min(from.Column, to.Column), Math.Min(from.Row, to.Row),
            Math.Max(from.Column, to.Column),
            Math.Max(from.Row, to.Row), string.Join(' ', parts[(area ? 4 : 3)..]), fault);
    }

    /// <summary>
    /// Checks the form only: a cell beyond the map passes here and is refused by Check.
    /// </summary>
    static (int Column, int Row) At(string text, Func<string, SourceException> fault) =>
        text.Split(',') is [var x, var y] && int.TryParse(x, out int column) && int.TryParse(y, out int row)
            ? (column, row) : throw fault($"'{text}' is no cell such as 30,42");

    static IEnumerable<(int Column, int Row)> Cover(Place place)
    {
        for (int row = place.Row; row <= place.ToRow; row++)
            for (int column = place.Column; column <= place.ToColumn; column++) yield return (column, row);
    }
}
