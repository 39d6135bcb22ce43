namespace Engine;

/// <summary>Whatever can be seen in the world: meshes, pictures, effects, tiles.</summary>
public abstract class Visual : Component
{
    static readonly List<Visual> running = [];
    int place;

    /// <summary>Things of a higher order are drawn over those of a lower one, as far as they are flat or see-through.</summary>
    public int Order { get; set; }

    /// <summary>Whether a camera showed this visual in the last frame.</summary>
    public bool OnScreen { get; private set; }

    internal static List<Visual> All => running;
    /// <summary>Distance from the camera that is drawing.</summary>
    internal float Depth { get; set; }
    /// <summary>The number of the camera for which this visual was last drawn, as <see cref="Picture"/> counts them.</summary>
    internal int Turn { get; set; }

    /// <summary>A ball around the visual, in the coordinates of the world.</summary>
    internal abstract Sphere Bounds { get; }
    internal abstract Stage Stage { get; }

    /// <summary>The panel of a window that contains this visual, if any. Windows draw their visuals themselves, between their widgets.</summary>
    internal Panel? Panel { get; private set; }
    internal int Layer { get; private set; }

    public override void OnEnable()
    {
        place = running.Count;
        running.Add(this);
    }

    public override void OnDisable()
    {
        OnScreen = false;
        var last = running[^1];
        running[place] = last;
        last.place = place;
        running.RemoveAt(running.Count - 1);
    }

    /// <summary>Called once a frame before drawing, to let time pass.</summary>
    internal virtual void Advance() { }
    /// <summary>Called when a camera shows this visual in this frame.</summary>
    internal virtual void Appear() { }
    /// <summary>Puts flat things on the <see cref="Sheet"/>; meshes are drawn by <see cref="FigurePainter"/>.</summary>
    internal virtual void Draw(View view) { }

    /// <summary>Moves all visuals on by a frame and finds out which of them the cameras show.</summary>
    internal static void AdvanceAll()
    {
        foreach (var camera in Camera.InOrder) camera.View.Follow(camera);
        for (int i = 0; i < running.Count; i++)
        {
            var visual = running[i];
            visual.Advance();
            visual.FindWindow();
            visual.OnScreen = IsSeen(visual);
            if (visual.OnScreen) visual.Appear();
        }
    }

    internal static void Reset() => running.Clear();

    internal override void CopyFrom(Component source, CloneMap map) => Order = ((Visual)source).Order;

    static bool IsSeen(Visual visual)
    {
        var ball = visual.Bounds;
        foreach (var camera in Camera.InOrder)
            if (camera.View.Shows(visual.Layer) && camera.View.Reaches(ball)) return true;
        return false;
    }

    /// <summary>Finds the visual's panel and layer. Within a window, a node without a layer is on that of the window, as widgets are.</summary>
    void FindWindow()
    {
        Panel = null;
        int layer = 0;
        for (Node? node = Node; node is not null && (Panel is null || layer == 0); node = node.Parent)
        {
            if (layer == 0) layer = node.Layer;
            Panel ??= PanelOn(node);
        }
        Layer = Panel is null ? Node.Layer : layer;
    }

    static Panel? PanelOn(Node node)
    {
        foreach (var component in node.Components)
            if (component is Panel panel) return panel;
        return null;
    }
}

/// <summary>When something is drawn within the picture of its camera, from first to last.</summary>
enum Stage
{
    /// <summary>The ground itself.</summary>
    Ground,
    /// <summary>Things that lie flat on the ground, below all figures.</summary>
    Flat,
    /// <summary>Solid bodies, sorted by depth.</summary>
    Solid,
    /// <summary>Light, smoke and the like, before and behind the bodies.</summary>
    Effect,
}
