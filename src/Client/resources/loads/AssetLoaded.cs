namespace Qinglan;

/// <summary>An asset that is kept in memory, and its copies in the scene.</summary>
[NoHook]
sealed class AssetLoaded
{
    /// <summary>Frames to wait after a copy was made, as further copies often follow soon.</summary>
    const int Delay = 11;

    /// <summary>The assets whose archives are about to be released.</summary>
    static readonly List<AssetLoaded> delayUnload = [];

    readonly List<Node> insList = [];
    string? _assetBundlepath;
    AssetCacheType act;
    double preTime;
    int frameCount;

    public AssetLoaded(string bundle, Asset template)
    {
        Template = template;
        // Small pictures have no archive of their own, but share one that is named after their folder.
        string shared = bundle[..Math.Max(bundle.LastIndexOf('/'), 0)] + BundleMemManager.BUNDLE_SUFFIX;
        _assetBundlepath = AssetBundleManager.Retain(bundle) is not null ? bundle
            : AssetBundleManager.Retain(shared) is not null ? shared
            : null;
    }

    public Asset Template { get; }

    /// <summary>Notes that the asset was requested again. Once it was requested for good, it stays in memory for good.</summary>
    public void Use(AssetCacheType kind)
    {
        preTime = Time.RealNow;
        if (act == AssetCacheType.ACT_TIME) act = kind;
    }

    public void Instances(Node copy)
    {
        preTime = Time.RealNow;
        insList.AddLiving(copy);
        UnLoadDelay();
    }

    public void RemoveRef(Node copy) => insList.Remove(copy);

    /// <summary>True if the asset is no longer needed in memory.</summary>
    public bool IsTime()
    {
        if (!Template.Exists) return true;
        if (act != AssetCacheType.ACT_TIME || (Time.RealNow - preTime) * 1000 <= Global.COMMON_DELAY_TIME) return false;
        checkDestroyed();
        return insList.Count == 0;
    }

    public void checkDestroyed() => insList.RemoveAll(static n => !n.Exists);

    /// <summary>Releases the archive once no further copies follow. The asset itself stays in memory.</summary>
    public void UnLoadDelay()
    {
        if (act == AssetCacheType.ACT_ALWAYS_BUNDLE || _assetBundlepath is null) return;
        frameCount = Time.Frame;
        if (!delayUnload.Contains(this)) delayUnload.Add(this);
    }

    public void UnLoadAssetBundle()
    {
        if (_assetBundlepath is not null) AssetBundleManager.Release(_assetBundlepath);
        _assetBundlepath = null;
    }

    public static void Update() => delayUnload.RemoveAll(static entry =>
    {
        if (Time.Frame - entry.frameCount < Delay) return false;
        entry.UnLoadAssetBundle();
        return true;
    });
}

static class NodeLists
{
    /// <summary>Adds a node to a list. A full list is first cleared of destroyed nodes, so that it never holds many of them.</summary>
    public static void AddLiving(this List<Node> list, Node node)
    {
        if (list.Count == list.Capacity) list.RemoveAll(static n => !n.Exists);
        list.Add(node);
    }
}
