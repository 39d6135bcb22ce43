namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The window shows the run as soon as the player has clicked, so a refusal by the server must end it there.</summary>
    [ResultOf(eC2GType.C2G_AskBeginSweep)]
    public static bool Sweep(int code)
    {
        if (code != Success) Gate.Send(MsgConstant.MSG_SWEEP_STOP, eStopSweep.eLackEngery);
        return Notify(code, MsgConstant.MSG_SWEEP_CAN_START);
    }
}
