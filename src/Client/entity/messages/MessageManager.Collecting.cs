/*
 * Shows another player at work, such as collecting or fishing, by turning him and sending his AI
 * the matching state.
 */
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

partial class MessageManager
{
    public void receiveMessageObjectCollet(GSNotifyCollectAction message)
    {
        if (PlayerManager.Instance.getPlayerOther((int)message.u32ObejctId) is not { } player) return;
        // The sum is finite only if neither part is NaN or infinite, so one test covers both.
        if (float.IsFinite(message.m_fCurDirX + message.m_fCurDirZ)) player.setFaceDir(new(message.m_fCurDirX, 0, message.m_fCurDirZ));
        List<object?> work = [message.fTime, (int)message.u32TaskID];
        var motion = (EMotion)message.nType;
        switch (motion)
        {
            // Two motions share this state, so the motion is added as a third argument.
            case EMotion.eCollect or EMotion.eDig: player.playerOther_ai.SendStateMessage(CS_COLLECT, [.. work, motion]); break;
            case EMotion.eFishing: player.playerOther_ai.SendStateMessage(CS_FISHING, work); break;
            case EMotion.eTransport: player.playerOther_ai.SendStateMessage(CS_TRANSFER, work); break;
            case EMotion.eXiulian: player.playerOther_ai.SendStateMessage(CS_XIULIAN, work); break;
        }
    }
}
