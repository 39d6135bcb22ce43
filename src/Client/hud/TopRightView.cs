namespace Qinglan;

/// <summary>The buttons in the upper right corner, to be written.</summary>
sealed partial class TopRightView : Component
{
    public static TopRightView? _instance;

    public void OnTimeActivityBtn(bool show, Action? action) { }
    public void SetXianShiData(object? data) { }
}
