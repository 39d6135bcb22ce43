namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class RechargeManager
{
    public void OpenRecharge() => FastOpenManager.Open("ui_recharge");
    public void openWindow() => FastOpenManager.Open("ui_firstCharge");
}

partial class VipManager
{
    public void OpenWindow(Table page) => FastOpenManager.Open("ui_vip");
}
