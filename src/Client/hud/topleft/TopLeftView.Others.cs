namespace Qinglan;

// What the player can do with another player.
partial class TopLeftView
{
    const string CheckTemplate = "UI/Prefab/main_ui/playerCheck";

    [Child("otherPlayerInfo")] Node otherPlayer = null!;
    [Child("Panel_Delete_Friend")] Node deleteFriend = null!;
    [Child("Panel_Delete_Friend/Delete_Label_Message")] Label deleteMessage = null!;

    PlayerCheckView? check;
    bool checkAsked;

    public bool ShowsCheck => check is { Exists: true, Active: true };

    /// <summary>Opens the menu for the player who is the target, or closes it if it is open.</summary>
    public void ShowOrHideCheck()
    {
        if (ShowsCheck)
        {
            HideCheck();
            return;
        }
        if (CharacterPlayer.sPlayerMe?.FightPropert?.m_kLockedEnemy?.GetProperty() is not CharacterOtherProperty other
            || PlayerManager.Instance.getPlayerOther(other.GetInstanceID()) is null) return;
        FriendManager.Instance.SelectWhisperOpt = ContactVo.InSight<WhisperVo>(other);
        if (check.Exists) ShowCheck();
        else if (!checkAsked)
        {
            checkAsked = true;
            BundleMemManager.Instance.loadTemplate(CheckTemplate, MakeCheck);
        }
    }

    public void HideCheck() => check?.Active = false;

    public void DisplayDeletePanle(bool isactive)
    {
        deleteFriend.Active = isactive;
        if (isactive) deleteMessage.Text = FriendManager.Instance.AskAboutDeleting();
    }

    void MakeCheck(Template? template)
    {
        checkAsked = false;
        if (!template.Exists || !this.Exists) return;
        check = template.Create(Node).GetOrAdd<PlayerCheckView>();
        check.Node.Name = "playerCheck";
        check.Node.Find("Btns/playerChat").Active = true;
        ShowCheck();
    }

    /// <summary>Shows the menu below the target panel, whose place depends on the screen.</summary>
    void ShowCheck()
    {
        check!.Node.LocalPosition = otherPlayer.LocalPosition;
        check.Active = true;
        check.Init();
    }
}
