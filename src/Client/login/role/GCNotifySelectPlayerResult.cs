namespace Qinglan;

/// <summary>Tells whether the server accepts the chosen role. The client ignores this, as a refusal also comes as the result of the client's
/// request.</summary>
[ServerMessage(eG2CType.GSNotifySelectResult)]
sealed class GCNotifySelectPlayerResult : ServerMessage
{
    public int Result;
    protected override void Read(ref FrameReader r) => Result = r.I32();
}
