namespace Qinglan;

// The archives that the asset server offers, as read from its list. Only scripts read that list; until then there are no archives here.
partial class BundleMemManager
{
    readonly Dictionary<string, BundleItem> bundlesByName = [];
    readonly Dictionary<int, List<BundleItem>> bundlesByMap = [];

    /// <summary>The archives by their kind, and then by the career that they are meant for.</summary>
    public Dictionary<EBundleType, Dictionary<CHARACTER_CAREER, BundleItems>> CacheBunldeDic { get; } = [];

    /// <summary>The archives that are listed by their names.</summary>
    public List<BundleItem> AllBundleItems => [.. bundlesByName.Values];

    /// <summary>Lists an archive by its map, by its type, or by its name if both flags are off. If two archives have the same name, the first one
    /// stays.</summary>
    public void addBundleItem(BundleItem item, bool addByType, bool addByMap)
    {
        if (addByMap) At(bundlesByMap, item.mapID).Add(item);
        else if (addByType) At(At(CacheBunldeDic, item.bundleType), item.career).addBundleItem(item);
        else bundlesByName.TryAdd(item.bundleName, item);
    }

    /// <summary>The first archive of this kind for this career; null if there is none.</summary>
    public BundleItem? getBundleByType(EBundleType type, CHARACTER_CAREER career) => GroupOf(type, career)?.subTemplates[0];

    BundleItems? GroupOf(EBundleType type, CHARACTER_CAREER career) => CacheBunldeDic.GetValueOrDefault(type)?.GetValueOrDefault(career);

    static TValue At<TKey, TValue>(Dictionary<TKey, TValue> lists, TKey key) where TKey : notnull where TValue : new()
    {
        if (!lists.TryGetValue(key, out var list)) lists.Add(key, list = new());
        return list;
    }
}
