using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>A pet or a clone. The player's own thinks for itself; those of others walk and strike as the server tells.</summary>
abstract partial class Companion : Follower
{
    public int m_kMasterInstanceID;
    public SkillArea? skillArea;
    /// <summary>On the figures' stage, as it was in the last frame.</summary>
    public float m_DisFromMaster;

    /// <summary>Further from its master it leaves everything and comes back.</summary>
    protected abstract float distanceMax { get; }
    protected abstract bool CanFollow { get; }
    /// <summary>Cells to the right of the player at which it waits where he arrives.</summary>
    protected abstract int Side { get; }

    /// <summary>Whoever is not seen is there at once. The player's own finds its way itself.</summary>
    public void SetMovePath(Vector3 place)
    {
        if (place == default) return;
        if (!m_bVisible) mirroPos = place;
        else if (m_kMaster is not CharacterPlayer) Way.Add(place);
    }

    /// <summary>The server has put it somewhere.</summary>
    public void PutOnCell(int x, int z)
    {
        GetAI()?.SendStateMessage(CS_IDLE);
        PathFinding?.StopPathFinding(true);
        Way.Clear();
        mirroPos = PathGrid.Center(x, z);
        (m_preGridIndexX, m_preGridIndexZ) = (m_curGridIndexX, m_curGridIndexZ) = (x, z);
    }

    /// <summary>It does not stay where the player stands.</summary>
    public override void Rejoin()
    {
        base.Rejoin();
        StepAside();
    }

    public void pushSkill(PlayerOtherSkill cast)
    {
        if (m_bVisible) skill_caches.Add(cast);
    }

    // It goes by the points of the master's way, not by those of his figure, and strikes by its own skills.
    public void addMasterPos(Vector3 place, bool exact) { }
    public void PlaySkill() { }

    public override void ChangeAppear(Appear? command, bool reload)
    {
        if (!StopsBetweenSteps(command)) base.ChangeAppear(command, reload);
    }

    /// <summary>Called for a new figure, and for one from a pool, which is somebody else's now.</summary>
    protected void Begin(CharacterType type)
    {
        character_type = type;
        ForgetOrders();
        base.init();
        GetProperty()!.SetPropertyOwner(this);
    }

    /// <summary>Before its mind has started it only notes the place.</summary>
    protected void StepAside()
    {
        vPursuePos = BesidePlayer(Side, 0);
        if (vPursuePos != default) GetAI()?.SendStateMessage(CS_PURSUE, vPursuePos);
    }

    /// <summary>In its first frame, when its maker has filled its record.</summary>
    protected void StartMind()
    {
        if (GetAI() is { m_kMachine: null } mind) mind.init(this, false);
    }

    /// <summary>Comes back to where the master was last, and forgets its enemy. If that point is not near him either, as after
    /// his dash, it takes one beside him.</summary>
    protected void ComeBack()
    {
        if (!CanFollow || !m_kMaster.Exists) return;
        m_DisFromMaster = OnStage(mirroPos, m_kMaster.mirroPos);
        if (m_DisFromMaster <= distanceMax || Global.isChangeScence) return;
        if (vPursuePos == default || OnStage(vPursuePos, m_kMaster.mirroPos) > distanceMax) vPursuePos = BesidePlayer(0, -1);
        if (GetAI() is { } mind && vPursuePos != default && (mind.GetCharacterState() != CS_PURSUE || mind.m_kPursueState!.m_kPursurPoint != vPursuePos))
            mind.SendStateMessage(CS_PURSUE, vPursuePos);
        FightPropert?.m_kLockedEnemy = null;
    }

    /// <summary>The frame of another player's companion: steps and skills on alternate frames.</summary>
    protected void BeLed()
    {
        StartMind();
        NoteSteps();
        TurnFigure();
        UpdateAnimationNet();
        // Nobody tells its mind that a flinch is over.
        if (CurrentAppear == m_kIdleAppear) GetAI()?.SetCharacterState(CS_IDLE);
        if (Time.Frame % 2 == 0)
        {
            if (m_bVisible && !Suspended) ShowNextSkill();
        }
        else if (skill_caches.Count == 0 && CurrentAppear != m_kMoveAppear && Way.Next(out var next)) moveTo(next);
    }

    static float OnStage(Vector3 one, Vector3 other) => Vector3.Distance(MapCameras.Figure(one, 0), MapCameras.Figure(other, 0));

    /// <summary>The player's own cell if nobody can stand there; the origin if he is in no map.</summary>
    static Vector3 BesidePlayer(int right, int up)
    {
        var grid = AStarAlgorithm.GetInstance();
        if (CharacterPlayer.sPlayerMe is not { } me || !grid.GamePointToIndex(me.mirroPos, out int x, out int z)) return default;
        return grid.IsGridWalkable(x + right, z + up) ? PathGrid.Center(x + right, z + up) : PathGrid.Center(x, z);
    }
}
