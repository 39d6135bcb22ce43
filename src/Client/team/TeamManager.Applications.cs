namespace Qinglan;

// Those who want to join.
partial class TeamManager
{
    /// <summary>Somebody waits for an answer.</summary>
    public bool teamApplyFlag;
}

sealed class GCTeamAgreeApplyReq(uint u32RoleID, bool agree) : ClientRequest(eC2GType.C2G_GCTeamAgreeApplyReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32RoleID).Bool(agree);
}
