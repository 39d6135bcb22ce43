/*
 * Marks the character as idle and starts its idle appearance on entry.
 */
namespace Qinglan;

class IdleState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CharacterAI.CHARACTER_STATE.CS_IDLE);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kIdleAppear, true);
    }
}
