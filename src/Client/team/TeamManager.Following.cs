using static Qinglan.CharacterAI.CHARACTER_STATE;
using static Qinglan.MsgConstant;
using static Qinglan.TeamFollowState;

namespace Qinglan;

// Makes the player follow the leader of his team and fight beside him.
partial class TeamManager
{
    /// <summary>The distance from which on a follower asks the server to carry him to his leader.</summary>
    const float TEAM_FOLLOW_MAX_DISTANCE = 70;
    /// <summary>The reasons for which the player is asked whether he follows his leader.</summary>
    const int CalledByLeader = 1, NewInTeam = 2, NewLeader = 3;
    const byte Refused = 1, TooFar = 2;
    /// <summary>Seconds without a fight after which the leader no longer counts as hunting.</summary>
    const float LongestRest = 60;
    /// <summary>Seconds for which a player who has refused to follow a new leader is not asked about the next one. Otherwise two members who keep
    /// handing the lead to each other could cover his screen with questions.</summary>
    const float RefusalHolds = 10;

    /// <summary>True if the player is asked whether he follows his leader as soon as he has entered the next scene.</summary>
    public bool JoinTeamFlag;

    /// <summary>The role of the former leader whom the player followed until he became the leader himself.</summary>
    uint followedBefore;
    double? refusedNewLeader;

    /// <summary>Whether the leader fights. This is only known while the player follows him.</summary>
    public FightState FS { get; set; }

    static CharacterPlayer? Hero => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;
    static bool IsPassenger => Hero?.MSState == MountState.MS_2;
    static bool WasCalled => DialogManager.Instance.SureParam is CalledByLeader;

    public TeamFollowState GetFollowState(uint id) => GetTeamMem(id).followState;
    public bool LeaderInFightState() => BFollowState(false) && FS != FightState.FS_NONE;
    /// <summary>Whether the player follows his leader and sees him.</summary>
    public bool SeesLeader => BFollowState(false) && PlayerManager.Instance.getPlayerOther((int)leaderID) is not null;

    /// <summary>Whether the player follows his leader.</summary>
    /// <param name="bBlind">True to tell a player who follows that he has to stop following first.</param>
    public bool BFollowState(bool bBlind)
    {
        if (Hero?.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM) != true) return false;
        if (!bBlind) return true;
        ViewHelper.DisplayMessageLanguage("eTeam_FOLLOWER_TEAM_CancelTeamFollow");
        Gate.Send(MSG_BLIND_TEAMMEM_FOLLOW_STATE);
        return true;
    }

    /// <summary>If the player leads the team, he calls all members to follow him. A member starts or stops following.</summary>
    public void reqFollow()
    {
        if (leaderID == MyId) followInviteReq();
        else if (GetFollowState(MyId) == TFS_FOLLOW) followCancelReq();
        else followApplylReq(false);
    }

    public void followInviteReq()
    {
        if (Forbids(FOLLOW_DISABLE.FSD_LEADERCALL)) ViewHelper.DisplayMessage("您所在的地图无法集合队员");
        else if (BTeamAbled(true)) new GCTeamFollowInviteReq().Send();
    }

    public void followApplylReq(bool bShowTips)
    {
        if (!InTeam) return;
        if (Forbids(FOLLOW_DISABLE.FSD_FOLLOW)) ViewHelper.DisplayMessage("您所在的地图无法跟随");
        else if (BTeamAbled(bShowTips))
        {
            LeaveBackSeat();
            Hero?.PathFinding?.Abandon();
            new GCTeamFollowApplyReq().Send();
        }
    }

    public void followCancelReq()
    {
        AutoPlay.Part();
        new GCTeamFollowCancelReq().Send();
    }

    public void followAgreeReq(bool agree)
    {
        if (leaderID == 0 || !BTeamAbled(true)) return;
        if (agree) LeaveBackSeat();
        new GCTeamFollowAgreeReq(agree, leaderID).Send();
    }

    public void followFlyMapReq()
    {
        if (!BTeamAbled(true)) return;
        LeaveBackSeat();
        Hero?.PathFinding?.StopPathFinding(false);
        Hero?.player_ai.m_kPursueState?.ResetData();
        AutoPlay.End();
        Hero?.GiveUpFight();
        new GCTeamFollowFlyMapToLearder().Send();
    }

    public static bool BTeamAbled(bool bShowTip)
    {
        string? refusal = ChargeDartManager.Instance.IsInChargeDart(false) ? LanguageManager.GetText("YaBiao_CanNotDoThis")
            : Global.InMapType(MapCate.Prison) ? "大牢中不能进行此操作"
            : null;
        if (refusal is not null && bShowTip) ViewHelper.DisplayMessage(refusal);
        return refusal is null;
    }

    /// <param name="id">The role whose state changes. 0 with <see cref="TFS_NONE"/> means all members, and writes no line into the chat.</param>
    public void SetFollowState(uint id, TeamFollowState state, bool notify)
    {
        bool everybody = id == 0 && state == TFS_NONE;
        List<uint> concerned = everybody ? TeamMemList.ConvertAll(member => member.roleID) : [id];
        foreach (uint role in concerned)
        {
            GetTeamMem(role).followState = state;
            if (!everybody && GetTeamMemIndex(role) >= 0) AddChatLine(role, $"{CalledInChat(role)}{(state == TFS_NONE ? "暂离" : "跟随")}了队伍");
            if (notify) Gate.Send(MSG_UPDATE_TEAMMEM_FOLLOW_STATE, (uint)state, $"{role}");
        }
        if (!concerned.Contains(MyId)) return;
        MarkFollower(state);
        // The state of the leader's fight is forgotten, as the server tells it again when the player follows again.
        if (state == TFS_NONE) FS = FightState.FS_NONE;
    }

    public void receiveLeaderFollowReq(uint leaderId)
    {
        if (leaderId != 0 && leaderId == leaderID && leaderId != MyId && InTeam) AskToFollow("eTeam_Follow_Affirm", CalledByLeader);
    }

    /// <summary>Asks the player whether he follows the new leader. Without an answer he follows only if he has followed the former leader, and else
    /// goes on with what he is doing. A refusal is told to nobody, as the new leader has not called him.</summary>
    void AskToFollowNewLeader(bool hasFollowed, uint before)
    {
        hasFollowed |= leaderID == followedBefore;
        followedBefore = hasFollowed && leaderID == MyId ? before : 0;
        // A question that is still open about the former leader is asked again, as its answer would otherwise be sent to the new one.
        bool isAsked = DialogManager.Instance.SureType == eDialogSureType.eTeamFollowSure;
        if (!hasFollowed && !isAsked && Time.Now - refusedNewLeader < RefusalHolds) return;
        if (leaderID == MyId || !InTeam) return;
        AutoPlay.Part();
        AskToFollow("eTeam_Follow_TeamLeader", NewLeader, hasFollowed ? eDialogTime.eDialogTime_Show_Double_Sure : eDialogTime.eDialogTime_Show_Double_Cancle);
    }

    public void receiveFollowReqAnswer(uint memid, byte result)
    {
        if (memid == 0 || result is not (Refused or TooFar)) return;
        ViewHelper.DisplayMessage(GetTeamMem(memid).name + (result == TooFar ? "距离过远, 无法进行组队跟随" : "不同意 组队跟随"));
    }

    public void OnTeamFollowSure()
    {
        if (WasCalled) followAgreeReq(true);
        else followApplylReq(false);
    }

    public void OnTeamFollowCancel()
    {
        if (WasCalled) followAgreeReq(false);
        else if (DialogManager.Instance.SureParam is NewLeader) refusedNewLeader = Time.Now;
    }

    /// <summary>Asks the player whether he follows the leader of his new team. If he does not answer, he follows, unless he is busy with a task or a
    /// hunt of his own.</summary>
    public void JoinInNewTeam()
    {
        if (!InTeam) return;
        if (leaderID != MyId && !Global.bInGloryField)
        {
            AutoPlay.Part();
            AskToFollow("eTeam_Follow_TeamLeader", NewInTeam,
                AutoPlay.IsBusy ? eDialogTime.eDialogTime_Show_Double_Cancle : eDialogTime.eDialogTime_Show_Double_Sure);
        }
        if (UIManager.Instance.isWindowOpen(RapidTeamView.Window)) UIManager.Instance.closeWindow(RapidTeamView.Window);
    }

    /// <summary>Makes the player walk after his leader, who has taken a step.</summary>
    public void updateWUWUWU(GSObjectMove step)
    {
        if (Hero is not { } me) return;
        var goal = PathGrid.Center(step.m_MovePos.nIndexX, step.m_MovePos.nIndexZ);
        if (Vector3.Distance(me.mirroPos with { Y = 0 }, goal) >= TEAM_FOLLOW_MAX_DISTANCE) followFlyMapReq();
        else if (!Global.AutoFight) WalkAfterLeader(me, goal);
    }

    /// <summary>Makes a follower walk to his leader, who may not take a step for a long time. Called when the player begins to follow, when he revives,
    /// when their fight is over, and when the leader comes into sight. If he does not see the leader, the server carries him there.</summary>
    public void WalkToLeader()
    {
        if (Hero is { } me && BFollowState(false)) TaskManager.AfterSkill(me, () =>
        {
            if (!BFollowState(false) || IsPassenger || Global.AutoFight || CharacterAI.IsInState(me, CS_DIE)) return;
            if (PlayerManager.Instance.getPlayerOther((int)leaderID) is not { } leader) return;
            // If a wall is between them, the free cell next to this point may lie on the wrong side of it.
            var beside = PursueState.CalculatePursuePoint(me, leader);
            WalkAfterLeader(me, AStarAlgorithm.GetInstance().IsPositionWalkable(beside) ? beside : leader.getPosition());
        });
    }

    static void WalkAfterLeader(CharacterPlayer me, Vector3 goal)
    {
        me.player_ai.m_kPursueState?.ResetData();
        me.player_ai.SendStateMessage(CS_PURSUE, goal);
        me.GiveUpFight();
    }

    /// <summary>If the leader has left the player's sight, the player asks the server to carry him there.</summary>
    public void memDisappear(Character member)
    {
        if (member.GetProperty()?.GetInstanceID() == leaderID && !IsPassenger && GetFollowState(MyId) == TFS_FOLLOW && BFollowState(false))
            followFlyMapReq();
    }

    public void changeFightState(int playerID, FightState fs)
    {
        if (playerID != leaderID || leaderID == MyId || !BFollowState(false)) return;
        Hero!.FightPropert?.SetLockedEnemy(null);
        FS = fs;
        MainLogic.sMainLogic!.Cancel(PartBetweenFights);
        if (fs == FightState.FS_IN) JoinFight();
        // The leader's fight is over: the player first picks up the items that have dropped for him.
        else
        {
            OnHookSettingManager.Instance.PickEvent();
            MainLogic.sMainLogic!.After(LongestRest, PartBetweenFights);
        }
    }

    /// <summary>Makes the player fight beside his leader, if the leader fights. A player on the back seat of a mount stays there.</summary>
    public void JoinFight()
    {
        if (!LeaderInFightState() || IsPassenger) return;
        Global.AutoFight = true;
        AutoPlay.Keep();
    }

    /// <summary>Called when the player uses a key or the mouse, or when his leader has not fought for a minute. Unless the leader fights, the player
    /// no longer returns to the fight beside him. Input while the connection is lost does not count.</summary>
    public void PartBetweenFights()
    {
        if (FS == FightState.FS_NONE && BFollowState(false) && MainLogic.sMainLogic!.bGSLoginned) AutoPlay.Part();
    }

    /// <summary>Ends the player's fight if his leader's fight is over, and makes him walk to his leader. False if the player does not follow, if
    /// his leader still fights, or if he must still win a fight before he can pick up what lies there.</summary>
    public bool EndsFightOfFollower()
    {
        if (FS == FightState.FS_IN || !BFollowState(false)) return false;
        if (OnHookSettingManager.FightComesFirst() && OnHookSettingManager.Instance.IsAutoPick()) return false;
        AutoPlay.End();
        WalkToLeader();
        return true;
    }

    void OnEnterScene()
    {
        // The player's figure may be a new one in the new scene, so it is marked as a follower again.
        if (GetFollowState(MyId) == TFS_FOLLOW) MarkFollower(TFS_FOLLOW);
        if (!JoinTeamFlag) return;
        JoinTeamFlag = false;
        JoinInNewTeam();
    }

    static void MarkFollower(TeamFollowState state)
    {
        if (Hero is not { } me) return;
        // If the player has followed his leader until now, his fight is not his own but his leader's.
        bool hasFollowed = me.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM);
        me.ClearBuffState(BUFF_TYPE.BT_FOLLOWER_TEAM);
        if (state == TFS_FOLLOW) me.SetBuffState(BUFF_TYPE.BT_FOLLOWER_TEAM);
        if (hasFollowed || state == TFS_FOLLOW) AutoPlay.End();
        if (hasFollowed || state != TFS_FOLLOW) return;
        AutoPlay.Drop();
        me.PathFinding?.StopPathFinding(false);
        Instance.WalkToLeader();
    }

    static void AskToFollow(string text, int why, eDialogTime time = eDialogTime.eDialogTime_Show_Double_Sure) =>
        UIManager.Instance.ShowDialog(eDialogSureType.eTeamFollowSure, text, why, time);

    static bool Forbids(int what) => SceneManager.Instance.GetCurMapData()?.FollowEnabled(what) == true;

    static void LeaveBackSeat()
    {
        if (IsPassenger) MountManager.Instance.downMount(null);
    }
}

sealed class TeamAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eTeamFollowSure, () => TeamManager.Instance.OnTeamFollowSure(), () => TeamManager.Instance.OnTeamFollowCancel()),
        new(eDialogSureType.eAskTeamLeader, () => NetBase.GetInstance().Ask910(true), () => NetBase.GetInstance().Ask910(false)),
        new(eDialogSureType.eTeameStablish, () => TeamPlatformManager.Instance.StablishTeam()),
        new(eDialogSureType.eTeamPlatform, () => TeamPlatformManager.Instance.OnTeamPlatformSure()),
    ];
}
