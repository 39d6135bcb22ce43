using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The player's own companion helps him in a fight, against the enemy that it has locked.</summary>
sealed class CompanionIdleState : IdleState
{
    public override void Execute(CharacterAI ai)
    {
        if (Global.m_bCameraCruise || CharacterPlayer.sPlayerMe is not { FightPropert.m_bEnterFight: true } master) return;
        var me = ai.getOwner();
        // A clone that is still an egg does not fight.
        if (me != master.m_kPet && (me != master.m_kFenShen || CharacterPlayer.character_property.GetFenShenZhuanShengLv() == 1)) return;
        if (me.FightPropert?.m_kLockedEnemy is { m_bVisible: true } enemy && BattleManager.Instance.CanBeAttackByMe(enemy, false))
            AIUtil.AIBehaviour(ai, enemy, true);
    }
}

/// <summary>Walks to points, or to somebody whom it shall strike.</summary>
sealed class CompanionPursueState : PursueState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        if (m_ePursueReason == EPursueReason.PR_PATH_FINDING) WalkTo(ai, m_kPursurPoint);
        else Execute(ai);
    }

    public override void Execute(CharacterAI ai)
    {
        if (m_ePursueReason != EPursueReason.PR_PURSUE_WITH_ATTACK) return;
        var me = ai.getOwner();
        if (AStarAlgorithm.GetInstance().characterDisGrid(me, m_kPursurTarget) < me.GetProperty()?.getAttackRange()) ai.SendStateMessage(CS_ATTACK, m_kPursurTarget);
        else WalkTo(ai, CalculatePursuePoint(me, m_kPursurTarget));
    }
}

/// <summary>Fairies only go where they are told.</summary>
sealed class FairyPursueState : PursueState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        if (m_ePursueReason == EPursueReason.PR_PATH_FINDING) WalkTo(ai, m_kPursurPoint);
    }
}

sealed class CompanionSkillState : SkillState
{
    public override void Execute(CharacterAI ai)
    {
        var me = ai.getOwner();
        if (me.skill?.getCurrentSkill() is { } cast)
        {
            if (cast.isActive()) return;
            me.SGCoolDown?.AddCDObj(cast.SkillId, false, 0);
        }
        if (ai.m_kIdleState is { } idle) ai.m_kMachine!.ChangeState(idle);
    }
}
