namespace Qinglan;

/// <summary>The archives of one kind for one career. There is at least one.</summary>
sealed class BundleItems
{
    readonly Dictionary<string, BundleItem> _modelHash = [];

    public List<BundleItem> subTemplates { get; } = [];

    public void addBundleItem(BundleItem item)
    {
        subTemplates.Add(item);
        _modelHash.TryAdd(item.modelName, item);
    }

    /// <summary>The archive that lists this template. If there is only one archive, it need not list the template.</summary>
    public BundleItem? getBundleItem(string path) =>
        subTemplates is [var only] ? only : subTemplates.Find(item => item.containBundle(path));

    public BundleItem? getBundleItemByModelName(string modelName) => _modelHash.GetValueOrDefault(modelName);
}
