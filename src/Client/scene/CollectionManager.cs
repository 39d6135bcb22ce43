namespace Qinglan;

/// <summary>Holds the kinds of things to gather for now.</summary>
[Unbuilt]
sealed partial class CollectionManager
{
    public static CollectionManager Instance => One<CollectionManager>.Instance;

    public Dictionary<int, CollectionVo> XmlCollectionList { get; } = [];

    [Unbuilt] public void destroyAllItemCollections() { }
    [Unbuilt] public void destroyAllTaskCollections() { }
    [Unbuilt] public void spawnTaskCollection() { }

    /// <summary>Where the things lie that can be collected, by their numbers.</summary>
    public readonly Dictionary<int, Vector3> Places = [];

    public Vector3? PlaceOf(int id) => Places.TryGetValue(id, out var place) ? place : null;
}
