namespace Qinglan;

/// <summary>Holds the one state in which a character is, and a global one that runs beside it. Each kind of character
/// decides in <see cref="ProcessMessage"/> which wishes it follows.</summary>
partial class StateMachine
{
    public CharacterAI m_kOwner = null!;
    public State? m_kCurrentState, m_kPreviousState, m_kGobalState;

    public virtual void ProcessMessage(StateEvent stEvent) { }

    public virtual void Update()
    {
        m_kGobalState?.Execute(m_kOwner);
        m_kCurrentState?.Execute(m_kOwner);
    }

    /// <summary>Also to the same state again, which then ends and begins anew.</summary>
    public void ChangeState(State newState)
    {
        m_kPreviousState = m_kCurrentState;
        m_kCurrentState?.Exit(m_kOwner);
        m_kCurrentState = newState;
        newState.Enter(m_kOwner);
    }

    public void SetCurrentState(State st) => m_kCurrentState = st;
    public void SetPreviousState(State st) => m_kPreviousState = st;
    public void SetGlobalState(State st) => m_kGobalState = st;
}

/// <summary>A wish that a character be in another state, with what that state must know.</summary>
sealed record StateEvent(CharacterAI.CHARACTER_STATE state, List<object?> paramList);

abstract class State
{
    protected StateMachine m_kMachine = null!;

    public void SetStateMachine(StateMachine machine) => m_kMachine = machine;

    public virtual void Enter(CharacterAI ai) { }
    public virtual void Execute(CharacterAI ai) { }
    public virtual void Exit(CharacterAI ai) { }
    public virtual void SetParam(List<object?> param) { }
}
