/*
 * Opens the window ui_huodong_result through FastOpenManager, from one shared instance.
 */
namespace Qinglan;

[Unbuilt]
sealed class ActiveAwardManager
{
    public static ActiveAwardManager Instance => One<ActiveAwardManager>.Instance;

    [Unbuilt] public void openWindow(bool success) => FastOpenManager.Open("ui_huodong_result");
}
