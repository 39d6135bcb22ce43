using System.Reflection;
using Frame = Engine.Frame;

namespace Showcase;

// What is painted on top of a point must also take the click there.
partial class LookCheck
{
    /// <summary>So many rows and columns of points are tried on each picture.</summary>
    const int Rows = 5;

    /// <summary>A picture, or an area that can be touched, as far as it can be seen, and its number in the order of drawing.</summary>
    readonly record struct Patch(int Order, Node Node, Frame Seen);

    /// <summary>In all windows but those beside which one plays on, and on the guide's words.</summary>
    public static IEnumerable<string> OfClicks()
    {
        Node[] windows =
            [.. Playing.OpenWindows.Where(name => !UIManager.Instance.getSourceVo(name)!.beYaogan).Select(UIManager.Instance.getUIFromMemory).OfType<Node>()];
        var guide = GuideManager.Instance is { IsEnforceUI: false, _onlyBind: { Exists: true } bind } ? bind.GetTipGuideTransform() : null;
        return OfClicks([.. windows.Append(guide?.Find("Offset/Back")).OfType<Node>()]).Concat(windows.SelectMany(OfDoubledClicks));
    }

    /// <summary>A list that adds a handler to its rows each time it is drawn does with one click what was meant for many.</summary>
    static IEnumerable<string> OfDoubledClicks(Node window) =>
        from area in window.All<HitArea>()
        let click = area.Node.EventsIfAny?.Click
        where click is not null
        from heard in click.GetInvocationList().CountBy(MethodOf)
        where heard.Value > 1
        select $"{area.Node.Place}: {heard.Key.DeclaringType}.{heard.Key.Name} hears one click several times";

    /// <summary>What <see cref="UIBase.RegistUIButton(Node, Action{Node})"/> adds only calls the action that it was given.</summary>
    static MethodInfo MethodOf(Delegate handler) =>
        handler.Target?.GetType().GetField("action")?.GetValue(handler.Target) is Delegate given ? MethodOf(given) : handler.Method;

    /// <summary>Clicks on these nodes that go to what lies behind, or to what waits for clicks beside a small panel.</summary>
    public static IEnumerable<string> OfClicks(Node[] tops)
    {
        var screen = new Frame(0, 0, App.ScreenSize.X, App.ScreenSize.Y);
        List<Patch> pictures = [], areas = [];
        foreach (var entry in Drawn())
        {
            int order = pictures.Count + areas.Count;
            if (entry.Widget is { Everywhere: true } dimmer) areas.Add(new(order, dimmer.Node, screen));
            else if (entry.Area is HitBox area) areas.Add(new(order, area.Node, FrameOf(entry, area).Cut(entry.Clip).Cut(screen)));
            else if (IsPicture(entry)) pictures.Add(new(order, entry.Widget!.Node, entry.Brush.Around(entry.Widget.Area).Cut(entry.Clip).Cut(screen)));
        }
        foreach (var picture in pictures.Where(picture => !picture.Seen.Empty && tops.Any(picture.Node.IsWithin)))
            if (PointsOn(picture.Seen).Select(point => OtherTaker(picture, point)).FirstOrDefault(taker => taker is not null) is { } taker)
                yield return $"A click on {picture.Node.Place} goes to {taker}";
        foreach (var area in areas.Where(area => !area.Seen.Empty && area.Seen != screen && tops.Any(area.Node.IsWithin)))
            if (!Hears(area.Node) && !HoldsControls(area)
                && PointsOn(area.Seen).Select(point => Behind(area, point)).FirstOrDefault(behind => behind is not null) is { } behind)
                yield return $"A click on {area.Node.Place} is lost, and {behind} waits for it";

        // Beside what can be pressed on a plate, its ground may well be silent.
        bool HoldsControls(Patch plate) => areas.Exists(other => other.Order > plate.Order && Hears(other.Node)
            && (other.Node.IsWithin(plate.Node) || (PanelOf(other) == PanelOf(plate) && plate.Seen.Holds(MiddleOf(other.Seen)))));

        // A small panel may cover what it likes.
        string? Behind(Patch deaf, Vector2 point)
        {
            var there = areas.FindAll(area => area.Seen.Holds(point));
            return there[^1] == deaf && there.FindLast(area => Hears(area.Node)) is { Node: { } taker } behind && Acts(taker)
                && behind.Seen != screen && PanelOf(behind) == PanelOf(deaf) ? taker.Place : null;
        }

        string? OtherTaker(Patch picture, Vector2 point)
        {
            int found = areas.FindLastIndex(area => area.Seen.Holds(point));
            if (found >= 0 && !IsOther(picture, areas[found])) return null;
            bool covered = pictures.Exists(other => other.Order > picture.Order && other.Node != picture.Node && other.Seen.Holds(point));
            return covered ? null : found < 0 ? "the world" : areas[found].Node.Place;
        }

        // A picture may well decorate a button of its own panel, or stand before a shade that waits for a click anywhere. What fills the screen
        // unseen is for clicks beside its panel, or also on it if there is nothing else to press, as on an explanation.
        bool IsOther(Patch picture, Patch area)
        {
            if (picture.Node.IsWithin(area.Node) || !Acts(area.Node)) return false;
            bool samePanel = PanelOf(area) == PanelOf(picture);
            return area.Order < picture.Order ? !samePanel && !pictures.Exists(shade => shade.Node == area.Node && shade.Seen == screen)
                : samePanel && area.Seen == screen && areas.Exists(other => other.Order > area.Order && PanelOf(other) == PanelOf(area) && Acts(other.Node));
        }
    }

    static IEnumerable<Vector2> PointsOn(Frame seen) =>
        from row in Enumerable.Range(0, Rows * Rows)
        select new Vector2(seen.Left + seen.Width * (row % Rows + 0.5f) / Rows, seen.Top + seen.Height * (row / Rows + 0.5f) / Rows);

    static Panel? PanelOf(Patch patch) => patch.Node.Above<Panel>();

    /// <summary>A press, a drag or a click on it does something. That a button gives way to the finger is not enough.</summary>
    static bool Hears(Node node) => node.EventsIfAny is not (null or { Click: null, DoubleClick: null, Press: null, Drag: null })
        || Array.Exists(node.Components, static component =>
            component is not ButtonLook && component.Moments is { OnClick: true } or { OnPress: true } or { OnDrag: true });

    static bool Acts(Node node) => node.EventsIfAny?.Click is not null || Array.Exists(node.Components, component => component.Moments.OnClick);

    /// <summary>Neither the frame around what is chosen nor an effect, which flies or fades away.</summary>
    static bool IsPicture(in UiList.Entry entry) => entry.Widget is Ornament or Image { Texture.Exists: true } or Image { Sprite: not ("" or "select") }
        && entry.Widget.Alpha * entry.Brush.Alpha > 0.3f && Tween.On(entry.Widget.Node, TweenKind.Move) is null
        && Tween.On(entry.Widget.Node, TweenKind.Fade) is not { To.X: 0 };
}
