namespace Qinglan;

/// <summary>Reads the lists of goods that the server sends as text.</summary>
static class NumberRows
{
    /// <summary>Each row must consist of this number of integers, separated by commas. All other rows are left out.</summary>
    public static IEnumerable<uint[]> Parse(IEnumerable<string> rows, int width) =>
        from row in rows
        let cells = row.Split(',')
        where cells.Length == width && cells.All(cell => uint.TryParse(cell, out _))
        select cells.Select(uint.Parse).ToArray();
}
