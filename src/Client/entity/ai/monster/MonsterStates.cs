using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

sealed class MonsterGlobalState : GlobalState;
sealed class MonsterMoveState : MoveState;
sealed class MonsterAttackState : AttackState;
sealed class MonsterBeHitState : BeHitState;

/// <summary>A monster appears in the world. Its clip runs even if no camera sees the monster yet.</summary>
sealed class MonsterBornState : BornState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        var monster = ai.getOwner();
        // The first start has set the speed of the clip. The second start is needed to compute the duration with that speed.
        monster.ChangeAppear(monster.m_kBornAppear, true);
        monster.SG_animation?.WhenHidden = true;
    }

    public override void Exit(CharacterAI ai)
    {
        base.Exit(ai);
        ai.getOwner().SG_animation?.WhenHidden = false;
    }
}

/// <summary>The monster stands still. It looks for somebody to fight only if a script updates its AI.</summary>
sealed class MonsterIdleState : IdleState
{
    public static Character? PreyOf(CharacterAI ai) => PlayerManager.Instance.getNearestPlayer(ai.getOwner().getPosition(), out _, true);

    public override void Execute(CharacterAI ai)
    {
        if (!Global.m_bCameraCruise && PreyOf(ai) is { } prey) AIUtil.AIBehaviour(ai, prey, true);
    }
}

/// <summary>For scripts, which must update the AI meanwhile: the monster walks straight to its target, and uses skills on the way.</summary>
sealed class MonsterPursueState : PursueState
{
    public override void Execute(CharacterAI ai)
    {
        StraightAttack(ai);
        AIUtil.TryExecuteAI(ai, MonsterIdleState.PreyOf(ai));
    }

    public void StraightAttack(CharacterAI ai)
    {
        if (!m_kPursurTarget.Exists) return;
        var target = m_kPursurTarget.getPosition();
        if (Vector3.Distance(ai.getOwner().getPosition(), target) < AttackRange(ai) / 2) ai.SendStateMessage(CS_ATTACK, m_kPursurTarget);
        else WalkTo(ai, AStarAlgorithm.GetInstance().FreePlaceNear(target));
    }
}

/// <summary>The monster is dead. The death of the last monster ends the fight.</summary>
sealed class MonsterDieState : DieState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        if (ai.getOwner() is not CharacterMonster monster) return;
        if (MonsterManager.Instance.IsLastMonster(monster))
        {
            if (Global.AutoFight) BattleAutomation.GetInstance().EndSceneData();
            EffectManager.Instance.BeginCloseUpEffect(monster.Position);
        }
        BattleManager.Instance.onPlayerkillMonster(monster);
    }
}

/// <summary>For scripts: the goblin runs to and fro until a blow stops it.</summary>
sealed class MonsterGoblinState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_MOVE);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kGoblinRunAppear, true);
    }
}
