namespace Engine;

/// <summary>A finger, or the main button of the mouse, from pressing to letting go.</summary>
sealed class Finger(int number)
{
    const double DoubleClickSeconds = 0.3;
    /// <summary>As a part of the screen's height: a finger that moves less than this does not drag, as a hand is never quite still.</summary>
    const float StillWay = 0.015f;
    /// <summary>As a part of the screen's height: a hand that clicks in a hurry may slip so far. Such a click still counts if no list has been
    /// scrolled by it.</summary>
    const float LongestSlip = 0.04f;

    Node? pressed, lastClicked;
    double lastClick;
    Vector2 start, point;
    /// <summary>How far from its start the finger has been at most, in pixels.</summary>
    float away;
    bool dragging, inInterface;
    ITakesDrags? taker;
    /// <summary>All lists around the pressed node.</summary>
    readonly List<ITakesDrags> lists = [];

    public int Number => number;
    public bool Down { get; private set; }

    public void Press(Vector2 at)
    {
        (Down, start, point, away, dragging, taker) = (true, at, at, 0, false, null);
        pressed = Picking.At(at);
        // Whether the press hits the interface must be found out before the click, which may destroy the node.
        inInterface = Picking.InInterface(pressed);
        Input.Presses++;
        Input.PressedAt = at;
        Input.LastHit = pressed;
        Input.HitInterface = inInterface;
        Input.NoClick = false;
        Input.Selected = pressed;
        Takers.AddAll(pressed, lists);
        foreach (var list in lists) list.Hold(true);
        SendPress(true);
    }

    public void Move(Vector2 to)
    {
        if (!Down) return;
        away = MathF.Max(away, (to - start).Length());
        if (!dragging && away > StillWay * App.ScreenSize.Y)
        {
            dragging = true;
            taker = TakerOf(pressed, to - start);
            Input.NoClick = taker is not null;
            taker?.DragBegins(start);
        }
        var delta = to - point;
        if (!dragging || delta == default) return;
        point = to;
        if (taker is not null) taker.Drag(delta);
        else if (pressed.Exists) SendDrag(pressed, delta);
    }

    public void LetGo(Vector2 at)
    {
        if (!Down) return;
        Move(at);
        EndHold();
        var below = Picking.At(at);
        // In the world, people and the ground move below the pointer by themselves. So a click there belongs to what was pressed.
        bool elsewhere = inInterface && !ReferenceEquals(below, pressed);
        if (taker is null && !elsewhere && away < LongestSlip * App.ScreenSize.Y) dragging = false;
        bool second = !dragging && SecondClick.AsksAgain(pressed, at);
        if (!dragging && !second) SecondClick.Follows(pressed, inInterface, at);
        SendPress(false);
        if (taker is not null) taker.DragEnds();
        else if (pressed is null) return;
        else if (!pressed.Exists || !pressed.ActiveInTree) Input.Ignores("A click", pressed, "it went away before the button was let go");
        else if (elsewhere || dragging && !ReferenceEquals(below, pressed)) Drop(below);
        else if (dragging) Input.Ignores("A click", pressed, "the pointer moved too far meanwhile");
        else Click(pressed, second);
    }

    /// <summary>Ends the press without a click.</summary>
    public void BreakOff()
    {
        if (!Down) return;
        EndHold();
        Input.NoClick = true;
        SendPress(false);
        taker?.DragEnds();
    }

    void EndHold()
    {
        Down = false;
        foreach (var list in lists) list.Hold(false);
        lists.Clear();
    }

    void Drop(Node? target)
    {
        Input.Ignores("A click", pressed, "the button was let go elsewhere");
        if (dragging && target.Exists) Guard.Call(target.EventsIfAny?.Drop, target, pressed!);
    }

    /// <param name="second">The click only repeats the one before it, so it does nothing except complete a double click.</param>
    void Click(Node node, bool second)
    {
        if (RestsAtFirst.Holds(node))
        {
            Input.Ignores("A click", node, RestsAtFirst.Reason);
            return;
        }
        bool twice = ReferenceEquals(lastClicked, node) && Time.RealNow - lastClick < DoubleClickSeconds;
        (lastClicked, lastClick) = (twice ? null : node, Time.RealNow);
        if (second) Input.Ignores("A click", node, "the one just before it has asked for something or shows something new");
        else SecondClick.Watch(node);
        if (twice && node.Exists) Guard.Call(node.EventsIfAny?.DoubleClick, node);
    }

    public static void SendClick(Node node)
    {
        Messages.Send(node, static (component, _) => component.OnClick(), 0);
        Guard.Call(node.EventsIfAny?.Click, node);
    }

    void SendPress(bool down)
    {
        if (!pressed.Exists) return;
        Messages.Send(pressed, static (component, down) => component.OnPress(down), down);
        Guard.Call(pressed.EventsIfAny?.Press, pressed, down);
    }

    static void SendDrag(Node node, Vector2 delta)
    {
        Messages.Send(node, static (component, delta) => component.OnDrag(delta), delta);
        Guard.Call(node.EventsIfAny?.Drag, node, delta);
    }

    static ITakesDrags? TakerOf(Node? node, Vector2 way) =>
        !node.Exists || node.EventsIfAny?.Drag is not null || Array.Exists(node.Components, static c => c.Moments.OnDrag)
            ? null
            : Takers.Above(node, way);
}
