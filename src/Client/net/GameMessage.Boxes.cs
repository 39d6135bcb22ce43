/*
 * Handles the G2C_NotifyDisplayGateIncome message: stops a sending still flagged in MainLogic,
 * then notifies Gate.
 */
namespace Qinglan;

partial class GameMessage
{
    [MessageStep(eG2CType.G2C_NotifyDisplayGateIncome)]
    public static void EndFight()
    {
        if (MainLogic.sMainLogic is { _beSendFightJiesuan: true } main) main.stopSendJiesuanMessage();
        Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_STOP_TIME);
    }
}
