namespace Qinglan;

// The states that players share with all characters, and the few things that players add to them.

sealed class PlayerGlobalState : GlobalState;
sealed class PlayerAttackState : AttackState;
sealed class PlayerBehitState : BeHitState;
sealed class PlayerCasualState : CasualState;
sealed class PlayerMarryState : MarryState;

sealed class PlayerMoveState : MoveState
{
    public override void Exit(CharacterAI ai) => SyncManager.GetInstance().isMoveExit = true;
}

/// <summary>A player is dead. He loses his target and any skill that was waiting to be cast.</summary>
sealed class PlayerDieState : DieState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        (ai.getOwner() as CharacterPlayer)?.DropWaitingAction();
        ai.getOwner().FightPropert?.SetLockedEnemy(null);
        ai.getOwner().skill?.setSkillTarget(null);
    }
}

/// <summary>A player casts a skill. He aims it at his locked enemy and turns to him.</summary>
sealed class PlayerSkillState : SkillState
{
    /// <summary>Values in the tables of skills: the skill flies to an enemy, and the skill does not turn its caster.</summary>
    const int AtEnemy = 1, KeepsFacing = 2;

    public override void Enter(CharacterAI ai)
    {
        var (owner, skill) = (ai.getOwner(), ai.getOwner().skill!);
        if (owner.FightPropert?.m_kLockedEnemy is { } locked) skill.setSkillTarget(locked);
        var look = ConfigDataManager.GetInstance().getSkillExpressionConfig().getSkillExpressionData(skillId / 100);
        if (skill.getSkillTarget() is null && look.skillEffectTarget == AtEnemy && ai.GetNearestEnemy() is { } nearest)
        {
            skill.setSkillTarget(nearest);
            Face(owner, nearest);
        }
        base.Enter(ai);
        if (skill.getCurrentSkill() is { m_kData.suo_target: not KeepsFacing } && skill.getSkillTarget() is { } target) Face(owner, target);
    }

    public override void Exit(CharacterAI ai)
    {
        ai.getOwner().Node.GetOrNull<InputProperty>()?.m_bNeedLeaveFight = false;
        ai.getOwner().FightPropert?.m_AutoFightDelayTime = 0;
    }

    static void Face(Character owner, Character target) =>
        owner.setFaceDirImediatly(Global.Convert3DCamera(target.mirroPos, 0) - Global.Convert3DCamera(owner.mirroPos, 0));
}
