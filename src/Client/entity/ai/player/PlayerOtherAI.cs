using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Other players do what the server tells.</summary>
sealed partial class PlayerOtherAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        Begin(new PlayerStateMachine(),
            (CS_IDLE, new IdleState()), (CS_MOVE, new MoveState()), (CS_BE_HIT, new BeHitState()), (CS_DIZZY, new DizzyState()),
            (CS_DIE, new DieState()), (CS_ATTACK, new AttackState()), (CS_SKILL, new SkillState()),
            (CS_BIANSHEN, new BianShenState()), (CS_FISHING, new FishingState()), (CS_POS, new PosState()),
            (CS_CASUAL, new CasualState()), (CS_MARRY, new MarryState()), (CS_XIULIAN, new XiulianState()));
    }
}
