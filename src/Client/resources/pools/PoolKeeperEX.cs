namespace Qinglan;

/// <summary>Groups of nodes that are used again and again, such as what shines around characters.</summary>
[NoHook]
static class PoolKeeperEX
{
    /// <summary>The group of what shines around characters.</summary>
    public const string EFFECT = "RoleEffects";
    /// <summary>Seconds after which a node that someone has counts as forgotten.</summary>
    public const int Alive_Time = 5;

    static readonly Dictionary<string, PoolItem> itemList = [];

    /// <summary>Runs once, when the group of effects is ready.</summary>
    public static Action? onLoadOver { get; set; }

    /// <summary>The node of a group, which is made if there is none.</summary>
    public static Node PushData(string name)
    {
        if (GroupOf(name) is { } known) return known.Node;
        var group = new Node(name);
        itemList[name] = group.Add<PoolItem>();
        return group;
    }

    /// <summary>Adds a node to the group that is named like <paramref name="parent"/>.</summary>
    public static void PushObject(Node parent, Node added) => PushData(parent.Name).Get<PoolItem>().PushObject(added);

    /// <summary>Null if there is no such group, node or template.</summary>
    public static Node? GetObject(string parentName, string name) => GroupOf(parentName)?.GetObject(name);

    /// <summary>Takes a node back.</summary>
    public static void DestroyActiveObject(string parentName, Node? taken)
    {
        if (taken.Exists) GroupOf(parentName)?.DestoryObject(taken);
    }

    /// <summary>Destroys a node of a group.</summary>
    public static void RemoveObject(string parentName, Node? removed)
    {
        if (removed.Exists) GroupOf(parentName)?.RemoveObject(removed);
    }

    /// <summary>Takes back what has been out for too long.</summary>
    public static void BeyondTimeObject()
    {
        foreach (var group in itemList.Values) group.BeyondObject();
    }

    public static void Destroy()
    {
        foreach (var group in itemList.Values)
            if (group.Exists) group.Destory();
        itemList.Clear();
    }

    static PoolItem? GroupOf(string name) => itemList.TryGetValue(name, out var group) && group.Exists ? group : null;
}
