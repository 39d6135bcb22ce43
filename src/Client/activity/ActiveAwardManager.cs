namespace Qinglan;

sealed class ActiveAwardManager
{
    public static ActiveAwardManager Instance => One<ActiveAwardManager>.Instance;

    public void openWindow(bool success) => FastOpenManager.Open("ui_activeAward");
}
