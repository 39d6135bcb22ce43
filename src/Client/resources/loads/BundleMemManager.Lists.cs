namespace Qinglan;

partial class BundleMemManager
{
    readonly Dictionary<string, BundleItem> bundlesByName = [];
    readonly Dictionary<EBundleType, List<BundleItem>> bundlesByType = [];
    readonly Dictionary<int, List<BundleItem>> bundlesByMap = [];

    /// <summary>Lists an archive by its map, by its type, or by its name if both flags are off. The first of a name stays.</summary>
    public void addBundleItem(BundleItem item, bool addByType, bool addByMap)
    {
        if (addByMap) Add(bundlesByMap, item.mapID, item);
        else if (addByType) Add(bundlesByType, item.bundleType, item);
        else bundlesByName.TryAdd(item.bundleName, item);
    }

    static void Add<TKey>(Dictionary<TKey, List<BundleItem>> lists, TKey key, BundleItem item) where TKey : notnull
    {
        if (!lists.TryGetValue(key, out var list)) lists.Add(key, list = []);
        list.Add(item);
    }
}
