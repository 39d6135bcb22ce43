using static Rules.CHARACTER_CAREER;

namespace Qinglan;

// Automatic matching, for a team or for the player alone.
partial class TeamPlatformManager
{
    public const byte Matching = 1;

    readonly GCSetTeamAtuoMatchReq _setTeamAutoMatchReq = new();
    readonly Dictionary<byte, TeamPlatformMathState> platformMatch = [];
    /// <summary>The target for which the matching was last started or stopped.</summary>
    byte id;
    bool _isCancelMatch;

    /// <summary>The target that the team is matched for, and the one before it.</summary>
    public byte targetID = NoTarget, preTargeID = NoTarget;
    /// <summary>For scripts: the levels that the team wanted when its matching last started: 0 for all, 1 for a range that begins above the first
    /// level, 2 for a range from the first level; -1 if the matching was stopped since, or has never started.</summary>
    public int targetLevIndex = -1;

    /// <summary>True if each start of the team's matching is announced in the chat.</summary>
    public bool needYell { get; set; }

    public byte GetMatchStatue() => GetMatchStatue(tmpTargetID);
    public byte GetMatchStatue(byte target) => platformMatch.GetValueOrDefault(target)?.State ?? 0;

    public byte GetTeamMatchStatue() => GetMatchStatue(targetID);
    /// <summary>The ID of the activity that the team is matched for; 0 for none.</summary>
    public int GetTeamMatchID() => getPlstformType(targetID)?.dailyId ?? 0;
    /// <summary>The value that the server sends for the chosen target beside the state of its matching.</summary>
    public byte GetTmpAuto() => GetTmpAutos(tmpTargetID);
    public byte GetTmpAutos(byte id) => platformMatch.GetValueOrDefault(id)?.Auto ?? 0;

    /// <param name="isMatch">True to start the team's matching again with the confirmed settings; false to switch the matching on or off.</param>
    public void autoSearchGo(bool isMatch)
    {
        id = tmpTargetID;
        if (TeamManager.OnTeamlessMap) ViewHelper.DisplayMessage("当前场景不能进行匹配");
        else if (TeamManager.InTeam) SwitchTeamMatch(isMatch);
        else if (GetMatchStatue() == Matching) _setTeamAutoMatchReq.Send(id);
        else if (tmpTeamList.TryGetValue(id, out var teams) && teams is null)
            Windows.ShowDialog(eDialogSureType.eTeameStablish, "eTeam_NoTeam_AdaptToYou", 1);
        else _setTeamAutoMatchReq.Send(id, alone: true);
    }

    public void StablishTeam()
    {
        DungeonManager.Instance.AskCreateTeam();
        if (id == NoTarget) id = AnyTarget;
        StartTeamMatch(id);
        CloseRapidTeam();
        // When the server reports the new team, the matching is started again, for this target.
        _selectType = id;
        ViewHelper.DisplayMessageLanguage("eTeam_OpenMatch");
    }

    /// <summary>For scripts: starts the matching for the player alone, if he does not want to found a team.</summary>
    public void NotStablishTeam()
    {
        if (GetMatchStatue() != 0) return;
        if (targetID != NoTarget) _setTeamAutoMatchReq.Send(targetID);
        if (targetID == NoTarget || targetID != id) _setTeamAutoMatchReq.Send(id, alone: true);
    }

    public void StopTeamMatch(GCSetTeamAtuoMatchReq request)
    {
        _isCancelMatch = true;
        request.Send(targetID);
    }

    public void updateMatchStatue(byte target, uint teamId, byte state, int selectTeamLev, byte Showauto)
    {
        platformMatch[target] = new(teamId, target, state, Showauto);
        if (teamId == 0) return;
        if (state == 0 && target == targetID && TeamManager.InTeam) preTargeID = targetID;
        targetID = state != 0 ? target : NoTarget;
        targetLevIndex = state != 0 ? selectTeamLev : -1;
    }

    public void OnTeamStarted(byte target, byte minLevel, byte maxLevel)
    {
        var own = Team.TeamMemList.ConvertAll(one => new PlatformTeamMem(one.name, one.roleID, one.lev, one.careerID, one.sex, one.isLeader));
        updateTeamList(target, [own]);
        if (getPlstformType(target)?._changeTypeData is { } wish) (wish.minLevel, wish.maxLevel) = (minLevel, maxLevel);
        ViewHelper.DisplayMessage("已开始自动匹配");
        if (!needYell || !Team.BSelfLeader()) return;
        Shout(EChatChanel.eChatChannel_Group);
        TeamManager.AddChatLine(Team.TeamMemList[^1].roleID, LanguageManager.GetText("startAutoMatch"));
    }

    /// <summary>Handles all answers about the matching but the one that the player's own team is being matched.</summary>
    public void OnOtherAnswer(byte target)
    {
        if (TeamManager.InTeam)
        {
            updateTeamList(target, null);
            // The list of other teams counts as unknown, not as empty, since the player has not asked for it.
            tmpTeamList.Remove(target);
        }
        if (_isCancelMatch) ViewHelper.DisplayMessage("已取消自动匹配");
        _isCancelMatch = false;
    }

    /// <summary>Calls for members in the chat, with a link by which players apply. False if the chat refuses the line.</summary>
    public bool Shout(EChatChanel channel)
    {
        const int teamLink = 1;
        if (RowOrAny(TeamManager.InTeam ? TeamTarget : tmpTargetID) is not { _changeTypeData: var wish } row) return false;
        return TalkManager.Instance.CallOut(channel, $"{row.name}  等级：{wish.Levels}来{wish.Careers} <{teamLink}_{TeamManager.MyId}_申请入队>");
    }

    public void clearAllPlatformMatch()
    {
        platformMatch.Clear();
        targetID = NoTarget;
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets the targets, as his next
    /// team may be for something else.</summary>
    public void ClearData()
    {
        clearAllPlatformMatch();
        ForgetChoice();
        preTargeID = NoTarget;
    }

    /// <summary>Called when the player returns to the login: forgets the levels and careers that his role wanted, and when it last
    /// searched.</summary>
    public void ForgetWishes()
    {
        foreach (var row in Table.Targets) (row._changeTypeData, row.preRefreshTime) = (new(), 0);
        tmpTeamList.Clear();
    }

    public void teamMemOperate(Op type)
    {
        if (type == Op.quit) preTargeID = NoTarget;
    }

    void SwitchTeamMatch(bool isMatch)
    {
        if (Refuses(!Team.BSelfLeader() ? "队长才能自动匹配" : Team.TeamMemList.Count >= TeamManager.FULL_TEAM ? "队伍已满无须匹配" : null)) return;
        if (targetID == NoTarget)
        {
            byte chosen = _selectType != NoTarget ? _selectType : id != NoTarget ? id : preTargeID;
            StartTeamMatch(chosen != NoTarget ? chosen : id = AnyTarget);
            return;
        }
        if (!isMatch) StopTeamMatch(_setTeamAutoMatchReq);
        if (isMatch || id != targetID && id != NoTarget) StartTeamMatch(id);
    }

    void StartTeamMatch(byte target)
    {
        GetMatchNetData(target);
        _setTeamAutoMatchReq.Send(target, asTeam: true);
    }

    void GetMatchNetData(byte type)
    {
        if (RowOrAny(type)?._changeTypeData is not { _careerSelect: var careers } wish) return;
        var request = _setTeamAutoMatchReq;
        (request.u8LowerLevel, request.u8UpperLevel) = ((byte)wish.minLevel, (byte)wish.maxLevel);
        (request.u8CareerWarr, request.u8CareerBow, request.u8CareerMagi) = (careers[CC_WUXUAN], careers[CC_JIANXIAN], careers[CC_MOMEI]);
    }
}
