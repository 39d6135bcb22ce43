namespace Qinglan;

/// <summary>The lists of goods that the server's scripts send as text.</summary>
static class NumberRows
{
    /// <summary>Each row is so many numbers with commas between them; any other is left out.</summary>
    public static IEnumerable<uint[]> Parse(IEnumerable<string> rows, int width) =>
        from row in rows
        let cells = row.Split(',')
        where cells.Length == width && cells.All(cell => uint.TryParse(cell, out _))
        select cells.Select(uint.Parse).ToArray();
}
