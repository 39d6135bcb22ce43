using System.Globalization;
using System.Text.RegularExpressions;

namespace Pack.Tables;

/// <summary>Fills in what stands in braces: variables, other cells of the row, formulas and places.</summary>
sealed partial class Filler(MapPlaces places, Dictionary<string, string> variables, Dictionary<string, string> cells)
{
    readonly Dictionary<string, string?> done = [];

    /// <summary>The text of a cell. Cells may use each other, but not in a circle.</summary>
    public string Cell(string name)
    {
        if (done.TryGetValue(name, out string? text)) return text ?? throw new FormatException($"{name} depends on itself");
        done[name] = null;
        return (done[name] = Fill(cells[name]))!;
    }

    public string Fill(string text) => text.Contains('{')
        ? Braces().Replace(text, match => match.Value switch { "{{" => "{", "}}" => "}", _ => Value(match.Groups[1].Value) })
        : text;

    string Value(string inner)
    {
        if (inner[0] == '@') return At(inner[1..]);
        if (Name().IsMatch(inner)) return Variable(inner);
        if (Pick().Match(inner) is { Success: true } pick) return Formula.Picked(Variable(pick.Groups[1].Value), Formula.Value(pick.Groups[2].Value, Variable));
        string[] parts = inner.Split(':');
        double value = Formula.Value(parts[0], Variable);
        return parts.Length > 1 ? value.ToString(parts[1], CultureInfo.InvariantCulture) : $"{Math.Round(value, MidpointRounding.AwayFromZero):0}";
    }

    string Variable(string name) => variables.TryGetValue(name, out string? text) ? text
        : cells.ContainsKey(name) ? Cell(name)
        : throw new FormatException($"there is no {name} here; there are {string.Join(", ", variables.Keys.Concat(cells.Keys))}");

    /// <summary>Reads a place, written as "PLACE", "PLACE+x,z" or "PLACE#point". After a colon may follow how to write it out: "cell" gives "x,z" and
    /// "world" gives units; without either, the cell is written as "x,0,z".</summary>
    string At(string text)
    {
        if (Place().Match(text) is not { Success: true } parts) throw new FormatException($"\"{text}\" is no place such as city/smith");
        string name = parts.Groups[1].Value;
        int point = parts.Groups["point"] is { Success: true } formula ? (int)Formula.Value(formula.Value, Variable) : 0;
        var (x, z) = places.Cell(name.Contains('/') ? name : Variable(name), point);
        if (parts.Groups["x"].Success) (x, z) = (x + int.Parse(parts.Groups["x"].Value), z + int.Parse(parts.Groups["z"].Value));
        return parts.Groups["form"].Value switch
        {
            "" => $"{x},0,{z}",
            "cell" => $"{x},{z}",
            "world" => FormattableString.Invariant($"{(x + 0.5f) / 4},0,{(z + 0.5f) / 4}"),
            var form => throw new FormatException($"a place has no form {form}; it has cell and world"),
        };
    }

    [GeneratedRegex(@"\{\{|\}\}|\{([^{}]+)\}")] private static partial Regex Braces();
    [GeneratedRegex(@"^[\p{L}_][\w]*$")] private static partial Regex Name();
    [GeneratedRegex(@"^(\w+)\[([^\]]+)\]$")] private static partial Regex Pick();
    [GeneratedRegex(@"^([^#+:]+)(\+(?<x>-?\d+),(?<z>-?\d+))?(#(?<point>[^:]+))?(:(?<form>.+))?$")] private static partial Regex Place();
}
