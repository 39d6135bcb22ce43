namespace Qinglan;

/// <summary>Shows the agreement, and then the buttons that answer it.</summary>
sealed class XieYiWebView : Component
{
    public const string TextPath = "Scene/InitLevel/xieYi";

    [Child("scroll/Label")] public Label text = null!;

    /// <summary>The text comes with the game, so that it can be read without a network.</summary>
    public void OnLoaded(string address, bool show)
    {
        text.Text = Pack.BuiltIn.Load<Text>(TextPath)?.Content ?? address;
        if (!show) return;
        Active = true;
        if (Node.Parent?.FindOrNull("xieYiQueRenPanel") is { } answers) answers.Active = true;
    }

    public void OnClose()
    {
        Active = false;
        if (Node.Parent?.FindOrNull("xieYiQueRenPanel") is { } answers) answers.Active = false;
    }
}
