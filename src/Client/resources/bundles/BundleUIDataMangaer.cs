namespace Qinglan;

/// <summary>For scripts: lists which archives each window needs.</summary>
sealed class BundleUIDataMangaer
{
    public List<UIDepends> content = [];

    /// <summary>The entries by their path. If a path is there twice, its first entry stays.</summary>
    public Dictionary<string, UIDepends> toDictionary()
    {
        var byPath = new Dictionary<string, UIDepends>();
        foreach (var entry in content)
            if (!byPath.TryAdd(entry.path, entry)) Log.Error("the same path:" + entry.path);
        return byPath;
    }

    /// <summary>All archives that the list names, each once and in the order of the list.</summary>
    public Dictionary<string, int> toPathDictionary() =>
        content.SelectMany(static entry => entry.depends.Prepend(entry.path)).Distinct().ToDictionary(static path => path, static _ => 1);
}
