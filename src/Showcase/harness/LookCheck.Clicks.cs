using System.Reflection;
using Frame = Engine.Frame;

namespace Showcase;

// Checks of the clicks: whatever the player sees on top at a point must also get the click there.
partial class LookCheck
{
    /// <summary>Each picture is tried at points in this number of rows and columns.</summary>
    const int Rows = 5;

    /// <summary>The visible part of a picture or of an area that takes clicks, with its number in the order of drawing.</summary>
    readonly record struct Patch(int Order, Node Node, Frame Seen);

    /// <summary>Faults in all open windows, except those that leave the game playable beside them, and in the words of the guide.</summary>
    public static IEnumerable<string> OfClicks()
    {
        Node[] windows =
            [.. Playing.OpenWindows.Where(name => !UIManager.Instance.getSourceVo(name)!.beYaogan).Select(UIManager.Instance.getUIFromMemory).OfType<Node>()];
        var guide = GuideManager.Instance is { IsEnforceUI: false, _onlyBind: { Exists: true } bind } ? bind.GetTipGuideTransform() : null;
        return OfClicks([.. windows.Append(guide?.Find("Offset/Back")).OfType<Node>()]).Concat(windows.SelectMany(OfDoubledClicks));
    }

    /// <summary>Finds rows that handle one click several times, since their list adds a handler each time it is drawn.</summary>
    static IEnumerable<string> OfDoubledClicks(Node window) =>
        from area in window.All<HitArea>()
        let click = area.Node.EventsIfAny?.Click
        where click is not null
        from heard in click.GetInvocationList().CountBy(MethodOf)
        where heard.Value > 1
        select $"{area.Node.Place}: {heard.Key.DeclaringType}.{heard.Key.Name} hears one click several times";

    /// <summary>The method that handles a click in the end: <see cref="UIBase.RegistUIButton(Node, Action{Node})"/> wraps the action that it is
    /// given.</summary>
    static MethodInfo MethodOf(Delegate handler) =>
        handler.Target?.GetType().GetField("action")?.GetValue(handler.Target) is Delegate given ? MethodOf(given) : handler.Method;

    /// <summary>Finds clicks on these nodes that reach something behind them, and clicks that are lost although a control behind waits for
    /// them.</summary>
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

        // The background of a panel need not react to clicks if controls lie on it.
        bool HoldsControls(Patch plate) => areas.Exists(other => other.Order > plate.Order && Hears(other.Node)
            && (other.Node.IsWithin(plate.Node) || (PanelOf(other) == PanelOf(plate) && plate.Seen.Holds(MiddleOf(other.Seen)))));

        // The control behind an area without reaction that would take the click. Controls of other panels don't count, as a small panel may cover
        // them.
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

        // Whether the click on a picture wrongly reaches this area. A picture may decorate a button of its own panel, or lie on a dimmed background
        // that takes clicks anywhere. An area that fills the screen takes the clicks beside its panel, and those on it only if the panel has no other
        // control.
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

    /// <summary>Whether a press, a drag or a click on the node does something. The mere look of a pressed button does not count.</summary>
    static bool Hears(Node node) => node.EventsIfAny is not (null or { Click: null, DoubleClick: null, Press: null, Drag: null })
        || Array.Exists(node.Components, static component =>
            component is not (ButtonLook or ButtonPress) && component.Moments is { OnClick: true } or { OnPress: true } or { OnDrag: true });

    static bool Acts(Node node) => node.EventsIfAny?.Click is not null || Array.Exists(node.Components, component => component.Moments.OnClick);

    /// <summary>Whether the entry is a picture. The frame around a selected cell does not count, nor an effect that moves or fades.</summary>
    static bool IsPicture(in UiList.Entry entry) => entry.Widget is Ornament or Image { Texture.Exists: true } or Image { Sprite: not ("" or "select") }
        && entry.Widget.Alpha * entry.Brush.Alpha > 0.3f && Tween.On(entry.Widget.Node, TweenKind.Move) is null
        && Tween.On(entry.Widget.Node, TweenKind.Fade) is not { To.X: 0 };
}
