using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The mind of a pet that fights for its master.</summary>
partial class PetAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        Begin(new PetStateMachine(),
            (CS_IDLE, new CompanionIdleState()), (CS_MOVE, new MoveState()), (CS_PURSUE, new CompanionPursueState()), (CS_ATTACK, new AttackState()),
            (CS_SKILL, new CompanionSkillState()), (CS_BE_HIT, new BeHitState()), (CS_DIE, new DieState()), (CS_DIZZY, new DizzyState()));
    }
}

/// <summary>The clone fights like a pet, with skills of the player.</summary>
sealed partial class FenShenAI : PetAI;

/// <summary>Goes beside its master.</summary>
sealed partial class FairyAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        Begin(new PetStateMachine(),
            (CS_IDLE, new IdleState()), (CS_MOVE, new MoveState()), (CS_PURSUE, new FairyPursueState()), (CS_DIE, new DieState()), (CS_DIZZY, new DizzyState()));
    }
}

/// <summary>A child only stands and follows.</summary>
sealed partial class XianTongAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        Begin(new PetStateMachine(), (CS_IDLE, new IdleState()), (CS_PURSUE, new CompanionPursueState()));
    }
}
