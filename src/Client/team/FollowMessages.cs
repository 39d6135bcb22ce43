/*
 * Decodes the server's messages about following the team leader and hands them to TeamManager:
 * Read fills the fields in the order of the frame, and Apply then acts on them.
 */
namespace Qinglan;

/// <summary>The team's leader asks the player to follow him.</summary>
[ServerMessage(eG2CType.GS_GCNotifyTeamFollowInviteRes)]
sealed class NotifyTeamFollowInviteRes : ServerMessage
{
    uint leader;

    protected override void Read(ref FrameReader r) => leader = r.U32();

    protected override void Apply() => TeamManager.Instance.receiveLeaderFollowReq(leader);
}

/// <summary>Tells the leader why a member does not follow him.</summary>
[ServerMessage(eG2CType.GS_GCNotifyTeamFollowChoiceeRes)]
sealed class NotifyTeamFollowChoiceeRes : ServerMessage
{
    byte result;
    uint member;

    protected override void Read(ref FrameReader r) => (result, member) = (r.U8(), r.U32());

    /// <summary>
    /// Only the results 1 (refused) and 2 (too far) show a message, and a member of 0 shows none.
    /// </summary>
    protected override void Apply() => TeamManager.Instance.receiveFollowReqAnswer(member, result);
}

/// <summary>
/// Changes one role, or the whole team if the role is 0 and the state is TFS_NONE.
/// </summary>
[ServerMessage(eG2CType.GS_GCNotifyTeamFollowChangeState)]
sealed class NotifyTeamFollowChangeState : ServerMessage
{
    uint role;
    byte state;

    protected override void Read(ref FrameReader r) => (role, state) = (r.U32(), r.U8());

    protected override void Apply() => TeamManager.Instance.SetFollowState(role, (TeamFollowState)state, true);
}

[ServerMessage(eG2CType.GS_GCNotifyTeamFollowAllState)]
sealed class NotifyTeamFollowAllState : ServerMessage
{
    List<(uint Role, byte State)> states = [];

    protected override void Read(ref FrameReader r) => states = r.List(r.U8(), static (ref r) => (r.U32(), r.U8()));

    protected override void Apply()
    {
        // Passing false holds back the notice for each role, as updateTeamList below refreshes the
        // list once for the whole batch.
        foreach (var (role, state) in states) TeamManager.Instance.SetFollowState(role, (TeamFollowState)state, false);
        TeamManager.Instance.updateTeamList();
    }
}
