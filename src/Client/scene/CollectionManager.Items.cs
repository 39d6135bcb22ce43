namespace Qinglan;

/// <summary>Something to gather that the server has put into the map.</summary>
[Unbuilt]
sealed class NetCollectItem
{
    public uint u32ObjectID;
}

partial class CollectionManager
{
    readonly Dictionary<int, Node> places = [];

    public Node? GetCollection(int id) => places.GetValueOrDefault(id) is { Exists: true } place ? place : null;

    /// <summary>Marks that it is there; nothing is drawn for it.</summary>
    public void spawnCollectionNetElse(NetCollectItem item, Node parent) => places[(int)item.u32ObjectID] = new($"collection_{item.u32ObjectID}", parent);
}
