namespace Qinglan;

// Where archives lie.
partial class AssetBundleManager
{
    /// <summary>File by name. It holds until the next update.</summary>
    static readonly Dictionary<string, string> files = [];

    /// <summary>Chooses between what was downloaded and what came with the program, which is newer if it has to be checked.</summary>
    public static void SetSourceAssetBundleDirectory()
    {
        bool updated = !CacheManager.GetInstance().ResourceCheck && Files.Exists(AssetBundleUtility.AssetConfigInPersistent);
        if (updated) Updates.SetDamagedAside();
        Pack.UpdateFolder = updated ? Updates.Folder : null;
        files.Clear();
    }

    /// <summary>The file of an archive: the downloaded one if that counts, else the program's own.</summary>
    public static string PathAppend(string name)
    {
        if (files.TryGetValue(name, out string? file)) return file;
        bool downloaded = Pack.UpdateFolder is not null && Files.Exists(Updates.PlaceOf(name));
        return files[name] = Path.Combine(downloaded ? Updates.Folder : App.ContentFolder, name);
    }

    /// <summary>The folders as addresses.</summary>
    public static string GetStreamingAssetsPath() => new Uri(Path.GetFullPath(App.ContentFolder)).AbsoluteUri;
    public static string GePersistentDataPath() => new Uri(Files.Folder).AbsoluteUri;
}
