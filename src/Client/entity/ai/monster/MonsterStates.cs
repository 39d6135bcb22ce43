using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Comes into the world, and then stands.</summary>
sealed class BornState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.getOwner().ChangeAppear(ai.getOwner().m_kBornAppear, true);
        ai.SetCharacterState(CS_BORN);
        Unprotect(ai);
    }

    public override void Execute(CharacterAI ai)
    {
        if (!ai.getOwner().m_kBornAppear.isActive() && ai.m_kIdleState is { } idle) ai.m_kMachine!.ChangeState(idle);
    }

    public override void Exit(CharacterAI ai) => Unprotect(ai);

    static void Unprotect(CharacterAI ai)
    {
        ai.getOwner().skill?.setHurtProtecting(false);
        ai.getOwner().skill?.setHurtHide(false);
    }
}

/// <summary>Looks for somebody to fight.</summary>
sealed class MonsterIdleState : IdleState
{
    public override void Execute(CharacterAI ai)
    {
        if (!Global.m_bCameraCruise && MonsterAI.NearestPlayer(ai.getOwner()) is { } prey) AIUtil.AIBehaviour(ai, prey, true);
    }
}

/// <summary>Goes straight for its target, and uses skills on the way.</summary>
sealed class MonsterPursueState : PursueState
{
    public override void Execute(CharacterAI ai)
    {
        if (m_kPursurTarget.Exists)
        {
            float way = Vector3.Distance(ai.getOwner().mirroPos, m_kPursurTarget.mirroPos);
            if (way < (ai.getOwner().GetProperty()?.getAttackRange() ?? 0) / 2) ai.SendStateMessage(CS_ATTACK, m_kPursurTarget);
            else WalkTo(ai, m_kPursurTarget.mirroPos);
        }
        AIUtil.TryExecuteAI(ai, MonsterAI.NearestPlayer(ai.getOwner()));
    }
}
