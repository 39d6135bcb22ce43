using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The mind of the player's own character.</summary>
sealed partial class PlayerAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        Begin(new PlayerStateMachine(),
            (CS_IDLE, new IdleState()), (CS_MOVE, new MoveState()), (CS_PURSUE, new PlayerPursueState()),
            (CS_ATTACK, new AttackState()), (CS_SKILL, new PlayerSkillState()),
            (CS_BE_HIT, new BeHitState()), (CS_DIZZY, new DizzyState()), (CS_DIE, new PlayerDieState()));
    }

    /// <summary>Finds out which skills the automatic fight may use; 0 for all.</summary>
    public void UpdateAIBehaviour(int skillId) { }
}
