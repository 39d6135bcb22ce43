namespace Qinglan;

/// <summary>Holds the one state in which a character is. Whoever wants another one sends a wish; the character's kind has a
/// table that tells which wishes it follows.</summary>
abstract class StateMachine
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
            m_kOwner.getOwner().PathFinding?.Halt();
        if (Follows(stEvent) && Table.TryGetValue(stEvent.state, out var row) && row.Follow(m_kOwner, stEvent)) OnFollowed(stEvent);
    }

    protected virtual void OnFollowed(StateEvent stEvent) { }

    /// <summary>The dead only rise again.</summary>
    protected virtual bool Follows(StateEvent stEvent) =>
        m_kOwner.GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_DIE || stEvent.state == CharacterAI.CHARACTER_STATE.CS_RELIVE;

    protected static bool PlayerIsRooted => CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_DINGSHEN) == true;

    protected static bool IsSuspended(CharacterAI ai) => MainLogic.sMainLogic?.isGameSuspended() == true;

    /// <summary>Tells the player that there is no walking, unless he fights by himself.</summary>
    protected static bool Hinders(bool held)
    {
        if (held && !Global.AutoFight) ViewHelper.DisplayMessageLanguage("CAN_NOT_MOVE");
        return held;
    }

    /// <summary>If it is in this state already, that ends and begins anew.</summary>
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

/// <summary>Works in every frame before the present state. No kind has work for it; scripts may.</summary>
class GlobalState : State
{
    public override void Enter(CharacterAI ai) { }
    public override void Execute(CharacterAI ai) { }
}
