using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The targets for which teams are formed, and the teams that are listed for them.</summary>
sealed partial class TeamPlatformManager
{
    public const byte AnyTarget = 0, NoTarget = 255;
    public const int RefreshSeconds = 10;
    const int MAX_LEVEL_DATA_ID = 1023001;

    readonly Dictionary<byte, List<List<PlatformTeamMem>>?> tmpTeamList = [];

    /// <summary>The indexes of the group and of its row at which a list of targets opens.</summary>
    public int parentIndex, targetIndex;
    /// <summary>The target that is chosen in the open window.</summary>
    public byte tmpTargetID = NoTarget;
    /// <summary>The target that was confirmed in the window of targets, or for which the player has founded his team.</summary>
    public byte _selectType = NoTarget;
    /// <summary>True if the team's window opens again when the window of the quick match closes.</summary>
    public bool isOpenTeam;
    public bool IsAutoTeam;

    public static TeamPlatformManager Instance => One<TeamPlatformManager>.Instance;

    public static int MAXLEV => ViewHelper.FindPublicById(MAX_LEVEL_DATA_ID)?.type2Data ?? 80;
    /// <summary>The target of the team: the one that it is matched for, else the confirmed one, else the one that it was matched for
    /// before.</summary>
    public byte TeamTarget => targetID != NoTarget ? targetID : _selectType != NoTarget ? _selectType : preTargeID;

    static DataReadPlatformConfig Table => ConfigDataManager.GetInstance().GetPlatformConfig();
    static int Level => CharacterPlayer.character_property.getLevel();
    static TeamManager Team => TeamManager.Instance;
    static UIManager Windows => UIManager.Instance;

    /// <summary>The groups of the targets that the player's level allows.</summary>
    public static List<PlatformDataParent> getPlatformConfig() =>
    [
        .. Table.Targets.Where(row => row.minLevel <= Level).OrderBy(row => row.id).GroupBy(row => row.label).OrderBy(group => group.Key)
            .Select(group => new PlatformDataParent(group.Key, group.First().label_name, [.. group])),
    ];

    public static PlatformData? getPlstformType(int type) => Table.getPlatformByType(type);
    public static PlatformData? RowOrAny(int type) => getPlstformType(type) ?? getPlstformType(AnyTarget);

    /// <param name="param">The activity whose target is selected in the window. If no target is listed for it, the first one is selected.</param>
    public void openTeamPlatform(int param)
    {
        parentIndex = targetIndex = 0;
        foreach (var (index, group) in getPlatformConfig().Index())
            if (group.DataList.FindLastIndex(row => row.dailyId == param) is >= 0 and var place)
            {
                parentIndex = index;
                targetIndex = place;
            }
        Windows.openWindowUI(ChangeTargetView.Window, null);
    }

    public void OpenRapidTeam()
    {
        // The window may last have been closed by Escape, which leaves this flag set.
        isOpenTeam = false;
        Windows.OpenAlone(() => Windows.openWindowUI(RapidTeamView.Window, null));
    }

    public void OpenInviteTeam(Table table) => Windows.openWindowUI(InviteTeamView.Window, table);
    public void OpenTeam() => Windows.openWindowUI(TeamPlatformView.Window, null);
    public void closeTeamPlatform() => Windows.closeWindow(TeamPlatformView.Window);

    public void CloseRapidTeam()
    {
        if (Windows.isWindowOpen(RapidTeamView.Window)) Windows.closeWindow(RapidTeamView.Window);
        if (isOpenTeam) OpenTeam();
        isOpenTeam = false;
    }

    public void OnTeamPlatformSure()
    {
        if (getPlstformType(preTargeID) is { } row) openTeamPlatform(row.dailyId);
    }

    public void ForgetChoice()
    {
        _selectType = NoTarget;
        targetIndex = 0;
        parentIndex = 0;
    }

    public void setTargetFlag(byte type)
    {
        if (getPlstformType(type) is not { } row) return;
        Gate.Send(MSG_SHOW_PLATFORM_TARGET);
        string? refusal = !TeamManager.InTeam ? Level < row.minLevel ? "您的等级不足，请继续努力吧！" : null
            : !CharacterPlayer.character_property.getHostComputer() ? "队长才能设置队伍目标"
            : Team.TeamMemList.Exists(member => member.lev < row.minLevel) ? "队伍中有人不满足条件"
            : null;
        if (Refuses(refusal)) return;
        if (TeamManager.InTeam) new GCSetTeamTargetTypeReq(targetID = type).Send();
        else tmpTargetID = type;
        Gate.Send(MSG_UPDATE_TARGET);
    }

    /// <param name="bRefresh">True if the player himself has asked for the list. He must then wait some seconds before he can ask again.</param>
    public void requestTeamMachingList(bool bRefresh)
    {
        if (getLastRefreshDis() >= RefreshSeconds) searchTeam(bRefresh);
        OnTeamMachingInfoChanged();
    }

    public void searchTeam(bool bRefresh)
    {
        new GCSearchTeamTargetTypeReq(tmpTargetID).Send();
        if (bRefresh) getPlstformType(tmpTargetID)?.preRefreshTime = Global.getServetTime();
    }

    public uint getLastRefreshDis() => getPlstformType(tmpTargetID) is { } row ? Global.getServetTime() - row.preRefreshTime : 0;

    public void updateTeamList(byte type, List<List<PlatformTeamMem>>? list)
    {
        Gate.Send(MSG_UPDATE_TEAMLIST, list, $"{type}");
        tmpTeamList[type] = list;
        OnTeamMachingInfoChanged();
    }

    public void OnTeamMachingInfoChanged()
    {
        if (tmpTeamList.GetValueOrDefault(tmpTargetID) is { } list) Gate.Send(MSG_UPDATE_TEAMLIST, list, $"{tmpTargetID}");
        Gate.Send(MSG_TEAM_MATCH_REFRESH_TARGE);
    }

    public void ApplyOtherByRoleID(uint roleid) => new GCTeamAgreeApplyReq(roleid, true).Send();

    public void updateMatchNum(byte type, uint roleNum, uint teamNum)
    {
        if (getPlstformType(type) is { } row) (row.roleNum, row.teamNum) = (roleNum, teamNum);
    }

    static bool Refuses(string? reason)
    {
        if (reason is not null) ViewHelper.DisplayMessage(reason);
        return reason is not null;
    }
}
