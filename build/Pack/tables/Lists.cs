namespace Pack.Tables;

/// <summary>Lists that several tables use, such as all monsters: the lines of every content/tables/FEATURE/NAME.txt. The first line of a file names
/// the columns. Two or more blanks separate them, and "-" is an empty value.</summary>
sealed class Lists(IEnumerable<string> files)
{
    /// <summary>The cells of a line, by their columns.</summary>
    /// <param name="place">The file and the number of the line, for messages.</param>
    public sealed class Line(string place, IEnumerable<KeyValuePair<string, string>> cells) : Dictionary<string, string>(cells)
    {
        public string Place => place;
    }

    readonly ILookup<string, string> filesOf = files.ToLookup(file => Path.GetFileNameWithoutExtension(file));
    readonly Dictionary<string, List<Line>> lists = [];

    public List<Line> this[string name]
    {
        get
        {
            if (lists.TryGetValue(name, out var rows)) return rows;
            if (!filesOf.Contains(name)) throw new FormatException($"there is no list {name}.txt");
            var keys = new UniqueKeys("line");
            return lists[name] = [.. filesOf[name].SelectMany(file => Read(file, keys))];
        }
    }

    static IEnumerable<Line> Read(string file, UniqueKeys keys)
    {
        string[] columns = [];
        foreach (var (index, line) in File.ReadLines(file).Index())
        {
            if (line.Length == 0 || line[0] == '#') continue;
            string[] cells = line.Split("  ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (columns.Length == 0)
            {
                columns = cells;
                continue;
            }
            if (cells.Length != columns.Length)
                throw new SourceException(file, index + 1, $"{cells.Length} cells stand below {columns.Length} columns");
            keys.Add(cells[0], file, index + 1, repeatsInFile: true);
            yield return new($"{file}:{index + 1}", columns.Zip(cells, (column, cell) => KeyValuePair.Create(column, cell == "-" ? "" : cell)));
        }
    }
}
