/*
 * Hands showing and hiding to VirtualJoyStickProperty, which does nothing while no stick exists.
 */
namespace Qinglan;

static class TouchJoyStickProperty
{
    public static void ShowJoyTouch(bool isVisible) => VirtualJoyStickProperty.ShowJoyTouch(isVisible);
}
