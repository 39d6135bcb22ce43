namespace Qinglan;

/// <summary>Shows the text of an agreement on a page.</summary>
sealed class ProtocolView : Component
{
    [Child("Protocol/Label")] public Label text = null!;

    public void RefreshProtocolView(string words) => text.Text = words;
}
