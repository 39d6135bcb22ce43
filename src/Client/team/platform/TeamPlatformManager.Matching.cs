using static Rules.CHARACTER_CAREER;

namespace Qinglan;

// Automatic matching, for a team or for the player alone.
partial class TeamPlatformManager
{
    public const byte Matching = 1;

    readonly GCSetTeamAtuoMatchReq _setTeamAutoMatchReq = new();
    readonly Dictionary<byte, TeamPlatformMathState> platformMatch = [];
    /// <summary>The target of the last start or stop.</summary>
    byte id;
    bool _isCancelMatch;

    /// <summary>What the team is matched for now, and was before.</summary>
    public byte targetID = NoTarget, preTargeID = NoTarget;
    /// <summary>The team wants 0 all levels, 1 a range from above the first, 2 a range from the first; -1 while it is not matched.</summary>
    public int targetLevIndex = -1;

    /// <summary>Each start of the team's matching is called out in the chat.</summary>
    public bool needYell { get; set; }

    public byte GetMatchStatue() => GetMatchStatue(tmpTargetID);
    public byte GetMatchStatue(byte target) => platformMatch.GetValueOrDefault(target)?.State ?? 0;

    public byte GetTeamMatchStatue() => GetMatchStatue(targetID);
    /// <summary>The target that the team is matched for; 0 for none.</summary>
    public int GetTeamMatchID() => getPlstformType(targetID)?.dailyId ?? 0;
    /// <summary>What the server has told of the chosen target beside its state.</summary>
    public byte GetTmpAuto() => GetTmpAutos(tmpTargetID);
    public byte GetTmpAutos(byte id) => platformMatch.GetValueOrDefault(id)?.Auto ?? 0;

    /// <param name="isMatch">Starts anew with the confirmed settings; otherwise it switches on or off.</param>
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
        // For the start that follows when the server tells of the new team.
        _selectType = id;
        ViewHelper.DisplayMessageLanguage("eTeam_OpenMatch");
    }

    /// <summary>The player wants no team of his own: he is matched alone.</summary>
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

    /// <summary>Any answer but the start of the player's own team.</summary>
    public void OnOtherAnswer(byte target)
    {
        if (TeamManager.InTeam)
        {
            updateTeamList(target, null);
            // Nobody has asked which other teams there are.
            tmpTeamList.Remove(target);
        }
        if (_isCancelMatch) ViewHelper.DisplayMessage("已取消自动匹配");
        _isCancelMatch = false;
    }

    /// <summary>Calls for members, with a link by which they apply. False if the chat refuses it.</summary>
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

    /// <summary>The logout: another team may be for something else.</summary>
    public void ClearData()
    {
        clearAllPlatformMatch();
        ForgetChoice();
        preTargeID = NoTarget;
    }

    /// <summary>Another role seeks other mates, and has not searched yet.</summary>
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
