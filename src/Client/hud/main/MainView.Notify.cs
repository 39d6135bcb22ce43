namespace Qinglan;

// Red dots: something waits behind the button.
partial class MainView
{
    [Child("left/taskAndTeam/table/Table1/notify")] Node _teamBottomNotify = null!;
    [Child("bottom/friend/notify")] Node _friendNotify = null!;
    [Child("bottom/friend/glint")] GlinkNotify _mailGlint = null!;
    [Child("bottom_right/package/notify")] Node _bagNotify = null!;
    [Child("bottom_right/funcNotify")] Node _bottomRightFuncNotify = null!;
    [Child("bottom_right/allFunction/mounts/notify")] Node _mountsNotify = null!;
    [Child("bottom_right/allFunction/equip/notify")] Node _equipNotify = null!;
    [Child("bottom_right/allFunction/pet/notify")] Node _petNotify = null!;
    [Child("bottom_right/allFunction/guild/notify")] Node _guildNotify = null!;
    [Child("bottom_right/allFunction/guanZhi/notify")] Node _guanzhiNotify = null!;

    bool _equipFlag;

    public void UpdataBagFullNotify() => _bagNotify.Active = BagManager.Instance.bagIsFull();
    public void UpdateMountsNotify() => _mountsNotify.Active = MountManager.Instance.CheckMountState();
    public void UpdatePetPointNotify() => _petNotify.Active = PetManager.Instance.IsPointNotify();
    public void UpdateGuildNotify() => _guildNotify.Active = GuildManager.Instance.HasApplicantsToDecide;
    public void UpdateGuanZhiNotify() => _guanzhiNotify.Active = GuanZhiXiTongManager.Instance.CheckGuanZhiIsNotify();

    /// <summary>Shows the button that leads to missed rewards.</summary>
    public void ShowZhaoHui(bool bol) => Node.Find("bottom/zhao").Active = bol && Me.getLevel() >= WelfareRules.RetrievalLevel;

    /// <summary>Shows a red dot if some equipment can be improved at once.</summary>
    public void OnEquipNotify()
    {
        _equipFlag = Global.checkBeEquipStreng() || Global.checkBeEquipStone()
            || Global.checkBeFenShenEquipStreng() || Global.checkBeFenShenEquipStone();
        _equipNotify.Active = _equipFlag;
        OnFuncBottomRightNotify();
    }

    public void showTeamNoitfy()
    {
        _teamBottomNotify.Active = TeamManager.Instance.teamApplyFlag;
        OnFuncBottomRightNotify();
    }

    /// <summary>Shows a red dot for a friend's message, a letter, a master's task, or somebody who wants to be a friend, pupil or master.</summary>
    public void UpdateFriendNotiy()
    {
        var (friends, masters) = (FriendManager.Instance, JiangHuManager.Instance);
        bool inArenaFight = Global.InMapType(MapCate.Arena) && Global.bInArena;
        _friendNotify.Active = friends.MyRecentChatList.Exists(static chat => chat.isShowNotify)
            || (friends.isHadOpenFriend && friends.CheckIsRecord())
            || (!inArenaFight && EmailManager.Instance.CheckEmailState())
            || masters.HasUnseenTasks || masters.HasApplications;
        _mailGlint.activeNotify(!inArenaFight && EmailManager.Instance.NotReadCount > 0);
        OnFuncBottomRightNotify();
    }

    /// <summary>Shows a red dot at the button of the features if some equipment can be improved, or if somebody wants to join the player's
    /// team.</summary>
    public void OnFuncBottomRightNotify()
    {
        if (_btnBottomRightFunc.Active) _bottomRightFuncNotify.Active = TeamManager.Instance.teamApplyFlag || _equipFlag;
    }

    void ShowNotifies()
    {
        UpdateMountsNotify();
        UpdateGuildNotify();
        OnEquipNotify();
        UpdataBagFullNotify();
        UpdateFriendNotiy();
        UpdatePetPointNotify();
        Init_CanShengXingOrHeCheng();
        ShowZhaoHui(SignInManager.Instance.RetrieveFlag1 == 1);
        SignInManager.Instance.RefreshActiveNotify();
    }
}
