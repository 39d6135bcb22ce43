namespace Qinglan;

/// <summary>The main window of the game, to be written.</summary>
sealed partial class MainView : Component
{
    public static MainView? mainView;

    public void ShowOrHideTarget(bool visible) { }
    public void BtnExitShow(bool show) { }
    public void ShowHomeXianTongBtn(bool show) { }
}
