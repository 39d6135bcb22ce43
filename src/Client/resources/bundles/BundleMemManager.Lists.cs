namespace Qinglan;

// The archives that the asset server offers, as its list tells them.
partial class BundleMemManager
{
    readonly Dictionary<string, BundleItem> bundlesByName = [];
    readonly Dictionary<int, List<BundleItem>> bundlesByMap = [];

    /// <summary>By kind, and by the career for which they are.</summary>
    public Dictionary<EBundleType, Dictionary<CHARACTER_CAREER, BundleItems>> CacheBunldeDic { get; } = [];

    /// <summary>Those that are listed by their names.</summary>
    public List<BundleItem> AllBundleItems => [.. bundlesByName.Values];

    /// <summary>Lists an archive by its map, by its type, or by its name if both flags are off. The first of a name stays.</summary>
    public void addBundleItem(BundleItem item, bool addByType, bool addByMap)
    {
        if (addByMap) At(bundlesByMap, item.mapID).Add(item);
        else if (addByType) At(At(CacheBunldeDic, item.bundleType), item.career).addBundleItem(item);
        else bundlesByName.TryAdd(item.bundleName, item);
    }

    /// <summary>The first of its kind; null if there is none.</summary>
    public BundleItem? getBundleByType(EBundleType type, CHARACTER_CAREER career) => GroupOf(type, career)?.subTemplates[0];

    BundleItems? GroupOf(EBundleType type, CHARACTER_CAREER career) => CacheBunldeDic.GetValueOrDefault(type)?.GetValueOrDefault(career);

    static TValue At<TKey, TValue>(Dictionary<TKey, TValue> lists, TKey key) where TKey : notnull where TValue : new()
    {
        if (!lists.TryGetValue(key, out var list)) lists.Add(key, list = new());
        return list;
    }
}
