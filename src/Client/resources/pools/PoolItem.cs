namespace Qinglan;

/// <summary>A group of nodes that are handed out by a part of their names. What is missing is copied from what is there, or
/// loaded.</summary>
sealed class PoolItem : Component
{
    const string Copy = "(Clone)";

    /// <summary>By the names of their nodes.</summary>
    readonly Dictionary<string, PoolItemTime> objectList = [];

    /// <summary>The free node that was handed out last.</summary>
    public string obj { get; private set; } = "";

    /// <summary>Adds a node, which is free then. One whose name is taken is destroyed.</summary>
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

    /// <summary>Null if there is neither such a node nor such a template.</summary>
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

    /// <summary>Takes a node back.</summary>
    public void DestoryObject(Node taken) => ItemOf(taken)?.Destroy();

    /// <summary>Destroys a node of the group.</summary>
    public void RemoveObject(Node removed) => ItemOf(removed)?.Node.Destroy();

    /// <summary>Takes back what has been out for too long.</summary>
    public void BeyondObject()
    {
        foreach (var item in Overdue()) item.Destroy();
    }

    /// <summary>Destroys what has been out for too long.</summary>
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
