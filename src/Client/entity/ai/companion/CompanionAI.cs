namespace Qinglan;

/// <summary>The mind of a pet that fights for its master.</summary>
partial class PetAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        (m_kIdleState, m_kPursueState, m_kSkillState) = (new CompanionIdleState(), new CompanionPursueState(), new CompanionSkillState());
        (m_kMoveState, m_kAttackState, m_kBeHitState, m_kDieState, m_kDizzyState) = (new(), new(), new(), new(), new());
        Begin(new PetStateMachine(), m_kIdleState);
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
        (m_kIdleState, m_kMoveState, m_kPursueState, m_kDieState, m_kDizzyState) = (new(), new(), new FairyPursueState(), new(), new());
        Begin(new PetStateMachine(), m_kIdleState);
    }
}

/// <summary>A child only stands and follows.</summary>
sealed partial class XianTongAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        (m_kIdleState, m_kPursueState) = (new(), new CompanionPursueState());
        Begin(new PetStateMachine(), m_kIdleState);
    }
}
