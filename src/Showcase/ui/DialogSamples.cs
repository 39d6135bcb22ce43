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
        HookTaskManager.Instance.SetKillCount((uint)HookTaskManager.Limits.Warning);
    }

    [Sample("ui_common")]
    static void CommonBox(Playing game)
    {
        game.Enter(new());
        CommonUIManager.Instance.ShowMessageBox("", "确定要离开这里吗？", MessageBox.Style.OKAndCancel, null);
    }

    [Sample("ui_highdialog")]
    static void Choices(Playing game)
    {
        game.Enter(new());
        var dialog = HighDialogManager.Instance;
        dialog.SetTitle("岔路");
        dialog.Content("前方雾气弥漫，你想往哪里走？|走大路|走小路|回头");
        dialog.OpenWindow();
    }

    [Sample("ui_waitting")]
    static void Waiting(Playing game) => game.Enter(new()).OpenAsScript("ui_waitting");

    [Sample("ui_common_tips")]
    static void CommonTips(Playing game) => game.Enter(new()).OpenAsScript("ui_common_tips").See("ui_common_tips")
        .Get<CommonTipsView>().ShowInfo(ItemManager.GetInstance().GetTemplateByTempId(2100002));
}
