/*
 * Carries the player's office and salary state from the server into GuanZhiXiTongManager, then
 * refreshes the window through Gate; the one request class serves all the office requests by its
 * type.
 */
namespace Qinglan;

/// <summary>Brings the player's office and salary.</summary>
[ServerMessage(eG2CType.s2c_816_GSNotifyGuanZhiData)]
sealed class S2C_816_GSNotifyGuanZhiData : ServerMessage
{
    int held, paid;
    bool claimed;

    protected override void Read(ref FrameReader r) => (held, paid, claimed) = (r.I32(), r.I32(), r.Bool());

    protected override void Apply()
    {
        var offices = GuanZhiXiTongManager.Instance;
        // Compares with the office stored so far, so it must run before the next line overwrites
        // it. Going from 2 to 3 with the window open plays the sound; a repeated 3 does not.
        if (held > offices.currentHadReceivedGuanZhiID && UIManager.Instance.isWindowOpen(GuanZhiXiTongManager.Window))
            AudioManager.Instance.PlayResult(succeeded: true);
        offices.currentHadReceivedGuanZhiID = held;
        offices.currentLastReceivedGuanZhiID = paid;
        offices.isHadReceiveFengLu = claimed;
        Gate.Send(MsgConstant.MSG_REFRESH_GUANZHI_PANEL);
        Gate.Send(MsgConstant.MSG_GUANZHI_NOTIFY);
    }
}

/// <param name="nparam1">The office to be taken.</param>
sealed class C2S_827_GCReqGuanZhi(OfficeRequest utype, int nparam1 = 0) : ClientRequest(eC2GType.c2s_827_GCReqGuanZhi)
{
    protected override void Write(FrameWriter w) => w.U32((uint)utype).I32(nparam1).I32(0);
}
