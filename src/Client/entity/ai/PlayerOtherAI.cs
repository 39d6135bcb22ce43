/*
 * Gives other players idle and move states, entered by messages. Death has no state object: it is
 * a mark on the AI, checked before requests pass to PlayerStateMachine.
 */
namespace Qinglan;

/// <summary>Other players do what the server tells. To be written further: they stand, walk and die.</summary>
partial class PlayerOtherAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        m_kMachine = new PlayerOtherStateMachine { m_kOwner = this };
        (m_kIdleState = new()).SetStateMachine(m_kMachine);
        (m_kMoveState = new()).SetStateMachine(m_kMachine);
        m_kMachine.SetCurrentState(m_kIdleState);
    }
}

partial class PlayerOtherStateMachine : PlayerStateMachine
{
    public override void ProcessMessage(StateEvent stEvent)
    {
        switch (stEvent.state)
        {
            case CharacterAI.CHARACTER_STATE.CS_DIE:
                // The idle or move state stays current in death; ChangeState on CS_RELIVE calls
                // its Exit.
                m_kOwner.SetCharacterState(CharacterAI.CHARACTER_STATE.CS_DIE);
                m_kOwner.getOwner().ChangeAppear(m_kOwner.getOwner().m_kDieAppear, true);
                break;
            case CharacterAI.CHARACTER_STATE.CS_RELIVE:
                ChangeState(m_kOwner.m_kIdleState!);
                break;
            default:
                // Idle and move requests that arrive after death are dropped, so the dead do not
                // walk.
                if (m_kOwner.GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_DIE) base.ProcessMessage(stEvent);
                break;
        }
    }
}
