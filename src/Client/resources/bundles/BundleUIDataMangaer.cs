namespace Qinglan;

/// <summary>Lists which archives each window needs.</summary>
sealed class BundleUIDataMangaer
{
    public List<UIDepends> content = [];

    /// <summary>Of a path that is there twice the first entry stays.</summary>
    public Dictionary<string, UIDepends> toDictionary()
    {
        var byPath = new Dictionary<string, UIDepends>();
        foreach (var entry in content)
            if (!byPath.TryAdd(entry.path, entry)) Log.Error("the same path:" + entry.path);
        return byPath;
    }

    /// <summary>Every archive that is named, once and in the order of the list.</summary>
    public Dictionary<string, int> toPathDictionary() =>
        content.SelectMany(static entry => entry.depends.Prepend(entry.path)).Distinct().ToDictionary(static path => path, static _ => 1);
}
