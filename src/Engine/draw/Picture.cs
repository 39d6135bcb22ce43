using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>Draws a frame: each camera with what its layers hold.</summary>
static class Picture
{
    static readonly Surface fine = new(depth: true);
    static readonly Surface[] canvas = [new(), new()];
    static readonly List<Visual> flat = [];
    static readonly List<MeshPart> solid = [];
    /// <summary>The surface on which the whole frame is drawn. Null stands for the window itself, which is enough unless a camera blurs or colours
    /// the whole.</summary>
    static Surface? whole;
    /// <summary>Counts the cameras that have drawn so far, so that each visual can note for which of them it was drawn last.</summary>
    static int turn;

    /// <summary>Whether meshes are drawn at twice the screen's resolution and then scaled down, which smooths their edges. Where that is too slow, or
    /// too large for the graphics card, they are drawn at the screen's own, and the edges are blurred afterwards.</summary>
    public static bool Fine { get; set; } = true;

    static int Fineness => Fine && MathF.Max(App.ScreenSize.X, App.ScreenSize.Y) * 2 <= GraphicsCard.LargestTexture ? 2 : 1;

    public static void Draw()
    {
        Prepare();
        whole = Camera.InOrder.Exists(Lens.IsNeeded) ? canvas[0] : null;
        BindWhole();
        Fill(Color.Black);
        foreach (var camera in Camera.InOrder) Draw(camera);
        if (whole is { } last)
        {
            whole = null;
            BindWhole();
            last.Spread();
        }
        if (Gl.GetError() is var error and not GLEnum.NoError) Log.ErrorOnce($"OpenGL complains of what was asked since the last frame: {error}");
    }

    /// <summary>Draws the meshes and effects below a panel, for the window that is just being drawn.</summary>
    /// <param name="clip">The area outside of which nothing is drawn.</param>
    public static void DrawBelow(Panel panel, View view, Frame? clip = null)
    {
        Gather(view, panel);
        DrawGathered(view, shadows: false, clip ?? Everything(view));
    }

    public static void Reset()
    {
        Camera.Reset();
        Visual.Reset();
        ClipPlayer.Reset();
        Sheet.Reset();
    }

    static void Draw(Camera camera)
    {
        turn++;
        if (camera.Clear == CameraClear.All) Fill(camera.Background with { A = 1 });
        var view = camera.View;
        Gather(view, null);
        DrawGathered(view, shadows: App.Quality > 1, Everything(view));
        UiRoot.Draw(view);
        // Models in a window may have a camera of their own, which shows them without the window.
        Gather(view, null, leftOver: true);
        DrawGathered(view, shadows: false, Everything(view));
        if (whole is null || !Lens.IsNeeded(camera)) return;
        var next = canvas[whole == canvas[0] ? 1 : 0];
        Lens.Look(camera, whole, next);
        whole = next;
    }

    /// <summary>Collects the visuals that lie below this panel or, without one, outside of all panels.</summary>
    static void Gather(View view, Panel? panel, bool leftOver = false)
    {
        flat.Clear();
        solid.Clear();
        foreach (var visual in Visual.All)
        {
            if (!visual.OnScreen || !view.Shows(visual.Layer) || !view.Reaches(visual.Bounds)) continue;
            if (leftOver ? visual.Turn == turn : !ReferenceEquals(visual.Panel, panel)) continue;
            visual.Turn = turn;
            if (visual is not MeshPart part) flat.Add(visual);
            else if (part.Mesh.Exists) solid.Add(part);
        }
        solid.Sort(static (a, b) => a.Waking.CompareTo(b.Waking));
        foreach (var visual in flat) visual.Depth = view.DepthOf(visual.Node.WorldPosition);
        flat.Sort(static (a, b) => a.Stage != b.Stage ? a.Stage - b.Stage
            : a.Order != b.Order ? a.Order.CompareTo(b.Order)
            : a.Stage == Stage.Effect && a.Depth != b.Depth ? b.Depth.CompareTo(a.Depth)
            : a.Waking.CompareTo(b.Waking));
    }

    static void DrawGathered(View view, bool shadows, Frame clip)
    {
        if (solid.Count + flat.Count == 0) return;
        Gl.Enable(EnableCap.ScissorTest);
        Scissor(clip, 1);
        // Flat things are drawn at the screen's own resolution, as textures are smooth by themselves.
        DrawFlat(view, Stage.Ground, solid.Count > 0 ? Stage.Flat : Stage.Effect);
        var area = clip.Cut(FineArea(view, shadows));
        if (solid.Count > 0 && !area.Empty)
        {
            fine.Bind((int)view.Pixels.X * Fineness, (int)view.Pixels.Y * Fineness);
            // The blur of the edges also reads pixels beside the area.
            Scissor(area.Widened(3), Fineness);
            DrawFine(view, shadows);
            BindWhole();
            Scissor(area, 1);
            fine.Spread(smoothed: Fineness == 1 && App.Quality > 1);
        }
        Gl.Disable(EnableCap.ScissorTest);
    }

    static void DrawFine(View view, bool shadows)
    {
        Fill(Color.Clear);
        if (shadows) FigurePainter.DrawShadows(view, solid);
        FigurePainter.Draw(view, solid);
        Gl.DepthMask(false);
        DrawFlat(view, Stage.Effect, Stage.Effect);
        Gl.DepthMask(true);
        Gl.Disable(EnableCap.DepthTest);
    }

    static void DrawFlat(View view, Stage from, Stage to)
    {
        Sheet.Begin(view);
        foreach (var visual in flat)
            if (visual.Stage >= from && visual.Stage <= to) visual.Draw(view);
        Sheet.Flush();
    }

    /// <summary>The part of the window that meshes, their shadows and effects can cover.</summary>
    static Frame FineArea(View view, bool shadows)
    {
        var area = new Frame(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        foreach (var part in solid)
        {
            var ball = part.Bounds;
            Include(view.Around(shadows ? ball with { Radius = ball.Radius * 2 } : ball));
        }
        foreach (var visual in flat)
            if (visual.Stage == Stage.Effect) Include(view.Around(visual.Bounds));
        return area;

        void Include(in Frame f) => area = new(MathF.Min(area.Left, f.Left), MathF.Min(area.Top, f.Top),
            MathF.Max(area.Right, f.Right), MathF.Max(area.Bottom, f.Bottom));
    }

    static Frame Everything(View view) => new(0, 0, view.Pixels.X, view.Pixels.Y);

    static void Scissor(in Frame area, int fineness)
    {
        int left = (int)area.Left, right = (int)MathF.Ceiling(area.Right), bottom = (int)MathF.Ceiling(area.Bottom);
        Gl.Scissor(left * fineness, ((int)App.ScreenSize.Y - bottom) * fineness,
            (uint)((right - left) * fineness), (uint)((bottom - (int)area.Top) * fineness));
    }

    /// <summary>Sets OpenGL up for a new frame, as the last one may have broken off before it restored these settings.</summary>
    static void Prepare()
    {
        Gl.Enable(EnableCap.Blend);
        // This way of blending expects colours that are multiplied by their alpha.
        Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Gl.DepthFunc(DepthFunction.Lequal);
        Gl.DepthMask(true);
        foreach (var test in (ReadOnlySpan<EnableCap>)[EnableCap.DepthTest, EnableCap.CullFace, EnableCap.ScissorTest]) Gl.Disable(test);
    }

    static void BindWhole()
    {
        int width = (int)App.ScreenSize.X, height = (int)App.ScreenSize.Y;
        if (whole is not null) whole.Bind(width, height);
        else
        {
            Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            Gl.Viewport(0, 0, (uint)width, (uint)height);
        }
    }

    static void Fill(Color colour)
    {
        Gl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }
}
