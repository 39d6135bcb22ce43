namespace Qinglan;

sealed class XinCunManager
{
    public static XinCunManager Instance => One<XinCunManager>.Instance;

    public void OpenXinCunUI() => FastOpenManager.Open("ui_xincun");
}
