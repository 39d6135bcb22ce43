/*
 * Carries the choice of a target, the search for teams and the automatic matching between client
 * and server. Each request writes its values in a fixed order. In the answers, Read fills the
 * fields and Apply passes them to TeamPlatformManager, then mostly tells the open windows through
 * Gate. The manager is updated before such a message goes out, because the windows draw from its
 * state.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// TeamPlatformManager.setTargetFlag sends this only for a player in a team; without a team the
/// target is just kept locally.
/// </summary>
sealed class GCSetTeamTargetTypeReq(byte teamTargetType) : ClientRequest(eC2GType.C2G_GCSetTeamTargetTypeReq)
{
    protected override void Write(FrameWriter w) => w.U8(teamTargetType);
}

sealed class GCSearchTeamTargetTypeReq(byte targetType) : ClientRequest(eC2GType.C2G_GCSearchTeamTargetTypeReq)
{
    protected override void Write(FrameWriter w) => w.U8(targetType);
}

sealed class GCQueryAutoMatchBaseInfo(byte type) : ClientRequest(eC2GType.C2G_GCQueryAutoMatchBaseInfo)
{
    protected override void Write(FrameWriter w) => w.U8(type);
}

/// <summary>Starts or stops the automatic matching. The levels and careers keep the values that were filled in last.</summary>
sealed class GCSetTeamAtuoMatchReq() : ClientRequest(eC2GType.C2G_GCSetTeamAtuoMatchReq)
{
    // The fields stand in this order because scripts give their values in it.
    byte targetType;
    bool startsTeam, startsAlone;
    /// <summary>
    /// GetMatchNetData fills these before a team's matching starts. In a new request that nobody
    /// has filled, they go out as 0 and false.
    /// </summary>
    public byte u8LowerLevel, u8UpperLevel;
    public bool u8CareerWarr, u8CareerBow, u8CareerMagi;

    /// <summary>Starts the matching for the team or for the player alone. If neither is set, the matching stops.</summary>
    public void Send(byte target, bool asTeam = false, bool alone = false)
    {
        (targetType, startsTeam, startsAlone) = (target, asTeam, alone);
        base.Send();
    }

    /// <summary>
    /// The order sent differs from the order of the fields: the two flags for team and alone come
    /// last, behind levels and careers.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8(targetType).U8(u8LowerLevel).U8(u8UpperLevel)
        .Bool(u8CareerWarr).Bool(u8CareerBow).Bool(u8CareerMagi).Bool(startsTeam).Bool(startsAlone);
}

/// <summary>The teams that look for members.</summary>
[ServerMessage(eG2CType.G2C_GSPlatformTeamInfo)]
sealed class PlatformTeamInfo : ServerMessage
{
    byte target;
    List<List<PlatformTeamMem>> teams = [];

    protected override void Read(ref FrameReader r)
    {
        // Must be read before the teams, since ReadTeam checks it to know how each team ends.
        target = r.U8();
        teams = r.List(r.U8(), ReadTeam);
    }

    /// <summary>
    /// An empty list is passed on as null, which the manager keeps as "searched, none found". On
    /// that, autoSearchGo offers to found a team instead of matching the player alone.
    /// </summary>
    protected override void Apply() => TeamPlatformManager.Instance.updateTeamList(target, teams.Count > 0 ? teams : null);

    List<PlatformTeamMem> ReadTeam(ref FrameReader r)
    {
        var (count, leader) = (r.U8(), r.U32());
        var members = r.List(count, static (ref r) => (Person: PeopleInfo.ReadPerson(ref r), Power: r.U32()));
        // Only the list of all targets has this byte behind each team's members. Reading it in
        // another list, or leaving it out here, would shift every team that follows.
        byte type = target == TeamPlatformManager.AnyTarget ? r.U8() : (byte)0;
        return members.ConvertAll(one => new PlatformTeamMem(
            one.Person.name, one.Person.id, one.Person.level, one.Person.career, one.Person.gender, one.Person.id == leader, one.Power, type));
    }
}

[ServerMessage(eG2CType.G2C_GSSetTeamAtuoMatchRes)]
sealed class SetTeamAtuoMatchRes : ServerMessage
{
    uint teamId;
    byte target, lowest, highest, showAuto, state;

    protected override void Read(ref FrameReader r)
    {
        teamId = r.U32();
        target = r.U8();
        lowest = r.U8();
        highest = r.U8();
        // These bytes are passed over so that the next two reads land on showAuto and state.
        r.Skip(3);
        (showAuto, state) = (r.U8(), r.U8());
    }

    protected override void Apply()
    {
        var platform = TeamPlatformManager.Instance;
        // With a top level of 80, a team's range 21-80 gives 1, 1-80 gives 0 and 1-40 gives 2. An
        // answer for the player alone gives 0.
        int rangeKind = teamId == 0 ? 0 : lowest != 1 ? 1 : highest == TeamPlatformManager.MAXLEV ? 0 : 2;
        platform.updateMatchStatue(target, teamId, state, rangeKind, showAuto);
        Gate.Send(MSG_TEAM_MATCH_SELECT_TARGE, true);
        // A stop, an answer for the player alone and one for another team all fail this test and
        // go to OnOtherAnswer.
        bool ownStart = teamId != 0 && teamId == CharacterPlayer.character_property.teamID && state == TeamPlatformManager.Matching;
        if (ownStart) platform.OnTeamStarted(target, lowest, highest);
        else platform.OnOtherAnswer(target);
        // False keeps this request from starting the player's waiting time anew. It is still
        // skipped if he refreshed less than RefreshSeconds ago.
        platform.requestTeamMachingList(false);
        Gate.Send(MSG_TEAM_MATCH_STATE);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyClearAllMatchStatus)]
sealed class NotifyClearAllMatchStatus : ServerMessage
{
    protected override void Apply()
    {
        // Clears the states first, so that the buttons and marks redrawn by the message show no
        // matching.
        TeamPlatformManager.Instance.clearAllPlatformMatch();
        Gate.Send(MSG_TEAM_MATCH_SELECT_TARGE, true);
    }
}

/// <summary>Tells how many players and teams wait for a target. The dispatcher does not know this message: a script hands it over.</summary>
sealed class NotifyAutoMatchBaseInfo : ServerMessage
{
    byte target;
    uint players, teams;

    /// <summary>
    /// The tuple is evaluated from left to right, so its order is the order of the bytes.
    /// </summary>
    protected override void Read(ref FrameReader r) => (target, players, teams) = (r.U8(), r.U32(), r.U32());

    protected override void Apply()
    {
        // A target without a row is ignored, but the message below is still sent.
        TeamPlatformManager.Instance.updateMatchNum(target, players, teams);
        Gate.Send(MSG_TEAM_UPATE_MATCH_MEM);
    }
}
