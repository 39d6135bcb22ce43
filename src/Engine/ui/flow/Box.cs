namespace Engine;

/// <summary>How a node arranges its children.</summary>
enum FlowKind
{
    /// <summary>Wide children get a line each, small ones share centred lines.</summary>
    Lines,
    /// <summary>The children lie one below the other.</summary>
    Column,
    Row,
    Grid,
    /// <summary>All children lie in the middle, on top of each other.</summary>
    Stack,
    /// <summary>Pictures at the left, texts below each other, buttons at the right.</summary>
    Card,
}

enum Side { None, Left, Center, Right }

/// <summary>The rectangle that a node of the interface covers, and the wishes that decide on it. All lengths are in units.</summary>
sealed class Box : Component
{
    /// <summary>What the layout wants of the node. This is the same for all copies of a template.</summary>
    public Wishes Wishes { get; set; } = Wishes.None;

    public Vector2 Size { get; private set; }
    /// <summary>Where in the rectangle the node's position lies; (0.5, 0.5) is the middle.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);
    /// <summary>The size that code has set in place of the layout's; NaN where the layout's size holds.</summary>
    public Vector2 Fixed { get; private set; } = new(float.NaN);
    public float Alpha { get; set; } = 1;

    /// <summary>The parent that this node was laid out for. Below any other parent the node is a guest: it takes no part in the flow, and stays where
    /// code puts it.</summary>
    public Node? Home { get; set; }
    public bool IsGuest => Home is null || !ReferenceEquals(Home, Node.Parent);
    public bool InFlow => Wishes.Place is null && !IsGuest;

    /// <summary>The position that the layout gave last. Once code has moved the node elsewhere, the layout moves it no more.</summary>
    Vector3 given;
    /// <summary>How far scrolling has moved the node, which a new arrangement must keep.</summary>
    Vector3 scrolled;
    /// <summary>Whether the node was active when its parent was arranged last.</summary>
    bool counted;

    /// <summary>Whether something has changed while the node was hidden, so that it must be arranged again when it is shown.</summary>
    public bool Missed { get; set; }
    /// <summary>Size of the screen for which a window was arranged.</summary>
    public Vector2 Screen { get; set; }

    /// <summary>What the <see cref="Flow"/> has worked out for this box.</summary>
    public readonly FlowState State = new();

    /// <summary>The box of a node, which is nearly always its first component.</summary>
    public static Box? Of(Node? node)
    {
        if (node is null) return null;
        foreach (var component in node.Components)
            if (component is Box box) return box;
        return null;
    }

    public static Box For(Node node) => Of(node) ?? node.Add<Box>();

    public Vector2 Wanted => new(
        float.IsNaN(Fixed.X) ? Wishes.Size.X : Fixed.X,
        float.IsNaN(Fixed.Y) ? Wishes.Size.Y : Fixed.Y);

    /// <summary>The way from the top left corner to the node's position, y down.</summary>
    public Vector2 Origin => Wishes.Role == Role.Grid ? State.FirstCell : new(Pivot.X * Size.X, (1 - Pivot.Y) * Size.Y);

    /// <summary>The middle of the visible part, seen from the node, y up.</summary>
    public Vector2 Middle
    {
        get
        {
            var middle = Size / 2 - Origin;
            return new Vector2(middle.X, -middle.Y) + (Node.GetOrNull<Panel>()?.Offset ?? default);
        }
    }

    /// <summary>Moves the node into a rectangle, which is given from the parent's top left corner, y down.</summary>
    public void Put(Box parent, float x, float y, Vector2 size)
    {
        Size = size;
        var at = new Vector2(x, y) + Origin - parent.Origin;
        MoveTo(new(at.X, -at.Y, Node.LocalPosition.Z));
    }

    /// <summary>Moves the node's position to the first cell of its grid, while the rectangle stays where it is.</summary>
    public void MoveOrigin(Vector2 firstCell)
    {
        var by = firstCell - State.FirstCell;
        if (by == default) return;
        State.FirstCell = firstCell;
        MoveTo(given - scrolled + new Vector3(by.X, -by.Y, 0));
    }

    /// <summary>Sets the size without moving the node.</summary>
    public void Take(Vector2 size) => Size = size;

    public void MoveTo(Vector3 position)
    {
        counted = Node.Active;
        bool moved = Node.LocalPosition != given;
        given = position + scrolled;
        if (!moved) Node.LocalPosition = given;
    }

    /// <summary>Moves the node by scrolling, which does not take it out of the layout.</summary>
    public void Shift(Vector3 by)
    {
        given += by;
        scrolled += by;
        Node.LocalPosition += by;
    }

    /// <summary>Sets a size by code, which then holds instead of the layout's.</summary>
    public void Resize(Vector2 size)
    {
        if (Fixed == size) return;
        Fixed = size;
        Size = size;
        Flow.Touch(this);
    }

    public override void OnEnable()
    {
        if (Missed || (!counted && InFlow) || (Wishes.Top && Screen != UiRoot.SizeFor(Node))) Flow.Touch(this);
    }

    public override void OnDisable()
    {
        // A node that is hidden by itself leaves a gap, which must be closed. One that is hidden with its window does not.
        if (Node.Active || !counted || !InFlow) return;
        counted = false;
        if (Of(Node.Parent) is { } parent) Flow.Touch(parent);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Box)source;
        (Wishes, Size, Pivot, Fixed, Alpha) = (from.Wishes, from.Size, from.Pivot, from.Fixed, from.Alpha);
        (given, scrolled, counted, Missed, Screen) = (from.given, from.scrolled, from.counted, from.Missed, from.Screen);
        Home = from.IsGuest || map.IsTop(from.Node) ? null : Node.Parent;
        State.Copy(from.State);
    }
}
