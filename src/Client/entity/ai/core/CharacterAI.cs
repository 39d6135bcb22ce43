using System.Runtime.CompilerServices;

namespace Qinglan;

/// <summary>The AI of a character. Other code requests a state by a message, and the character's state machine decides whether to enter that
/// state.</summary>
partial class CharacterAI
{
    public enum CHARACTER_STATE
    {
        CS_BORN, CS_IDLE, CS_MOVE, CS_PURSUE, CS_ATTACK, CS_SKILL, CS_BE_HIT, CS_DIE, CS_DIZZY, CS_RELIVE, CS_COLLECT,
        CS_BIANSHEN, CS_FISHING, CS_POS, CS_RIDING, CS_TRANSFER, CS_CASUAL, CS_MARRY, CS_PICKITEM, CS_XIULIAN,
    }

    // PERF: requests without parameters may be sent in every frame, so all characters share one object for each state.
    static readonly StateEvent[] plainWishes = [.. Enum.GetValues<CHARACTER_STATE>().Select(state => new StateEvent(state, []))];

    // PERF: walking characters request a step all the time, so each of them reuses one object, whose goal changes.
    readonly object goal = default(Vector3);
    readonly StateEvent move;

    protected Character m_kOwner = null!;
    CHARACTER_STATE m_ePlayerState = CHARACTER_STATE.CS_IDLE;

    /// <summary>Null until <see cref="init"/>. Messages that arrive earlier are dropped.</summary>
    public StateMachine? m_kMachine;

    protected CharacterAI() => move = new(CHARACTER_STATE.CS_MOVE, [goal]);

    public virtual void init(Character c, bool isSkillconf) => m_kOwner = c;

    public virtual void Update() => m_kMachine?.Update();
    public virtual void ProcessMessage(StateEvent tel) => m_kMachine?.ProcessMessage(tel);

    public Character getOwner() => m_kOwner;
    public virtual void SetCharacterState(CHARACTER_STATE ms) => m_ePlayerState = ms;
    public virtual CHARACTER_STATE GetCharacterState() => m_ePlayerState;

    public virtual void SendStateMessage(CHARACTER_STATE state) =>
        ProcessMessage((uint)state < plainWishes.Length ? plainWishes[(int)state] : new(state, []));

    public virtual void SendStateMessage(CHARACTER_STATE state, Vector3 param)
    {
        if (state != CHARACTER_STATE.CS_MOVE)
        {
            ProcessMessage(new(state, [param]));
            return;
        }
        Unsafe.Unbox<Vector3>(goal) = param;
        ProcessMessage(move);
    }

    public virtual void SendStateMessage(CHARACTER_STATE state, int param) => ProcessMessage(new(state, [param]));
    public virtual void SendStateMessage(CHARACTER_STATE state, float param) => ProcessMessage(new(state, [param]));
    public virtual void SendStateMessage(CHARACTER_STATE state, Character? param) => ProcessMessage(new(state, [param]));
    public virtual void SendStateMessage(CHARACTER_STATE state, List<object?> param) => ProcessMessage(new(state, param));

    /// <summary>Whether the character is in this state. If it has no AI, this is judged by what the figure shows.</summary>
    public static bool IsInState(Character? character, CHARACTER_STATE eState) => character.Exists
        && (character.GetAI() is { } ai ? ai.GetCharacterState() == eState : character.m_eAppearState == GetAppearStateByMachineState(eState));

    public static Appear.BATTLE_STATE GetAppearStateByMachineState(CHARACTER_STATE state) => state switch
    {
        CHARACTER_STATE.CS_BORN => Appear.BATTLE_STATE.BS_BORN,
        CHARACTER_STATE.CS_IDLE => Appear.BATTLE_STATE.BS_IDLE,
        CHARACTER_STATE.CS_MOVE or CHARACTER_STATE.CS_PURSUE => Appear.BATTLE_STATE.BS_MOVE,
        CHARACTER_STATE.CS_ATTACK => Appear.BATTLE_STATE.BS_PING_KAN,
        CHARACTER_STATE.CS_SKILL => Appear.BATTLE_STATE.BS_SKILL,
        CHARACTER_STATE.CS_BE_HIT => Appear.BATTLE_STATE.BS_BE_HIT,
        CHARACTER_STATE.CS_DIE => Appear.BATTLE_STATE.BS_DIE,
        CHARACTER_STATE.CS_DIZZY => Appear.BATTLE_STATE.BS_DIZZY,
        CHARACTER_STATE.CS_COLLECT => Appear.BATTLE_STATE.BS_COLLECT,
        CHARACTER_STATE.CS_BIANSHEN => Appear.BATTLE_STATE.BS_BIANSHEN,
        CHARACTER_STATE.CS_FISHING => Appear.BATTLE_STATE.BS_FISHING,
        CHARACTER_STATE.CS_POS => Appear.BATTLE_STATE.BS_POS,
        CHARACTER_STATE.CS_RIDING => Appear.BATTLE_STATE.BS_UPMOUNT,
        CHARACTER_STATE.CS_TRANSFER => Appear.BATTLE_STATE.BS_TRANSFER,
        CHARACTER_STATE.CS_CASUAL => Appear.BATTLE_STATE.BS_CASUAL,
        CHARACTER_STATE.CS_MARRY => Appear.BATTLE_STATE.BS_MARRY,
        _ => Appear.BATTLE_STATE.BS_NULL,
    };
}
