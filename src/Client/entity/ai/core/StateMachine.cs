namespace Qinglan;

/// <summary>Holds the present state of a character. Other code requests another state, and a table for each kind of character decides whether the
/// request is followed.</summary>
abstract class StateMachine
{
    public CharacterAI m_kOwner = null!;
    public State? m_kCurrentState, m_kPreviousState, m_kGobalState;

    /// <summary>The rules for entering each state. Requests for a state without a row are ignored.</summary>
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
            m_kOwner.getOwner().PathFinding?.Halt();
        if (Follows(stEvent) && Table.TryGetValue(stEvent.state, out var row) && row.Follow(m_kOwner, stEvent)) OnFollowed(stEvent);
    }

    protected virtual void OnFollowed(StateEvent stEvent) { }

    /// <summary>Whether a request is considered at all. The dead follow only the request to revive.</summary>
    protected virtual bool Follows(StateEvent stEvent) =>
        m_kOwner.GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_DIE || stEvent.state == CharacterAI.CHARACTER_STATE.CS_RELIVE;

    protected static bool PlayerIsRooted => CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_DINGSHEN) == true;

    protected static bool IsSuspended(CharacterAI ai) => MainLogic.sMainLogic?.isGameSuspended() == true;

    /// <summary>Tells the player that he cannot walk if <paramref name="held"/> is true, except in automatic fighting.</summary>
    protected static bool Hinders(bool held)
    {
        if (held && !Global.AutoFight) ViewHelper.DisplayMessageLanguage("CAN_NOT_MOVE");
        return held;
    }

    /// <summary>Leaves the present state and enters the new one, even if both are the same.</summary>
    public void ChangeState(State newState)
    {
        m_kPreviousState = m_kCurrentState;
        m_kCurrentState?.Exit(m_kOwner);
        m_kCurrentState = newState;
        newState.Enter(m_kOwner);
    }

    public void SetCurrentState(State st) => m_kCurrentState = st;
    public void SetPreviousState(State st) => m_kPreviousState = st;
    public void SetGlobalState(State? st) => m_kGobalState = st;
}

/// <summary>The request that a character enter another state, with the parameters for that state.</summary>
sealed record StateEvent(CharacterAI.CHARACTER_STATE state, List<object?> paramList);

abstract class State
{
    protected StateMachine m_kMachine = null!;

    public void SetStateMachine(StateMachine machine) => m_kMachine = machine;

    public virtual void Enter(CharacterAI ai) { }
    /// <summary>Called whenever the character's AI is updated. For monsters this happens only while they appear in the world.</summary>
    public virtual void Execute(CharacterAI ai) { }
    public virtual void Exit(CharacterAI ai) { }
    public virtual void SetParam(List<object?> param) { }
}

/// <summary>A state that works in each frame before the present one. It does nothing by itself, but scripts may use it.</summary>
class GlobalState : State
{
    public override void Enter(CharacterAI ai) { }
    public override void Execute(CharacterAI ai) { }
}
