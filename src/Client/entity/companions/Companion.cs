using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>A pet or a clone. The player's own companions have an AI here. Those of other players walk and strike as the server reports.</summary>
abstract partial class Companion : Follower
{
    public int m_kMasterInstanceID;
    public SkillArea? skillArea;
    /// <summary>How far the player's own companion was last from him, on the figures' stage. Always 0 for the companions of others.</summary>
    public float m_DisFromMaster;

    /// <summary>At a greater distance from its master the companion leaves everything and comes back.</summary>
    protected abstract float distanceMax { get; }
    protected abstract bool CanFollow { get; }
    /// <summary>How many cells to the right of the player the companion waits when he arrives somewhere.</summary>
    protected abstract int Side { get; }

    /// <summary>Adds a step that the server has reported. A hidden companion is put there at once. The player's own companions find their way
    /// themselves.</summary>
    public void SetMovePath(Vector3 place)
    {
        if (place == default) return;
        if (!m_bVisible) mirroPos = place;
        else if (m_kMaster is not CharacterPlayer) Way.Add(place);
    }

    /// <summary>Called when the server has put the companion on this cell.</summary>
    public void PutOnCell(int x, int z)
    {
        GetAI()?.SendStateMessage(CS_IDLE);
        PathFinding?.StopPathFinding(true);
        Way.Clear();
        mirroPos = PathGrid.Center(x, z);
        (m_preGridIndexX, m_preGridIndexZ) = (m_curGridIndexX, m_curGridIndexZ) = (x, z);
    }

    /// <summary>Brings the companion to its master, where it steps aside.</summary>
    public override void Rejoin()
    {
        base.Rejoin();
        StepAside();
    }

    public void pushSkill(PlayerOtherSkill cast)
    {
        if (m_bVisible) skill_caches.Add(cast);
    }

    // These functions do nothing: a companion follows the points that its master passes on the map, and uses its own skills.
    public void addMasterPos(Vector3 place, bool exact) { }
    public void PlaySkill() { }

    public override void ChangeAppear(Appear? command, bool reload)
    {
        if (!StopsBetweenSteps(command)) base.ChangeAppear(command, reload);
    }

    /// <summary>Prepares a new figure, or one from a pool that has belonged to another companion.</summary>
    protected void Begin(CharacterType type)
    {
        character_type = type;
        ForgetOrders();
        base.init();
        GetProperty()!.SetPropertyOwner(this);
    }

    /// <summary>Sends the companion to a cell beside the player. If its AI has not started yet, the place is only noted.</summary>
    protected void StepAside()
    {
        vPursuePos = BesidePlayer(Side, 0);
        if (vPursuePos != default) GetAI()?.SendStateMessage(CS_PURSUE, vPursuePos);
    }

    /// <summary>Starts the AI in the companion's first frame, when its data have been set.</summary>
    protected void StartMind()
    {
        if (GetAI() is { m_kMachine: null } mind) mind.init(this, false);
    }

    /// <summary>Lets a companion that is too far away forget its enemy and come back to its master's last known place. If that is not near the master
    /// either, as after a dash, the companion takes a cell beside him.</summary>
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

    /// <summary>Updates the companion of another player in each frame. Steps and skills take turns.</summary>
    protected void BeLed()
    {
        StartMind();
        NoteSteps();
        TurnFigure();
        UpdateAnimationNet();
        // Nothing else tells the AI that the companion has stopped flinching.
        if (CurrentAppear == m_kIdleAppear) GetAI()?.SetCharacterState(CS_IDLE);
        if (Time.Frame % 2 == 0)
        {
            if (m_bVisible && !Suspended) ShowNextSkill();
        }
        else if (skill_caches.Count == 0 && CurrentAppear != m_kMoveAppear && Way.Next(out var next)) moveTo(next);
    }

    static float OnStage(Vector3 one, Vector3 other) => Vector3.Distance(MapCameras.Figure(one, 0), MapCameras.Figure(other, 0));

    /// <summary>A cell beside the player, or his own cell if nobody can stand there. Zero if he is on no map.</summary>
    static Vector3 BesidePlayer(int right, int up)
    {
        var grid = AStarAlgorithm.GetInstance();
        if (CharacterPlayer.sPlayerMe is not { } me || !grid.GamePointToIndex(me.mirroPos, out int x, out int z)) return default;
        return grid.IsGridWalkable(x + right, z + up) ? PathGrid.Center(x + right, z + up) : PathGrid.Center(x, z);
    }
}
