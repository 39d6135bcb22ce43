namespace Qinglan;

/// <summary>Hides its panel when the player presses anywhere else.</summary>
sealed class MaskHelper : Component
{
    public bool bEnabled;
    /// <summary>The button that shows this panel. It also hides the panel when it is clicked again, so a press on it is ignored here.</summary>
    public Node? Switch;
    /// <summary>The frame in which the panel was shown. A quick tap may press and show the panel in the same frame, which must not hide it.</summary>
    int firstFrame;

    public override void OnEnable() => (bEnabled, firstFrame) = (true, Time.Frame);
    public override void OnDisable() => bEnabled = false;
    public override void Update() => CheckShowOrHide();

    public void CheckShowOrHide()
    {
        if (!bEnabled || Time.Frame == firstFrame || !PressOutside.Began || PressOutside.IsWithin(Node)) return;
        if (Switch is null || !PressOutside.IsWithin(Switch)) Active = false;
    }
}
