namespace Engine;

/// <summary>
/// A hand often clicks twice where it means once. The second click would ask for the same again, or press what the first one has just
/// opened or uncovered below the pointer, so it does nothing. Within the world it counts: there, things move below the pointer by themselves.
/// </summary>
static class SecondClick
{
    const double Pause = 0.3;
    /// <summary>Desktops take so slow a click for a double one, too. Where the hand may go on with the same, it would be too long to wait.</summary>
    const double SlowPause = 0.5;
    /// <summary>A click that is no farther away is at the same place. As a part of the screen's height.</summary>
    const float Near = 0.02f;

    /// <summary>HadGone: before the button was let go, as tips go when somebody presses beside them. He has seen what lies below them.</summary>
    static (Node? Node, string? Name, string Words, bool InInterface, bool HadGone, Vector2 Place, int Requests, int NewPages,
        int MeantOnce) last;
    static double? lastClick;
    /// <summary>The number of the last request for which that click has asked; null if for none, or if the player has done something else
    /// meanwhile.</summary>
    static int? lastAsked;
    /// <summary>The button that Enter has pressed last, and the numbers of what this has asked for.</summary>
    static (Node? Button, string? Name, int After, int UpTo, double Time) entered;

    public static int NewPages { get; set; }
    public static int MeantOnce { get; set; }

    /// <summary>A press that meets something else than the click before it at this place: that one has opened or closed a part of the
    /// interface, and the hand still means what it has seen.</summary>
    public static bool MeetsSomethingNew(Node? node, Vector2 at, float near = Near)
    {
        if (ReferenceEquals(node, last.Node) || !IsNear(at, near)) return false;
        bool inInterface = Picking.InInterface(node);
        return (last.InInterface || inInterface) && (IsSoonAfter(lastClick)
            || !last.HadGone && IsSoonAfter(lastClick, SlowPause) && !(inInterface && MeantOnce == last.MeantOnce && GoesOnWith(node!, last.Name)));
    }

    /// <summary>The next line of a talk, the next row's award, or the cross of the window below: he goes on with what he does. But the next
    /// question may be about anything.</summary>
    static bool GoesOnWith(Node node, string? before) =>
        node.Name == before && !RestsAtFirst.Guards(node) || Closes(node.Name) && before is not null && Closes(before);

    static bool Closes(string name) => name.Contains("close", StringComparison.OrdinalIgnoreCase);

    /// <summary>A click on the same button as the one before it, which has asked for something or shows something new by now.</summary>
    public static bool AsksAgain(Node? node, Vector2 at)
    {
        if (!last.InInterface || !ReferenceEquals(node, last.Node)) return false;
        return TurnsBack(node, at) || IsSoonAfter(lastClick) && (OpenRequests.Count != last.Requests || NewPages != last.NewPages)
            || lastAsked is { } asked && OpenRequests.Any(after: last.Requests, upTo: asked) && Time.RealNow - lastClick < OpenRequests.LongestWait;
    }

    /// <summary>What was pressed would take back by now what it has done, or offers the opposite or the next thing, which the hand has not read.
    /// New pages have a pause of their own.</summary>
    public static bool TurnsBack(Node? node, Vector2 at) => ReferenceEquals(node, last.Node) && IsSoonAfter(lastClick, SlowPause)
        && (MeantOnce != last.MeantOnce || IsNear(at) && NewPages == last.NewPages && WordsOn(node) != last.Words);

    /// <summary>A number may count down what is left, or what has been done.</summary>
    static string WordsOn(Node? node) =>
        node.Exists && node.All<Label>() is [var label, ..] ? string.Concat(label.Text.Where(static letter => !char.IsAsciiDigit(letter))) : "";

    /// <summary>So soon after a click on this node or at this place that the hand may have meant only that one.</summary>
    public static bool MayBe(Node? node, Vector2 at, float near = Near) => IsSoonAfter(lastClick)
        && (ReferenceEquals(node, last.Node) || IsNear(at, near));

    static bool IsNear(Vector2 at, float near = Near) => (at - last.Place).Length() < near * App.ScreenSize.Y;

    /// <summary>What comes in this frame may have been pressed at its beginning; and a frame that opens a window can be long.</summary>
    public static bool IsSoonAfter(double? time, double pause = Pause) => Time.RealNow - Time.RealDelta - time < pause;

    /// <summary>The next click is measured by this one.</summary>
    public static void Follows(Node? node, bool inInterface, Vector2 at) =>
        (last, lastClick, lastAsked) = ((node, node?.Name, WordsOn(node), inInterface, node is not null && !(node.Exists && node.ActiveInTree),
            at, OpenRequests.Count, NewPages, MeantOnce), Time.RealNow, null);

    /// <summary>Sends the click, and notes whether it asks for anything.</summary>
    public static void Watch(Node node)
    {
        int requests = OpenRequests.Count;
        Finger.SendClick(node);
        lastAsked = OpenRequests.Count != requests ? OpenRequests.Count : null;
    }

    /// <summary>Enter clicks a button. On a slow link a hand that sees nothing happen presses it again, which asks for nothing more. Nor does
    /// it say yes to what the first one has just opened.</summary>
    public static void Enter(Node button)
    {
        bool same = ReferenceEquals(button, entered.Button);
        if (Input.EntersAgain && (same
            ? OpenRequests.Any(entered.After, entered.UpTo) && Time.RealNow - entered.Time < OpenRequests.LongestWait
            : IsSoonAfter(entered.Time, SlowPause) && !GoesOnWith(button, entered.Name)))
        {
            Input.Ignores("Enter", button, same ? "what it has asked for just before is not answered yet" : "the one just before it has opened this");
            return;
        }
        var (name, requests) = (button.Name, OpenRequests.Count);
        Finger.SendClick(button);
        entered = (button, name, requests, OpenRequests.Count, Time.RealNow);
    }

    /// <summary>Enter has clicked a button just before, and he has done nothing else since.</summary>
    public static bool FollowsEnter => Input.EntersAgain && IsSoonAfter(entered.Time, SlowPause);

    /// <summary>A click that came after this time was not passed over.</summary>
    public static bool HasHeardSince(double time) => lastClick > time;

    /// <summary>And it has asked for something at once.</summary>
    public static bool HasAskedSince(double time) => lastAsked is not null && lastClick > time;

    /// <summary>Whoever presses a key between two clicks means both.</summary>
    public static void KeyPressed() => lastAsked = null;

    public static void Reset() => (last, lastClick, lastAsked, entered) = (default, null, null, default);
}
