namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The window shows a run from the click on, so a refusal must end it.</summary>
    [ResultOf(eC2GType.C2G_AskBeginSweep)]
    public static bool Sweep(int code)
    {
        if (code != Success) Gate.Send(MsgConstant.MSG_SWEEP_STOP, eStopSweep.eLackEngery);
        return Notify(code, MsgConstant.MSG_SWEEP_CAN_START);
    }
}
