/*
 * Puts a character into an attack, a flinch, dizziness or death by setting its state code and
 * starting the matching appearance in Enter. AttackState also works in each frame: it takes its
 * target through SetParam, hands it to the owner's skill on entry, and asks for idle once the
 * basic attack is no longer active. Nothing here overrides Exit, so leaving a state undoes
 * nothing.
 */
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// Short states. All but death end together with their animation; then the character stands still again.

/// <summary>The character performs one basic attack.</summary>
class AttackState : State
{
    Character? m_kTarget;

    public override void SetParam(List<object?> param)
    {
        // With any other count the earlier target stays; a single entry that is no Character
        // clears it.
        if (param.Count == 1) m_kTarget = param[0] as Character;
    }

    public override void Enter(CharacterAI ai)
    {
        var owner = ai.getOwner();
        ai.SetCharacterState(CS_ATTACK);
        owner.skill?.setSkillTarget(m_kTarget);
        owner.ChangeAppear(owner.skill?.GetCommonAttack(), true);
    }

    public override void Execute(CharacterAI ai)
    {
        // An owner without a skill yields null, which counts as finished too.
        if (ai.getOwner().skill?.IsSkillCommonActive() != true) ai.ChangeToIdle();
        else if (ai.GetCharacterState() == CS_DIE && Global.InMapType(MapCate.Arena)) ai.SendStateMessage(CS_IDLE);
    }
}

class BeHitState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_BE_HIT);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kHitAppear, true);
    }
}

class DizzyState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_DIZZY);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kDizzyAppear, true);
        ai.getOwner().DestoryAllSkillEffect();
    }
}

/// <summary>The character is dead. This state lasts until the character revives.</summary>
class DieState : State
{
    public override void Enter(CharacterAI ai)
    {
        var dead = ai.getOwner();
        // AngerUnClock is shared by the whole game, so the death of a monster must not reset it.
        if (dead is CharacterPlayer) ShortcutManager.Instance.AngerUnClock = false;
        if (dead.GetProperty()?.BianShenStatus == 1) dead.setBianShen(false);
        if (dead._kFariy.Exists) ChargeDartManager.Instance.destroyFairy(dead);
        dead.DestoryAllSkillEffect();
        ai.SetCharacterState(CS_DIE);
        dead.ChangeAppear(dead.m_kDieAppear, true);
    }
}
