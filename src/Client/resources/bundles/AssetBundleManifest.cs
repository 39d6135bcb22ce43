namespace Qinglan;

/// <summary>Tells which archives need which others. Each line of the text names an archive, followed by the archives that it needs directly, with
/// tabs between the names. Only code that loads archives by their names uses this: assets find each other without it.</summary>
sealed class AssetBundleManifest
{
    public static readonly AssetBundleManifest Empty = new("");

    readonly Dictionary<string, string[]> needs = [];

    public AssetBundleManifest(string text)
    {
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            string[] names = line.Split('\t');
            needs[names[0]] = names[1..];
        }
        GetAllAssetBundlesWithVariant = [.. needs.Keys.Where(static n => VariantOf(n) is not null)];
    }

    public string[] GetDirectDependencies(string name) => needs.GetValueOrDefault(name, []);

    /// <summary>All archives that this one needs, also indirectly. Each is listed once, after the archives that it needs itself.</summary>
    public List<string> GetAllDependencies(string name)
    {
        var found = new List<string>();
        var seen = new HashSet<string> { name };
        Collect(name);
        return found;

        void Collect(string of)
        {
            foreach (string needed in GetDirectDependencies(of))
            {
                if (!seen.Add(needed)) continue;
                Collect(needed);
                found.Add(needed);
            }
        }
    }

    /// <summary>Archives such as "ui/icons.hd.trove", which all stand for "ui/icons.trove".</summary>
    public string[] GetAllAssetBundlesWithVariant { get; }

    /// <summary>An archive's name up to the first dot.</summary>
    public static string BaseOf(string name) => name.Split('.')[0];
    public static string? VariantOf(string name) => name.Split('.') is [_, var variant, _, ..] ? variant : null;
}
