using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The states of a character, each of which is created once. A state that this kind of character never enters is null.
partial class CharacterAI
{
    public GlobalState? m_kGlobalState;
    public BornState? m_kBornState;
    public IdleState? m_kIdleState;
    public MoveState? m_kMoveState;
    public SkillState? m_kSkillState;
    public AttackState? m_kAttackState;
    public PursueState? m_kPursueState;
    public BeHitState? m_kBeHitState;
    public CasualState? m_kCasualState;
    public MarryState? m_MarryState;
    public DieState? m_kDieState;
    /// <summary>No request leads to this state. In the goblins' cave, monsters that scripts add enter it after they have appeared.</summary>
    public MonsterGoblinState? m_kGoblinState;
    public DizzyState? m_kDizzyState;
    public CollectState? m_kCollectState;
    public BianShenState? m_kBianShenState;
    public FishingState? m_kFishingState;
    public PosState? m_kPosState;
    public RidingState? m_kRidingState;
    public TransferState? m_kTransferState;
    public PickItemState? m_pickState;
    public XiulianState? m_xiulianState;

    public State? StateOf(CHARACTER_STATE state) => state switch
    {
        CS_BORN => m_kBornState,
        CS_IDLE => m_kIdleState,
        CS_MOVE => m_kMoveState,
        CS_PURSUE => m_kPursueState,
        CS_ATTACK => m_kAttackState,
        CS_SKILL => m_kSkillState,
        CS_BE_HIT => m_kBeHitState,
        CS_DIE => m_kDieState,
        CS_DIZZY => m_kDizzyState,
        CS_COLLECT => m_kCollectState,
        CS_BIANSHEN => m_kBianShenState,
        CS_FISHING => m_kFishingState,
        CS_POS => m_kPosState,
        CS_RIDING => m_kRidingState,
        CS_TRANSFER => m_kTransferState,
        CS_CASUAL => m_kCasualState,
        CS_MARRY => m_MarryState,
        CS_PICKITEM => m_pickState,
        CS_XIULIAN => m_xiulianState,
        _ => null,
    };

    /// <summary>Lets the character stand still, whatever the table of its state machine says.</summary>
    public void ChangeToIdle()
    {
        if (m_kIdleState is not null) m_kMachine?.ChangeState(m_kIdleState);
    }

    /// <summary>Tells all states of this character to which state machine they belong.</summary>
    protected void Wire(StateMachine machine)
    {
        (m_kMachine, machine.m_kOwner) = (machine, this);
        m_kGlobalState?.SetStateMachine(machine);
        m_kGoblinState?.SetStateMachine(machine);
        foreach (var wish in plainWishes) StateOf(wish.state)?.SetStateMachine(machine);
    }

    /// <summary>Enters the first state, without leaving an earlier one.</summary>
    protected void Begin(StateMachine machine, State first)
    {
        Wire(machine);
        machine.SetGlobalState(m_kGlobalState);
        m_kGlobalState?.Enter(this);
        machine.SetCurrentState(first);
        first.Enter(this);
    }
}
