namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class HomeSteadManager
{
    public void OpenEquipProduceWindow() => FastOpenManager.Open("ui_equipProduce");
    public void openWindowHomeHeChengWindow(int page) => FastOpenManager.Open("ui_hecheng");
}
