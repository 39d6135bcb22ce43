/*
 * Supplies the kinds of interface parts that LayoutKinds finds by reflection and keeps in one
 * dictionary by name, which LayoutKinds.Find searches. Apart from root, each entry is a UiKind
 * holding defaults; UiBuilder.Build reads them for each part, and what the layout line says itself
 * mostly wins over them. The extra method of an entry runs after the skin's image is added and
 * before the text. Several names are compared literally in UiBuilder, such as "button", "close",
 * "scroll" and "toggle", so renaming an entry here also changes how it behaves.
 */
namespace Engine;

/// <summary>The words by which layouts name the parts of the interface.</summary>
sealed class UiKinds : LayoutKinds
{
    /// <summary>A length that takes all the room there is.</summary>
    const float Whole = float.PositiveInfinity;

    /// <summary>
    /// AddBox uses a kind's place only if the line gives none, so a back, mask or select with its
    /// own place leaves the middle.
    /// </summary>
    static readonly Place middle = new("c", default);

    /// <summary>
    /// The order has no effect, as the kinds are looked up by name. A name used twice, here or in
    /// another LayoutKinds class, makes the building of the dictionary throw at the first lookup.
    /// </summary>
    public override IEnumerable<LayoutKind> All => [root, .. Surfaces, .. Texts, .. Controls, .. Pictures];

    /// <summary>
    /// As this is no UiKind, LayoutBuilder gives it a box with the plain defaults if it is flat,
    /// and it knows none of the flow flags such as "row" or "pad".
    /// </summary>
    static readonly LayoutKind root = new("root", "", static (node, _) => node.Add<UiRoot>());

    /// <summary>
    /// A size left out is NaN and follows the content; the line replaces each axis alone, so a
    /// strip with only its height set to 40 keeps its endless width. Ground is sought upwards from
    /// a text's parent: a label in a node in a paper gets Ground.Paper, because node sets none.
    /// </summary>
    static UiKind[] Surfaces =>
    [
        new("node") { Role = Role.Node, Text = "caption" },
        new("window", "modal", UiBuilder.AddWindow)
        {
            Role = Role.Window, Skin = "win", Padding = new(26, 42, 26, 24), Ground = Ground.Ink, Touch = true,
        },
        new("box") { Role = Role.Sheet, Skin = "box", Width = Whole, Padding = new(10), Ground = Ground.Ink },
        new("card", "on", UiBuilder.AddCard)
        {
            Role = Role.Sheet, Skin = "card", Width = Whole, Padding = new(10), Flow = FlowKind.Card,
            Ground = Ground.Ink, Touch = true,
        },
        new("paper", "", UiBuilder.AddPaper) { Role = Role.Sheet, Skin = "paper", Width = Whole, Padding = new(16), Ground = Ground.Paper },
        new("tip") { Skin = "tip", Padding = new(18), Ground = Ground.Ink, Touch = true },
        new("hud") { Skin = "hud", Padding = new(8), Ground = Ground.World },
        new("hudbox") { Skin = "hudbox", Padding = new(8), Ground = Ground.World },
        new("strip") { Skin = "strip", Width = Whole, Height = 32, Padding = new(4), Ground = Ground.Ink },
        new("line") { Skin = "line", Width = Whole, Height = 5 },
        new("grid", "cell", UiBuilder.AddGrid) { Role = Role.Grid, Flow = FlowKind.Grid },
        new("scroll", "across most", UiBuilder.AddScroll) { Width = Whole, Height = Whole, Padding = new(0, 0, 16, 0), Touch = true },
        new("back") { Skin = "white", Width = Whole, Height = Whole, Place = middle, Touch = true },
        new("mask") { Skin = "white", Width = Whole, Height = Whole, Place = middle },
        new("select") { Skin = "select", Width = Whole, Height = Whole, Place = middle },
    ];

    /// <summary>
    /// Role.Text gives label and count a Label component even when the line has no text, then with
    /// an empty string. Their padding becomes the margin of that label instead of the padding of
    /// the box.
    /// </summary>
    static UiKind[] Texts =>
    [
        new("label") { Role = Role.Text },
        new("count") { Role = Role.Text, Text = "num" },
        // A title reaches beyond the top of its window, and must not let a click through to what lies behind.
        new("title") { Skin = "title", Width = 250, Height = 56, Text = "title", Place = new("t", new(0, -25, 0)), Touch = true },
        new("list", "", static (node, _) => node.Add<TextList>()) { Role = Role.Sheet, Width = Whole, Height = Whole, Touch = true },
    ];

    /// <summary>
    /// TextInside moves the text to a child node "Label", unless the layout already has a child of
    /// that name. Tab and toggle leave Button unset, so they get no ButtonLook from
    /// UiBuilder.Build.
    /// </summary>
    static UiKind[] Controls =>
    [
        new("button", "jade red off state", UiBuilder.AddButton)
        {
            // The width is a minimum while the line gives none: AddBox takes the larger of 124 and
            // the text's width plus 40, so a text 100 wide makes 140 and one 60 wide stays at 124.
            Role = Role.Button, Width = 124, Height = 46, Small = true, Skin = "btn",
            Text = "button", TextInside = true, Touch = true, Button = true,
        },
        new("close")
        {
            Role = Role.Button, Width = 46, Height = 46, Small = true, Skin = "close",
            Place = new("tr", new(-8, -12, 0)), Touch = true, Button = true,
        },
        new("tab", "on group change", UiBuilder.AddTab)
        {
            Width = 112, Height = 42, Small = true, Text = "tab", TextInside = true, Touch = true,
        },
        new("toggle", "on group change", UiBuilder.AddToggle)
        {
            Role = Role.Toggle, Height = 30, Small = true, Flow = FlowKind.Row, Padding = new(38, 0, 0, 0),
            TextInside = true, Touch = true,
        },
        new("input", "secret limit change", UiBuilder.AddInput)
        {
            Width = Whole, Height = 38, Skin = "input", Padding = new(12, 0, 12, 0), TextInside = true, Touch = true,
        },
        new("slider", "value change", UiBuilder.AddSlider)
        {
            Width = Whole, Height = 30, Text = "num", TextInside = true, Touch = true,
        },
        new("bar", "value fill", UiBuilder.AddBar) { Width = Whole, Height = 18, Text = "num", TextInside = true },
    ];

    /// <summary>
    /// An icon has Button but not Touch, so it gets a ButtonLook, and a HitBox only if the line
    /// says "touch". A "pic" with a slash is a texture path that Need asks for ahead, unless the
    /// line says "late".
    /// </summary>
    static UiKind[] Pictures =>
    [
        new("sprite", "pic fill mode", UiBuilder.AddPicture) { Role = Role.Picture, Small = true },
        new("texture", "pic fill mode late inset", UiBuilder.AddPicture) { Role = Role.Picture, Width = 64, Height = 64, Small = true },
        new("icon", "pic fill mode", UiBuilder.AddPicture)
        {
            Role = Role.Picture, Width = 60, Height = 60, Small = true, Button = true,
        },
        new("cell", "pic q select", UiBuilder.AddCell)
        {
            Role = Role.Picture, Width = 80, Height = 80, Small = true, Flow = FlowKind.Stack, Touch = true,
        },
        new("func", "pic", UiBuilder.AddFunction)
        {
            Role = Role.Picture, Width = 62, Height = 74, Small = true, Flow = FlowKind.Stack,
            Text = "func", TextInside = true, Touch = true, Button = true,
        },
        new("skill", "pic cd", UiBuilder.AddSkill)
        {
            Role = Role.Picture, Width = 74, Height = 74, Small = true, Touch = true, Button = true,
        },
        new("portrait", "pic", UiBuilder.AddPortrait)
        {
            Role = Role.Picture, Width = 92, Height = 92, Small = true, Touch = true, Button = true,
        },
        new("notify") { Skin = "notify", Width = 18, Height = 18, Small = true, Place = new("tr", default) },
    ];
}
