using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Decides which states pets, clones and other companions may enter. A request for a state that a companion lacks changes nothing.</summary>
class PetStateMachine : StateMachine
{
    static readonly Dictionary<CharacterAI.CHARACTER_STATE, Transition> table = new()
    {
        [CS_IDLE] = new(CS_IDLE),
        [CS_MOVE] = new(CS_MOVE) { During = [CS_SKILL, CS_BE_HIT, CS_DIZZY], OnlyToldDuring = [CS_ATTACK], Told = true },
        [CS_PURSUE] = new(CS_PURSUE) { During = [CS_DIZZY, CS_SKILL, CS_BE_HIT], Told = true },
        [CS_ATTACK] = new(CS_ATTACK) { During = [CS_DIZZY], Told = true },
        [CS_SKILL] = new(CS_SKILL) { During = [CS_DIZZY], Unless = IsSuspended, Told = true },
        [CS_BE_HIT] = new(CS_BE_HIT) { During = [CS_DIZZY, CS_BE_HIT, CS_SKILL], Told = true },
        [CS_DIE] = new(CS_DIE),
        [CS_DIZZY] = new(CS_DIZZY) { Told = true },
        [CS_RELIVE] = new(CS_IDLE),
    };

    protected override IReadOnlyDictionary<CharacterAI.CHARACTER_STATE, Transition> Table => table;
}
