/*
 * Names the roster's window and looks its live view up through UIManager, possibly getting null.
 */
namespace Qinglan;

/// <summary>The roster of heroes.</summary>
[Unbuilt]
sealed class YingXiongPuView : UIBase
{
    public const string Window = "ui_YingXiongPu";

    public static YingXiongPuView? Instance => UIManager.Instance.ViewOf<YingXiongPuView>(Window);

    [Unbuilt] public void OpenZJ(bool best) { }
}
