namespace Qinglan;

// Walks that the game leads: to people, and to places of this and other maps.
partial class TaskManager
{
    bool _isFieldTask;

    /// <summary>A walk is under way.</summary>
    public bool IsTaskFollow
    {
        get;
        set
        {
            field = value;
            if (!value) FolllowPath.Clear();
        }
    }

    /// <summary>The points that are left, the next one last.</summary>
    public List<Vector3> FolllowPath { get; } = [];
    public Vector3 getFollowPath => FolllowPath.Count > 0 ? FolllowPath[^1] : default;

    /// <summary>For whose sake the player walks.</summary>
    public Task? followTask;
    /// <summary>Where he walks there are monsters to be killed.</summary>
    public bool isKillEnimyTask;
    /// <summary>The leader of the team fights by himself against the demons.</summary>
    public bool isQuMoFightAuto;
    /// <summary>A cell of the next map to which the player shall walk. Only scripts set it.</summary>
    public Vector3 curTargetPos;

    /// <summary>Walks where a task wants it; to be written with the tasks: only back to whoever takes it.</summary>
    [Unbuilt]
    public void TaskFollowPathFinding(Task task) => FindPathByNPC(NPCManager.Instance.getNPCByID(task.submitNPCID));

    /// <summary>Walks to somebody, on whatever map he stands, and talks to him.</summary>
    public void FindPathByNPC(NPC? npc)
    {
        if (npc is null) return;
        bool here = npc.mapID == CharacterPlayer.character_property.getServerMapID();
        if (!here && ConfigDataManager.GetInstance().getMapConfig().getMapData((int)npc.mapID).followDisable != 0)
        {
            ViewHelper.DisplayMessageLanguage("this_map_is_not_fly");
            return;
        }
        IsTaskFollow = true;
        if (Pursuit is { } pursuit)
        {
            pursuit.ResetData();
            (pursuit.PursurNPC, pursuit.m_bGotoGate) = (npc, false);
        }
        NPCManager.Instance.pathFollowNPC = npc;
        findNPCPos(npc, true);
        isKillEnimyTask = false;
        if (here) WalkOn();
    }

    /// <summary>Finds the points on the way to somebody. Another map is entered at once, or reached through its doors.</summary>
    public void findNPCPos(NPC npc, bool ChangeScene)
    {
        int map = (int)npc.mapID;
        if (!ChangeScene || map == CharacterPlayer.character_property.getServerMapID()) FindDoors(map, npc.pathLocatePos);
        else if (ChargeDartManager.Instance.IsInChargeDart(false)) ViewHelper.DisplayMessage("押镖中不能跨地图");
        else
        {
            FolllowPath.Add(npc.pathLocatePos);
            MessageManager.Instance.StartTransferMap(map);
        }
    }

    /// <summary>Walks to a point of a map.</summary>
    public void PursueAIPathFinding(int map, Vector3 point)
    {
        if (SceneManager.Instance.GetCurMapData() is { worldTransLimit: 1 })
        {
            ViewHelper.DisplayMessageLanguage("_MapCanNotFindWay");
            return;
        }
        IsTaskFollow = true;
        Pursuit?.ResetData();
        if (map != CharacterPlayer.character_property.getServerMapID())
        {
            FolllowPath.Add(point);
            _isFieldTask = true;
            MessageManager.Instance.StartTransferMap(map);
        }
        else if (!TeamManager.Instance.BFollowState(true) && CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_DIZZY) == false)
            CharacterPlayer.sPlayerMe.Run(WalkAfterSkill(CharacterPlayer.sPlayerMe, point));
    }

    /// <summary>Nobody walks out of a skill, and whoever fights by himself is in one half of the time.</summary>
    static IEnumerator WalkAfterSkill(CharacterPlayer me, Vector3 point)
    {
        while (me.GetAI().GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_SKILL) yield return null;
        WalkTo(point);
    }

    /// <summary>Finds the points on the way to a place without setting out.</summary>
    public void PursuePos(int map, Vector3 point)
    {
        Pursuit?.ResetData();
        NPCManager.Instance.pathFollowNPC = null;
        FindDoors(map, point);
    }

    /// <summary>The player sets out for a point: if it does not lie on the way, the walk ends.</summary>
    public void InTaskFollowPath(Vector3 point)
    {
        if (IsTaskFollow && !FolllowPath.Contains(point)) IsTaskFollow = false;
    }

    /// <summary>The walk goes on in the new map.</summary>
    public void onChangeSceneOver()
    {
        if (IsTaskFollow)
        {
            if (!_isFieldTask && Pursuit is { } pursuit) (pursuit.PursurNPC, pursuit.m_bGotoGate) = (NPCManager.Instance.pathFollowNPC, false);
            _isFieldTask = false;
            WalkOn();
        }
        else if (curTargetPos != default)
        {
            Pursuit?.ResetData();
            WalkTo(PathGrid.Center((int)curTargetPos.X, (int)curTargetPos.Z));
            curTargetPos = default;
        }
    }

    static PursueState? Pursuit => CharacterPlayer.sPlayerMe?.GetAI().m_kPursueState;

    static void WalkTo(Vector3 point) => CharacterPlayer.sPlayerMe?.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, point);

    /// <summary>The point leaves the list only when the player is on his way: he may not go where no list names him.</summary>
    void WalkOn()
    {
        if (FolllowPath.Count == 0) return;
        WalkTo(FolllowPath[^1]);
        if (FolllowPath.Count > 0) FolllowPath.RemoveAt(FolllowPath.Count - 1);
    }

    /// <summary>Without a way the list stays as it is.</summary>
    void FindDoors(int map, Vector3 point)
    {
        if (MapToMapFindPath.FindPath(CharacterPlayer.character_property.getServerMapID(), map) is not { } way) return;
        MapToMapFindPath.GetWay(FolllowPath, way);
        FolllowPath.Insert(0, point);
    }
}
