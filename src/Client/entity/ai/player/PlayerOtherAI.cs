using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The AI of other players, who do what the server reports. They have no state for mounting.</summary>
sealed class PlayerOtherAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        m_kGlobalState = new PlayerGlobalState();
        m_kAttackState = new PlayerAttackState();
        m_kBeHitState = new PlayerBehitState();
        m_kCasualState = new PlayerCasualState();
        m_MarryState = new PlayerMarryState();
        m_kDieState = new PlayerOtherDieState();
        m_kIdleState = new PlayerOtherIdleState();
        m_kSkillState = new PlayerSkillState();
        m_kPursueState = new PlayerOtherPursueState();
        (m_kMoveState, m_kDizzyState, m_kCollectState, m_kBianShenState) = (new(), new(), new(), new());
        (m_kFishingState, m_kPosState, m_xiulianState, m_kTransferState, m_pickState) = (new(), new(), new(), new(), new());
        Begin(new PlayerStateMachine(), m_kIdleState);
    }
}

sealed class PlayerOtherDieState : DieState;

/// <summary>Another player stands still, unless he fights this client's player in a duel.</summary>
sealed class PlayerOtherIdleState : IdleState
{
    public override void Execute(CharacterAI ai)
    {
        if (ai.m_bAIAvailable && CharacterPlayer.sPlayerMe.Exists) AIUtil.AIBehaviour(ai, CharacterPlayer.sPlayerMe, true);
    }
}

/// <summary>Another player walks to a point or pursues a character, whom he strikes when well within reach.</summary>
sealed class PlayerOtherPursueState : ChasingState
{
    public override void PursueAI(CharacterAI ai)
    {
        if (m_ePursueReason == EPursueReason.PR_PATH_FINDING) return;
        if (m_ePursueReason != EPursueReason.PR_PURSUE_WITH_ATTACK || CellsToTarget(ai) >= StrikesWithin(ai)) Approach(ai);
        else if (m_nNeedCastSkill == 0) ai.SendStateMessage(CS_ATTACK, m_kPursurTarget);
        // If the skill begins, it ends the walk by itself.
        else if (!ai.getOwner().AICastSkill(m_kPursurTarget, m_nNeedCastSkill)) ai.SendStateMessage(CS_IDLE);
    }

    float StrikesWithin(CharacterAI ai) => m_nNeedCastSkill == 0
        ? (AttackRange(ai) - 1) * 0.5f
        : (ConfigDataManager.GetInstance().getSkillConfig().getSkillData(m_nNeedCastSkill).attack_range - 1) / 2;
}
