/*
 * Passes a successful inheritance on to InheritManager, but only while Table5 is the current tab
 * of EquipView.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>Only inheriting moves growth so far.</summary>
    [Unbuilt, ResultOf(eC2GType.C2G_AskEquipInherit)]
    public static bool Inherited(int code)
    {
        if (code == Success && EquipView._curTabel == Table.Table5) InheritManager.Instance.RefineResultCallBack();
        return false;
    }
}
