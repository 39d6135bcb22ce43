namespace Qinglan;

/// <summary>Tells the server's level, in spite of the message's name.</summary>
[ServerMessage(eG2CType.G2C_NotifyDialyTaskCount)]
sealed class NotifyDialyTaskCount : ServerMessage
{
    public ushort Level;
    protected override void Read(ref FrameReader r) => Level = r.U16();
    protected override void Apply() => Global.ServerLevel = Level;
}
