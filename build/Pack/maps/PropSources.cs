using System.Text.RegularExpressions;

namespace Pack.Maps;

/// <summary>Finds the code of the props that a map shows, so that work on one prop paints only the maps that have it.
/// Each class of props lies in a file of its name.</summary>
static partial class PropSources
{
    public const string Folder = "build/Pack/maps/props";

    /// <summary>The files on which a map's picture depends: its layout, the code of its props, and the code of other props that these use.</summary>
    public static string[] With(Repository repository, string layoutFile)
    {
        var layout = MapReader.Read(layoutFile);
        var files = Directory.GetFiles(Path.Combine(repository.Root, Folder), "*.cs").ToLookup(file => Path.GetFileName(file).Split('.')[0]);
        IEnumerable<Prop> props =
        [
            .. layout.Singles.Select(single => single.Prop), .. layout.Rows.Select(row => row.Prop),
            .. layout.Fills.Select(fill => fill.Prop), Props.All[layout.Mood.CliffProp], Props.All[Planter.Rubble],
        ];
        var found = new SortedSet<string>(StringComparer.Ordinal);
        var classes = new Queue<string>([nameof(Props), .. props.Select(prop => prop.Class)]);
        while (classes.TryDequeue(out string? name))
            foreach (string file in files[name].Where(found.Add))
                foreach (Match word in CapitalWord().Matches(Repository.Code(file))) classes.Enqueue(word.Value);
        return [layoutFile, .. found];
    }

    [GeneratedRegex(@"\b[A-Z]\w+")] private static partial Regex CapitalWord();
}
