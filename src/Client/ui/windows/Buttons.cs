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
    /// <summary>By the name of the button. <c>./test content</c> finds a button of a layout that is missing here.</summary>
    protected abstract Dictionary<string, Action> Clicks { get; }

    public override void OnClick()
    {
        if (Clicks.GetValueOrDefault(Node.Name) is { } click) click();
        else Log.Error($"{GetType().Name} has no button \"{Node.Name}\"");
    }

    /// <summary>A click on the node does something.</summary>
    public bool KnowsItsNode => Clicks.ContainsKey(Node.Name);

    /// <summary>Closes the window that holds the button.</summary>
    protected void CloseWindow() => UIManager.Instance.CloseWindowOf(Node);
}

/// <summary>A button that only opens a window: <c>+OpensWindow(Window=ui_mail)</c>.</summary>
sealed class OpensWindow : Component
{
    public string Window = "";
    /// <summary>All other windows close first.</summary>
    public bool Alone;

    public override void OnClick() => UIManager.Instance.openWindow(Window, Alone);
}

/// <summary>A button that only closes the window that holds it.</summary>
sealed class ClosesWindow : Component
{
    public override void OnClick() => UIManager.Instance.CloseWindowOf(Node);
}
