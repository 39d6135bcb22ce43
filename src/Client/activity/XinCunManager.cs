/*
 * Opens the window ui_xincun through FastOpenManager, from one shared instance.
 */
namespace Qinglan;

[Unbuilt]
sealed class XinCunManager
{
    public static XinCunManager Instance => One<XinCunManager>.Instance;

    [Unbuilt] public void OpenXinCunUI() => FastOpenManager.Open("ui_xincun");
}
