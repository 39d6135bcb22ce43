namespace Qinglan;

/// <summary>The joystick on the screen, to be written.</summary>
static partial class TouchJoyStickProperty
{
    public static void ShowJoyTouch(bool isVisible) { }
}
