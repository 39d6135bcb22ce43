namespace Qinglan;

sealed class HonorManager
{
    public static HonorManager Instance => One<HonorManager>.Instance;

    public void openWindow(string tag) => FastOpenManager.Open("ui_honor");
}
