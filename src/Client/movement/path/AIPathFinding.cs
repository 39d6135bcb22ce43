namespace Qinglan;

/// <summary>Leads a character to the goal that its AI has set, from cell to cell. It is updated after the characters, so that the next leg of the way
/// begins in the frame in which the last one ends.</summary>
[Order(50)]
sealed partial class AIPathFinding : Component
{
    /// <summary>The value that stands for having no goal.</summary>
    static readonly Vector3 nowhere = new(0, 100, 0);

    /// <summary>In cells: for a shorter way the player does not mount.</summary>
    const int WorthRiding = 15;

    Character m_kRunner = null!;
    Vector3 m_kLastTarget = nowhere;

    /// <summary>The point to which the character is to walk.</summary>
    public Vector3 m_kTargetPositon = nowhere;
    /// <summary>Whether the character has reached the next point of its way, or has no way.</summary>
    public bool m_bArrived = true;
    /// <summary>The player is changing maps. Meanwhile no character is led on.</summary>
    public bool m_ChangingScene;
    /// <summary>Set at each point of the way if the player steers: only then may he leave the way, so that he does not turn off between two
    /// cells.</summary>
    public bool jyk_stopPursue;
    /// <summary>Whether the player is to stop at the next point of his way.</summary>
    public bool _stopCurrenPathFind;

    /// <summary>What is left of the way, the next point last.</summary>
    public List<Vector3> M_kFoundPointContainer = [];

    /// <summary>Whether the way that is known leads to the present goal, not to the one before.</summary>
    public bool KnowsWay => m_kTargetPositon != nowhere && m_kLastTarget == m_kTargetPositon;

    /// <summary>Whether the character has got a new goal and has not set out yet: the end of its last action must not make it stand.</summary>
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
                // Standing makes the player forget that he wants to talk, but one who is before the NPC already still wants to.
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

    /// <summary>Stops the character and ends its way for good.</summary>
    public void StopPathFinding(bool bChangeScene)
    {
        if (m_kRunner is CharacterPlayer) AutoPlay.EndWay();
        Halt(bChangeScene);
    }

    /// <summary>Stops the character where it is. A player whom the game leads goes on later.</summary>
    public void Halt(bool bChangeScene = false)
    {
        m_bArrived = true;
        m_kTargetPositon = m_kLastTarget = nowhere;
        _stopCurrenPathFind = false;
        Pursuit?.m_kPursurPoint = default;
        // Only the player reports his place below: a companion must not do so for him, as he may be in the middle of a leap.
        if (m_kRunner is not CharacterPlayer) return;
        if (AutoPlay.Goal is null) NPCManager.Instance.IsNpcFollow = false;
        if (!bChangeScene) CharacterPlayer.SyncMoveMsgToServer(true);
    }

    /// <summary>Stops the character, ends its way for good and makes it stand.</summary>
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
        // A character that stood at the first point already has arrived there at once. If more points follow, the way counts as found all the same.
        if (!m_bArrived || M_kFoundPointContainer.Count > 0) m_kLastTarget = m_kTargetPositon;
        else if (Global.AutoFight) Stand();
    }

    void SetOut(bool far)
    {
        AStarAlgorithm.GetInstance().Get_FoundContainer(ref M_kFoundPointContainer);
        // A player who was stopped on this way may have been thrown off his mount, and goes on on foot.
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
