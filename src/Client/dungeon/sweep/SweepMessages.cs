namespace Qinglan;

sealed class GCAskBeginSweep(uint tollgateID, byte count) : ClientRequest(eC2GType.C2G_AskBeginSweep)
{
    protected override void Write(FrameWriter w) => w.U32(tollgateID).U8(count);
}

sealed class GCAskStopSweep() : ClientRequest(eC2GType.C2G_AskStopSweep);

/// <param name="sweepNum">How many sweeps are still to come.</param>
sealed class GCAskAccelerateSweep(int sweepNum) : ClientRequest(eC2GType.C2G_AskAccelerateSweep)
{
    protected override void Write(FrameWriter w) => w.I32(sweepNum);
}

/// <summary>Tells what one sweep has brought; item 0 is its experience. The gold is missing here, as the server has already sent the player's new
/// balance.</summary>
[ServerMessage(eG2CType.GSNotifySweepResult)]
sealed class GSNotifySweepResult : ServerMessage
{
    List<(int Item, int Count)> yields = [];

    protected override void Read(ref FrameReader r) => yields = r.List(r.U16(), (ref FrameReader one) => (one.I32(), one.I32()));

    protected override void Apply()
    {
        foreach (var (item, count) in yields) SweepManager.Instance.setSweepResult(true, count, item);
        SweepManager.Instance.setNextSweep();
    }
}

[ServerMessage(eG2CType.G2C_GSBeginSweepRes)]
sealed class GSBeginSweepRes : ServerMessage
{
    protected override void Apply() => SweepManager.Instance.setNextSweep();
}
