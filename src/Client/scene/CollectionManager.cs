namespace Qinglan;

/// <summary>Holds the kinds of things to gather for now.</summary>
sealed partial class CollectionManager
{
    public static CollectionManager Instance => One<CollectionManager>.Instance;

    public Dictionary<int, CollectionVo> XmlCollectionList { get; } = [];

    public void destroyAllItemCollections() { }
    public void destroyAllTaskCollections() { }
    public void spawnTaskCollection() { }
}
