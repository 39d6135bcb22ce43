using System.Reflection;
using System.Text.RegularExpressions;
using Frame = Engine.Frame;

namespace Showcase;

/// <summary>Finds what looks broken, by the list from which the interface is drawn. All frames are in pixels of the screen.</summary>
sealed partial class LookCheck
{
    /// <summary>Differences of so many pixels are not visible enough to count.</summary>
    const float Slack = 3;
    /// <summary>The first levels of a node's path name a part of the HUD; deeper levels name rows or numbers in it.</summary>
    const int PartDepth = 4;

    readonly Node window;
    /// <summary>What is drawn in the window, in the order of drawing.</summary>
    readonly UiList.Entry[] drawn;

    LookCheck(Node window) => (this.window, drawn) = (window, [.. Drawn().Where(entry => NodeOf(entry)?.IsWithin(window) == true)]);

    /// <summary>Finds texts anywhere on the screen that no player should read, such as a key without its text.</summary>
    public static IEnumerable<string> OfTexts() =>
        from label in Drawn().Where(IsText).Select(entry => (Label)entry.Widget!)
        let printed = Printed(label)
        where !label.Raw && Unfinished().IsMatch(printed)
        select $"{label.Node.Place} shows \"{printed}\": a key, a colour code or a gap that was not filled";

    /// <summary>Finds buttons that are covered by names, bars or hints of the world, or by the words of the guide.</summary>
    public static IEnumerable<string> OfWorld()
    {
        List<(Node Button, Frame Seen)> buttons = [];
        foreach (var entry in Drawn())
        {
            if (entry.Area is HitBox { Node: var node } area && IsButton(node)) buttons.Add((node, FrameOf(entry, area).Cut(entry.Clip)));
            if (entry.Widget is not { } widget || widget.Alpha * entry.Brush.Alpha < 0.1f || !IsOfWorld(widget.Node)) continue;
            var over = entry.Brush.Around(widget is Label label ? InkOf(label) : widget.Area).Cut(entry.Clip);
            foreach (var (button, seen) in buttons)
                if (over.Cut(seen) is { Width: > Slack, Height: > Slack }) yield return $"{widget.Node.Place} lies over {button.Place}";
        }
    }

    /// <summary>All that can be read in the window, in the order of drawing.</summary>
    public static IEnumerable<string> TextsOf(Node window) =>
        new LookCheck(window).drawn.Where(IsText).Select(entry => Printed((Label)entry.Widget!));

    /// <summary>Each text and picture on the screen, with its place.</summary>
    public static HashSet<string> Seen() =>
        [.. from entry in Drawn()
            where entry.Widget is { } widget && widget.Alpha * entry.Brush.Alpha > 0.1f
            select $"{entry.Widget!.Node.Place} {(entry.Widget switch { Label label => Printed(label), Image image => image.Sprite, _ => "" })}"];

    /// <summary>The visible parts of the HUD, named by the upper levels of their paths.</summary>
    public static HashSet<string> PartsOfHud() =>
        [.. from entry in Drawn()
            where entry.Widget is { } widget && widget.Alpha * entry.Brush.Alpha > 0.1f && widget.Node.Place.StartsWith("ui_main_new/")
            select string.Join('/', entry.Widget!.Node.Place.Split('/').Take(PartDepth))];

    /// <summary>The faults in the window's layout at the present size of the screen.</summary>
    public static IEnumerable<string> Of(Node window)
    {
        var check = new LookCheck(window);
        return [.. check.Overflows(), .. check.TextFaults(), .. check.TextsOverIcons(), .. check.ControlFaults(), .. check.DeafNodes()];
    }

    /// <summary>Finds labels that still show the sample text of their layout, although a view should have written them.</summary>
    public static IEnumerable<string> OfSampleTexts(Node window)
    {
        var held = window.All<Component>().Where(component => component.GetType().Assembly == typeof(Game).Assembly)
            .SelectMany(LabelsOf).ToHashSet(ReferenceEqualityComparer.Instance);
        return from label in new LookCheck(window).drawn.Where(IsText).Select(entry => (Label)entry.Widget!)
               where !label.Written && !label.Raw && !ReferenceEquals(label.Node, window.FindOrNull("title"))
               where held.Contains(label) || Figure().IsMatch(label.Text)
               select $"{label.Node.Place} still shows \"{label.Text}\", the sample text of its layout";
    }

    IEnumerable<string> Overflows() =>
        from box in window.All<Engine.Box>()
        where box.State.Excess > Slack && box.Node.GetOrNull<ScrollView>() is null
        select $"{box.Node.Place}: its content is too high";

    IEnumerable<string> TextFaults()
    {
        List<(int At, Frame Seen)> texts = [];
        for (int i = 0; i < drawn.Length; i++)
        {
            if (!IsText(drawn[i]) || drawn[i].Widget is not Label { Scrolled: null } label) continue;
            var (ink, box) = (InkOf(label), label.Area);
            var seen = drawn[i].Brush.Around(ink);
            if (ink.Width > box.Width + Slack || ink.Height > box.Height + Slack) yield return $"{Quote(label)} is larger than its box";
            else if (IsCut(drawn[i], seen)) yield return $"{Quote(label)} is cut off";
            seen = seen.Cut(drawn[i].Clip);
            foreach (var (below, other) in texts)
                if (seen.Cut(other) is { Width: > Slack, Height: > Slack } both && !IsCoveredBetween(below, i, MiddleOf(both)))
                    yield return $"{Quote(label)} lies over {Quote((Label)drawn[below].Widget!)}";
            texts.Add((i, seen));
        }
    }

    /// <summary>Finds texts that have become so long that they reach an icon or a button of their group.</summary>
    IEnumerable<string> TextsOverIcons()
    {
        // A glow is only a light behind other things.
        int[] icons = [.. Enumerable.Range(0, drawn.Length).Where(i => IsPicture(drawn[i]) && drawn[i].Widget is not Image { Sprite: "glow" })];
        for (int i = 0; i < drawn.Length; i++)
        {
            if (!IsText(drawn[i]) || drawn[i].Widget is not Label { Scrolled: null, Node.Parent.Parent: { } group } label) continue;
            var ink = drawn[i].Brush.Around(InkOf(label)).Cut(drawn[i].Clip);
            foreach (int other in icons)
            {
                // The faces in a chat are children of their text, which leaves room for them.
                if (NodeOf(drawn[other]) is not { } icon || !icon.IsWithin(group) || icon.IsWithin(label.Node)) continue;
                var seen = drawn[other].Brush.Around(drawn[other].Widget!.Area).Cut(drawn[other].Clip);
                if (IsBeside(ink, seen) && ink.Cut(seen) is { Width: > Slack, Height: > Slack } both
                    && !IsCoveredBetween(Math.Min(i, other), Math.Max(i, other), MiddleOf(both)))
                    yield return $"{Quote(label)} runs into {icon.Place}";
            }
        }
    }

    /// <summary>Whether a text stands in one line with an icon, and not on it.</summary>
    static bool IsBeside(Frame text, Frame icon) =>
        MathF.Abs(MiddleOf(icon).Y - MiddleOf(text).Y) < icon.Height / 4 && !icon.Holds(MiddleOf(text));

    IEnumerable<string> ControlFaults()
    {
        List<(int At, Vector2 Middle)> controls = [];
        for (int i = 0; i < drawn.Length; i++)
        {
            if (drawn[i].Area is not HitBox { Node: var node } area || !IsButton(node)) continue;
            var seen = FrameOf(drawn[i], area);
            if (seen.Empty) continue;
            if (seen.Width < App.ScreenSize.X && IsCut(drawn[i], seen)) yield return $"{node.Place} leaves the screen or its panel";
            foreach (var (below, middle) in controls)
                if (seen.Cut(drawn[i].Clip).Holds(middle) && NodeOf(drawn[below]) is { } other && !node.IsWithin(other)
                    && seen.Width < App.ScreenSize.X / 2 && !IsCoveredBetween(below, i, middle))
                    yield return $"{other.Place} lies under {node.Place}";
            if (drawn[i].Clip.Holds(MiddleOf(seen))) controls.Add((i, MiddleOf(seen)));
        }
    }

    /// <summary>Finds nodes that wait for clicks but have no area, so that no click can reach them.</summary>
    IEnumerable<string> DeafNodes() =>
        from node in drawn.Select(entry => NodeOf(entry)!).Distinct()
        where node.GetOrNull<HitArea>() is null && HearsClicks(node)
        select $"{node.Place} waits for clicks and cannot be hit";

    static bool HearsClicks(Node node) => node.Events.Click is not null || node.GetOrNull<Buttons>() is { KnowsItsNode: true }
        || node.GetOrNull<OpensWindow>() is not null || node.GetOrNull<ClosesWindow>() is not null;

    /// <summary>Whether a background between two controls covers the lower one, as under a menu that has unfolded over it.</summary>
    bool IsCoveredBetween(int lower, int upper, Vector2 point) => drawn[(lower + 1)..upper].Any(entry =>
        entry.Widget is { } plate and not Label && !IsButton(plate.Node) && !plate.Node.IsWithin(NodeOf(drawn[lower])!)
        && (plate.Everywhere || entry.Brush.Around(plate.Area).Holds(point)));

    static Frame FrameOf(in UiList.Entry entry, HitBox area)
    {
        var (at, half) = (area.Center, area.Size / 2);
        return entry.Brush.Around(new(at.X - half.X, -at.Y - half.Y, at.X + half.X, half.Y - at.Y));
    }

    /// <summary>Whether the node belongs to the world's names and hints or to the words of the guide. The guide's hand may cover its button, and
    /// during a forced step its words may cover anything, since nothing else can be tapped.</summary>
    static bool IsOfWorld(Node? node)
    {
        bool words = false;
        for (; node is not null; node = node.Parent)
        {
            if (node.Name is "ui_names" or "auto_path" or "ui_collect") return true;
            if (node.Name == "Back") words = true;
            if (words && node.Name.StartsWith("Tip_", StringComparison.Ordinal)) return !GuideManager.Instance.IsEnforceUI;
        }
        return false;
    }

    /// <summary>Whether the clipping cuts a part off. Scrolling lists do not count, as they cut their content on purpose.</summary>
    static bool IsCut(in UiList.Entry entry, Frame seen) => NodeOf(entry)!.Above<ScrollView>() is null
        && seen.Cut(entry.Clip) is var left && (left.Width < seen.Width - Slack || left.Height < seen.Height - Slack);

    /// <summary>The frame of the letters themselves, without the space above and below the line.</summary>
    static Frame InkOf(Label label)
    {
        var (box, size) = (label.Area, label.PrintedSize);
        float air = MathF.Max(label.Placed.LineHeight - label.Placed.Size, 0) / label.TextScale / 2;
        float left = box.Left + (box.Width - size.X) * label.Side switch { Side.Center => 0.5f, Side.Right => 1, _ => 0 };
        float top = label.Start(box).Y;
        return new(left, top + air, left + size.X, top + size.Y - air);
    }

    /// <summary>The text as the player reads it, without its tags for colours and the like. A tag that is not understood remains.</summary>
    static string Printed(Label label)
    {
        label.SetFor(label.Area.Width);
        return string.Concat(label.Placed.Letters.ToArray().Select(letter => label.Text[letter.At]));
    }

    static List<UiList.Entry> Drawn()
    {
        Flow.Settle();
        var (list, view, all) = (new UiList(), new Engine.View(), new List<UiList.Entry>());
        foreach (var camera in Camera.InOrder)
        {
            view.Follow(camera);
            list.Gather(view);
            all.AddRange(list.Entries);
        }
        return all;
    }

    static IEnumerable<Label> LabelsOf(Component view) => view.GetType()
        .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Select(field => field.GetValue(view)).OfType<Label>();

    static bool IsText(UiList.Entry entry) =>
        entry.Widget is Label label && label.Alpha * entry.Brush.Alpha > 0.1f && entry.Brush.Scale > 0.01f && !string.IsNullOrWhiteSpace(label.Text);

    static bool IsButton(Node node) => node.GetOrNull<ButtonLook>() is not null || node.GetOrNull<Toggle>() is not null;
    static Node? NodeOf(in UiList.Entry entry) => entry.Widget?.Node ?? entry.Area?.Node;
    static Vector2 MiddleOf(Frame frame) => new((frame.Left + frame.Right) / 2, (frame.Top + frame.Bottom) / 2);
    static string Quote(Label label) => $"\"{(label.Text.Length > 12 ? label.Text[..12] + "…" : label.Text)}\" of {label.Node.Place}";

    [GeneratedRegex(@"^[A-Za-z]+_[A-Za-z0-9_-]+$|\{\d+(:[^}]*)?\}|\[([0-9a-zA-Z]{6}|-)\]|\\n")]
    private static partial Regex Unfinished();

    /// <summary>Matches texts with numbers, such as "3/5", "120" or "Lv.12".</summary>
    [GeneratedRegex(@"\d/\d|^[ -~]*\d\d[ -~]*$")]
    private static partial Regex Figure();
}
