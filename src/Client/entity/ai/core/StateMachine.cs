namespace Qinglan;

/// <summary>Holds the one state in which a character is. Whoever wants another one sends a wish; the character's kind has a
/// table that tells which wishes it follows.</summary>
abstract partial class StateMachine
{
    public CharacterAI m_kOwner = null!;
    public State? m_kCurrentState, m_kPreviousState, m_kGobalState;

    /// <summary>A wish without a row is never followed.</summary>
    protected abstract IReadOnlyDictionary<CharacterAI.CHARACTER_STATE, Transition> Table { get; }

    public virtual void Update()
    {
        m_kGobalState?.Execute(m_kOwner);
        m_kCurrentState?.Execute(m_kOwner);
    }

    public virtual void ProcessMessage(StateEvent stEvent)
    {
        var now = m_kOwner.GetCharacterState();
        if (now == CharacterAI.CHARACTER_STATE.CS_PURSUE && stEvent.state != CharacterAI.CHARACTER_STATE.CS_PURSUE)
            m_kOwner.getOwner().PathFinding?.StopPathFinding(false);
        if (Table.TryGetValue(stEvent.state, out var row) && Follows(stEvent)) row.Follow(m_kOwner, stEvent);
    }

    /// <summary>The dead only rise again.</summary>
    protected virtual bool Follows(StateEvent stEvent) =>
        m_kOwner.GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_DIE || stEvent.state == CharacterAI.CHARACTER_STATE.CS_RELIVE;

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
    /// <summary>Every frame.</summary>
    public virtual void Execute(CharacterAI ai) { }
    public virtual void Exit(CharacterAI ai) { }
    public virtual void SetParam(List<object?> param) { }
}
