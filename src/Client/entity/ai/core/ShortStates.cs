using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// States that end with what the character is seen doing; then it stands again by itself.

partial class BeHitState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_BE_HIT);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kHitAppear, true);
    }
}

partial class DizzyState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_DIZZY);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kDizzyAppear, true);
        ai.getOwner().DestoryAllSkillEffect();
    }
}

/// <summary>Lasts until the character rises again.</summary>
partial class DieState : State
{
    public override void Enter(CharacterAI ai)
    {
        var dead = ai.getOwner();
        if (dead.GetProperty()?.BianShenStatus == 1) dead.setBianShen(false);
        if (dead._kFariy.Exists) ChargeDartManager.Instance.destroyFairy(dead);
        dead.DestoryAllSkillEffect();
        ai.SetCharacterState(CS_DIE);
        dead.ChangeAppear(dead.m_kDieAppear, true);
    }
}

/// <summary>The dead fight nobody.</summary>
sealed class PlayerDieState : DieState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        ai.getOwner().FightPropert?.SetLockedEnemy(null);
    }
}
