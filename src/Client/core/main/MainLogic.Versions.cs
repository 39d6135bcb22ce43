namespace Qinglan;

// The versions of the client and of the resources that are installed.
partial class MainLogic
{
    public int localBeginVerison = 2;
    public int BaseVersion, SeverVersion;
    public bool resourceCopy;

    /// <summary>The version of the installed client. It is saved in the user file, unless a script has set another serverVersion there.</summary>
    public int LoacalVersion
    {
        get => localBeginVerison;
        set
        {
            localBeginVerison = value;
            var cache = CacheManager.GetInstance();
            if (cache.serverVersion != 0 && cache.serverVersion != value) return;
            cache.localVersion = value;
            cache.SaveCache();
        }
    }

    /// <summary>The version of the installed resources. It is saved in the user file when a new client brings its own resources.</summary>
    public int LoacalSourceVersion
    {
        get => CacheManager.GetInstance().sourceVersion;
        set
        {
            var cache = CacheManager.GetInstance();
            if (cache.ResourceCheckVersion == BaseVersion) return;
            cache.sourceVersion = value;
            cache.SaveCache();
        }
    }

    public bool BResourceCheck => resourceCopy && CacheManager.GetInstance().ResourceCheckVersion != BaseVersion;
}
