namespace Qinglan;

/// <summary>A character walks to a place or to another character, whom it may strike on arrival.</summary>
partial class PursueState : State
{
    public enum EPursueReason { PR_PURSUE_ONLY, PR_PATH_FINDING, PR_PURSUE_WITH_AI, PR_PURSUE_WITH_ATTACK }

    /// <summary>The distance from the target at which the way ends, in tiles. It is longer for the wide bosses of the world.</summary>
    const float Reach = 0.25f, BossReach = 1.25f;

    Character? m_kTmpSavedTarget;
    NPC? _PursurNPC;

    public Character? m_kPursurTarget;
    /// <summary>The goal of the walk, if that is a place.</summary>
    public Vector3 m_kPursurPoint;
    /// <summary>The skill to be used on arrival; 0 for none.</summary>
    public int m_nNeedCastSkill;
    public EPursueReason m_ePursueReason;
    public bool m_bForcePursue = true, m_bGotoGate = true;

    /// <summary>The NPC to whom the player walks, or has walked last.</summary>
    public NPC? PursurNPC
    {
        get => _PursurNPC;
        set
        {
            _PursurNPC?.stopLook();
            _PursurNPC = value;
        }
    }

    /// <summary>Takes a place, a character, or a character and the skill to be used on him.</summary>
    public override void SetParam(List<object?> param)
    {
        if (param.Count is not (1 or 2)) return;
        m_kTmpSavedTarget = param[0] is Character { Exists: true } target ? target : null;
        m_nNeedCastSkill = 0;
        if (param.Count == 2)
        {
            m_nNeedCastSkill = param[1] as int? ?? 0;
            m_kPursurPoint = default;
            m_ePursueReason = EPursueReason.PR_PURSUE_WITH_ATTACK;
        }
        else if (param[0] is Vector3 place) (m_kPursurPoint, m_ePursueReason) = (place, EPursueReason.PR_PATH_FINDING);
        // A target that has left meanwhile is not followed.
        else m_ePursueReason = m_kTmpSavedTarget is null ? EPursueReason.PR_PURSUE_ONLY : EPursueReason.PR_PURSUE_WITH_AI;
    }

    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CharacterAI.CHARACTER_STATE.CS_PURSUE);
        m_kPursurTarget = m_kTmpSavedTarget;
        m_kTmpSavedTarget = null;
    }

    /// <summary>Gives up the goal.</summary>
    public void ResetData()
    {
        m_kTmpSavedTarget = m_kPursurTarget = null;
        m_kPursurPoint = default;
        (m_bForcePursue, m_bGotoGate) = (true, false);
        PursurNPC = null;
        m_ePursueReason = EPursueReason.PR_PURSUE_ONLY;
    }

    /// <summary>The point in front of the target, on the pursuer's side; zero if one of the two has gone.</summary>
    public static Vector3 CalculatePursuePoint(Character? kAttacker, Character? kTarget)
    {
        if (!kAttacker.Exists || !kTarget.Exists) return default;
        var apart = kAttacker.getPosition() - kTarget.getPosition();
        return kTarget.getPosition() + Direction(apart) * (Global.InMapType(MapCate.WorldBoss) ? BeforeBoss(kAttacker) : Reach);
    }

    /// <summary>The distance at which the way to a boss ends. It depends on the attacker's reach, less one cell because the boss moves.</summary>
    static float BeforeBoss(Character attacker) =>
        Math.Clamp(((attacker.GetProperty()?.getAttackRange() ?? 0) - 1) * PathGrid.CellSize, Reach, BossReach);

    public static Vector3 CalculatePursuePointByGameMode(CharacterAI ai, Character? kTarget) => CalculatePursuePoint(ai.getOwner(), kTarget);

    protected static Vector3 Direction(Vector3 way) => way == default ? default : Vector3.Normalize(way);

    /// <summary>Walks towards the target. As this is called in each frame, the character follows a target that moves.</summary>
    protected void Approach(CharacterAI ai)
    {
        if (m_kPursurTarget.Exists) WalkTo(ai, CalculatePursuePointByGameMode(ai, m_kPursurTarget));
        else ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
    }

    protected int CellsToTarget(CharacterAI ai) => AStarAlgorithm.GetInstance().characterDisGrid(ai.getOwner(), m_kPursurTarget);

    protected static float AttackRange(CharacterAI ai) => ai.getOwner().GetProperty()?.getAttackRange() ?? 0;

    protected static void WalkTo(CharacterAI ai, Vector3 goal)
    {
        if (ai.getOwner().PathFinding is { } path) path.m_kTargetPositon = goal;
    }

    /// <summary>Whether the character walks to a place, or is about to set out. A walk to another character that has begun does not count.</summary>
    public bool HasGoal => m_kPursurPoint != default || m_kTmpSavedTarget is not null;
}

/// <summary>The character walks to a point, or decides in each frame anew how to reach its target.</summary>
abstract class ChasingState : PursueState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        if (m_ePursueReason == EPursueReason.PR_PATH_FINDING) WalkTo(ai, m_kPursurPoint);
        else PursueAI(ai);
    }

    public override void Execute(CharacterAI ai) => PursueAI(ai);
    public virtual void PursueAI(CharacterAI ai) { }
}
