namespace Engine;

/// <summary>A part of a window that lies over the rest for a while, such as a menu, a list to choose from or an explanation. Escape closes it before
/// the window.</summary>
sealed class SmallPanel : Component
{
    static int count;
    int order;

    public override void OnEnable() => order = ++count;

    public static SmallPanel? LastShown(Node window) => window.All<SmallPanel>().MaxBy(static panel => panel.order);

    /// <summary>Closes the panel by its own button for Escape, or else by a click on the panel. If it is still open then, it is simply
    /// hidden.</summary>
    public void Close()
    {
        if (ButtonKeys.PressWithin(Node, Key.Escape)) return;
        Finger.SendClick(Node);
        if (Node is { Exists: true, ActiveInTree: true }) Active = false;
    }
}
