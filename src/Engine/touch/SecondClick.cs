namespace Engine;

/// <summary>Players often click twice where they mean once. The second click would ask for the same again, or press what the first one has just
/// opened or uncovered below the pointer, so it does nothing. In the world it counts, as things there move below the pointer by themselves.</summary>
static class SecondClick
{
    const double Pause = 0.3;
    /// <summary>Desktops still take two clicks with so long a pause for a double click. Where the player may want to click on quickly, the shorter
    /// pause holds.</summary>
    const double SlowPause = 0.5;
    /// <summary>As a part of the screen's height: two clicks that are no farther apart are at the same place.</summary>
    const float Near = 0.02f;

    /// <summary>The last click. HadGone is true if its node went away before the button was let go, as tips do when the player presses beside them:
    /// he has then seen what lies below.</summary>
    static (Node? Node, string? Name, string Words, bool InInterface, bool HadGone, Vector2 Place, int Requests, int NewPages,
        int MeantOnce) last;
    static double? lastClick;
    /// <summary>The number of the last request that the last click has caused. Null if there was none, or if the player has pressed a key
    /// since.</summary>
    static int? lastAsked;
    /// <summary>The button that Enter has clicked last, and the numbers of the requests that this has caused.</summary>
    static (Node? Button, string? Name, int After, int UpTo, double Time) entered;

    public static int NewPages { get; set; }
    public static int MeantOnce { get; set; }

    /// <summary>Whether a press meets another node than the click just before it at this place. That click has then opened or closed a part of the
    /// interface, and the player still means what he saw before.</summary>
    public static bool MeetsSomethingNew(Node? node, Vector2 at, float near = Near)
    {
        if (ReferenceEquals(node, last.Node) || !IsNear(at, near)) return false;
        bool inInterface = Picking.InInterface(node);
        return (last.InInterface || inInterface) && (IsSoonAfter(lastClick)
            || !last.HadGone && IsSoonAfter(lastClick, SlowPause) && !(inInterface && MeantOnce == last.MeantOnce && GoesOnWith(node!, last.Name)));
    }

    /// <summary>Whether the player may be going on with the same thing: the next line of a talk, the next row's award, or the cross of the window
    /// below. Questions that must be read first are excluded, as the next one may be about anything.</summary>
    static bool GoesOnWith(Node node, string? before) =>
        node.Name == before && !RestsAtFirst.Guards(node) || Closes(node.Name) && before is not null && Closes(before);

    static bool Closes(string name) => name.Contains("close", StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether this is a second click on a button that has asked for something, or shows something new, since the first click.</summary>
    public static bool AsksAgain(Node? node, Vector2 at)
    {
        if (!last.InInterface || !ReferenceEquals(node, last.Node)) return false;
        return TurnsBack(node, at) || IsSoonAfter(lastClick) && (OpenRequests.Count != last.Requests || NewPages != last.NewPages)
            || lastAsked is { } asked && OpenRequests.Any(after: last.Requests, upTo: asked) && Time.RealNow - lastClick < OpenRequests.LongestWait;
    }

    /// <summary>Whether a second click would undo what the first one has done, or press a button that says something else since then, which the
    /// player has not read yet. New pages have a pause of their own.</summary>
    public static bool TurnsBack(Node? node, Vector2 at) => ReferenceEquals(node, last.Node) && IsSoonAfter(lastClick, SlowPause)
        && (MeantOnce != last.MeantOnce || IsNear(at) && NewPages == last.NewPages && WordsOn(node) != last.Words);

    /// <summary>The button's text without digits, as a number in it may only count what is left or what has been done.</summary>
    static string WordsOn(Node? node) =>
        node.Exists && node.All<Label>() is [var label, ..] ? string.Concat(label.Text.Where(static letter => !char.IsAsciiDigit(letter))) : "";

    /// <summary>Whether the last click on this node or at this place was so recent that the player may have meant only that one.</summary>
    public static bool MayBe(Node? node, Vector2 at, float near = Near) => IsSoonAfter(lastClick)
        && (ReferenceEquals(node, last.Node) || IsNear(at, near));

    static bool IsNear(Vector2 at, float near = Near) => (at - last.Place).Length() < near * App.ScreenSize.Y;

    /// <summary>Whether hardly any time has passed since the given moment. It is counted up to the beginning of this frame, as a click that arrives
    /// in it may have been made then, and a frame that opens a window can be long.</summary>
    public static bool IsSoonAfter(double? time, double pause = Pause) => Time.RealNow - Time.RealDelta - time < pause;

    /// <summary>Remembers this click, so that the next one can be compared with it.</summary>
    public static void Follows(Node? node, bool inInterface, Vector2 at) =>
        (last, lastClick, lastAsked) = ((node, node?.Name, WordsOn(node), inInterface, node is not null && !(node.Exists && node.ActiveInTree),
            at, OpenRequests.Count, NewPages, MeantOnce), Time.RealNow, null);

    /// <summary>Sends the click, and notes whether it causes a request to the server.</summary>
    public static void Watch(Node node)
    {
        int requests = OpenRequests.Count;
        Finger.SendClick(node);
        lastAsked = OpenRequests.Count != requests ? OpenRequests.Count : null;
    }

    /// <summary>Clicks a button because Enter was pressed. On a slow link, a player who sees nothing happen presses Enter again, which must not ask
    /// for the same a second time. Nor may it say yes to what the first press has just opened.</summary>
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

    /// <summary>Whether Enter has clicked a button just before, and the player has done nothing else since.</summary>
    public static bool FollowsEnter => Input.EntersAgain && IsSoonAfter(entered.Time, SlowPause);

    /// <summary>Whether a click since this time has counted, instead of being ignored as a second one.</summary>
    public static bool HasHeardSince(double time) => lastClick > time;

    /// <summary>Whether the last click came after this time and has caused a request to the server at once.</summary>
    public static bool HasAskedSince(double time) => lastAsked is not null && lastClick > time;

    /// <summary>Notes that the player has pressed a key: he then means both the click before it and the one after it.</summary>
    public static void KeyPressed() => lastAsked = null;

    public static void Reset() => (last, lastClick, lastAsked, entered) = (default, null, null, default);
}
