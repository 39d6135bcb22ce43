namespace Qinglan;

/// <summary>Groups of nodes that are used again and again, such as the effects that shine around characters.</summary>
[NoHook]
static class PoolKeeperEX
{
    /// <summary>The group of the effects that shine around characters.</summary>
    public const string EFFECT = "RoleEffects";
    /// <summary>Seconds after which a node that was lent counts as forgotten.</summary>
    public const int Alive_Time = 5;

    static readonly Dictionary<string, PoolItem> itemList = [];

    /// <summary>Called once, when the group of effects is ready.</summary>
    public static Action? onLoadOver { get; set; }

    /// <summary>The node of the group with this name. A missing group is created.</summary>
    public static Node PushData(string name)
    {
        if (GroupOf(name) is { } known) return known.Node;
        var group = new Node(name);
        itemList[name] = group.Add<PoolItem>();
        return group;
    }

    /// <summary>Adds a node to the group that is named like <paramref name="parent"/>.</summary>
    public static void PushObject(Node parent, Node added) => PushData(parent.Name).Get<PoolItem>().PushObject(added);

    /// <summary>Lends a node of a group. Null if there is no such group, node or template.</summary>
    public static Node? GetObject(string parentName, string name) => GroupOf(parentName)?.GetObject(name);

    /// <summary>Takes back a node that a group has lent.</summary>
    public static void DestroyActiveObject(string parentName, Node? taken)
    {
        if (taken.Exists) GroupOf(parentName)?.DestoryObject(taken);
    }

    /// <summary>Destroys a node of a group.</summary>
    public static void RemoveObject(string parentName, Node? removed)
    {
        if (removed.Exists) GroupOf(parentName)?.RemoveObject(removed);
    }

    /// <summary>Takes back all nodes that have been lent for too long.</summary>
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
