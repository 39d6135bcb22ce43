namespace Engine;

/// <summary>Gives a node of the interface its components.</summary>
static partial class UiBuilder
{
    public static void Build(Node node, LayoutPart part)
    {
        var kind = (UiKind)part.Kind;
        AddBox(node, part);
        if ((part.Has("panel") || part.IsTop) && kind.Name != "scroll")
            node.Add<Panel>(p => (p.Depth, p.Whole) = (part.Whole("panel", 0), part.IsTop));
        if (part.Has("modal")) node.Add<Dimmer>(d => d.Sizes = false);
        if (kind.Button) AddButtonLook(node, part, kind);
        else if (IsSmallPanel(part)) node.Add<SmallPanel>();
        if (kind.Touch || part.Has("touch"))
        {
            node.Add<HitBox>();
            if (!kind.Button && Shows(part, "chk")) node.Add<TogglePress>();
            else if (!kind.Button && LooksLikeButton(part)) node.Add<ButtonPress>();
        }
        if (part.Get("skin") is { } skin) AddImage(node, part, skin);
        else if (kind.Skin is not null) AddImage(node, part, kind.Skin);
        kind.More?.Invoke(node, part);
        if (part.Text is not null || kind.Role == Role.Text) AddText(node, part, kind);
        if (part.Get("tween") is { } tween) TweenText.Add(node, part, tween);
    }

    /// <summary>Whether the part is hidden at first and lies above the rest when it is shown, as a menu does.</summary>
    static bool IsSmallPanel(LayoutPart part) => part.Choice("key",
        part is { Active: false, IsTop: false, Kind.Name: "tip" or "window" or "paper" } && part.Has("panel") ? Key.Escape : Key.None) == Key.Escape;

    /// <summary>Whether the part is this picture, or is pressed in place of it, as a row is in place of its check box.</summary>
    static bool Shows(LayoutPart part, string picture) =>
        part.Get("pic") == picture || part.Children.Exists(child => child.Get("pic") == picture && !child.Has("touch"));

    /// <summary>Whether the part is only painted as a button or tab, and must click like one.</summary>
    static bool LooksLikeButton(LayoutPart part) => part.Get("touch") == "button"
        || Array.Exists(["btn", "btn_jade", "tab"], sprite => part.Get("skin") == sprite || Shows(part, sprite));

    static void AddButtonLook(Node node, LayoutPart part, UiKind kind) => node.Add<ButtonLook>(look =>
    {
        (look.Silent, look.Closes) = (part.Has("silent"), kind.Name == "close");
        var usual = look.Closes || part.Text == "取消" ? Key.Escape : part.Text == "确定" ? Key.Enter : Key.None;
        (look.Key, look.NamesKey) = (part.Choice("key", usual), part.Get("key") is not null);
    });

    /// <summary>Names the textures that must be loaded for a part: its pictures that are no sprites of the skin.</summary>
    public static void Need(LayoutPart part, AssetSource source)
    {
        if (part.Get("pic") is { } path && path.Contains('/') && !part.Has("late")) source.Needs<Texture>(path);
    }

    /// <summary>Adds the rectangle and what the layout wants of it. Nodes of the world that stand in a window get one, too.</summary>
    public static Box AddBox(Node node, LayoutPart part)
    {
        var kind = part.Kind as UiKind ?? plain;
        var size = new Vector2(float.IsNaN(part.Size.X) ? kind.Width : part.Size.X, float.IsNaN(part.Size.Y) ? kind.Height : part.Size.Y);
        if (kind.Name == "button" && float.IsNaN(part.Size.X)) size.X = MathF.Max(size.X, WidthOf(part) + 40);
        if (part.Has("most")) size.Y = float.NaN;
        return node.Add<Box>(box =>
        {
            box.Home = part.IsTop ? null : node.Parent;
            box.Wishes = new()
            {
                Top = part.IsTop,
                Size = size,
                MostHeight = part.Number("most", float.PositiveInfinity),
                // A window lies a little below the middle, as its title stands out at the top.
                Place = part.Place ?? kind.Place ?? (part.IsTop && kind.Role == Role.Window ? new(null, new(0, -9, 0)) : null),
                Flow = FlowOf(part, kind),
                Side = SideOf(part),
                Gap = part.Number("gap", part.Has("grid") ? 6 : 8),
                PerLine = part.Get("grid") is null or "1" ? 0 : part.Whole("grid", 0),
                Padding = (kind.Role == Role.Text ? null : PaddingOf(part)) ?? kind.Padding,
                Role = kind.Role,
                Small = kind.Small,
                Apart = part.Has("row") || part.Has("grid") || part.Text is not null,
            };
        });
    }

    static readonly UiKind plain = new("plain");

    /// <summary>Reads the padding: one number for all sides, or one for left and right and one for top and bottom.</summary>
    static Vector4? PaddingOf(LayoutPart part) => part.Get("pad") is not { } text ? null
        : Numbers.TryParse(text, out float[] numbers) && numbers is [var across, var up] ? new(across, up, across, up)
        : new(part.Number("pad", 0));

    static FlowKind FlowOf(LayoutPart part, UiKind kind) =>
        part.Has("row") || (kind.Role == Role.Node && part.Text is not null) ? FlowKind.Row
        : part.Has("col") ? FlowKind.Column
        : part.Has("grid") ? FlowKind.Grid
        : part.Has("stack") ? FlowKind.Stack
        : kind.Flow;

    static Side SideOf(LayoutPart part) =>
        part.Has("left") ? Side.Left : part.Has("center") ? Side.Center : part.Has("right") ? Side.Right : Side.None;

    static Image AddImage(Node node, LayoutPart part, string sprite) => node.Add<Image>(i =>
    {
        (i.Sprite, i.Sizes, i.Depth) = (sprite, false, part.Whole("depth", 0));
        i.Color = part.Color("tint", Color.White);
        i.Alpha *= part.Number("alpha", 1);
        i.Grey = part.Has("grey");
    });

    static Ornament AddOrnament(Node node, LayoutPart part, string sprite, Vector4 margin = default) => node.Add<Ornament>(o =>
        (o.Sprite, o.Margin, o.Sizes, o.Depth) = (sprite, margin, false, part.Whole("depth", 0)));

    /// <summary>Shows a sprite of the skin or, if the name is a path, a texture.</summary>
    static void SetPicture(Image image, string? name)
    {
        if (name is null) return;
        if (name.Contains('/')) image.Texture = Pack.Find<Texture>(name);
        else image.Sprite = name;
    }

    // ---- texts

    static void AddText(Node node, LayoutPart part, UiKind kind)
    {
        if (part.Children.Exists(static c => c.Name == "Label") && kind.TextInside) return;
        var home = node;
        if (kind.TextInside)
        {
            home = new Node("Label", node);
            home.Add<Box>(b => (b.Home, b.Wishes) = (node, LabelWishes(kind, part)));
        }
        home.Add<Label>(label =>
        {
            label.Depth = part.Whole("depth", 0);
            label.SetStyle(StyleOf(part, kind, out var ground), ground);
            if (part.Has("color")) label.Color = part.Color("color", default);
            if (part.Has("alpha") && !kind.TextInside && kind.Role != Role.Node) label.Alpha *= part.Number("alpha", 1);
            label.Text = part.Text ?? "";
            label.Side = TextSide(part, kind);
            // The padding of a text becomes the margin of its label, within which the text is drawn.
            if (kind.Role == Role.Text) label.Margin = PaddingOf(part) ?? default;
            label.AtTop = part.Has("top");
            label.OneLine = part.Has("nowrap") || kind.Role == Role.Node || kind.Name == "title"
                || (kind.TextInside && kind.Name != "toggle");
            label.Sizes = kind.Role == Role.Text || kind.Name == "toggle";
        });
    }

    /// <summary>Where the text of a widget lies. It fills the widget, except for the name below a function's icon and the text beside a check
    /// box.</summary>
    static Wishes LabelWishes(UiKind kind, LayoutPart part) => kind.Name switch
    {
        "func" => new() { Role = Role.Text, Size = new(float.PositiveInfinity, 20), Place = new("b", new(0, -1, 0)) },
        "toggle" => new() { Role = Role.Text, Small = true },
        "input" => new() { Role = Role.Text, Size = new(float.PositiveInfinity), Flow = FlowKind.Stack },
        _ => new() { Role = Role.Text, Size = new(float.PositiveInfinity), Place = new("c", default) },
    };

    static Side TextSide(LayoutPart part, UiKind kind)
    {
        if (SideOf(part) is not Side.None and var side) return side;
        if (kind.Name is "toggle" or "input" || kind.Role == Role.Node) return Side.Left;
        bool centred = kind.TextInside || kind.Name == "title"
            || part.Parent?.Kind is UiKind { Role: Role.Window } or UiKind { TextInside: true };
        return centred ? Side.Center : Side.Left;
    }

    static TextStyle StyleOf(LayoutPart part, UiKind kind, out Ground ground)
    {
        ground = GroundAround(part);
        string name = part.Get("style") ?? StyleFlag(part) ?? kind.Text;
        if (kind.Name == "button" && (part.Has("jade") || part.Has("red"))) (name, ground) = ("jade", Ground.Jade);
        if (kind.Name == "tab" && part.Has("on")) name = "tab_on";
        var style = TextStyle.Find(name);
        if (style is null) part.Fault($"style={name}: {string.Join(", ", TextStyle.Names)} can stand here");
        style ??= TextStyle.Find("body")!;
        if (kind.Name is not ("button" or "tab" or "title" or "func" or "bar")) style = style.On(ground);
        // Golden buttons are as light as paper, so the colours of their texts must suit paper.
        if (name == "button" && (IsGoldenButton(part) || IsGoldenButton(part.Parent))) ground = Ground.Paper;
        return part.Has("size") ? style with { Size = part.Whole("size", style.Size) } : style;
    }

    static bool IsGoldenButton(LayoutPart? part) =>
        part is { Kind.Name: "button" } && !part.Has("jade") && !part.Has("red") && !part.Has("skin");

    static string? StyleFlag(LayoutPart part) => part.Has("hudtext") ? "hud"
        : Array.Find(["small", "big", "head", "num"], part.Has);

    static Ground GroundAround(LayoutPart part)
    {
        for (var p = part.Parent; p is not null; p = p.Parent)
            if (p.Kind is UiKind { Ground: { } ground }) return ground;
        return part.Kind is UiKind { Ground: { } own } ? own : Ground.World;
    }

    static float WidthOf(LayoutPart part)
    {
        if (part.Text is null) return 0;
        var placed = new PlacedText();
        placed.Set(part.Text, TextStyle.Find("button")!, Ground.Ink, 1, 0, -1);
        return placed.Width;
    }
}
