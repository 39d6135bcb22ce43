namespace Qinglan;

/// <summary>The player applies to a guild.</summary>
sealed class GCAskJionGuild(uint guild) : ClientRequest(eC2GType.C2G_GCGuildApplyReq)
{
    protected override void Write(FrameWriter w) => w.U32(guild);
}
