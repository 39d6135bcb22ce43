namespace Qinglan;

/// <summary>Leads a character to the goal that its mind has set, from cell to cell. It works after the characters: where one leg
/// ends, the next one begins in the same frame.</summary>
[Order(50)]
sealed partial class AIPathFinding : Component
{
    /// <summary>No goal.</summary>
    static readonly Vector3 nowhere = new(0, 100, 0);

    /// <summary>Nobody mounts for a shorter way.</summary>
    const int WorthRiding = 15;

    Character m_kRunner = null!;
    Vector3 m_kLastTarget = nowhere;

    /// <summary>The goal.</summary>
    public Vector3 m_kTargetPositon = nowhere;
    /// <summary>The present leg has ended, or there is none.</summary>
    public bool m_bArrived = true;
    /// <summary>The player changes maps: everybody waits.</summary>
    public bool m_ChangingScene;
    /// <summary>Whoever steers may leave the way now.</summary>
    public bool jyk_stopPursue;
    /// <summary>Stop at the next point of the way.</summary>
    public bool _stopCurrenPathFind;

    /// <summary>What is left of the way, the next point last.</summary>
    public List<Vector3> M_kFoundPointContainer = [];

    /// <summary>The way leads to the present goal, not to the one before.</summary>
    public bool KnowsWay => m_kTargetPositon != nowhere && m_kLastTarget == m_kTargetPositon;

    /// <summary>He was sent out in this frame: the end of what he did before must not keep him.</summary>
    public bool HasNewGoal => m_bArrived && m_kTargetPositon != nowhere && !KnowsWay;

    public override void Wake()
    {
        m_kRunner = Node.Get<Character>();
        StopPathFinding(true);
        m_ChangingScene = false;
    }

    public override void Update()
    {
        if (m_ChangingScene) Global.timeDelayToPursue = 0;
        else if (Global.timeDelayToPursue < Global.pursueDelayLoadLevel) Global.timeDelayToPursue += Time.Delta;
        else if (Global.isChangeFari && m_bArrived) ChargeDartManager.Instance.RestoreFairy();
        else if (m_bArrived && m_kTargetPositon != nowhere && m_kRunner.mirroPos is not { X: 0, Z: 0 }) GoOn();
    }

    /// <summary>Looks for a way to a point and sets out.</summary>
    /// <returns>False if the character is there already.</returns>
    public bool StartPathFinding(Vector3 kDestPoint)
    {
        var grid = AStarAlgorithm.GetInstance();
        if (!grid.GamePointToIndex(m_kRunner.mirroPos, out int startX, out int startZ))
        {
            Log.Warn($"寻路位置错误: 当前错误位置为{m_kRunner.mirroPos}");
            Abandon();
        }
        else if (grid.GamePointToIndex(kDestPoint, out int x, out int z))
        {
            if (GoalIsNpc) grid.AutoRandPath(startX, startZ, ref x, ref z);
            if ((x, z) == (startX, startZ) && (GoalIsNpc || !TaskManager.Instance.IsTaskFollow))
            {
                // Whoever stands before an NPC already still wants to talk to him.
                bool visits = NPCManager.Instance.IsNpcFollow;
                Stand();
                NPCManager.Instance.IsNpcFollow = visits;
                return false;
            }
            if (grid.FindPath(startX, startZ, x, z) is AStarAlgorithm.EFindPathStatus.FPS_FOUND or AStarAlgorithm.EFindPathStatus.FPS_FOUND_INIT)
                SetOut((x - startX) * (x - startX) + (z - startZ) * (z - startZ) > WorthRiding * WorthRiding);
            else
            {
                Abandon();
                CharacterPlayer.sPlayerMe?.FightPropert?.SetLockedEnemy(null);
            }
        }
        else Abandon();
        Global.isPlayerMove = true;
        return true;
    }

    /// <summary>He is led nowhere any more.</summary>
    public void StopPathFinding(bool bChangeScene)
    {
        if (m_kRunner is CharacterPlayer) AutoPlay.EndWay();
        Halt(bChangeScene);
    }

    /// <summary>Stops here. If the game leads him, he will go on.</summary>
    public void Halt(bool bChangeScene = false)
    {
        m_bArrived = true;
        m_kTargetPositon = m_kLastTarget = nowhere;
        _stopCurrenPathFind = false;
        Pursuit?.m_kPursurPoint = default;
        // A companion that stops must not report for the player, who may be in the middle of a leap.
        if (m_kRunner is not CharacterPlayer) return;
        if (AutoPlay.Goal is null) NPCManager.Instance.IsNpcFollow = false;
        if (!bChangeScene) CharacterPlayer.SyncMoveMsgToServer(true);
    }

    /// <summary>Stops here, and the character stands.</summary>
    public void Abandon()
    {
        StopPathFinding(false);
        Stand();
    }

    void GoOn()
    {
        if (m_kLastTarget == m_kTargetPositon)
        {
            if (M_kFoundPointContainer.Count > 0) M_kFoundPointContainer.RemoveAt(M_kFoundPointContainer.Count - 1);
            if (M_kFoundPointContainer.Count > 0) WalkToNext();
            else SearchProcess();
            return;
        }
        m_bArrived = false;
        if (!StartPathFinding(m_kTargetPositon)) SearchProcess();
        // Whoever stands at the end of his way already has ended its only leg.
        if (!m_bArrived || M_kFoundPointContainer.Count > 0) m_kLastTarget = m_kTargetPositon;
        else if (Global.AutoFight) Stand();
    }

    void SetOut(bool far)
    {
        AStarAlgorithm.GetInstance().Get_FoundContainer(ref M_kFoundPointContainer);
        // Whoever has been held up may have been thrown off, and goes on on foot.
        if (far && m_kRunner is CharacterPlayer { MSState: MountState.MS_NULL } player && MountManager.HindranceOf(player) is null && !AutoPlay.WasHeldUp)
            MountManager.Instance.UpMount(true, false);
        WalkToNext();
    }

    void WalkToNext()
    {
        var point = M_kFoundPointContainer[^1] with { Y = m_kRunner.mirroPos.Y };
        m_bArrived = false;
        if (m_kRunner is CharacterPlayer player) player.LeadCompanions(point);
        m_kRunner.PursueTo(point);
    }

    void Stand()
    {
        M_kFoundPointContainer.Clear();
        m_kRunner.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
    }

    PursueState? Pursuit => m_kRunner.GetAI()?.m_kPursueState;
    bool GoalIsNpc => m_kRunner is CharacterPlayer && Pursuit?.PursurNPC is not null && TaskManager.Instance.FolllowPath.Count == 0;
}
