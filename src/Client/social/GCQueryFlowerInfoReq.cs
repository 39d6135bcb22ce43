namespace Qinglan;

/// <summary>Asks about the flowers of a player, before giving him some.</summary>
sealed class GCQueryFlowerInfoReq(uint role) : ClientRequest(eC2GType.C2G_GCQueryFlowerInfo)
{
    protected override void Write(FrameWriter w) => w.U32(role);
}
