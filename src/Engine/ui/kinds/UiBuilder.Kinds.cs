/*
 * Turns the attributes of a layout part into the components that make a node a window, grid,
 * button, slider, cell and so on. Each public method handles one kind and takes the node with its
 * part; tabs and check boxes share one private method, and the helpers for fills and inset images
 * serve several kinds. Cards and buttons need an Image on the node beforehand, while toggles and
 * pictures add one if it is missing.
 */
namespace Engine;

/// <summary>Adds what single kinds of widgets have beside their box, skin and text.</summary>
static partial class UiBuilder
{
    /// <summary>
    /// With Sizes off, the measuring of the flow passes over the hills, and the content alone sets
    /// the window's size.
    /// </summary>
    public static void AddWindow(Node node, LayoutPart part) => node.Add<Hills>(h => h.Sizes = false);
    public static void AddPaper(Node node, LayoutPart part) => node.Add<Hills>(h => (h.Sizes, h.Paper) = (false, true));

    public static void AddCard(Node node, LayoutPart part)
    {
        if (part.Has("on")) node.Get<Image>().Sprite = "card_on";
    }

    public static void AddGrid(Node node, LayoutPart part) => node.Add<Grid>(g =>
    {
        // Without a number, or with 1, the count is 0, which leaves it to the flow to find how
        // many cells fit.
        g.PerLine = part.Get("grid") is null or "1" ? 0 : part.Whole("grid", 0);
        // The cell is the step from one cell to the next, gap included. Left at zero, the step
        // comes from the measured cells.
        if (part.Has("cell")) g.Cell = part.Vector("cell", default) is var c ? new(c.X, c.Y) : default;
    });

    public static void AddScroll(Node node, LayoutPart part)
    {
        node.Add<ScrollView>(s => s.Horizontal = part.Has("across"));
        node.Add<ScrollBar>(b => b.Sizes = false);
    }

    public static void AddButton(Node node, LayoutPart part)
    {
        var image = node.Get<Image>();
        // A skin of its own wins over the colours, and jade wins over red.
        if (!part.Has("skin")) image.Sprite = part.Has("jade") ? "btn_jade" : part.Has("red") ? "btn_red" : "btn";
        image.GreySprite = "btn_off";
        // Keeps a button grey that was grey already.
        image.Grey |= part.Has("off");
        var look = node.Get<ButtonLook>();
        (look.ShownLit, look.ShownPressed) = (part.Get("state") == "hover", part.Get("state") == "press");
    }

    public static void AddTab(Node node, LayoutPart part) => AddToggle(node, part, "tab", tab: true);

    public static void AddToggle(Node node, LayoutPart part) => AddToggle(node, part, "chk", tab: false);

    static void AddToggle(Node node, LayoutPart part, string sprite, bool tab)
    {
        // A skin in the layout replaces the usual sprite, for the image as well as for the Toggle.
        sprite = part.Get("skin") ?? sprite;
        var image = node.GetOrNull<Image>() ?? AddImage(node, part, sprite);
        // The check box stands at the left of its text.
        image.Square = !tab;
        node.Add<Toggle>(t =>
        {
            (t.Sprite, t.Tab, t.Group, t.Call) = (sprite, tab, part.Whole("group", 0), part.Get("change"));
            // Begin comes last, when sprite, group and call are already set.
            t.Begin(part.Has("on"));
        });
        node.Add<TogglePress>();
    }

    public static void AddInput(Node node, LayoutPart part)
    {
        node.Add<InputMarks>(m => m.Sizes = false);
        node.Add<TextInput>(t =>
        {
            (t.Hint, t.Limit) = (part.Text ?? "", part.Whole("limit", 0));
            (t.Secret, t.Call) = (part.Has("secret"), part.Get("change"));
        });
        // The text has served as the hint above. From here on the part has a text, even if an
        // empty one.
        part.Text ??= "";
    }

    public static void AddSlider(Node node, LayoutPart part)
    {
        const float knob = 30, edge = 2, track = 10;
        // Margin above and below the track: (30 - 10) / 2 = 10. In a node 30 high the track is
        // thus 10 high, and the fill, 2 further in on each side, is 6.
        float high = (30 - track) / 2;
        AddOrnament(node, part, "track", new(0, high, 0, high));
        AddFill(node, part, "fill_jade", new(edge, high + edge, edge, high + edge));
        AddOrnament(node, part, "knob").Knob = knob;
        // The slider gets the same knob size as the ornament, so the two must change together.
        node.Add<Slider>(s => (s.Knob, s.Call) = (knob, part.Get("change"))).Begin(part.Number("value", 0.6f));
    }

    public static void AddBar(Node node, LayoutPart part)
    {
        AddOrnament(node, part, "bar");
        AddFill(node, part, "fill_" + part.Get("fill", "hp"), new(3));
        // Unlike AddSlider, this sets neither knob nor call.
        node.Add<Slider>().Begin(part.Number("value", 0.7f));
    }

    static void AddFill(Node node, LayoutPart part, string sprite, Vector4 margin)
    {
        var fill = AddImage(node, part, sprite);
        (fill.Margin, fill.Mode) = (margin, FillMode.Horizontal);
    }

    public static void AddPicture(Node node, LayoutPart part)
    {
        var image = node.GetOrNull<Image>() ?? AddImage(node, part, "");
        // Makes the picture count when the flow measures the node.
        image.Sizes = true;
        // A late picture is only requested here and shown once it has loaded.
        if (part.Has("late")) image.ShowWhenLoaded(Pack.FindRequest<Texture>(part.Get("pic", "")));
        else SetPicture(image, part.Get("pic"));
        image.Mode = part.Choice("mode", FillMode.None);
        image.Fill = part.Number("fill", 1);
        image.Inset = part.Number("inset", 0);
    }

    public static void AddCell(Node node, LayoutPart part)
    {
        // A quality replaces the plain cell background instead of lying over it.
        AddOrnament(node, part, part.Get("q") is { } quality ? "q_" + quality : "cell");
        if (part.Get("pic") is { } name) SetPicture(AddInside(node, part, 0.09f), name);
        if (part.Has("select")) AddOrnament(node, part, "select");
    }

    public static void AddFunction(Node node, LayoutPart part)
    {
        var image = AddImage(node, part, part.Get("pic", "ico_bag"));
        // Only an image with a text beside it is kept square.
        image.Square = part.Text is not null;
    }

    public static void AddSkill(Node node, LayoutPart part)
    {
        AddOrnament(node, part, "disc_dark");
        SetPicture(AddInside(node, part, 0.045f), part.Get("pic"));
        // The shade has the same inset as the picture, so it covers just that. Its fill comes from
        // "cd" and is 0 without it.
        var shade = AddInside(node, part, 0.045f);
        (shade.Sprite, shade.Mode, shade.Reversed, shade.Color) = ("disc", FillMode.Radial, true, Color.Hex("080c10b0"));
        shade.Fill = part.Number("cd", 0);
        AddOrnament(node, part, "skillring");
    }

    public static void AddPortrait(Node node, LayoutPart part)
    {
        // Without a picture of its own the portrait shows "face".
        SetPicture(AddInside(node, part, 0.065f), part.Get("pic", "face"));
        AddOrnament(node, part, "ring");
    }

    /// <summary>Adds an image with a margin that grows with the node.</summary>
    static Image AddInside(Node node, LayoutPart part, float inset)
    {
        // The image starts without a sprite; callers set a picture or sprite afterwards.
        var image = AddImage(node, part, "");
        image.Inset = inset;
        return image;
    }
}
