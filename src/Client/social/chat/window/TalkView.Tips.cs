namespace Qinglan;

// What a tap on a line lays over the window: the menu about its speaker, or the task that he asks help for.
partial class TalkView
{
    const string CheckTemplate = "UI/Prefab/main_ui/playerCheck";

    [Child("popup")] Node popupPlace = null!;
    [Child("help")] Node help = null!;

    PlayerCheckView? playerCheck;

    public void DisplayPlayerTip(bool show) => playerCheck?.Active = show;

    /// <summary>Shows the menu, or hides it if it is shown.</summary>
    public void UpdatePlayerTip(TalkVo line)
    {
        FriendManager.Instance.SelectWhisperOpt = ContactVo.SpeakerOf<WhisperVo>(line);
        bool show = playerCheck is not { Active: true };
        playerCheck ??= MakePlayerTip();
        DisplayPlayerTip(show);
        if (show) playerCheck?.Init();
    }

    PlayerCheckView? MakePlayerTip()
    {
        if (BundleMemManager.Instance.getTemplateByName(CheckTemplate)?.Create(popupPlace) is not { } menu) return null;
        menu.Name = "playerCheck";
        Global.SetActiveSafe(menu.FindOrNull("Btns/mountson"), false);
        // Its own handler would toggle the main window's menu.
        var outside = menu.Find("playerCheck_mask");
        outside.GetOrNull<BtnMainMsg>()?.Enabled = false;
        outside.Events.Click = _ => DisplayPlayerTip(false);
        return menu.GetOrAdd<PlayerCheckView>();
    }

    public void DisplayHelpTaskTip(bool show) => help.Active = show;

    public void UpdateTaskHelpTip(uint taskId)
    {
        if (TaskManager.Instance.TaskHash.GetValueOrDefault(taskId) is not { } task)
        {
            DisplayHelpTaskTip(false);
            return;
        }
        help.Get<Label>("dec/lbl_Description1").Text = task.description;
        help.Get<Label>("target/lbl_Description2").Text = TaskManager.Instance.getTastState(task);
        TaskRewards.Show(task, help.Find("award"));
    }
}
