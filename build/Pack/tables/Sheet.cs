using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Pack.Tables;

/// <summary>Writes out the rows of a table. content/tables/README.md tells the form of the sources.</summary>
sealed partial class Sheet(string file, Lists lists, MapPlaces places)
{
    static readonly XmlWriterSettings plain = new() { Indent = true, OmitXmlDeclaration = true, Encoding = new UTF8Encoding(false) };

    sealed record Scope(Dictionary<string, string> Variables, List<(string Name, string Text)> Cells);

    public byte[] Write()
    {
        XElement source;
        try
        {
            source = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            throw new SourceException(file, e.LineNumber, e.Message);
        }
        var bytes = new MemoryStream();
        using (var xml = XmlWriter.Create(bytes, plain))
            new XElement(source.Name, Rows(source, new([], []))).Save(xml);
        return bytes.ToArray();
    }

    IEnumerable<XElement> Rows(XElement parent, Scope scope) => parent.Elements().SelectMany(element => element.Name.LocalName switch
    {
        "each" => Each(element, scope).SelectMany(inner => Rows(element, inner)),
        "with" => Rows(element, scope with { Cells = [.. scope.Cells, .. Cells(element, scope)] }),
        _ => [Row(element, scope)],
    });

    XElement Row(XElement element, Scope scope)
    {
        var row = new XElement(element.Name);
        string? id = element.Attribute("ID")?.Value;
        if (id is not null) row.SetAttributeValue("ID", Text(id, element, scope));
        foreach (var (name, text) in scope.Cells.Concat(Cells(element, scope)))
            row.SetAttributeValue(name, text.Length > 0 ? text : null);
        row.Add(Rows(element, scope with { Cells = [] }));
        return row;
    }

    List<(string, string)> Cells(XElement element, Scope scope) =>
        [.. element.Attributes().Select(cell => (cell.Name.LocalName, Text(cell.Value, element, scope)))];

    /// <summary>The variables for each turn of a loop: those of a list, and values that change side by side.</summary>
    IEnumerable<Scope> Each(XElement loop, Scope scope)
    {
        var list = loop.Attribute("in") is { } name ? Try(loop, () => lists[name.Value]) : null;
        var columns = loop.Attributes().Where(a => a.Name != "in")
            .Select(a => (Name: a.Name.LocalName, Values: Values(Text(a.Value, loop, scope)))).ToList();
        int turns = list?.Count ?? columns[0].Values.Length;
        foreach (var column in columns)
            if (column.Values.Length != turns) throw Fault(loop, $"{column.Name} has {column.Values.Length} values for {turns} turns");
        for (int i = 0; i < turns; i++)
        {
            var variables = new Dictionary<string, string>(scope.Variables);
            if (list is not null)
                foreach (var (column, text) in list[i]) variables[column] = text;
            foreach (var (column, values) in columns) variables[column] = values[i];
            yield return scope with { Variables = variables };
        }
    }

    /// <summary>"1..60", "a,b,c", or "a|b, c|d" where values themselves have commas.</summary>
    static string[] Values(string text) => Span().Match(text) is { Success: true } span
        ? [.. Enumerable.Range(int.Parse(span.Groups[1].Value), int.Parse(span.Groups[2].Value) - int.Parse(span.Groups[1].Value) + 1).Select(n => $"{n}")]
        : text.Split(text.Contains('|') ? '|' : ',');

    string Text(string text, XElement element, Scope scope) => text.Contains('{')
        ? Try(element, () => Braces().Replace(text, match => match.Value is "{{" ? "{" : match.Value is "}}" ? "}" : Filled(match.Groups[1].Value, scope)))
        : text;

    string Filled(string inner, Scope scope)
    {
        if (scope.Variables.TryGetValue(inner, out string? text)) return text;
        if (inner[0] == '@') return At(inner[1..], scope);
        string[] parts = inner.Split(':');
        double value = Formula.Value(parts[0], name => Variable(name, scope));
        return parts.Length > 1 ? value.ToString(parts[1], CultureInfo.InvariantCulture) : $"{Math.Round(value, MidpointRounding.AwayFromZero):0}";
    }

    /// <summary>"PLACE", "PLACE+x,z", "PLACE#point" and a form after a colon: a cell as "x,0,z", "cell" as "x,z", "world" in units.</summary>
    string At(string text, Scope scope)
    {
        if (AtPlace().Match(text) is not { Success: true } parts) throw new FormatException($"\"{text}\" is no place such as city/smith");
        string name = parts.Groups[1].Value;
        int point = parts.Groups["point"] is { Success: true } formula ? (int)Formula.Value(formula.Value, n => Variable(n, scope)) : 0;
        var (x, z) = places.Cell(name.Contains('/') ? name : Variable(name, scope), point);
        if (parts.Groups["x"].Success) (x, z) = (x + int.Parse(parts.Groups["x"].Value), z + int.Parse(parts.Groups["z"].Value));
        return parts.Groups["form"].Value switch
        {
            "" => $"{x},0,{z}",
            "cell" => $"{x},{z}",
            "world" => FormattableString.Invariant($"{(x + 0.5f) / 4},0,{(z + 0.5f) / 4}"),
            var form => throw new FormatException($"a place has no form {form}; it has cell and world"),
        };
    }

    static string Variable(string name, Scope scope) => scope.Variables.TryGetValue(name, out string? text) ? text
        : throw new FormatException($"there is no {name} here; there are {string.Join(", ", scope.Variables.Keys)}");

    T Try<T>(XElement element, Func<T> work)
    {
        try
        {
            return work();
        }
        catch (FormatException e)
        {
            throw Fault(element, e.Message);
        }
    }

    SourceException Fault(XElement element, string fault) => new(file, ((IXmlLineInfo)element).LineNumber, fault);

    [GeneratedRegex(@"^(\d+)\.\.(\d+)$")] private static partial Regex Span();
    [GeneratedRegex(@"\{\{|\}\}|\{([^{}]+)\}")] private static partial Regex Braces();
    [GeneratedRegex(@"^([^#+:]+)(\+(?<x>-?\d+),(?<z>-?\d+))?(#(?<point>[^:]+))?(:(?<form>.+))?$")] private static partial Regex AtPlace();
}
