using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Pack.Tables;

/// <summary>Writes out the rows of a table. content/tables/README.md tells the form of the sources.</summary>
/// <param name="common">The file that lies in content/tables itself, if there is one.</param>
/// <param name="features">The files of the same name in the folders of features.</param>
sealed partial class Sheet(string? common, string[] features, Lists lists, MapPlaces places)
{
    static readonly XmlWriterSettings plain = new() { Indent = true, OmitXmlDeclaration = true, Encoding = new UTF8Encoding(false) };

    /// <param name="Variables">The variables of the loops around this place.</param>
    /// <param name="Cells">The cells that every row gets, as they were written: what stands in braces is not filled in yet.</param>
    /// <param name="Lines">The places of the present lines, in loops over lists.</param>
    sealed record Scope(Dictionary<string, string> Variables, Dictionary<string, string> Cells, string Lines = "", bool InRow = false);

    readonly RowIds ids = new();
    readonly Dictionary<XDocument, string> sources = [];

    public byte[] Write() => Bytes(Read());

    /// <summary>The file and line of a row that has been read; null if no row has this ID.</summary>
    public (string File, int Line)? PlaceOf(string id) => ids.PlaceOf(id);

    public XElement Read()
    {
        var source = common is null ? new XElement("RECORDS", new XElement("features")) : Load(common);
        if (features.Length > 0 && !source.Descendants("features").Any()) source.Add(new XElement("features"));
        var table = new XElement(source.Name, Rows(source, new([], [])));
        ids.Check();
        return table;
    }

    public static byte[] Bytes(XElement table)
    {
        var bytes = new MemoryStream();
        using (var xml = XmlWriter.Create(bytes, plain)) table.Save(xml);
        return bytes.ToArray();
    }

    XElement Load(string file)
    {
        try
        {
            var document = XDocument.Load(file, LoadOptions.SetLineInfo);
            sources.Add(document, file);
            return document.Root!;
        }
        catch (XmlException e)
        {
            throw new SourceException(file, e.LineNumber, e.Message);
        }
    }

    IEnumerable<XElement> Rows(XElement parent, Scope scope) => parent.Elements().SelectMany(element => element.Name.LocalName switch
    {
        "each" => Each(element, scope).SelectMany(inner => Rows(element, inner)),
        "let" => Rows(element, scope with { Variables = Let(element, scope) }),
        "with" => Rows(element, scope with { Cells = Joined(scope.Cells, element) }),
        "features" => features.SelectMany(file => Rows(Load(file), scope)),
        _ => [Row(element, scope)],
    });

    XElement Row(XElement element, Scope scope)
    {
        var cells = Joined(scope.Cells, element);
        var filler = new Filler(places, scope.Variables, cells);
        var row = new XElement(element.Name);
        foreach (string name in cells.Keys.OrderBy(name => name != "ID"))
            if (name[0] != '_' && Try(element, () => filler.Cell(name)) is { Length: > 0 } text) row.SetAttributeValue(name, text);
        if (!scope.InRow && row.Attribute("ID") is { } id)
            ids.Add(id.Value, new(element, FileOf(element), LineOf(element), scope.Lines), [.. row.Attributes().Select(cell => cell.Name)]);
        row.Add(Rows(element, scope with { Cells = [], InRow = true }));
        return row;
    }

    Dictionary<string, string> Let(XElement element, Scope scope)
    {
        var all = new Dictionary<string, string>(scope.Variables);
        var filler = new Filler(places, all, []);
        foreach (var attribute in element.Attributes()) all[attribute.Name.LocalName] = Try(element, () => filler.Fill(attribute.Value));
        return all;
    }

    /// <summary>The variables for each turn of a loop: the columns of the next line of a list, and the next value of each variable that the loop
    /// itself defines.</summary>
    IEnumerable<Scope> Each(XElement loop, Scope scope)
    {
        var filler = new Filler(places, scope.Variables, []);
        var list = loop.Attribute("in") is { } name ? Try(loop, () => lists[name.Value]) : null;
        if (loop.Attribute("sorted") is { } order) list = list?.OrderBy(line => int.Parse(line[order.Value])).ToList();
        var columns = loop.Attributes().Where(a => a.Name != "in" && a.Name != "sorted")
            .Select(a => (Name: a.Name.LocalName, Values: Values(Try(loop, () => filler.Fill(a.Value))))).ToList();
        int turns = list?.Count ?? columns[0].Values.Length;
        foreach (var column in columns)
            if (column.Values.Length != turns) throw Fault(loop, $"{column.Name} has {column.Values.Length} values for {turns} turns");
        for (int i = 0; i < turns; i++)
        {
            var variables = new Dictionary<string, string>(scope.Variables);
            if (list is not null)
            {
                variables["turn"] = $"{i + 1}";
                foreach (var (column, text) in list[i]) variables[column] = text;
            }
            foreach (var (column, values) in columns) variables[column] = values[i];
            yield return scope with { Variables = variables, Lines = list is null ? scope.Lines : Joined(scope.Lines, list[i].Place) };
        }
    }

    /// <summary>Splits the values of a loop: "1..60", "a,b,c", or "a|b, c|d" where the values themselves contain commas.</summary>
    static string[] Values(string text)
    {
        if (Span().Match(text) is not { Success: true } span) return text.Split(text.Contains('|') ? '|' : ',');
        int first = int.Parse(span.Groups[1].Value), last = int.Parse(span.Groups[2].Value);
        return [.. Enumerable.Range(first, last - first + 1).Select(n => $"{n}")];
    }

    static string Joined(string outer, string place) => outer == "" ? place : $"{outer}, {place}";

    static Dictionary<string, string> Joined(Dictionary<string, string> outer, XElement element)
    {
        var all = new Dictionary<string, string>(outer);
        foreach (var attribute in element.Attributes()) all[attribute.Name.LocalName] = attribute.Value;
        return all;
    }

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

    SourceException Fault(XElement element, string fault) => new(FileOf(element), LineOf(element), fault);
    string FileOf(XElement element) => sources[element.Document!];
    static int LineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;

    [GeneratedRegex(@"^(\d+)\.\.(\d+)$")] private static partial Regex Span();
}
