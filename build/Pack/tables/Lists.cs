namespace Pack.Tables;

/// <summary>Lists that several tables draw on, such as all monsters: content/tables/lists/NAME.txt. The first line names the
/// columns, two blanks or more part them, and - is nothing.</summary>
sealed class Lists(string folder)
{
    readonly Dictionary<string, List<Dictionary<string, string>>> lists = [];

    public List<Dictionary<string, string>> this[string name]
    {
        get
        {
            if (!lists.TryGetValue(name, out var rows)) lists.Add(name, rows = Read(Path.Combine(folder, name + ".txt")));
            return rows;
        }
    }

    static List<Dictionary<string, string>> Read(string file)
    {
        if (!File.Exists(file)) throw new FormatException($"there is no list {file}");
        var rows = new List<Dictionary<string, string>>();
        string[] columns = [];
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            string[] cells = line.Split("  ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (columns.Length == 0) columns = cells;
            else if (cells.Length != columns.Length)
                throw new SourceException(file, number, $"{cells.Length} cells stand below {columns.Length} columns");
            else rows.Add(columns.Zip(cells).ToDictionary(c => c.First, c => c.Second == "-" ? "" : c.Second));
        }
        return rows;
    }
}
