using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>One basic attack.</summary>
partial class AttackState : State
{
    Character? m_kTarget;

    public override void SetParam(List<object?> param)
    {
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
        if (ai.getOwner().skill?.IsSkillCommonActive() != true && ai.m_kIdleState is { } idle) ai.m_kMachine!.ChangeState(idle);
    }
}

/// <summary>One cast of a skill.</summary>
partial class SkillState : State
{
    protected int skillId;

    public override void SetParam(List<object?> param) => skillId = param is [int id, ..] ? id : 0;

    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_SKILL);
        var owner = ai.getOwner();
        if (owner.skill is { } skill) owner.ChangeAppear(skill.InitSkill(Make(skillId)), true);
    }

    /// <summary>The flashes have no clip; they are also known by short numbers.</summary>
    public static SkillAppear Make(int id) => id switch
    {
        (int)SKILL_APPEAR.SA_MAG_FLASH_AWAY or SkillMagFlash.Id => new SkillMagFlash(SkillMagFlash.Id),
        (int)SKILL_APPEAR.SA_FLASH_AWAY or SkillFlash.Id => new SkillFlash(SkillFlash.Id),
        _ => new SkillAppear(id),
    };
}

/// <summary>The player's skills mean his locked enemy, and he looks at him.</summary>
sealed partial class PlayerSkillState : SkillState
{
    public override void Enter(CharacterAI ai)
    {
        var (owner, skill) = (ai.getOwner(), ai.getOwner().skill!);
        if (owner.FightPropert?.m_kLockedEnemy is { } locked) skill.setSkillTarget(locked);
        var look = ConfigDataManager.GetInstance().getSkillExpressionConfig().getSkillExpressionData(skillId / 100);
        if (skill.getSkillTarget() is null && look.skillEffectTarget == 1 && ai.GetNearestEnemy() is { } nearest) skill.setSkillTarget(nearest);
        base.Enter(ai);
        if (skill.getCurrentSkill() is { } cast && cast.m_kData.suo_target != 2 && skill.getSkillTarget() is { } target && target != owner)
            owner.setFaceDirImediatly(target.Position - owner.Position);
    }
}
