namespace Pack;

/// <summary>Collects the assets of one job in bundles. A bundle is a zip file that the game asks for by path: most hold one asset.</summary>
sealed class Output
{
    readonly Dictionary<string, List<(string Entry, byte[] Bytes)>> bundles = [];

    /// <summary>How much of the job is done, from 0 to 1. Not every job tells it.</summary>
    public float Part { get; set; }

    public IEnumerable<string> Bundles => bundles.Keys;

    /// <summary>Adds an asset in a bundle of its own: Add("UI/Prefab/ui_bag.layout", …) is asked for as "UI/Prefab/ui_bag".</summary>
    public void Add(string path, byte[] bytes) =>
        Add(Path.ChangeExtension(path, null), Path.GetFileName(path), bytes);

    /// <summary>Adds an asset to a bundle that holds several.</summary>
    public void Add(string bundle, string entry, byte[] bytes)
    {
        string name = PlaceOf(bundle) + ".trove";
        if (!bundles.TryGetValue(name, out var entries)) bundles[name] = entries = [];
        entries.Add((entry, bytes));
    }

    /// <summary>The path of a bundle in the content folder, without its extension.</summary>
    public static string PlaceOf(string bundle) => $"assets/resources/{bundle.ToLowerInvariant()}";

    public void Write(string folder)
    {
        foreach (var (name, entries) in bundles)
        {
            string file = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            Bundle.Write(file, entries);
        }
    }
}
