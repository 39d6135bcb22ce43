/*
 * Brings dialogs and small windows on screen, one for each sample, through a player's taps and
 * talks or by direct calls to the client's managers.
 */
namespace Showcase;

static class DialogSamples
{
    [Sample("ui_dialog")]
    static void Question(Playing game) => game.Open("ui_setting").Tap("Button_ReLogin");

    [Sample("ui_dialogBig")]
    static void LongQuestion(Playing game)
    {
        game.Enter(new(Level: 30)).Wait(1);
        HookTaskManager.Instance.isFirstReceive = false;
        // No call here opens the window by name: it comes up as a reaction to the kill count
        // reaching the warning limit.
        HookTaskManager.Instance.SetKillCount((uint)HookTaskManager.Limits.Warning);
    }

    [Sample("ui_common")]
    static void CommonBox(Playing game)
    {
        game.Enter(new());
        CommonUIManager.Instance.ShowMessageBox("", "确定要离开这里吗？", MessageBox.Style.OKAndCancel, null);
    }

    [Sample("ui_highdialog")]
    static void Choices(Playing game) => game.Enter(new(Level: 20)).TalkTo("船").Answer("乘船去别处");

    // Only a script opens this window here, since the next message of the server would close it in the game.
    [Sample("ui_waitting")]
    static void Waiting(Playing game) => game.Enter(new()).OpenAsScript("ui_waitting");

    [Sample("ui_common_tips")]
    static void CurrencyTips(Playing game) => game.Open("ui_map_info").Tap("award/cells/1/icon");
}
