namespace Engine;

partial class Node
{
    /// <summary>Copies nodes and engine components as they stand and the game's components with their values from
    /// the layout. Handlers, routines and private state are never copied.</summary>
    public Node Clone(Node? parent = null, string? name = null) => Clone(parent, name, active);

    internal Node Clone(Node? parent, string? name, bool active)
    {
        if (Gone || parent is { Gone: true }) return StandIns.Node;
        var copy = CopyTree(name ?? Name + "(Clone)", null);
        copy.active = active;
        CopyComponents(copy, new CloneMap(this, copy));
        // The copy joins its parent only now, since the parent may be a part of the original.
        if (parent is not null) copy.Join(parent);
        copy.Awake();
        return copy;
    }

    Node CopyTree(string name, Node? parent)
    {
        var copy = new Node(name, parent, asleep: parent is null)
        {
            active = active, Layer = Layer, Tag = Tag, FromTemplate = FromTemplate,
            position = position, rotation = rotation, scale = scale, angles = angles,
        };
        if (children.Count > 0) copy.children = new(children.Count);
        copy.components = Array.ConvertAll(components, static component => component.Twin());
        foreach (var twin in copy.components) twin.Node = copy;
        foreach (var child in children) child.CopyTree(child.Name, copy);
        return copy;
    }

    /// <summary>Runs when all nodes of the copy exist, so that components can find their own nodes in it.</summary>
    void CopyComponents(Node copy, CloneMap map)
    {
        for (int i = 0; i < components.Length; i++)
        {
            var twin = copy.components[i];
            twin.Enabled = components[i].Enabled;
            twin.CopyFrom(components[i], map);
            Wiring.Connect(twin);
            foreach (var (field, value) in twin.LayoutValues) Wiring.Set(twin, field, value);
        }
        for (int i = 0; i < children.Count; i++) children[i].CopyComponents(copy.children[i], map);
    }
}

/// <summary>Leads from a node of the original to the same node of the copy.</summary>
readonly struct CloneMap(Node original, Node copy)
{
    public bool IsTop(Node node) => ReferenceEquals(node, original);

    /// <summary>A node outside the original leads to itself: original and copy then refer to the same node.</summary>
    public Node? this[Node? node]
    {
        get
        {
            if (node is null || ReferenceEquals(node, original)) return node is null ? null : copy;
            if (node.Parent is not { } parent || this[parent] is not { } twin || ReferenceEquals(twin, parent)) return node;
            return twin.ChildList[node.Index];
        }
    }
}
