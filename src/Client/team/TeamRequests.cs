/*
 * Defines what the client asks of the server about teams. Each request gives its message type to
 * ClientRequest, and a caller creates it and calls Send. Requests with data override Write, whose
 * order and widths are the message format; those without consist of the type alone.
 */
namespace Qinglan;

sealed class GCAskCreateTeam() : ClientRequest(eC2GType.C2G_AskCreateTeam);

/// <summary>Invites a player into the team. He is named by his role, or by his nickname if the role is 0.</summary>
sealed class GCTeamInviteReq(uint u32InviteeRoleID, string nickName) : ClientRequest(eC2GType.C2G_GCTeamInviteReq)
{
    /// <summary>
    /// The name is written even if the role ID already decides, so the message keeps its layout.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(u32InviteeRoleID).Text(nickName, Global.NameLength);
}

sealed class GCTeamInviteAgree(uint u32RoleID, bool agree) : ClientRequest(eC2GType.C2G_GCTeamInviteAgree)
{
    protected override void Write(FrameWriter w) => w.U32(u32RoleID).Bool(agree);
}

sealed class GCTeamApplyReq(uint roleID, byte tmpTargetID, byte flagType, byte team) : ClientRequest(eC2GType.C2G_GCTeamApplyReq)
{
    /// <summary>
    /// The flag goes first on the wire, though it is the third constructor parameter.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8(flagType).U32(roleID).U8(tmpTargetID).U8(team);
}

sealed class GCTeamApplyListReq() : ClientRequest(eC2GType.C2G_GCTeamApplyListReq);

/// <summary>
/// The client's own list stays until TeamApplyClrRes reports success.
/// </summary>
sealed class GCTeamApplyClrReq() : ClientRequest(eC2GType.C2G_GCTeamApplyClrReq);

sealed class GCTeamAgreeApplyReq(uint u32RoleID, bool agree) : ClientRequest(eC2GType.C2G_GCTeamAgreeApplyReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32RoleID).Bool(agree);
}

sealed class GCTeamKickOutReq(uint roleID) : ClientRequest(eC2GType.C2G_GCTeamKickOutReq)
{
    protected override void Write(FrameWriter w) => w.U32(roleID);
}

sealed class GCTeamQuitTeamReq() : ClientRequest(eC2GType.C2G_GCTeamQuitTeamReq);

sealed class GCTeamSetLeaderReq(uint roleID) : ClientRequest(eC2GType.C2G_GCTeamSetLeaderReq)
{
    protected override void Write(FrameWriter w) => w.U32(roleID);
}

sealed class GCTeamFollowInviteReq() : ClientRequest(eC2GType.C2G_GCTeamFollowInviteReq);

sealed class GCTeamFollowAgreeReq(bool agree, uint leader) : ClientRequest(eC2GType.C2G_GCTeamFollowAgreeReq)
{
    /// <summary>
    /// Here the answer precedes the role, the reverse of GCTeamInviteAgree and GCTeamAgreeApplyReq.
    /// </summary>
    protected override void Write(FrameWriter w) => w.Bool(agree).U32(leader);
}

sealed class GCTeamFollowApplyReq() : ClientRequest(eC2GType.C2G_GCTeamFollowApplyReq);

sealed class GCTeamFollowCancelReq() : ClientRequest(eC2GType.C2G_GCTeamFollowCancelReq);

sealed class GCTeamFollowFlyMapToLearder() : ClientRequest(eC2GType.C2G_GCTeamFollowFlyMapToLearder);
