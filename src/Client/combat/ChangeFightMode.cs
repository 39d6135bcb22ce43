namespace Qinglan;

/// <summary>Asks for another mode of fighting, a <see cref="BATTLE_MODE"/>.</summary>
sealed class ChangeFightMode() : ClientRequest(eC2GType.G2C_GCReportFightMode)
{
    public uint mode;
    protected override void Write(FrameWriter w) => w.U32(mode);
}
