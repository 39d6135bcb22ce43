/*
 * Opens the honor window through FastOpenManager; the tag is not used.
 */
namespace Qinglan;

[Unbuilt]
sealed class HonorManager
{
    public static HonorManager Instance => One<HonorManager>.Instance;

    [Unbuilt] public void openWindow(string tag) => FastOpenManager.Open("ui_honor");
}
