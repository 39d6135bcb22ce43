namespace Engine;

/// <summary>
/// A hand often clicks twice where it means once. The second click would ask for the same again, or press what the first one has just
/// opened below the pointer, so it does nothing. Only in the interface: in the world, things move below the pointer by themselves.
/// </summary>
static class SecondClick
{
    const double Pause = 0.3;
    /// <summary>That a button waits for the answer to its request.</summary>
    const double LongestWait = 2;
    /// <summary>A click that is no farther away is at the same place. As a part of the screen's height.</summary>
    const float Near = 0.02f;

    static readonly List<(Node Button, double Time, int Answers)> waiting = [];
    static (Node? Node, Vector2 Place, int Requests) last;
    static double? lastClick;

    public static bool Is(Node? node, Vector2 at)
    {
        if (!node.Exists || !Picking.InInterface(node)) return false;
        if (MayBe(node, at) && (Input.Requests != last.Requests || !ReferenceEquals(node, last.Node))) return true;
        waiting.RemoveAll(static one => one.Answers != Input.Answers || Time.RealNow - one.Time > LongestWait);
        return waiting.Exists(one => ReferenceEquals(one.Button, node));
    }

    /// <summary>So soon after a click on this node or at this place that the hand may have meant only that one.</summary>
    public static bool MayBe(Node? node, Vector2 at) => IsSoonAfter(lastClick)
        && (ReferenceEquals(node, last.Node) || (at - last.Place).Length() < Near * App.ScreenSize.Y);

    /// <summary>What comes in this frame may have been pressed at its beginning; and a frame that opens a window can be long.</summary>
    public static bool IsSoonAfter(double? time) => Time.RealNow - Time.RealDelta - time < Pause;

    /// <summary>The next click is measured by this one.</summary>
    public static void Follows(Node? node, Vector2 at) => (last, lastClick) = ((node, at, Input.Requests), Time.RealNow);

    /// <summary>Sends the click, and notes whether it asks for anything.</summary>
    public static void Watch(Node node)
    {
        var (requests, answers) = (Input.Requests, Input.Answers);
        Finger.SendClick(node);
        if (Input.Requests != requests) waiting.Add((node, Time.RealNow, answers));
    }

    public static void Reset()
    {
        waiting.Clear();
        (last, lastClick) = (default, null);
    }
}
