namespace Qinglan;

// What people offer of the activities. The player is told of those whose windows there are not.

partial class ChargeDartManager
{
    public FairyType ConvoyTypeCurrent;

    public void open() => FastOpenManager.Open("ui_chargeDart");
    public void submitReq() => FastOpenManager.TellNotOpen();
}

sealed partial class XinCunManager
{
    public static XinCunManager Instance => One<XinCunManager>.Instance;

    public void OpenXinCunUI() => FastOpenManager.Open("ui_xincun");
}
