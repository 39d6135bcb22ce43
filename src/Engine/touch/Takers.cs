namespace Engine;

/// <summary>An engine component that moves its content when something in it is dragged, as a scroll view does. A node with a drag handler of its own
/// is dragged itself; otherwise the components of the node and of those above it are asked, innermost first.</summary>
interface ITakesDrags
{
    /// <summary>Whether this component takes the drag or the turn of the wheel; the way so far tells the direction.</summary>
    bool Wants(Vector2 way);
    /// <summary>Called when a finger comes down on the content, and when it is let go. In between, the content moves only if it is dragged, so that a
    /// click on a list that still glides meets what the player sees.</summary>
    void Hold(bool down) { }
    /// <param name="start">Where the finger came down, in pixels.</param>
    void DragBegins(Vector2 start);
    void Drag(Vector2 delta);
    void DragEnds();
    /// <param name="wheel">How far the wheel has turned towards the beginning of the content.</param>
    void Turn(float wheel);
}

/// <summary>An engine component that is typed into while its node is selected.</summary>
interface ITakesKeys
{
    /// <summary>Whether the text is secret, as a password is.</summary>
    bool Secret => false;
    /// <summary>Adds characters that were typed or committed by an input method.</summary>
    void Type(string text);
    /// <summary>Handles a key. Returns true if the key edits or writes; then nothing else hears of it.</summary>
    bool Press(Key key);
}

static class Takers
{
    /// <summary>The innermost component around this node that can be moved this way.</summary>
    public static ITakesDrags? Above(Node node, Vector2 way)
    {
        for (var n = node; n is not null; n = n.Parent)
            foreach (var component in n.Components)
                if (component is ITakesDrags taker && component.Running && taker.Wants(way)) return taker;
        return null;
    }

    /// <summary>Adds all components around this node that take drags, whatever their direction.</summary>
    public static void AddAll(Node? node, List<ITakesDrags> takers)
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component is ITakesDrags taker && component.Running) takers.Add(taker);
    }

    public static ITakesKeys? On(Node? node)
    {
        if (!node.Exists) return null;
        foreach (var component in node.Components)
            if (component is ITakesKeys taker && component.Running) return taker;
        return null;
    }
}
