namespace Engine;

/// <summary>The top of the interface: scales everything below it by one factor, so that the design fits into any window.</summary>
public sealed class UiRoot : Component
{
    /// <summary>In windows of up to 750 lines the interface grows with the window. In larger ones it grows more slowly, which leaves more room for
    /// the world, but keeps a least share of the size that would fit.</summary>
    const float FullGrowthUpTo = 750 / 640f, SlowGrowth = 0.3455f, LeastShare = 0.72f;

    static readonly List<UiRoot> running = [];
    static readonly Vector2 usualDesign = new(960, 640);
    Vector2 design = usualDesign, size;

    /// <summary>The interface shows at least so many units, whatever the window's shape.</summary>
    public Vector2 Design
    {
        get => design;
        set
        {
            design = Vector2.Max(value, Vector2.One);
            Fit();
        }
    }

    /// <summary>The window's size in units of the interface.</summary>
    public Vector2 Size => App.ScreenSize / PixelsPerUnit;
    public float PixelsPerUnit => ScaleFor(design);

    /// <summary>Whether a window that wants an answer darkens everything else, by a <see cref="Dimmer"/> or by a dark widget of its own.</summary>
    public static bool Dimmed => Dimmer.Shown > 0 || Camera.InOrder.Exists(static camera => camera.Touches && IsShaded(camera));

    /// <summary>Lays out all that is shown, at once.</summary>
    public void Arrange()
    {
        Fit();
        TouchParts(Node);
        Flow.Settle();
    }

    public override void OnEnable()
    {
        running.Add(this);
        Picking.InterfaceAt = UiPainter.AreaAt;
        Fit();
    }

    public override void OnDisable() => running.Remove(this);

    /// <summary>Pixels per unit for which texts and sprites are drawn.</summary>
    internal static float Scale => running.Count > 0 ? running[0].PixelsPerUnit : ScaleFor(usualDesign);

    /// <summary>By which factor the interface could still be enlarged and fit into this window.</summary>
    internal static float Room => FittingScale(running.Count > 0 ? running[0].design : usualDesign) / Scale;

    internal static List<UiRoot> All => running;

    /// <summary>Whether this camera shows a shade over everything: one dark widget that takes the taps in two opposite corners. A widget that only
    /// waits for a tap beside a window is all but invisible, and does not count.</summary>
    static bool IsShaded(Camera camera)
    {
        const float barelySeen = 0.1f;
        return UiPainter.AreaAt(camera, Vector2.One) is { } area && ReferenceEquals(area, UiPainter.AreaAt(camera, App.ScreenSize - Vector2.One))
            && area.Node.GetOrNull<Image>() is { Alpha: > barelySeen };
    }

    /// <summary>The size that a part of the interface can fill if no layout surrounds it.</summary>
    internal static Vector2 SizeFor(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.GetOrNull<UiRoot>() is { } root) return root.Size;
        return App.ScreenSize / Scale;
    }

    internal static void ArrangeAll()
    {
        foreach (var root in running) root.Fit();
        ScrollView.AdvanceAll();
        Flow.Settle();
    }

    /// <summary>Draws the widgets on the layers of this camera straight into the window, back to front.</summary>
    internal static void Draw(View view) => UiPainter.Draw(view);

    /// <summary>Called when a button of any window is pressed, so that a click can be heard.</summary>
    public static event Action<Node>? ButtonPressed;

    internal static void TellButtonPressed(Node button) => ButtonPressed?.Invoke(button);

    internal static void Reset()
    {
        ButtonPressed = null;
        running.Clear();
        LooseWidgets.Reset();
        Toggle.Reset();
        ScrollView.ForgetAll();
        Tween.Reset();
        MissingPicture.Reset();
        Flow.Reset();
        Atlas.Reset();
        UiBatch.Reset();
    }

    internal override void CopyFrom(Component source, CloneMap map) => design = ((UiRoot)source).design;

    static float ScaleFor(Vector2 design)
    {
        float fitting = FittingScale(design);
        return fitting <= FullGrowthUpTo ? fitting : MathF.Max(float.Lerp(FullGrowthUpTo, fitting, SlowGrowth), fitting * LeastShare);
    }

    static float FittingScale(Vector2 design) =>
        MathF.Max(MathF.Min(App.ScreenSize.Y / design.Y, App.ScreenSize.X / design.X), 0.01f);

    /// <summary>Fits the node to a camera of size 1, and the parts below to the window.</summary>
    void Fit()
    {
        if (size == Size) return;
        size = Size;
        Node.LocalScale = new(2 / size.Y);
        TouchParts(Node);
    }

    static void TouchParts(Node node)
    {
        foreach (var child in node.ChildList)
        {
            if (Box.Of(child) is { } box && (box.Wishes.Top || box.IsGuest)) Flow.Touch(box);
            TouchParts(child);
        }
    }
}
