using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>A character that walks behind its master, on the way that he has taken.</summary>
abstract class Follower : Character, ICompanion
{
    public Character? m_kMaster;
    /// <summary>The point to which the follower was sent last; zero if it has not been sent anywhere yet.</summary>
    public Vector3 vPursuePos;

    public Character? Master => m_kMaster;
    public void SetMaster(Character master) => m_kMaster = master;

    /// <summary>The points that the master has walked to, the oldest first.</summary>
    protected abstract List<Vector3> Trail { get; }

    protected static bool Suspended => MainLogic.sMainLogic?.isGameSuspended() == true;

    public void InitPosPath() => Trail.Clear();

    /// <summary>Called when the master has been moved without walking: puts the follower at his new place.</summary>
    public virtual void Rejoin()
    {
        InitPosPath();
        GetAI()?.SendStateMessage(CS_IDLE);
        PathFinding?.StopPathFinding(true);
        FightPropert?.m_kLockedEnemy = null;
        if (m_kMaster.Exists) mirroPos = m_kMaster.mirroPos;
    }

    /// <summary>For scripts: a point between a goal, for 0, and the follower's place, for 1.</summary>
    public Vector3 SamplePos(float factor, Vector3 target) => Vector3.Lerp(target, getPosition(), Math.Clamp(factor, 0, 1));

    public override void OnDestroy() => m_hud?.RemoveHeadUI();

    /// <summary>Lets the follower set out when its master has gone far enough.</summary>
    /// <param name="lead">How many points the master may be ahead.</param>
    /// <param name="behind">How many points the follower stays behind.</param>
    protected void FollowTrail(int lead, int behind)
    {
        if (Trail.Count <= lead) return;
        vPursuePos = Trail[^(behind + 1)];
        Trail.RemoveRange(0, Trail.Count - behind);
        GetAI()?.SendStateMessage(CS_PURSUE, vPursuePos);
    }

    /// <summary>Updates a follower whose AI runs on this client. It stays when the map changes, but not without its master.</summary>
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
