using static Qinglan.CharacterAI.CHARACTER_STATE;
using static Qinglan.MsgConstant;
using static Qinglan.TeamFollowState;

namespace Qinglan;

// Walking and fighting behind the leader.
partial class TeamManager
{
    /// <summary>From this distance on a follower asks to be carried to his leader.</summary>
    const float TEAM_FOLLOW_MAX_DISTANCE = 70;
    /// <summary>Why the player is asked whether he follows.</summary>
    const int CalledByLeader = 1, NewInTeam = 2, NewLeader = 3;
    const byte Refused = 1, TooFar = 2;
    /// <summary>Seconds. A leader who has not fought for longer no longer hunts.</summary>
    const float LongestRest = 60;
    /// <summary>Seconds for which whoever has refused a new leader is not asked about the next one. Otherwise two mates who pass the lead to and
    /// fro could keep him from playing.</summary>
    const float RefusalHolds = 10;

    /// <summary>The question whether to follow waits for the next scene.</summary>
    public bool JoinTeamFlag;

    /// <summary>Whom the player followed when he became leader himself, because the other had gone.</summary>
    uint followedBefore;
    double? refusedNewLeader;
    /// <summary>The last step that the leader has taken in his fight.</summary>
    Vector3? missedStep;

    /// <summary>Whether the leader fights.</summary>
    public FightState FS { get; set; }

    static CharacterPlayer? Hero => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;
    static bool IsPassenger => Hero?.MSState == MountState.MS_2;
    static bool WasCalled => DialogManager.Instance.SureParam is CalledByLeader;

    public TeamFollowState GetFollowState(uint id) => GetTeamMem(id).followState;
    public bool LeaderInFightState() => BFollowState(false) && FS != FightState.FS_NONE;

    /// <summary>Whether the player follows his leader.</summary>
    /// <param name="bBlind">If he does, he is told to stop that first.</param>
    public bool BFollowState(bool bBlind)
    {
        if (Hero?.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM) != true) return false;
        if (!bBlind) return true;
        ViewHelper.DisplayMessageLanguage("eTeam_FOLLOWER_TEAM_CancelTeamFollow");
        Gate.Send(MSG_BLIND_TEAMMEM_FOLLOW_STATE);
        return true;
    }

    /// <summary>The leader calls everybody; a member begins or ends to follow.</summary>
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

    /// <param name="id">0 with <see cref="TFS_NONE"/> means everybody, and writes no line into the chat.</param>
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
        // Whoever follows again is told whether his leader fights.
        if (state == TFS_NONE) FS = FightState.FS_NONE;
    }

    public void receiveLeaderFollowReq(uint leaderId)
    {
        if (leaderId != 0 && leaderId == leaderID && leaderId != MyId && InTeam) AskToFollow("eTeam_Follow_Affirm", CalledByLeader);
    }

    /// <summary>Nobody has called him, so a refusal is told to nobody. Without an answer he stays at what he does, such as a hunt or the
    /// bonfire, unless he has followed the former leader.</summary>
    void AskToFollowNewLeader(bool hasFollowed, uint before)
    {
        hasFollowed |= leaderID == followedBefore;
        followedBefore = hasFollowed && leaderID == MyId ? before : 0;
        // An open question of the former leader is put anew: its answer would go to the next one, who has not called.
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

    /// <summary>Without an answer he follows, unless he hunts by himself.</summary>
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

    /// <summary>The leader has taken a step.</summary>
    public void updateWUWUWU(GSObjectMove step)
    {
        if (Hero is not { } me) return;
        var goal = PathGrid.Center(step.m_MovePos.nIndexX, step.m_MovePos.nIndexZ);
        if (Vector3.Distance(me.mirroPos with { Y = 0 }, goal) >= TEAM_FOLLOW_MAX_DISTANCE) followFlyMapReq();
        else if (Global.AutoFight) missedStep = goal;
        else WalkAfterLeader(me, goal);
    }

    static void WalkAfterLeader(CharacterPlayer me, Vector3 goal)
    {
        me.player_ai.m_kPursueState?.ResetData();
        me.player_ai.SendStateMessage(CS_PURSUE, goal);
        me.GiveUpFight();
    }

    /// <summary>Somebody of the team has left sight.</summary>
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
        if (fs == FightState.FS_IN)
        {
            missedStep = null;
            JoinFight();
        }
        // What has fallen for him is picked up first.
        else
        {
            OnHookSettingManager.Instance.PickEvent();
            MainLogic.sMainLogic!.After(LongestRest, PartBetweenFights);
        }
    }

    /// <summary>Beside his leader, if that one fights. On the back seat he waits until he gets off.</summary>
    public void JoinFight()
    {
        if (!LeaderInFightState() || IsPassenger) return;
        Global.AutoFight = true;
        AutoPlay.Keep();
    }

    /// <summary>The player has pressed something, or his leader has rested for long: he will begin the next fight himself if he likes. What he
    /// presses while the link is lost says nothing.</summary>
    public void PartBetweenFights()
    {
        if (FS == FightState.FS_NONE && BFollowState(false) && MainLogic.sMainLogic!.bGSLoginned) AutoPlay.Part();
    }

    /// <summary>The player fights on though his leader has ended: he goes after him. False if he does not follow, or the leader still fights.</summary>
    public bool EndsFightOfFollower()
    {
        if (FS == FightState.FS_IN || !BFollowState(false)) return false;
        if (OnHookSettingManager.FightComesFirst() && OnHookSettingManager.Instance.IsAutoPick()) return false;
        AutoPlay.End();
        if (missedStep is { } goal) WalkAfterLeader(Hero!, goal);
        missedStep = null;
        return true;
    }

    void OnEnterScene()
    {
        // A new scene may have brought a new figure.
        if (GetFollowState(MyId) == TFS_FOLLOW) MarkFollower(TFS_FOLLOW);
        if (!JoinTeamFlag) return;
        JoinTeamFlag = false;
        JoinInNewTeam();
    }

    static void MarkFollower(TeamFollowState state)
    {
        if (Hero is not { } me) return;
        // He has begun no fight of his own.
        bool hasFollowed = me.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM);
        me.ClearBuffState(BUFF_TYPE.BT_FOLLOWER_TEAM);
        if (state == TFS_FOLLOW) me.SetBuffState(BUFF_TYPE.BT_FOLLOWER_TEAM);
        if (hasFollowed || state == TFS_FOLLOW) AutoPlay.End();
        if (hasFollowed || state != TFS_FOLLOW) return;
        AutoPlay.Drop();
        me.PathFinding?.StopPathFinding(false);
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
