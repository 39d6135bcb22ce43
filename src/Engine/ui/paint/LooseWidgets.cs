namespace Engine;

/// <summary>Widgets below no <see cref="UiRoot"/>, such as a name written above somebody in the world.</summary>
static class LooseWidgets
{
    static readonly List<Widget> all = [];

    /// <summary>The widgets below no root that are shown at the moment. Those that have come into a window since they were made are left
    /// out.</summary>
    public static List<Widget> All
    {
        get
        {
            all.RemoveAll(static w => !w.Running || HasRoot(w.Node));
            return all;
        }
    }

    public static void Admit(Widget widget)
    {
        if (!HasRoot(widget.Node) && !all.Contains(widget)) all.Add(widget);
    }

    public static void Reset() => all.Clear();

    static bool HasRoot(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.GetOrNull<UiRoot>() is not null) return true;
        return false;
    }
}
