namespace Qinglan;

/// <summary>Holds the kinds of things to gather for now.</summary>
sealed partial class CollectionManager
{
    public static CollectionManager Instance => One<CollectionManager>.Instance;

    public Dictionary<int, CollectionVo> XmlCollectionList { get; } = [];

    public void destroyAllItemCollections() { }
    public void destroyAllTaskCollections() { }
    public void spawnTaskCollection() { }

    /// <summary>Where the things lie that can be collected, by their numbers.</summary>
    public readonly Dictionary<int, Vector3> Places = [];

    public Vector3? PlaceOf(int id) => Places.TryGetValue(id, out var place) ? place : null;
}
