using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's team as the server reports it, and what he asks of it.</summary>
sealed partial class TeamManager
{
    public const int FULL_TEAM = TeamRules.Size;
    /// <summary>The prison, on whose map there are no teams.</summary>
    const int badPersonMapId = MapIds.Prison;

    public TeamManager() => EDispatcher.GetInstance().enterScene += OnEnterScene;

    public static TeamManager Instance => One<TeamManager>.Instance;
    public static uint MyId => (uint)Me.getRoleID();
    public static bool InTeam => Me.teamID != 0;
    public static bool OnTeamlessMap => Me.getServerMapID() == badPersonMapId;

    /// <summary>The members, with the leader first. The list is empty without a team.</summary>
    public List<TeamMemVo> TeamMemList { get; set; } = [];
    public List<TeamMemVo> TeamApply { get; private set; } = [];
    /// <summary>The row of the side panel that the player has selected.</summary>
    public TeamDisplayRefresh? SelectTeamDisplayRefresh { get; set; }

    public uint leaderID
    {
        get;
        set
        {
            if (field != value) FS = FightState.FS_NONE;
            field = value;
        }
    }

    /// <summary>True if an applicant waits for the player's answer as the leader. It changes only while he leads the team.</summary>
    public bool teamApplyFlag
    {
        get;
        set
        {
            if (!Me.getHostComputer()) return;
            field = value;
            Gate.Send(MSG_TEAM_APPLY_NOTICE);
            Gate.Send(MSG_UPDATE_APPLYLIST);
        }
    }

    static CharacterProperty Me => CharacterPlayer.character_property;

    public bool BSelfLeader() => leaderID != 0 && leaderID == MyId;
    public bool MyselefIsTeamLeader() => TeamMemList.Exists(member => member.isLeader && member.roleID == MyId);
    /// <summary>The member with this role ID. For a role that is no member, it returns an empty record.</summary>
    public TeamMemVo GetTeamMem(uint id) => TeamMemList.Find(member => member.roleID == id) ?? new();
    public int GetTeamMemIndex(uint role) => TeamMemList.FindIndex(member => member.roleID == role);
    public bool HasMember(string? name) => TeamMemList.Exists(member => member.name == name);

    public bool CheckCanBuildOrJoinTeam(bool showMess)
    {
        if (OnTeamlessMap)
        {
            if (showMess) ViewHelper.DisplayMessage("当前地图无法组队");
            return false;
        }
        if (TeamMemList.Count >= FULL_TEAM) LanguageManager.showFloatMessage("eTeam_FullTeam");
        return TeamMemList.Count < FULL_TEAM;
    }

    public static Texture? GetCharacterTextureByTeamMemVo(TeamMemVo member) => ViewHelper.NameOf(member.careerID) is { } career
        ? SourceManager.Instance.getTextByIconName($"UI/Texture/icon/zuduirenwu/IMG_zuduiduiwujuesechahua_{career}{(member.sex == 0 ? "nv" : "nan")}")
        : null;

    /// <summary>Applies to the other player's team. With the team ID 0, it invites the other player instead.</summary>
    public void selectPlayerToTeam(uint playerID, uint teamId, string name)
    {
        if (playerID == MyId) ViewHelper.DisplayMessageLanguage("eTeam_CanNotInvite");
        if (playerID == MyId || !CheckCanBuildOrJoinTeam(true)) return;
        if (teamId == 0) invitePlayer(playerID, name);
        else if (InTeam) LanguageManager.showFloatMessage("eTeam_HasTeam");
        else applyTeam(playerID, TeamPlatformManager.Instance.tmpTargetID, 0, 0);
    }

    public void invitePlayer(uint playerID, string name)
    {
        if (!CheckCanInvite(name)) return;
        new GCTeamInviteReq(playerID, name).Send();
        ViewHelper.DisplayMessageLanguage("eTeam_applyeTeam");
    }

    public void TeamInviteByName(string nickname)
    {
        if (!CheckCanBuildOrJoinTeam(true) || nickname == Me.nick_name || !CheckCanInvite(nickname)) return;
        new GCTeamInviteReq(0, nickname).Send();
        ViewHelper.DisplayMessageLanguage("eTeam_Member_InviteSend");
    }

    bool CheckCanInvite(string name)
    {
        if (HasMember(name)) ViewHelper.DisplayMessageLanguage("eTeam_Member_OnTeam", name);
        else if (InTeam && !BSelfLeader()) ViewHelper.DisplayMessageLanguage("eTeam_NotLeader");
        else return true;
        return false;
    }

    public void applyTeam(uint playerID, byte tmpTargetID, byte flag, byte Team)
    {
        if (OnTeamlessMap) ViewHelper.DisplayMessage("当前场景不能进行匹配");
        else new GCTeamApplyReq(playerID, tmpTargetID, flag, Team).Send();
    }

    public void responsesTeamInvite(uint roleId, uint guildId, uint inviter, string name)
    {
        if (roleId != MyId) return;
        var settings = OnHookSettingManager.Instance;
        if (!settings.otherGuildTeamInviteOption && !Me.BInSameGuildId(guildId)) inviteRestore(inviter, false);
        else if (settings.InviteOption) OnTeamInviteResult(inviter, MessageBox.Result.OK);
        else CommonUIManager.Instance.ShowMessageBox("", ViewHelper.FormatLanguage("eTeam_Invite", name), MessageBox.Style.OKAndCancel,
            result => OnTeamInviteResult(inviter, result));
    }

    public void inviteRestore(uint invitePlayerID, bool agree) => new GCTeamInviteAgree(invitePlayerID, agree).Send();
    public void getApplyTeamList() => new GCTeamApplyListReq().Send();
    /// <summary>Deletes all applications on the server; <see cref="ClearApplyList"/> empties only the client's list.</summary>
    public void clearApplyList() => new GCTeamApplyClrReq().Send();
    public void ClearApplyList() => TeamApply.Clear();
    public void teamKickOut(uint playerID) => new GCTeamKickOutReq(playerID).Send();

    public void updateApplyList(List<TeamMemVo>? list)
    {
        TeamApply = list ?? [];
        if (TeamApply.Count == 0) teamApplyFlag = false;
    }

    public void clearApplier(uint id)
    {
        if (TeamApply.RemoveAll(applicant => applicant.roleID == id) == 0) return;
        Gate.Send(MSG_SHOW_APPLYLIST, true);
        if (TeamApply.Count == 0) teamApplyFlag = false;
    }

    public void quitTeam()
    {
        if (MyselefIsTeamLeader()) teamApplyFlag = false;
        new GCTeamQuitTeamReq().Send();
    }

    public void changeLeader(uint newLeader)
    {
        if (GetTeamMemIndex(newLeader) >= 0 && !GetTeamMem(newLeader).onLineState) ViewHelper.DisplayMessage("对方已经离线 无法移交!");
        else new GCTeamSetLeaderReq(newLeader).Send();
    }

    public void RseqTeamMember(uint id)
    {
        if (GetTeamMem(id).onLineState) OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(id, "", GCAskOtherPlayerInfo.Mate);
        else ViewHelper.DisplayMessage("队员不在线");
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets the team.</summary>
    public void ClearData()
    {
        leaderID = 0;
        followedBefore = 0;
        refusedNewLeader = null;
        Me.teamID = 0;
        Me.ism_u8IsLeader = false;
        TeamMemList.Clear();
    }

    /// <summary>Used by scripts: asks the leader whether he accepts one applicant.</summary>
    public void getTeamApply(uint applierId, string name) => CommonUIManager.Instance.ShowMessageBox("", ViewHelper.FormatLanguage("eTeam_Apply", name),
        MessageBox.Style.OKAndCancel, result => new GCTeamAgreeApplyReq(applierId, result == MessageBox.Result.OK).Send());

    void OnTeamInviteResult(uint inviter, MessageBox.Result result) =>
        inviteRestore(inviter, result == MessageBox.Result.OK && CheckCanBuildOrJoinTeam(true));
}
