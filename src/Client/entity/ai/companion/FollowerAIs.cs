namespace Qinglan;

// The AI of companions that only follow. A request for a state that they lack changes nothing.

sealed class FairyAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, false);
        (m_kGlobalState, m_kDieState, m_kIdleState, m_kMoveState, m_kDizzyState) = (new(), new(), new(), new(), new());
        m_kPursueState = new FairyPursueState();
        Begin(new FairyStateMachine(), m_kIdleState);
    }
}

sealed class FairyStateMachine : PetStateMachine;

/// <summary>Fairies walk to points, and never pursue a character.</summary>
sealed class FairyPursueState : ChasingState
{
    const float Gap = 0.5f, BossGap = 1;

    /// <summary>For scripts: the point just outside the target's body.</summary>
    public static new Vector3 CalculatePursuePoint(Character? kAttacker, Character? kTarget)
    {
        if (!kAttacker.Exists || !kTarget.Exists) return default;
        var size = kTarget.Node.LocalScale;
        float body = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) * (kTarget.Node.GetOrNull<HitCapsule>()?.Radius ?? 0);
        float gap = Global.InMapType(MapCate.WorldBoss) ? BossGap : Gap;
        return kTarget.getPosition() + Direction(kAttacker.getPosition() - kTarget.getPosition()) * (body + gap);
    }

    public static new Vector3 CalculatePursuePointByGameMode(CharacterAI ai, Character? kTarget) => CalculatePursuePoint(ai.getOwner(), kTarget);
}

sealed class XianTongAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, false);
        (m_kIdleState, m_kPursueState) = (new XianTongIdleState(), new XianTongPursueState());
        Begin(new XianTongStateMachine(), m_kIdleState);
    }
}

sealed class XianTongStateMachine : PetStateMachine;
sealed class XianTongIdleState : IdleState;
sealed class XianTongPursueState : PetPursueState;
