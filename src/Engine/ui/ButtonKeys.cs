namespace Engine;

/// <summary>Presses the buttons that Enter and Escape stand for. A layout names them with <c>key=</c>; a close button, "确定" and
/// "取消" need not say it, except in scrolled lists, whose buttons belong to their rows.</summary>
public static class ButtonKeys
{
    /// <summary>Clicks the window's button for this key; false if it has none that the player could touch. While a window that has just opened
    /// ignores clicks, the key does nothing either.</summary>
    public static bool Press(Node window, Key key)
    {
        if (RestsAtFirst.Holds(window))
        {
            Input.Ignores("A key", window, RestsAtFirst.Reason);
            return true;
        }
        return (key == Key.Escape && CloseSmallPanel(window)) || PressWithin(window, key);
    }

    /// <summary>Closes the menu or other small panel below this node that was shown last; false if there is none.</summary>
    public static bool CloseSmallPanel(Node top)
    {
        if (SmallPanel.LastShown(top) is not { } panel) return false;
        panel.Close();
        return true;
    }

    internal static bool PressWithin(Node window, Key key)
    {
        var buttons = Below(window, key).OrderBy(Rank).ToList();
        // If no button can be touched, the close button is pressed in any case: a notice that lies over it does not keep the window open.
        var pressed = buttons.FindLast(static button => Tapping.Obstacle(button.Node, out _) is null)
            ?? buttons.Find(static button => button.Closes);
        if (pressed is null) return false;
        if (key == Key.Enter) SecondClick.Enter(pressed.Node);
        else Finger.SendClick(pressed.Node);
        return true;
    }

    /// <summary>If a key has several buttons, the one with the highest rank is pressed: first the one that leads back from a page, then the window's
    /// close button, then "取消".</summary>
    static int Rank(ButtonLook button) => button.Closes ? 1 : button is { Key: Key.Escape, NamesKey: true } ? 2 : 0;

    /// <summary>The smallest group around a field that has a button for Enter; null if its window has none.</summary>
    internal static Node? FormOf(Node field)
    {
        for (var group = field.Parent; group is not null; group = group.Parent)
        {
            if (Below(group, Key.Enter).Any()) return group;
            if (group.GetOrNull<Panel>() is { Whole: true }) break;
        }
        return null;
    }

    static IEnumerable<ButtonLook> Below(Node group, Key key) =>
        group.All<ButtonLook>().Where(button => button.Key == key && (button.NamesKey || !IsScrolled(button.Node)));

    static bool IsScrolled(Node? node) => node is not null && (node.GetOrNull<ScrollView>() is not null || IsScrolled(node.Parent));
}
