namespace Engine;

/// <summary>
/// A hand often clicks twice where it means once. The second click would ask for the same again, or press what the first one has just
/// opened or uncovered below the pointer, so it does nothing. Within the world it counts: there, things move below the pointer by themselves.
/// </summary>
static class SecondClick
{
    const double Pause = 0.3;
    /// <summary>A click that is no farther away is at the same place. As a part of the screen's height.</summary>
    const float Near = 0.02f;

    static (Node? Node, bool InInterface, Vector2 Place, int Requests, int NewPages) last;
    static double? lastClick;
    /// <summary>The number of the last request for which that click has asked; null if for none, or if the player has done something else
    /// meanwhile.</summary>
    static int? lastAsked;

    public static int NewPages { get; set; }

    /// <summary>A press that meets something else than the click before it at this place: that one has opened or closed a part of the
    /// interface, and the hand still means what it has seen.</summary>
    public static bool MeetsSomethingNew(Node? node, Vector2 at) =>
        !ReferenceEquals(node, last.Node) && MayBe(node, at) && (last.InInterface || Picking.InInterface(node));

    /// <summary>A click on the same button as the one before it, which has asked for something or shows something new by now.</summary>
    public static bool AsksAgain(Node? node)
    {
        if (!last.InInterface || !ReferenceEquals(node, last.Node)) return false;
        return IsSoonAfter(lastClick) && (OpenRequests.Count != last.Requests || NewPages != last.NewPages)
            || lastAsked is { } asked && OpenRequests.Any(after: last.Requests, upTo: asked) && Time.RealNow - lastClick < OpenRequests.LongestWait;
    }

    /// <summary>So soon after a click on this node or at this place that the hand may have meant only that one.</summary>
    public static bool MayBe(Node? node, Vector2 at, float near = Near) => IsSoonAfter(lastClick)
        && (ReferenceEquals(node, last.Node) || (at - last.Place).Length() < near * App.ScreenSize.Y);

    /// <summary>What comes in this frame may have been pressed at its beginning; and a frame that opens a window can be long.</summary>
    public static bool IsSoonAfter(double? time) => Time.RealNow - Time.RealDelta - time < Pause;

    /// <summary>The next click is measured by this one.</summary>
    public static void Follows(Node? node, bool inInterface, Vector2 at) =>
        (last, lastClick, lastAsked) = ((node, inInterface, at, OpenRequests.Count, NewPages), Time.RealNow, null);

    /// <summary>Sends the click, and notes whether it asks for anything.</summary>
    public static void Watch(Node node)
    {
        int requests = OpenRequests.Count;
        Finger.SendClick(node);
        lastAsked = OpenRequests.Count != requests ? OpenRequests.Count : null;
    }

    /// <summary>A click that came after this time was not passed over.</summary>
    public static bool HasHeardSince(double time) => lastClick > time;

    /// <summary>And it has asked for something at once.</summary>
    public static bool HasAskedSince(double time) => lastAsked is not null && lastClick > time;

    /// <summary>Whoever presses a key between two clicks means both.</summary>
    public static void KeyPressed() => lastAsked = null;

    public static void Reset() => (last, lastClick, lastAsked) = (default, null, null);
}
