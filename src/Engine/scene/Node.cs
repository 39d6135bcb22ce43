using System.Collections.Immutable;

namespace Engine;

/// <summary>A scene object: a name and a place in a tree. Looks and behaviour are its components.</summary>
public sealed partial class Node : EngineObject
{
    static readonly List<Node> none = [];

    /// <summary>Most nodes have no child, and share one empty list.</summary>
    List<Node> children = none;
    /// <summary>The node's components. The array is replaced by a new one whenever a component is added or removed.</summary>
    Component[] components = [];
    ImmutableArray<Node> childrenSeen;
    PointerEvents? events;
    Node? parent;
    bool active = true, asleep;

    public Node(string name, Node? parent = null) : this(name, parent, asleep: false) { }

    /// <summary>A node that is made asleep can be filled first; <see cref="Awake"/> then activates it with all nodes below it.</summary>
    internal Node(string name, Node? parent, bool asleep)
    {
        App.CheckThread();
        Name = name;
        this.asleep = asleep;
        if (parent is { Gone: true }) Gone = true;
        else if (parent is not null) Join(parent);
        else if (!asleep) World.Roots.Add(this);
        ActiveInTree = ShouldBeActive;
    }

    public override string Name { get; set; } = "";
    /// <summary>The node stays when the scene changes.</summary>
    public bool Persistent { get; set; }
    public int Layer { get; set; }
    public string Tag { get; set; } = "";
    public PointerEvents Events => Gone ? new() : events ??= new();
    internal PointerEvents? EventsIfAny => events;
    /// <summary>A number that changes whenever a pool hands the node out again.</summary>
    public int Life { get; internal set; }

    /// <summary>Whether the node itself is switched on. <see cref="ActiveInTree"/> says whether all nodes above it are on, too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Gone) return;
            active = value;
            Refresh();
        }
    }

    public bool ActiveInTree { get; private set; }
    bool ShouldBeActive => active && !asleep && !Gone && (parent?.ActiveInTree ?? true);

    // ---- the tree

    public ImmutableArray<Node> Children => childrenSeen.IsDefault ? childrenSeen = [.. children] : childrenSeen;
    /// <summary>The children without a copy, for the engine's own loops.</summary>
    internal List<Node> ChildList => children;
    internal Component[] Components => components;

    public Node Root
    {
        get
        {
            var node = this;
            while (node.parent is { } above) node = above;
            return node;
        }
    }

    /// <summary>A node that gets a new parent keeps its place in the world.</summary>
    public Node? Parent
    {
        get => parent;
        set
        {
            if (ReferenceEquals(parent, value) || Gone) return;
            var (position, rotation, scale) = (WorldPosition, WorldRotation, WorldScale);
            if (!MoveTo(value)) return;
            LocalScale = Rotations.Divide(scale, value?.WorldScale ?? Vector3.One);
            WorldRotation = rotation;
            WorldPosition = position;
        }
    }

    /// <summary>The node's place among its siblings, which is also the order of drawing and searching.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (Gone || !Siblings.Remove(this)) return;
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            if (parent is not null) parent.childrenSeen = default;
        }
    }

    List<Node> Siblings => parent?.children ?? World.Roots;

    /// <summary>Puts the node below another, unrotated and at scale one.</summary>
    public void Attach(Node parent, Vector3 at = default)
    {
        if (Gone || !MoveTo(parent)) return;
        LocalPosition = at;
        LocalRotation = Quaternion.Identity;
        LocalScale = Vector3.One;
    }

    /// <summary>Puts the node below another, with the local position, rotation and scale of a third one.</summary>
    internal void Attach(Node parent, Node like)
    {
        if (!ReferenceEquals(this.parent, parent) && !MoveTo(parent)) return;
        LocalPosition = like.position;
        LocalRotation = like.rotation;
        LocalScale = like.scale;
    }

    /// <summary>Sets the layer of the node and of all below it.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayer(layer);
    }

    /// <summary>Destroys the children that the node has when this is called. Those that are added meanwhile come behind them, and stay.</summary>
    public void DestroyChildren()
    {
        for (int left = children.Count, at = 0; left > 0 && at < children.Count; left--)
        {
            var child = children[at];
            child.Destroy();
            // A child that was already being destroyed is still in the list, which it will leave by itself; skip it.
            if (at < children.Count && ReferenceEquals(children[at], child)) at++;
        }
    }

    bool MoveTo(Node? target)
    {
        App.CheckThread();
        if (target is not null && (target.Gone || target.IsBelow(this)))
        {
            Log.Warn($"{Name} cannot go below {target.Name}");
            return false;
        }
        Leave();
        if (target is not null) Join(target);
        else World.Roots.Add(this);
        Moved();
        Refresh();
        return true;
    }

    internal bool IsBelow(Node other)
    {
        for (var node = this; node is not null; node = node.parent)
            if (ReferenceEquals(node, other)) return true;
        return false;
    }

    void Join(Node target)
    {
        parent = target;
        if (target.children == none) target.children = [];
        target.children.Add(this);
        target.childrenSeen = default;
    }

    void Leave()
    {
        Siblings.Remove(this);
        if (parent is not null) parent.childrenSeen = default;
        parent = null;
    }

    // ---- life

    internal void Awake()
    {
        if (!asleep) return;
        asleep = false;
        if (parent is null) World.Roots.Add(this);
        Refresh();
    }

    /// <summary>Passes a change of the active flag on to the components and then to the tree below.</summary>
    void Refresh()
    {
        bool now = ShouldBeActive;
        if (now == ActiveInTree) return;
        ActiveInTree = now;
        // Components may add, remove or switch others while they wake.
        for (int i = 0; i < components.Length && ActiveInTree == now;)
        {
            var component = components[i];
            component.Follow();
            if (!now) Routines.StopAll(component);
            if (i < components.Length && ReferenceEquals(components[i], component)) i++;
        }
        ForEachChild(static child => child.Refresh());
    }

    /// <summary>Runs an action for each child, even if it adds, moves or removes children. PERF: the list is not copied, as each change of the tree
    /// would leave such a copy behind as garbage.</summary>
    void ForEachChild(Action<Node> action)
    {
        for (int i = 0; i < children.Count;)
        {
            var child = children[i];
            action(child);
            if (i < children.Count && ReferenceEquals(children[i], child)) i++;
        }
    }

    private protected override void Dismantle()
    {
        active = false;
        Refresh();
        Bury();
        Leave();
    }

    /// <summary>Empties the destroyed node, so that code which still holds it does not keep everything below it in memory.</summary>
    void Bury()
    {
        foreach (var component in components) component.Bury();
        ForEachChild(static child =>
        {
            if (child.Gone) return;
            child.Bury();
            child.Gone = true;
        });
        (components, children, childrenSeen) = ([], none, default);
    }

    internal void Forget(Component component)
    {
        int at = Array.IndexOf(components, component);
        if (at >= 0) components = [.. components.AsSpan(0, at), .. components.AsSpan(at + 1)];
    }
}
