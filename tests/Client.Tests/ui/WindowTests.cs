/*
 * Follows a dialog from question to answer: a tap on its button raises DialogSure with the type
 * that was asked, closes the window and sets the stored type back to eNone, so that no answered
 * question stays pending.
 */
namespace Client.Tests;

public class WindowTests
{
    [Fact]
    public void A_dialog_asks_and_its_answer_follows()
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();
        var heard = new List<eDialogSureType>();
        EDispatcher.GetInstance().DialogSure += heard.Add;

        windows.ShowDialog(eDialogSureType.eBuyBagSize, "Buy?");
        stage.Host.Step();
        var dialog = windows.getUIFromMemory("ui_dialog")!;
        Assert.Equal("Buy?", dialog.Get<Label>("lbl_message").Text);
        Assert.True(stage.Host.Tap(dialog.Find("sure/btn_sure")));
        stage.Host.Step();

        Assert.Equal([eDialogSureType.eBuyBagSize], heard);
        Assert.False(windows.isWindowOpen("ui_dialog"));
        Assert.Equal(eDialogSureType.eNone, DialogManager.Instance.SureType);
    }
}
