using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Whoever walks behind a master, on the way that he has taken.</summary>
abstract class Follower : Character, ICompanion
{
    public Character? m_kMaster;
    /// <summary>The point of the master's way to which it walks; the origin while there is none.</summary>
    public Vector3 vPursuePos;

    public Character? Master => m_kMaster;
    public void SetMaster(Character master) => m_kMaster = master;

    /// <summary>The points that the master has walked to, the oldest first.</summary>
    protected abstract List<Vector3> Trail { get; }

    protected static bool Suspended => MainLogic.sMainLogic?.isGameSuspended() == true;

    public void InitPosPath() => Trail.Clear();

    /// <summary>The master is somewhere else now, without a way between.</summary>
    public virtual void Rejoin()
    {
        InitPosPath();
        GetAI()?.SendStateMessage(CS_IDLE);
        PathFinding?.StopPathFinding(true);
        FightPropert?.m_kLockedEnemy = null;
        if (m_kMaster.Exists) mirroPos = m_kMaster.mirroPos;
    }

    /// <summary>For scripts: a point between a goal, at 0, and where it is, at 1.</summary>
    public Vector3 SamplePos(float factor, Vector3 target) => Vector3.Lerp(target, getPosition(), Math.Clamp(factor, 0, 1));

    public override void OnDestroy() => m_hud?.RemoveHeadUI();

    /// <summary>Sets out once the master has gone far enough.</summary>
    /// <param name="lead">So many points he may be ahead.</param>
    /// <param name="behind">So many points it stays behind him.</param>
    protected void FollowTrail(int lead, int behind)
    {
        if (Trail.Count <= lead) return;
        vPursuePos = Trail[^(behind + 1)];
        Trail.RemoveRange(0, Trail.Count - behind);
        GetAI()?.SendStateMessage(CS_PURSUE, vPursuePos);
    }

    /// <summary>The frame of one whose mind works here. It outlives maps, but not its master.</summary>
    protected void Live()
    {
        if (m_kMaster is { Exists: false })
        {
            Node.Destroy();
            return;
        }
        GetAI()?.Update();
        UpdateAnimation();
        TurnFigure();
    }
}
