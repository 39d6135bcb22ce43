/*
 * Asks the server for the free double experience and stores its report, in which a byte of 0
 * leaves it claimable.
 */
namespace Qinglan;

sealed class RequestGetDoubleExp() : ClientRequest(eC2GType.G2C_GCReqGetDoubleExp);

[ServerMessage(eG2CType.GS_GSSNotifyGetDoubleExpData)]
sealed class GSUpdataDoubleExpData : ServerMessage
{
    byte taken;

    protected override void Read(ref FrameReader r) => taken = r.U8();
    protected override void Apply() => SignInManager.Instance.isGetDoubleExp = taken == 0;
}
