namespace Qinglan;

/// <summary>A group of nodes that are lent and taken back. A node is found by a part of its name. If none is free, another one is copied or
/// loaded.</summary>
sealed class PoolItem : Component
{
    const string Copy = "(Clone)";

    /// <summary>The nodes of the group, by their names.</summary>
    readonly Dictionary<string, PoolItemTime> objectList = [];

    /// <summary>The name of the free node that was lent last.</summary>
    public string obj { get; private set; } = "";

    /// <summary>Adds a node, which can then be lent. If its name is already taken, the node is destroyed.</summary>
    public void PushObject(Node added)
    {
        if (objectList.TryGetValue(added.Name, out var known))
        {
            if (known.Node != added) added.Destroy();
            return;
        }
        var item = added.GetOrAdd<PoolItemTime>();
        objectList.Add(added.Name, item);
        added.Attach(Node);
        item.parPool = this;
        item.Destroy();
    }

    /// <summary>Lends a node. Null if there is neither a node nor a template of this name.</summary>
    /// <param name="name">The template's path, or the end of it.</param>
    public Node? GetObject(string name)
    {
        string part = ToolFunc.TrimPath(name);
        var alike = objectList.Values.Where(i => i.Exists && i.Name.Contains(part, StringComparison.Ordinal)).ToArray();
        if (Array.Find(alike, static i => i.destoryStatus) is { } free)
        {
            obj = free.Name;
            return free.Active();
        }
        if ((alike is [var first, ..] ? first.Node.Clone(null, FreeName(part, alike.Length)) : AssetsManager.LoadTemplate(name)) is { } made)
        {
            PushObject(made);
            return made.Get<PoolItemTime>().Active();
        }
        Loger.LogError("创建" + name + "失败!!!!");
        return null;
    }

    /// <summary>Takes back a node that was lent.</summary>
    public void DestoryObject(Node taken) => ItemOf(taken)?.Destroy();

    /// <summary>Destroys a node of the group.</summary>
    public void RemoveObject(Node removed) => ItemOf(removed)?.Node.Destroy();

    /// <summary>Takes back all nodes that have been lent for too long.</summary>
    public void BeyondObject()
    {
        foreach (var item in Overdue()) item.Destroy();
    }

    /// <summary>Destroys all nodes that have been lent for too long.</summary>
    public void BeyondObject_()
    {
        foreach (var item in Overdue()) item.Node.Destroy();
    }

    /// <summary>Destroys all nodes of the group.</summary>
    public void Destory()
    {
        foreach (var item in objectList.Values.ToArray()) item.Node.Destroy();
        objectList.Clear();
    }

    internal void Forget(PoolItemTime item)
    {
        if (objectList.GetValueOrDefault(item.Name) == item) objectList.Remove(item.Name);
    }

    PoolItemTime[] Overdue() => [.. objectList.Values.Where(static i => i.IsBeyondAliveTime())];

    PoolItemTime? ItemOf(Node? node) =>
        node.Exists && objectList.TryGetValue(node.Name, out var item) && item.Node == node ? item : null;

    string FreeName(string part, int number)
    {
        while (objectList.ContainsKey(part + number + Copy)) number++;
        return part + number + Copy;
    }
}
