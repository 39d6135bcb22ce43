namespace Qinglan;

/// <summary>For layouts of scripts: keeps a clipping panel evenly scaled when its parent is stretched: the panel shows more instead.</summary>
sealed class SubPanelPosition : Component
{
    public enum ScreenDirection { horizontal, vertical }

    public ScreenDirection screenDirection;
    /// <summary>The shape of screen for which the window was made.</summary>
    public Vector2 relativeSize = Vector2.One;
    public Node? parent, child;
    public Panel PanelScript = null!;
    public float ScaleSize, rateX, rateY;

    Vector3 seen;

    public override void Start()
    {
        parent = Node.Parent;
        child = Node.Children.FirstOrDefault();
        PanelScript = Node.Get<Panel>();
    }

    public override void Update()
    {
        var shape = App.ScreenSize / relativeSize;
        screenDirection = shape.X <= shape.Y ? ScreenDirection.vertical : ScreenDirection.horizontal;
        // PERF: taking the panel out of its window and putting it back costs a new layout, so this is done only when the scale has changed.
        var scale = (parent?.LocalScale ?? Vector3.One) * Node.LocalScale;
        if (scale == seen) return;
        SetPanel();
        seen = (parent?.LocalScale ?? Vector3.One) * Node.LocalScale;
    }

    public void SetPanel()
    {
        Node.Parent = null;
        if (child.Exists) child.Parent = null;
        float x = Node.LocalScale.X, y = Node.LocalScale.Y;
        (ScaleSize, rateX, rateY) = screenDirection == ScreenDirection.horizontal ? (x, 1f, x / y) : (y, y / x, 1f);
        Node.LocalScale = new(ScaleSize);
        Node.Parent = parent;
        if (child.Exists) child.Parent = Node;
        PanelScript.Size *= new Vector2(rateX, rateY);
    }
}
