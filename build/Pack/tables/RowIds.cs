using System.Xml.Linq;

namespace Pack.Tables;

/// <summary>The IDs of a table's rows. The game joins rows with the same ID, so a later row can change some cells of an earlier one. A new row whose
/// ID is taken would do the same by mistake, and is refused.</summary>
sealed class RowIds
{
    /// <summary>The place in the sources that a row is made from.</summary>
    /// <param name="Lines">The places of the lines, if the element stands in loops over lists; else empty.</param>
    public sealed record Origin(XElement Element, string File, int Line, string Lines)
    {
        public override string ToString() => Lines == "" ? $"{File}:{Line}" : $"{Lines} ({Path.GetFileName(File)}:{Line})";
    }

    /// <summary>The first row with each ID, and the number of its cells.</summary>
    readonly Dictionary<string, (Origin Origin, int Cells)> first = [];
    /// <summary>For each file, the columns that all its new rows fill.</summary>
    readonly Dictionary<string, HashSet<XName>> common = [];
    readonly List<(string Id, Origin Origin, XName[] Columns)> repeated = [];
    (string, Origin) last;

    public (string File, int Line)? PlaceOf(string id) => first.TryGetValue(id, out var row) ? (row.Origin.File, row.Origin.Line) : null;

    public void Add(string id, Origin origin, XName[] columns)
    {
        // An inner loop may write several rows for one thing, such as one for each star of a hero.
        if (last == (id, origin)) return;
        last = (id, origin);
        if (!first.TryAdd(id, (origin, columns.Length))) repeated.Add((id, origin, columns));
        else if (common.TryGetValue(origin.File, out var shared)) shared.IntersectWith(columns);
        else common[origin.File] = [.. columns];
    }

    /// <summary>Refuses new rows whose ID is taken. Called after the last row. A row that only changes an earlier one has fewer cells, and lacks some
    /// that all new rows have.</summary>
    public void Check()
    {
        foreach (var (id, origin, columns) in repeated)
        {
            var (earlier, cells) = first[id];
            if (earlier.File != origin.File || earlier.Element == origin.Element || columns.Length >= cells || common[origin.File].IsSubsetOf(columns))
                throw new SourceException($"{origin}: row {id} stands in {earlier} already. Give a new row a free ID; to change the earlier one, write "
                    + "only the cells that change, in the same file");
        }
    }
}
