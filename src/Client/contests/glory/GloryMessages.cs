/*
 * Exchanges the messages of the field of glory with the server. The requests carry no data, except
 * for the slot of a daily award. The answers read their fields in the order of the frame, and
 * their Apply methods store the values in GloryFieldManager before they refresh a window.
 * NotifyBattlefieldGameStart replaces the whole state of the battle; the messages for scores and
 * single members then change parts of it and rely on the teams that it has assigned.
 */
using static Qinglan.GloryFieldManager;

namespace Qinglan;

sealed class ReqJoinMatch() : ClientRequest(eC2GType.C2G_GCReqJoinMatch);
sealed class ReqLeaveMatch() : ClientRequest(eC2GType.C2G_GCReqLeaveMatch);
sealed class ReqLeaveBattlefield() : ClientRequest(eC2GType.C2G_GCReqLeaveBattlefield);
sealed class ReqMatchConfirm() : ClientRequest(eC2GType.C2G_GCReqMatchConfirm);

sealed class ReqBattleDailyReward(byte slot) : ClientRequest(eC2GType.GC_GCReqBattleDailyReward)
{
    protected override void Write(FrameWriter w) => w.U8(slot);
}

[ServerMessage(eG2CType.c2G_GSNotifyBattlefieldJoinMatch)]
sealed class NotifyBattlefieldJoinMatch : ServerMessage
{
    bool isInQuene;
    string playerName = "";

    protected override void Read(ref FrameReader r) => (isInQuene, playerName) = (r.U8() == 1, r.Text(Global.NameLength));
    /// <summary>
    /// RecieveMatchMessage comes from GloryFieldManager through the using static above. It names
    /// the player who cancelled only if that is somebody else.
    /// </summary>
    protected override void Apply() => RecieveMatchMessage(isInQuene, playerName);
}

/// <summary>Tells the state of the whole battle: when the players have to confirm, when the battle begins and when it is over.</summary>
[ServerMessage(eG2CType.C2G_GSNotifyBattlefieldGameStart)]
sealed class NotifyBattlefieldGameStart : ServerMessage
{
    int nGameStartTime;
    EBattlefieldStarts uGameStarts;
    uint uMvpRoleID;
    List<(int Score, uint Rank, uint Mvp)> teams = [];
    List<GloryVo> members = [];

    /// <summary>
    /// The two discarded reads are needed to reach the start time. The frame holds no counts for
    /// the lists: it must contain all teams and then all members, ordered by team.
    /// </summary>
    protected override void Read(ref FrameReader r)
    {
        (_ /* ID of the instance */, _ /* ID of the scene */, nGameStartTime) = (r.I32(), r.U32(), r.I32());
        (uGameStarts, uMvpRoleID) = ((EBattlefieldStarts)r.U32(), r.U32());
        teams = r.List(Teams, (ref FrameReader r) => (r.I32(), r.U32(), r.U32()));
        members = r.List(Teams * TeamSize, GloryVo.Read);
    }

    protected override void Apply()
    {
        var glory = Instance;
        glory.uMvpRoleID = uMvpRoleID;
        glory.uGameStarts = (int)uGameStarts;
        glory.nGameStartTime = nGameStartTime;
        // The manager receives this very list, so the teams that are assigned to its members below
        // are visible there too.
        glory.GloryMemberInfo = members;
        foreach (var (t, team) in teams.Index()) (glory.TeamKillScore[t], glory.TeamRank[t], glory.TeamMvp[t]) = team;
        foreach (var (j, member) in members.Index())
        {
            // The frame does not name a member's team; it follows from his position. With three
            // players in a team, positions 0 to 2 give 1, 3 to 5 give 2, and 6 to 8 give 3.
            member.camp = j / TeamSize + 1;
            if (member.isMyInfo)
            {
                // The list of teams counts from 0, unlike camp: the member at position 4 belongs
                // to teams[1].
                glory.myTeamRank = (int)teams[j / TeamSize].Rank;
                glory.myKillNum = member.nKillCount;
            }
        }
        // The windows are opened only after the state is stored, because they read the members and
        // ranks from GloryFieldManager as they load.
        if (uGameStarts == EBattlefieldStarts.eBattlefieldStarts_InConfirm) UIManager.Instance.openWindow(GloryWaitView.Window, isCloseAll: true);
        if (uGameStarts == EBattlefieldStarts.eBattlefieldStarts_GameEnd)
        {
            UIManager.Instance.openWindow(GloryEndView.Window, isCloseAll: true);
            glory.isExitField = true;
        }
        UpdateKillNum();
    }
}

[ServerMessage(eG2CType.C2G_GSNotifyBattlefieldScore)]
sealed class NotifyBattlefieldScore : ServerMessage
{
    uint uTeamID;
    int nScore;

    protected override void Read(ref FrameReader r) => (uTeamID, nScore) = (r.U32(), r.I32());

    protected override void Apply()
    {
        // The team's number serves as an index from 0, so with three teams the value 3 is already
        // out of range and is ignored.
        if (uTeamID >= Teams) return;
        Instance.TeamKillScore[uTeamID] = nScore;
        UpdateKillNum();
    }
}

[ServerMessage(eG2CType.C2G_GSNotifyBattlefieldKillInfo)]
sealed class NotifyBattlefieldKillInfo : ServerMessage
{
    const uint OfPlayer = 1;

    BattleMessageVo? kill;

    protected override void Read(ref FrameReader r) =>
        kill = new(r.U32(), r.U32(), r.U32(), r.U32(), r.U8() == 1, r.U32(), r.U32(), r.U32(), r.U32());

    protected override void Apply()
    {
        // Only kills whose victim is a player are announced. The pattern also turns away a null.
        if (kill is not { uBeKillType: OfPlayer }) return;
        Instance.KillMessage.Enqueue(kill);
        FloatKillMessage();
    }
}

[ServerMessage(eG2CType.C2G_GSNotifyBattlefieldMenberData)]
sealed class NotifyBattlefieldMenberData : ServerMessage
{
    GloryVo member = new();

    protected override void Read(ref FrameReader r) => member = GloryVo.Read(ref r);

    protected override void Apply()
    {
        var members = Instance.GloryMemberInfo;
        // A record from the frame has camp 0. The right side is evaluated first, so the new record
        // takes over the known team before it replaces the old one; in the reverse order the team
        // would be lost. An unknown role leaves the list as it is.
        if (members.FindIndex(known => known.uRoleID == member.uRoleID) is >= 0 and var at) (member.camp, members[at]) = (members[at].camp, member);
        // The HUD is redrawn only if the player's own number of kills has changed.
        if (member.isMyInfo && member.nKillCount != Instance.myKillNum)
        {
            Instance.myKillNum = member.nKillCount;
            UpdateKillNum();
        }
        // The button thus changes when the server reports the confirmation, not when it is
        // clicked.
        if (member is { isMyInfo: true, bConfirm: true }) UpdateEnterBtn();
        UpdateConfirm();
    }
}

[ServerMessage(eG2CType.C2G_GSNotifyBattlefieldELO)]
sealed class NotifyBattlefieldELO : ServerMessage
{
    uint uFistTeamRankCount;

    protected override void Read(ref FrameReader r) =>
        (uFistTeamRankCount, _ /* number of victories today */, _ /* number of battles today */) = (r.U32(), r.U32(), r.U32());

    protected override void Apply() => Instance.uFistTeamRankCount = uFistTeamRankCount;
}

[ServerMessage(eG2CType.GS_GSNotifyBattleDailyReward)]
sealed class BattleDailyReward : ServerMessage
{
    List<EAwardState> states = [];

    /// <summary>
    /// The frame holds one byte for each slot without a count. The cast accepts any number;
    /// AwardItemView sorts out the unknown ones.
    /// </summary>
    protected override void Read(ref FrameReader r) => states = r.List(GloryFieldView.AWARD_NUM, (ref FrameReader r) => (EAwardState)r.U8());

    protected override void Apply()
    {
        // Stored even if the window is closed; ShowInfo then uses the states when it opens.
        Instance._awardState = states;
        GloryFieldView._view?.RefreshAward();
    }
}

sealed class GloryAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eGloryMatchCancel, AskCancelMatch)];
}
