namespace Qinglan;

/// <summary>Tells whether the server accepts the chosen role. The client ignores the result, as the message that enters the world follows.</summary>
[ServerMessage(eG2CType.GSNotifySelectResult)]
sealed class GCNotifySelectPlayerResult : ServerMessage
{
    public int Result;
    protected override void Read(ref FrameReader r) => Result = r.I32();
}
