namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

sealed partial class ShenBingManager
{
    public void openWindow() => FastOpenManager.Open("ui_shenbing");
}
