namespace Qinglan;

/// <summary>In spite of its name it tells the server's level.</summary>
[ServerMessage(eG2CType.G2C_NotifyDialyTaskCount)]
sealed class NotifyDialyTaskCount : ServerMessage
{
    public ushort Level;
    protected override void Read(ref FrameReader r) => Level = r.U16();
    protected override void Apply() => Global.ServerLevel = Level;
}
