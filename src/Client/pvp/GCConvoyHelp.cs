namespace Qinglan;

/// <summary>The player follows another's call for help with an escort.</summary>
sealed class GCConvoyHelp(uint role, uint map, int x, int z) : ClientRequest(eC2GType.C2G_GCConvoyHelp)
{
    protected override void Write(FrameWriter w) => w.U32(role).U32(map).I32(x).I32(z);
}
