namespace Qinglan;

/// <summary>The mind of the player's own character, to be written: it only stands and walks.</summary>
partial class PlayerAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        m_kMachine = new PlayerStateMachine { m_kOwner = this };
        (m_kIdleState = new()).SetStateMachine(m_kMachine);
        (m_kMoveState = new()).SetStateMachine(m_kMachine);
        m_kMachine.SetCurrentState(m_kIdleState);
        m_kIdleState.Enter(this);
    }

    /// <summary>Finds out which skills the automatic fight may use; 0 for all.</summary>
    public void UpdateAIBehaviour(int skillId) { }
}

partial class PlayerStateMachine : StateMachine
{
    public override void ProcessMessage(StateEvent stEvent)
    {
        switch (stEvent.state)
        {
            case CharacterAI.CHARACTER_STATE.CS_IDLE:
                ChangeState(m_kOwner.m_kIdleState!);
                break;
            case CharacterAI.CHARACTER_STATE.CS_MOVE:
                m_kOwner.m_kMoveState!.SetParam(stEvent.paramList);
                ChangeState(m_kOwner.m_kMoveState);
                break;
        }
    }
}
