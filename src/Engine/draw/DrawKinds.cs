namespace Engine;

/// <summary>The words by which a layout describes figures and scenes. Textures, meshes and clips are named by their paths.
/// <code>
/// hero clips from=Models/Clips/man/ names=idle,run,attack_01 play=idle
///   Bip01 bone 0,0.385,0
///     'Bip01 Spine' bone 0,0.045,0
///   body mesh mesh=Models/Body/warrior pic=Models/Body/warrior_red
/// </code>
/// "wide" and "high" beside the clips are the size of the capsule by which the figure is touched.
/// A mesh with the flag "own" follows the bones below itself, as hair does that brings its own bone.</summary>
sealed class DrawKinds : LayoutKinds
{
    const string Look = "order pic tint";

    public override IEnumerable<LayoutKind> All =>
    [
        new("bone"),
        new("mesh", $"{Look} mesh shader alpha own", AddMesh, NeedMesh),
        new("clips", "from names play hidden wide high", AddClips, (part, source) =>
        {
            foreach (string name in List(part, "names")) source.Needs<Clip>(part.Get("from", "") + name);
        }),
        new("quad", $"{Look} add face", AddQuad, NeedPicture),
        new("trail", $"{Look} lasts width face cover", AddTrail, NeedPicture),
        new("tiles", "order", (node, part) => node.Add<TileLayer>(t =>
        {
            t.Order = part.Whole("order", 0);
            t.Resize((int)Or(part.Size.X, 0), (int)Or(part.Size.Y, 0));
        })),
        new("camera", "order shows touches size view near far clear back main interface", AddCamera),
        new("light", "lit shade ground", (node, part) => node.Add<Light>(l =>
        {
            l.Lit = part.Color("lit", l.Lit);
            l.Shade = part.Color("shade", l.Shade);
            l.Ground = part.Number("ground", l.Ground);
        })),
    ];

    /// <summary>The texture that the part names as pic=; null and a line in the log if there is none.</summary>
    internal static Texture? Picture(LayoutPart part) => part.Get("pic") is { } path ? Pack.Find<Texture>(path) : null;

    internal static void NeedPicture(LayoutPart part, AssetSource source)
    {
        if (part.Get("pic") is { } path) source.Needs<Texture>(path);
    }

    internal static float Or(float value, float fallback) => float.IsFinite(value) ? value : fallback;

    static void NeedMesh(LayoutPart part, AssetSource source)
    {
        NeedPicture(part, source);
        if (part.Get("mesh") is { } path) source.Needs<Mesh>(path);
    }

    static void AddMesh(Node node, LayoutPart part) => node.Add<MeshPart>(p =>
    {
        p.Order = part.Whole("order", 0);
        p.Material.Texture = Picture(part);
        p.Material.Shader = part.Get("shader", p.Material.Shader);
        p.Material.Tint = part.Color("tint", Color.White);
        p.Material.Alpha = part.Number("alpha", 1);
        if (part.Has("own")) p.Skeleton = node;
        if (part.Get("mesh") is { } path) p.Mesh = Pack.Find<Mesh>(path);
        else part.Fault("a mesh needs mesh=PATH");
    });

    static void AddClips(Node node, LayoutPart part) => node.Add<ClipPlayer>(p =>
    {
        p.WhenHidden = part.Has("hidden");
        foreach (string name in List(part, "names"))
            if (Pack.Find<Clip>(part.Get("from", "") + name) is { } clip) p.Add(name, clip);
        if (part.Get("play") is { } first && !p.Play(first)) Log.Missing($"{node.Name}: no clip \"{first}\" to begin with");
        if (part.Has("high")) AddCapsule(node, part.Number("wide", 0.3f), part.Number("high", 0));
    });

    /// <summary>Adds the capsule by which a figure is touched.</summary>
    static void AddCapsule(Node node, float wide, float high) => node.Add<HitCapsule>(c =>
        (c.Radius, c.Height, c.Center) = (wide / 2, high, new(0, high / 2, 0)));

    static void AddQuad(Node node, LayoutPart part) => node.Add<Quad>(q =>
    {
        (q.Order, q.Texture, q.Color) = (part.Whole("order", 0), Picture(part), part.Color("tint", Color.White));
        q.Size = new(Or(part.Size.X, 1), Or(part.Size.Y, 1));
        (q.Additive, q.Facing) = (part.Has("add"), part.Choice("face", Facing.Node));
    });

    static void AddTrail(Node node, LayoutPart part) => node.Add<Trail>(t =>
    {
        (t.Order, t.Texture, t.Color) = (part.Whole("order", 0), Picture(part), part.Color("tint", Color.White));
        (t.Seconds, t.Width) = (part.Number("lasts", t.Seconds), part.Number("width", t.Width));
        (t.Facing, t.Cover) = (part.Choice("face", Facing.Node), part.Number("cover", t.Cover));
    });

    static void AddCamera(Node node, LayoutPart part) => node.Add<Camera>(c =>
    {
        (c.Order, c.Touches) = (part.Whole("order", 0), part.Has("touches"));
        if (part.Has("shows")) c.Layers = Layers.Mask([.. List(part, "shows")]);
        (c.Size, c.Orthographic) = (part.Number("size", c.Size), !part.Has("view"));
        c.FieldOfView = part.Number("view", c.FieldOfView);
        (c.Near, c.Far) = (part.Number("near", c.Near), part.Number("far", c.Far));
        (c.Clear, c.Background) = (part.Choice("clear", CameraClear.All), part.Color("back", Color.Black));
        (c.BecomesMain, c.FollowsInterface) = (part.Has("main"), part.Has("interface"));
    });

    static string[] List(LayoutPart part, string key) =>
        part.Get(key, "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
