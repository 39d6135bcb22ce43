namespace Qinglan;

/// <summary>How the choice of a role went. Nothing follows from it: the world itself is the answer.</summary>
[ServerMessage(eG2CType.GSNotifySelectResult)]
sealed class GCNotifySelectPlayerResult : ServerMessage
{
    public int Result;
    protected override void Read(ref FrameReader r) => Result = r.I32();
}
