namespace Qinglan;

// For scripts: archives beside the game's content, whose assets are all loaded together. They stay in memory until every script that has loaded the
// archive has released it.
partial class AssetsManager
{
    const string ManifestName = "StreamingAssets";

    /// <summary>The loaded archives, by file name in lower case.</summary>
    static readonly Dictionary<string, AssetsObjectArray> objectCache = [];
    static AssetBundleManifest? objectManifest;

    /// <summary>All assets of one file.</summary>
    sealed class AssetsObjectArray(Pack file)
    {
        public readonly Asset[] ObjectList = [.. file.Names.Select(name => LoadAny(file, name)).OfType<Asset>()];
        public int References { get; private set; } = 1;

        public int AddRef() => ++References;
        public int DecRef() => References > 0 ? --References : 0;
        public void DestroyAll() => file.Destroy();
    }

    public static string GetResourceRoot() => App.ContentFolder + "/";

    /// <summary>Loads all assets of an archive. Null if the file is missing or empty.</summary>
    public static Asset[]? LoadObjectsFromAB(string fileName)
    {
        string key = fileName.ToLowerInvariant();
        if (objectCache.TryGetValue(key, out var known))
        {
            known.AddRef();
            return known.ObjectList;
        }
        if (LoadAssetBundle(key) is not { } file) return null;
        var loaded = new AssetsObjectArray(file);
        if (loaded.ObjectList.Length == 0)
        {
            Loger.LogError("LoadObjectsFromAB objs Empty " + fileName);
            loaded.DestroyAll();
            return null;
        }
        objectCache.Add(key, loaded);
        return loaded.ObjectList;
    }

    /// <summary>Releases an archive. Its assets are destroyed when the last of its users has released it.</summary>
    public static void ReleaseObjectFromAB(string fileName)
    {
        string key = fileName.ToLowerInvariant();
        if (!objectCache.TryGetValue(key, out var known) || known.DecRef() > 0) return;
        objectCache.Remove(key);
        known.DestroyAll();
    }

    public static void ReleaseAllObject()
    {
        foreach (var known in objectCache.Values) known.DestroyAll();
        objectCache.Clear();
    }

    /// <summary>Loads the archives that this archive needs, and then the archive itself.</summary>
    public static Asset[]? LoadObjectDependencies(string bundleName)
    {
        if (Manifest() is not { } manifest) return null;
        foreach (string needed in manifest.GetAllDependencies(bundleName)) LoadObjectsFromAB(needed);
        return LoadObjectsFromAB(bundleName);
    }

    public static void ReleaseObjectDependencies(string bundleName)
    {
        if (Manifest() is not { } manifest) return;
        foreach (string needed in manifest.GetAllDependencies(bundleName)) ReleaseObjectFromAB(needed);
        ReleaseObjectFromAB(bundleName);
    }

    public static void ReleaseTemplate(string name) => ReleaseObjectDependencies(name + "_template" + BundleMemManager.BUNDLE_SUFFIX);

    /// <summary>Opens an archive. Null if there is no such file.</summary>
    public static Pack? LoadAssetBundle(string fileName)
    {
        string file = GetResourceRoot() + fileName;
        return File.Exists(file) ? Pack.Open(file) : null;
    }

    static AssetBundleManifest? Manifest()
    {
        if (objectManifest is not null) return objectManifest;
        if (LoadAssetBundle(ManifestName) is { } file)
        {
            if (file.Has<Text>(ManifestName) && file.Load<Text>(ManifestName) is { } list) objectManifest = new(list.Content);
            file.Destroy();
        }
        if (objectManifest is null) Loger.LogError("StreamingAssets mainfest Error " + GetResourceRoot() + ManifestName);
        return objectManifest;
    }

    /// <summary>Loads an asset whose class is not known.</summary>
    static Asset? LoadAny(Pack file, string name) =>
        Try<Template>(file, name) ?? Try<Atlas>(file, name) ?? Try<Texture>(file, name) ?? Try<Mesh>(file, name)
        ?? Try<Clip>(file, name) ?? Try<SoundClip>(file, name) ?? Try<Text>(file, name);

    static Asset? Try<T>(Pack file, string name) where T : Asset => file.Has<T>(name) ? file.Load<T>(name) : null;
}
