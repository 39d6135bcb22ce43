namespace Qinglan;

// The panels that a click on a line opens above the window: the menu about its speaker, or the task for which he asks for help.
partial class TalkView
{
    [Child("senderMenu")] Node senderMenu = null!;
    [Child("popup")] Node popupPlace = null!;
    [Child("help")] Node help = null!;

    PlayerCheckView? playerCheck;

    public void DisplayPlayerTip(bool show)
    {
        playerCheck?.Active = show;
        senderMenu.Active = false;
    }

    /// <summary>Opens the menu about the speaker of a line, or closes it if it is open.</summary>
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
        var menu = PlayerCheckView.Make(popupPlace);
        menu?.SelectPage(TalkManager.Window);
        return menu;
    }

    /// <summary>Opens the small menu about a speaker, after a click on his name.</summary>
    public void ShowSenderMenu(TalkVo line)
    {
        var (friends, name) = (FriendManager.Instance, line.Sender ?? "");
        Talk.SelectURL = line;
        senderMenu.Active = true;
        senderMenu.Get<Label>("name").Text = name;
        senderMenu.Find("outside").Events.Click = _ => DisplayPlayerTip(false);
        senderMenu.Get<Label>("Btns/pingBi/Label").Text = friends.CheckIsMyBlack(name) ? PlayerCheckView.Unignore : PlayerCheckView.Ignore;
        senderMenu.Find("Btns/addFriend").Active = !friends.CheckIsMyFriend(name);
        senderMenu.Find("Btns/deleteFriend").Active = friends.CheckIsMyFriend(name);
    }

    public void DisplayDeletePanle(bool show)
    {
        F("Panel_Delete_Friend").Active = show;
        F<Label>("Panel_Delete_Friend/Delete_Label_Message").Text = ViewHelper.FormatLanguage("friend_delete", Talk.SelectURL.Sender ?? "");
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
        help.Get<Label>("target/lbl_Description2").Text = string.Join('\n', task.finish_Des);
        TaskRewards.Show(task, help.Find("award"));
    }
}
