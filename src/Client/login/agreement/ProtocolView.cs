namespace Qinglan;

/// <summary>A page of text.</summary>
sealed class ProtocolView : Component
{
    [Child("Protocol/Label")] public Label text = null!;

    public void RefreshProtocolView(string words) => text.Text = words;
}
