namespace Qinglan;

// Where the files of the archives lie.
partial class AssetBundleManager
{
    /// <summary>The file of each archive, by the archive's name. Emptied once the client has looked for updates.</summary>
    static readonly Dictionary<string, string> files = [];

    /// <summary>Chooses between the downloaded archives and those that came with the program. Downloaded archives are only used if the last update
    /// was stored completely.</summary>
    public static void SetSourceAssetBundleDirectory()
    {
        bool updated = !CacheManager.GetInstance().ResourceCheck && Files.Exists(AssetBundleUtility.AssetConfigInPersistent);
        if (updated) Updates.SetDamagedAside();
        Pack.UpdateFolder = updated ? Updates.Folder : null;
        files.Clear();
    }

    /// <summary>The file of an archive: the downloaded one if there is one and downloads are in use, else the one that came with the
    /// program.</summary>
    public static string PathAppend(string name)
    {
        if (files.TryGetValue(name, out string? file)) return file;
        bool downloaded = Pack.UpdateFolder is not null && Files.Exists(Updates.PlaceOf(name));
        return files[name] = Path.Combine(downloaded ? Updates.Folder : App.ContentFolder, name);
    }

    /// <summary>The folders of the program's content and of the player's data, as addresses.</summary>
    public static string GetStreamingAssetsPath() => new Uri(Path.GetFullPath(App.ContentFolder)).AbsoluteUri;
    public static string GePersistentDataPath() => new Uri(Files.Folder).AbsoluteUri;
}
