namespace Engine;

/// <summary>Finding nodes and components by path or name, and adding components.</summary>
partial class Node
{
    /// <summary>Follows "a/b/c" through direct children, inactive ones included. Never null: what is missing
    /// is logged once and replaced by an inert node.</summary>
    public Node Find(string path) => FindOrNull(path) ?? Missing(path, "");

    public Node? FindOrNull(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan()[part];
            if (name.IsEmpty) continue;
            node = node.Child(name);
            if (node is null) return null;
        }
        return node;
    }

    /// <summary>The first node of this name at any depth, beginning with this one.</summary>
    public Node? Search(string name, bool inactive = false)
    {
        if (Gone || (!inactive && !ActiveInTree)) return null;
        if (Name == name) return this;
        foreach (var child in children)
            if (child.Search(name, inactive) is { } found) return found;
        return null;
    }

    public T Get<T>(string path = "") where T : Component =>
        GetOrNull<T>(path) ?? StandIns.Of<T>(Missing(path, typeof(T).Name));

    public T? GetOrNull<T>(string path = "") where T : Component
    {
        var node = path.Length == 0 ? this : FindOrNull(path);
        if (node is null) return null;
        foreach (var component in node.components)
            if (component is T wanted && wanted.Exists) return wanted;
        return null;
    }

    public T GetOrAdd<T>() where T : Component => GetOrNull<T>() ?? Add<T>();

    /// <summary>The node's component of this class of the game, which is added if it is missing; null if there is no such class.</summary>
    public Component? GetOrAdd(string className)
    {
        if (ClassNames.Component(className) is not { } type) return null;
        foreach (var component in components)
            if (type.IsInstanceOfType(component)) return component;
        return Add((Component)Activator.CreateInstance(type, nonPublic: true)!, null);
    }

    /// <summary>Adds a component; <paramref name="setup"/> runs before the component wakes.</summary>
    public T Add<T>(Action<T>? setup = null) where T : Component => Add((T)Activator.CreateInstance(typeof(T), nonPublic: true)!, setup);

    /// <summary>All components of a kind on this node and below.</summary>
    public T[] All<T>(bool inactive = false) where T : Component
    {
        var found = new List<T>();
        Collect(found, inactive);
        return [.. found];
    }

    /// <summary>Calls the method on every component that has it marked <see cref="CallableAttribute"/>.</summary>
    public void Send(string method, object? argument = null)
    {
        foreach (var component in components) ClassNames.Call(component, method, argument);
    }

    internal T Add<T>(T component, Action<T>? setup) where T : Component
    {
        App.CheckThread();
        if (Gone)
        {
            component.MarkMissing(this);
            return component;
        }
        component.Node = this;
        components = [.. components, component];
        Wiring.Connect(component);
        setup?.Invoke(component);
        if (ActiveInTree) component.Follow();
        return component;
    }

    void Collect<T>(List<T> found, bool inactive) where T : Component
    {
        if (!inactive && !ActiveInTree) return;
        foreach (var component in components)
            if (component is T wanted) found.Add(wanted);
        foreach (var child in children) child.Collect(found, inactive);
    }

    Node? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }

    Node Missing(string path, string kind)
    {
        if (!Gone) Log.Missing($"{Place}: no \"{path}\"{(kind.Length > 0 ? $" with a {kind}" : "")}");
        return StandIns.Node;
    }

    /// <summary>The path from the nearest window or other template down to this node.</summary>
    internal string Place => FromTemplate || parent is null ? Name : $"{parent.Place}/{Name}";
    internal bool FromTemplate { get; set; }
}
