using Raylib_cs;

namespace Engine;

/// <summary>Draws a frame: each camera with what its layers hold.</summary>
static class Picture
{
    /// <summary>Meshes are drawn twice as fine as the screen and scaled down: that smooths their edges on any machine.</summary>
    const int Fineness = 2;

    static readonly Surface fine = new(depth: true);
    static readonly Surface[] canvas = [new(), new()];
    static readonly List<Visual> flat = [];
    static readonly List<MeshPart> solid = [];
    /// <summary>Where the frame comes together: the window itself, unless a camera wants to look at the whole.</summary>
    static Surface? whole;

    public static void Draw()
    {
        ShaderProgram.Forget();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        whole = Camera.InOrder.Exists(Lens.IsNeeded) ? canvas[0] : null;
        BindWhole();
        Fill(Color.Black);
        foreach (var camera in Camera.InOrder) Draw(camera);
        if (whole is not { } last) return;
        whole = null;
        BindWhole();
        last.Spread();
    }

    /// <summary>Draws the meshes and effects below a panel, for the window that is just being drawn.
    /// Afterwards the caller's own program, buffers and textures must be set anew.</summary>
    public static void DrawBelow(Panel panel, View view)
    {
        Gather(view, panel);
        DrawGathered(view, shadows: false);
    }

    public static void Reset()
    {
        Camera.Reset();
        Visual.Reset();
        ClipPlayer.Reset();
        Sheet.Reset();
        FigurePainter.Reset();
        Lens.Reset();
        Surface.ResetAll();
        foreach (var surface in (ReadOnlySpan<Surface>)[fine, .. canvas]) surface.Reset();
    }

    static void Draw(Camera camera)
    {
        if (camera.Clear == CameraClear.All) Fill(camera.Background);
        var view = camera.View;
        Gather(view, null);
        DrawGathered(view, shadows: true);
        UiRoot.Draw(view);
        ShaderProgram.Forget();
        if (whole is null || !Lens.IsNeeded(camera)) return;
        var next = canvas[whole == canvas[0] ? 1 : 0];
        Lens.Look(camera, whole, next);
        whole = next;
    }

    /// <summary>Finds what lies below this panel, or below none.</summary>
    static void Gather(View view, Panel? panel)
    {
        flat.Clear();
        solid.Clear();
        foreach (var visual in Visual.All)
        {
            if (!visual.OnScreen || !ReferenceEquals(visual.Panel, panel) || !view.Shows(visual.Node) || !view.Reaches(visual.Bounds)) continue;
            if (visual is not MeshPart part) flat.Add(visual);
            else if (part.Mesh.Exists) solid.Add(part);
        }
        solid.Sort(static (a, b) => a.Waking.CompareTo(b.Waking));
        foreach (var visual in flat) visual.Depth = view.DepthOf(visual.Node.WorldPosition);
        flat.Sort(static (a, b) => a.Stage != b.Stage ? a.Stage.CompareTo(b.Stage)
            : a.Order != b.Order ? a.Order.CompareTo(b.Order)
            : a.Stage == Stage.Effect && a.Depth != b.Depth ? b.Depth.CompareTo(a.Depth)
            : a.Waking.CompareTo(b.Waking));
    }

    static void DrawGathered(View view, bool shadows)
    {
        if (solid.Count == 0)
        {
            // Textures are smooth by themselves.
            DrawFlat(view, Stage.Ground, Stage.Effect);
            return;
        }
        DrawFlat(view, Stage.Ground, Stage.Ground);
        fine.Bind((int)view.Pixels.X * Fineness, (int)view.Pixels.Y * Fineness);
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        DrawFlat(view, Stage.Flat, Stage.Flat);
        FigurePainter.Draw(view, solid, shadows);
        Rlgl.DisableDepthMask();
        DrawFlat(view, Stage.Effect, Stage.Effect);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        BindWhole();
        fine.Spread();
    }

    static void DrawFlat(View view, Stage from, Stage to)
    {
        Sheet.Begin(view);
        foreach (var visual in flat)
            if (visual.Stage >= from && visual.Stage <= to) visual.Draw(view);
        Sheet.Flush();
    }

    static void BindWhole()
    {
        int width = (int)App.ScreenSize.X, height = (int)App.ScreenSize.Y;
        if (whole is not null) whole.Bind(width, height);
        else
        {
            Rlgl.DisableFramebuffer();
            Rlgl.Viewport(0, 0, width, height);
        }
    }

    static void Fill(Color colour)
    {
        Rlgl.ClearColor((byte)(colour.R * 255), (byte)(colour.G * 255), (byte)(colour.B * 255), 255);
        Rlgl.ClearScreenBuffers();
    }
}
