namespace Engine;

/// <param name="Preload">So many copies are made when the template is registered.</param>
/// <param name="Limit">The pool never has more copies than this; 0 means any number.</param>
/// <param name="ReuseOldest">At the limit the copy that has been out longest is taken back and handed out anew.</param>
/// <param name="Keep">So many idle copies stay for good; of the others <paramref name="CullCount"/> are destroyed every <paramref name="CullEvery"/>
/// seconds.</param>
/// <param name="Spared">No idle copy is destroyed for so many seconds after one was taken.</param>
/// <param name="Forgotten">After so many seconds without any copy in use the pool gives up the template and all copies;
/// 0 means never.</param>
public record PoolRules(int Preload = 0, int Limit = 0, bool ReuseOldest = false, int Keep = 20, float CullEvery = 1, int CullCount = 3,
    float Spared = 0, float Forgotten = 0);

/// <summary>Hands out copies of templates and takes them back, so that they need not be made anew.</summary>
public sealed class Pool : EngineObject
{
    static readonly List<Pool> pools = [];

    readonly Dictionary<string, PoolShelf> shelves = [];
    readonly List<(Node Node, int Life, double Due)> returning = [];

    /// <summary>Idle copies wait below the group, a node. When this node is destroyed, the pool ends, too: that is at the end of the scene, unless
    /// the node is persistent.</summary>
    public Pool(string name, Node? group = null)
    {
        Name = name;
        Group = group ?? new Node(name);
        pools.Add(this);
    }

    public static Pool? Named(string name)
    {
        // PERF: this runs for each effect, and a lambda would allocate for what it captures.
        foreach (var pool in pools)
            if (pool.Name == name && pool.Group.Exists) return pool;
        return null;
    }

    public override string Name { get; set; } = "";
    public Node Group { get; }

    public void Register(string name, Template template, PoolRules rules)
    {
        if (Has(name)) Log.Warn($"the pool {Name} has a template {name} already");
        else if (!Gone)
        {
            shelves.GetValueOrDefault(name)?.DestroyIdle();
            shelves[name] = new PoolShelf(template, rules, Group);
        }
    }

    /// <summary>Whether a template is registered under this name. One that has been unloaded does not count, and can be registered anew.</summary>
    public bool Has(string name) => shelves.TryGetValue(name, out var shelf) && shelf.Lives;

    /// <summary>Takes a copy, which is active and placed as in its template, below the parent or else the group. Null at the limit and for names that
    /// are not registered.</summary>
    public Node? Take(string name, Node? parent = null)
    {
        if (shelves.TryGetValue(name, out var shelf)) return shelf.Take(parent.Exists ? parent : Group);
        Log.Missing($"the pool {Name} has no template \"{name}\"");
        return null;
    }

    /// <summary>Takes the node back, now or after some game time. A node from elsewhere is destroyed.</summary>
    public void Return(Node node, float after = 0)
    {
        if (!node.Exists) return;
        if (after > 0) returning.Add((node, node.Life, Time.Now + after));
        else if (!TakeBack(node)) node.Destroy();
    }

    bool TakeBack(Node node)
    {
        foreach (var shelf in shelves.Values)
            if (shelf.Return(node)) return true;
        return false;
    }

    /// <summary>Frees the memory of all copies that nobody uses now.</summary>
    public void DestroyIdle()
    {
        foreach (var shelf in shelves.Values) shelf.DestroyIdle();
    }

    /// <summary>Called at the frame's end: takes back the nodes whose time has come, and destroys copies that have been idle too long.</summary>
    internal static void AdvanceAll()
    {
        for (int i = pools.Count - 1; i >= 0; i--)
            if (pools[i].Group.Exists) pools[i].Advance();
            else pools[i].Destroy();
    }

    void Advance()
    {
        for (int i = 0; i < returning.Count; i++)
        {
            var (node, life, due) = returning[i];
            if (due > Time.Now) continue;
            returning.RemoveAt(i--);
            if (node.Exists && node.Life == life) Return(node);
        }
        foreach (var (name, shelf) in shelves)
            if (!shelf.IsForgotten) shelf.Cull();
            else if (shelves.Remove(name)) shelf.DestroyIdle();
    }

    internal static void Reset() => pools.Clear();

    private protected override void Dismantle()
    {
        pools.Remove(this);
        foreach (var shelf in shelves.Values) shelf.Clear();
    }
}
