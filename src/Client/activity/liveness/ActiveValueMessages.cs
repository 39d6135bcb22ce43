/*
 * Asks the server for the liveness state or for one award, and takes in its answers. Each answer
 * unpacks its fields in Read; Apply stores them in ActiveValueManager.Instance, from which the
 * liveness window draws. The two update answers also announce the change through Gate and
 * EDispatcher.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class GCAskActiveInfo() : ClientRequest(eC2GType.C2G_AskActiveInfoReq);

sealed class GCAskActiveAward(int AwardId) : ClientRequest(eC2GType.C2G_AskActiveAwardReq)
{
    protected override void Write(FrameWriter w) => w.I32(AwardId);
}

[ServerMessage(eG2CType.G2C_NotifyActiveInfoResult)]
sealed class NotifyActiveInfo : ServerMessage
{
    ushort value, claimed;

    protected override void Read(ref FrameReader r) => (value, claimed) = (r.U16(), r.U16());

    protected override void Apply()
    {
        ActiveValueManager.Instance.ActiveValue = value;
        ActiveValueManager.Instance.ActiveAward = claimed;
    }
}

[ServerMessage(eG2CType.G2C_NotifyActiveValueUpdate)]
sealed class NotifyActiveValueUpdate : ServerMessage
{
    ushort value;

    protected override void Read(ref FrameReader r) => value = r.U16();

    protected override void Apply()
    {
        // Stored before the messages go out, because the handlers in ActiveValueView read the
        // manager and not this message.
        ActiveValueManager.Instance.ActiveValue = value;
        Gate.Send(MSG_UPDATE_ACTIVE_VALUE);
        Gate.Send(MSG_UPDATE_AWARDS);
        EDispatcher.GetInstance().OnActiveNoticeChange();
        Gate.Send(MSG_MAIN_SHOW_ACTIVE_NOTIFY);
    }
}

[ServerMessage(eG2CType.G2C_NotifyActiveAwardResult)]
sealed class NotifyActiveAwardResult : ServerMessage
{
    ushort claimed;

    /// <summary>
    /// The leading I32 is read only to move the reader on to the claimed awards behind it.
    /// </summary>
    protected override void Read(ref FrameReader r) => (_, claimed) = (r.I32(), r.U16());

    protected override void Apply()
    {
        ActiveValueManager.Instance.ActiveAward = claimed;
        Gate.Send(MSG_UPDATE_AWARDS);
        Gate.Send(MSG_ACTIVE_SHOW_ACTIVE_VALUE_NOTIFY);
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }
}
