namespace Pack.Effects;

/// <summary>Cuts a file of effects into layouts. A line that is not indented begins an effect with the path of its
/// template. Braces in it make several at once, and every "a|b|c" below then holds one value for each of them:
/// <code>
/// Effect/Prefab/Skill/{warrior,sword,mage}_hit
///   flash particles pic=Effect/Texture/star burst=1 tint=ffb850|8ceaff|f08cff
/// </code></summary>
static class EffectSource
{
    public static IEnumerable<(string Path, string Layout)> Read(string file)
    {
        string[] lines = File.ReadAllLines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            if (!IsHead(lines[i])) continue;
            int end = i + 1;
            while (end < lines.Length && !IsHead(lines[end])) end++;
            string[] head = lines[i].Split(' ', 2), paths = Paths(head[0]);
            if (!head[0].Contains('/')) throw new SourceException(file, i + 1, $"{head[0]} is no path of a template");
            for (int copy = 0; copy < paths.Length; copy++)
            {
                string name = paths[copy][(paths[copy].LastIndexOf('/') + 1)..];
                string first = head.Length > 1 ? $"{name} {Pick(head[1], copy)}" : $"{name} node";
                var body = lines[(i + 1)..end].Select(l => paths.Length > 1 ? Pick(l, copy) : l);
                yield return (paths[copy], string.Join('\n', body.Prepend(first)) + "\n");
            }
        }
    }

    static bool IsHead(string line) => line.Length > 0 && line[0] is not (' ' or '#');

    static string[] Paths(string path)
    {
        int open = path.IndexOf('{'), close = path.IndexOf('}');
        return open < 0 || close < open
            ? [path]
            : [.. path[(open + 1)..close].Split(',').Select(part => path[..open] + part + path[(close + 1)..])];
    }

    static string Pick(string line, int copy) => string.Join(' ', line.Split(' ').Select(word =>
    {
        if (!word.Contains('|')) return word;
        int equals = word.IndexOf('=');
        string[] values = word[(equals + 1)..].Split('|');
        return word[..(equals + 1)] + values[Math.Min(copy, values.Length - 1)];
    }));
}
