namespace Qinglan;

/// <summary>For layouts of scripts: a button that asks whether to leave the game.</summary>
sealed class BtnExitGame : Component
{
    public override void OnClick() => OnShowDialog();

    [Callable]
    public void OnShowDialog() => UIManager.Instance.ShowDialog(
        eDialogSureType.eExitGame, LanguageManager.GetText("msg_exit_game"), null, eDialogTime.eDialogTime_None);
}
