namespace Qinglan;

// Walks that the game leads: to people, and to places of this and other maps.
partial class TaskManager
{
    /// <summary>The maps through which his way still leads, the next one last.</summary>
    readonly List<int> mapsAhead = [];
    /// <summary>One was asked for and has not come yet. A second request would put him there twice, which ends his way.</summary>
    public bool AwaitsMap { get; set; }

    bool _isFieldTask;
    Routine? waitingWalk;

    /// <summary>He is led along <see cref="FolllowPath"/>, or into the map where it goes on. False on any other walk, such as to somebody whom he has
    /// touched. Setting it begins a walk: only the windows that open from then on put off the talk at its end.</summary>
    public bool IsTaskFollow
    {
        get;
        set
        {
            if (field != value)
            {
                var events = EDispatcher.GetInstance();
                if (value) events.playerActionEnd += OnPlayerIdle;
                else events.playerActionEnd -= OnPlayerIdle;
            }
            field = value;
            if (value)
            {
                UIManager.Instance.OpenedOnTheWay.Clear();
                return;
            }
            FolllowPath.Clear();
        }
    }

    /// <summary>The place to which he walks, on whatever map.</summary>
    public (int Map, Vector3 Point) Goal => FolllowPath is [var end, ..]
        ? (mapsAhead is [var map, ..] ? map : CurrentMap, end) : (CurrentMap, AutoPlay.Goal ?? default);

    /// <summary>The player has ended an action on his way. What follows is up to scripts.</summary>
    public void OnPlayerIdle(Appear.BATTLE_STATE state, int parameter) { }

    /// <summary>The points that are left, the next one last.</summary>
    public List<Vector3> FolllowPath { get; } = [];
    public Vector3 getFollowPath => FolllowPath.Count > 0 ? FolllowPath[^1] : default;

    /// <summary>For whose sake the player walks.</summary>
    public Task? followTask;
    /// <summary>Where he walks there are monsters to be killed.</summary>
    public bool isKillEnimyTask;
    /// <summary>He walks to something that is to be gathered for the task <see cref="collectTaskId"/>.</summary>
    public bool isCollectionTask;
    public int collectTaskId;
    /// <summary>It stands in the map that is being loaded.</summary>
    public bool isFollowCollect;
    /// <summary>The leader of the team fights by himself against the demons.</summary>
    public bool isQuMoFightAuto;
    /// <summary>Where that leader goes when he comes out, unless it would pay nothing. Each haunt lies on another map than the last: whoever still
    /// has the same one has fallen or left.</summary>
    public Task? NextHaunt => Global.InMapType(MapCate.Exorcism) && (isQuMoFightAuto || AutoPlay.Fights) && TeamManager.Instance.BSelfLeader()
        && fengmo < ExorcismRules.MostPoints ? Held.FirstOrDefault(static task => task.taskLine == TaskType.TaskType_QuMo && task.mapId != CurrentMap) : null;
    /// <summary>A cell of the next map to which the player shall walk. Only scripts set it.</summary>
    public Vector3 curTargetPos;

    // ---- ways to other maps

    /// <summary>Whether the game may lead the player to a place of a map. If not, he reads why, unless he has no will of his own. Who ends a fight or
    /// closes a window for the way asks first.</summary>
    public static bool MayBeLedTo(int map)
    {
        if (SceneManager.Instance.GetCurMapData() is { worldTransLimit: 1 }) return Refuse("_MapCanNotFindWay");
        return map == CurrentMap ? !MessageManager.Bound : MessageManager.Instance.MayTransferTo(map);
    }

    /// <summary>Takes the player to another map. What he shall do there is set only after this has granted it: otherwise he would do it whenever he
    /// comes to the next map.</summary>
    /// <returns>False if he may not go there: what he was doing goes on.</returns>
    public bool SetOutFor(int map)
    {
        if (!MayBeLedTo(map)) return false;
        if (!AwaitsMap || mapsAhead is not [var next] || next != map) MessageManager.Instance.StartTransferMap(map);
        ForgetWalk();
        AutoPlay.LeaveFor(map);
        CharacterPlayer.sPlayerMe?.IgnoreHeldKeys();
        mapsAhead.Add(map);
        AwaitsMap = true;
        return true;
    }

    /// <summary>The player is put into a map, or elsewhere in this one. If his way does not lead there, it ends: its points are other places here.</summary>
    public void Arrive(int map)
    {
        AwaitsMap = false;
        if (mapsAhead is [.., var next] && next == map) mapsAhead.RemoveAt(mapsAhead.Count - 1);
        else ForgetWalk();
    }

    /// <summary>The server does not let him go there.</summary>
    public void ForgetWayElsewhere()
    {
        if (mapsAhead.Count == 0) return;
        ForgetWalk();
        AutoPlay.Drop();
    }

    /// <summary>Ends all that the game was leading the player to, here and on other maps.</summary>
    public void ForgetWalk()
    {
        mapsAhead.Clear();
        AwaitsMap = false;
        AutoPlay.EndWay();
        IsTaskFollow = _isFieldTask = isFollowCollect = isKillEnimyTask = isCollectionTask = false;
        NPCManager.Instance.pathFollowNPC = null;
        TreasureMapManager.Instance.AIPathFind = OnHookSettingManager.Instance.AIPathFind = false;
    }

    // ---- walks

    /// <summary>Walks to somebody, on whatever map he stands, and talks to him.</summary>
    /// <returns>False if no way leads to him.</returns>
    public bool FindPathByNPC(NPC? npc)
    {
        if (npc is null || !MaySetOutTo(npc)) return false;
        if (TalkIfNear(npc)) return true;
        if (!findNPCPos(npc, true)) return false;
        Approach(npc);
        if (npc.mapID == CurrentMap) WalkOn(FolllowPath);
        return true;
    }

    /// <summary>Whether the player may be led to somebody. If not, he is told. A window that offers the way asks before it closes.</summary>
    public static bool MaySetOutTo(NPC npc)
    {
        if (npc.mapID == CurrentMap) return !MessageManager.Bound;
        if (RefusalOf(SceneManager.Instance.GetCurMapData()) is { } refusal) return Refuse(refusal);
        if (ConfigDataManager.GetInstance().getMapConfig().getMapData((int)npc.mapID).followDisable != 0) return Refuse("this_map_is_not_fly");
        return ChargeDartManager.Instance.IsInChargeDart(false) ? Refuse("押镖中不能跨地图") : MayBeLedTo((int)npc.mapID);
    }

    /// <summary>Walks to somebody all the way, as whoever leads a cart must.</summary>
    public void WalkThroughDoors(uint npcId, bool talkIfNear)
    {
        if (NPCManager.Instance.getNPCByID(npcId) is not { } npc) return;
        NPCAction.sClickNPC = true;
        Pursuit?.ResetData();
        Approach(npc);
        findNPCPos(npc, false);
        if (talkIfNear && TalkIfNear(npc)) return;
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
        if (FolllowPath.Count > 0) IsTaskFollow = true;
        WalkOn(FolllowPath);
        Pursuit?.m_bGotoGate = false;
    }

    /// <summary>Walks to the first thing that is to be gathered for a task.</summary>
    /// <returns>False if he may not go there.</returns>
    public bool PursueCollectInOtherMap(int map, int task)
    {
        bool here = map == CurrentMap;
        if (!here && !SetOutFor(map)) return false;
        IsTaskFollow = true;
        isKillEnimyTask = false;
        Pursuit?.ResetData();
        if (here) CollectionManager.Instance.TaskFollowCollection(task);
        else _isFieldTask = isFollowCollect = true;
        return true;
    }

    /// <summary>Finds the points on the way to somebody. Another map is entered at once, or reached through its doors.</summary>
    /// <returns>False if he may not go there.</returns>
    public bool findNPCPos(NPC npc, bool ChangeScene)
    {
        int map = (int)npc.mapID;
        if (!ChangeScene || map == CurrentMap) FindDoors(map, npc.pathLocatePos);
        else if (SetOutFor(map)) FolllowPath.Add(npc.pathLocatePos);
        else return false;
        return true;
    }

    /// <summary>Walks to a point of a map.</summary>
    /// <param name="host">The walk ends in a talk with him. He stands in the player's map.</param>
    /// <returns>False if he may not go there.</returns>
    public bool PursueAIPathFinding(int map, Vector3 point, NPC? host = null)
    {
        if (host is not null && TalkIfNear(host)) return true;
        bool here = map == CurrentMap;
        if (!(here ? MayBeLedTo(map) : SetOutFor(map))) return false;
        IsTaskFollow = true;
        isKillEnimyTask = isCollectionTask = false;
        Pursuit?.ResetData();
        if (!here)
        {
            FolllowPath.Add(point);
            _isFieldTask = true;
            return true;
        }
        CharacterPlayer.sPlayerMe?.LeaveFight();
        Pursuit?.PursurNPC = host;
        AfterSkill(CharacterPlayer.sPlayerMe!, () =>
        {
            WalkTo(point);
            if (host is not null) NPCManager.Instance.IsNpcFollow = true;
        });
        return true;
    }

    /// <summary>Nobody walks out of a skill or while he is being transformed, and whoever fights by himself is in one half of the time. Of several
    /// walks that wait only the newest begins, and none on another map.</summary>
    public static void AfterSkill(CharacterPlayer me, Action walk)
    {
        int map = CurrentMap;
        Instance.waitingWalk?.Stop();
        if (Casts()) Instance.waitingWalk = me.Run(Later());
        else walk();

        bool Casts() => me.GetAI().GetCharacterState() is CharacterAI.CHARACTER_STATE.CS_SKILL or CharacterAI.CHARACTER_STATE.CS_BIANSHEN;

        IEnumerator Later()
        {
            while (Casts()) yield return null;
            // The skill may have chosen an enemy once more, who would lead him back.
            me.DropWaitingAction();
            if (map == CurrentMap) walk();
        }
    }

    /// <summary>The player does something else now: he steers, or talks.</summary>
    public void DropWaitingWalk() => waitingWalk?.Stop();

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
            if (!_isFieldTask && Pursuit is { } pursuit)
            {
                (pursuit.PursurNPC, pursuit.m_bGotoGate) = (NPCManager.Instance.pathFollowNPC, false);
                NPCManager.Instance.markNPCTag(pursuit.PursurNPC);
            }
            if (isFollowCollect) CollectionManager.Instance.TaskFollowCollection(collectTaskId);
            else WalkOn(FolllowPath);
        }
        else if (curTargetPos != default)
        {
            Pursuit?.ResetData();
            WalkTo(PathGrid.Center((int)curTargetPos.X, (int)curTargetPos.Z));
            curTargetPos = default;
        }
        _isFieldTask = isFollowCollect = false;
        if (followTask is { finishType: eTaskFinish.finishGate, taskState: eTaskState.eFinish }
            && ConfigDataManager.GetInstance().getMapConfig().getMapData(SceneManager.Instance.lastMapID).mapCate == MapCate.Single)
            TaskFollowListView.Instance?.OnSelectTaskClick(followTask.taskID);
    }

    static PursueState? Pursuit => CharacterPlayer.sPlayerMe?.GetAI().m_kPursueState;

    /// <summary>A skill that waits for its target would lead him back.</summary>
    static void WalkTo(Vector3 point)
    {
        CharacterPlayer.sPlayerMe?.DropWaitingAction();
        AutoPlay.Lead(point);
    }

    /// <summary>The point leaves the list only when the player is on his way: he may not go where no list names him.</summary>
    public static void WalkOn(List<Vector3> points)
    {
        if (points.Count == 0 || CharacterPlayer.sPlayerMe is not { } me) return;
        AfterSkill(me, () =>
        {
            if (points.Count > 0) WalkTo(points[^1]);
            if (points.Count > 0) points.RemoveAt(points.Count - 1);
        });
    }

    static bool TalkIfNear(NPC npc)
    {
        if (npc.mapID != CurrentMap || !npc.checkDistanceTrigger) return false;
        CharacterPlayer.sPlayerMe!.LeaveFight();
        CharacterPlayer.sPlayerMe!.FaceAlong(npc.npcPos - CharacterPlayer.sPlayerMe.mirroPos);
        npc.showTaskDialog(false);
        return true;
    }

    /// <summary>The walk that begins now ends in a talk with him.</summary>
    void Approach(NPC npc)
    {
        CharacterPlayer.sPlayerMe?.LeaveFight();
        IsTaskFollow = true;
        Pursuit?.ResetData();
        Pursuit?.PursurNPC = npc;
        NPCManager.Instance.pathFollowNPC = npc;
        isKillEnimyTask = isCollectionTask = false;
    }

    /// <summary>Without a way the list stays as it is.</summary>
    void FindDoors(int map, Vector3 point)
    {
        if (MapToMapFindPath.FindPath(CurrentMap, map) is not { } way) return;
        mapsAhead.Clear();
        AwaitsMap = false;
        for (var door = way; door.parent is not null; door = door.parent) mapsAhead.Add(door.data.id);
        MapToMapFindPath.GetWay(FolllowPath, way);
        FolllowPath.Insert(0, point);
    }
}
