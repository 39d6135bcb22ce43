/*
 * Gives three notices a class, so that MessageTable can create them by ID; none has an Apply of
 * its own.
 */
namespace Qinglan;

// Messages that only scripts act on.

[ServerMessage(eG2CType.GSNotifyStartCountDown)]
sealed class GSNotifyStartCountDown : ServerMessage;

[ServerMessage(eG2CType.GSNotifyStartCountDownPlayerOffLine)]
sealed class GSNotifyStartCountDownPlayerOffLine : ServerMessage;

[ServerMessage(eG2CType.G2C_GSAnswerReferRes)]
sealed class GSAnswerReferRes : ServerMessage
{
    /// <summary>
    /// Passes over five bytes and keeps none of them.
    /// </summary>
    protected override void Read(ref FrameReader r) => r.Skip(5);
}
