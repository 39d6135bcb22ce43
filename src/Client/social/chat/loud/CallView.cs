namespace Qinglan;

/// <summary>The window that explains how to use the loudspeaker.</summary>
sealed class CallView : Component
{
    [Child("close")] public Node _close = null!;
    [Child("showButton")] public Node _showButton = null!;

    public override void Wake()
    {
        _close.GetOrAdd<BtnCallMsg>();
        _showButton.GetOrAdd<BtnCallMsg>();
        InitShowTipEvent();
    }

    /// <summary>Does nothing. Scripts may replace this method.</summary>
    public void InitShowTipEvent() { }
}
