namespace Qinglan;

/// <summary>Hides its panel when the player presses anywhere else.</summary>
sealed class MaskHelper : Component
{
    public bool bEnabled;

    public override void OnEnable() => bEnabled = true;
    public override void OnDisable() => bEnabled = false;
    public override void Update() => CheckShowOrHide();

    public void CheckShowOrHide()
    {
        if (bEnabled && PressOutside.Began && !PressOutside.IsWithin(Node)) Active = false;
    }
}
