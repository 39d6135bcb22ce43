namespace Qinglan;

/// <summary>
/// The buttons of a window. The layout puts the class on each of them, and the button's name chooses what a click does:
/// <code>
/// sealed class BtnMailMsg : Buttons
/// {
///     protected override Dictionary&lt;string, Action&gt; Clicks => new()
///     {
///         ["btn_take"] = MailManager.Instance.Take,
///         ["close"] = CloseWindow,
///     };
/// }
/// </code></summary>
abstract class Buttons : Component
{
    /// <summary>What a click does, by the name of the button. <c>./test content</c> finds a button of a layout that is missing here.</summary>
    protected abstract Dictionary<string, Action> Clicks { get; }

    /// <summary>What a click on this node does; null if there is no such button. Rows and tabs that are named by a number are added here.</summary>
    protected virtual Action? NodeClick => Clicks.GetValueOrDefault(Node.Name);

    /// <summary>Runs the action of a click. Derived classes add here what all their clicks have in common.</summary>
    protected virtual void Perform(Action click) => click();

    public sealed override void OnClick()
    {
        if (NodeClick is { } click) Perform(click);
        else Log.Error($"{GetType().Name} has no button \"{Node.Name}\"");
    }

    /// <summary>Set in the layout of a node that the code will rename before it is shown, such as a row that gets its number. The node's name in the
    /// layout then needs no entry among the buttons.</summary>
    public bool NamedByCode;

    /// <summary>Whether a click on the node does something.</summary>
    public bool KnowsItsNode => NamedByCode || NodeClick is not null;

    /// <summary>The action of a button that does nothing on purpose, or whose click another class handles.</summary>
    protected static void Nothing() { }

    /// <summary>The action of a button that refuses the offer in its row. The next row then takes that place, and the second click of a slow double
    /// click must not refuse it too.</summary>
    protected Action Refuses(Action refuse) => () =>
    {
        Input.MeantOnce();
        refuse();
    };

    /// <summary>Closes the window that holds the button.</summary>
    protected void CloseWindow() => UIManager.Instance.CloseWindowOf(Node);
}

/// <summary>A button that only opens a window: <c>+OpensWindow(Window=ui_charge)</c>.</summary>
sealed class OpensWindow : Component
{
    public string Window = "";
    /// <summary>Whether all other windows close first.</summary>
    public bool Alone;

    public override void OnClick() => UIManager.Instance.openWindow(Window, Alone);
}

/// <summary>A button that only closes the window that holds it.</summary>
sealed class ClosesWindow : Component
{
    public override void OnClick() => UIManager.Instance.CloseWindowOf(Node);
}
