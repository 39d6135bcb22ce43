namespace Qinglan;

/// <summary>Shows the user agreement, and the buttons by which the player accepts or refuses it.</summary>
sealed class XieYiWebView : Component
{
    public const string TextPath = "Scene/InitLevel/xieYi";

    [Child("scroll/Label")] public Label text = null!;

    /// <summary>Shows the text that comes with the game, so that the player can read it without a network.</summary>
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
