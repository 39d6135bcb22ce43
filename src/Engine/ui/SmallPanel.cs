namespace Engine;

/// <summary>Lies over its window for a while, such as a menu, a list to choose from or an explanation. Escape closes it first.</summary>
sealed class SmallPanel : Component
{
    static int count;
    int order;

    public override void OnEnable() => order = ++count;

    public static SmallPanel? LastShown(Node window) => window.All<SmallPanel>().MaxBy(static panel => panel.order);

    /// <summary>As its own button does, or a click on it. If nobody hears of that, it is enough to hide it.</summary>
    public void Close()
    {
        if (ButtonKeys.PressWithin(Node, Key.Escape)) return;
        Finger.SendClick(Node);
        if (Node is { Exists: true, ActiveInTree: true }) Active = false;
    }
}
