namespace Qinglan;

/// <summary>Hides its panel when the player presses anywhere else.</summary>
sealed class MaskHelper : Component
{
    public bool bEnabled;
    /// <summary>What hides the panel by itself when it is clicked again.</summary>
    public Node? Switch;
    /// <summary>A quick tap may press and show it at once.</summary>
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
