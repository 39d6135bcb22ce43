namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class RoleManager
{
    public void OpenRole() => FastOpenManager.Open("ui_role_new1");
}

partial class GuanZhiXiTongManager
{
    public bool CheckGuanZhiIsNotify() => false;
    public void openGuanZhiWindow() => FastOpenManager.Open("ui_guanzhi");
}
