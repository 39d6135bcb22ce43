namespace Qinglan;

/// <summary>Invites a player into the team: by his role, or with 0 by his name.</summary>
sealed class GCTeamInviteReq(uint role, string name) : ClientRequest(eC2GType.C2G_GCTeamInviteReq)
{
    protected override void Write(FrameWriter w) => w.U32(role).Text(name, Global.NameLength);
}
