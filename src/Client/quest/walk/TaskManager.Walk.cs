namespace Qinglan;

// Walks on which the game leads the player: to NPCs, and to places of this and other maps.
partial class TaskManager
{
    /// <summary>The maps to which the player's way still leads, the next one last.</summary>
    readonly List<int> mapsAhead = [];
    /// <summary>Whether the player is about to arrive on a map to which the game leads him, or in town after his death. A map that he has chosen
    /// himself does not count. A second request would put him on the map twice, which would end his way.</summary>
    public bool AwaitsMap { get; set; }

    bool _isFieldTask;
    Routine? waitingWalk;

    /// <summary>Whether the player is led along <see cref="FolllowPath"/>, or to the map where that goes on. False on any other walk, such as to an
    /// NPC whom he has tapped. Setting this begins a walk: only windows that open after that delay the talk at its end.</summary>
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

    /// <summary>The place to which the player walks, on this or another map.</summary>
    public (int Map, Vector3 Point) Goal => FolllowPath is [var end, ..]
        ? (mapsAhead is [var map, ..] ? map : CurrentMap, end) : (CurrentMap, AutoPlay.Goal ?? default);

    /// <summary>Called when the player has ended an action on his way. The client itself does nothing then.</summary>
    public void OnPlayerIdle(Appear.BATTLE_STATE state, int parameter) { }

    /// <summary>The points of the way that are left, the next one last.</summary>
    public List<Vector3> FolllowPath { get; } = [];
    public Vector3 getFollowPath => FolllowPath.Count > 0 ? FolllowPath[^1] : default;

    /// <summary>The task that the player is doing. It stays set after his walk, while he fights, gathers or talks for it.</summary>
    public Task? followTask;
    /// <summary>Whether the player walks to the monsters of a task or of a hunting ground, or fights at the end of such a walk.</summary>
    public bool isKillEnimyTask;
    /// <summary>Whether the player gathers things for the task <see cref="collectTaskId"/>, or walks to one of them.</summary>
    public bool isCollectionTask;
    public int collectTaskId;
    /// <summary>Whether the thing to gather is on the map that is being loaded.</summary>
    public bool isFollowCollect;
    /// <summary>Whether the player, as the leader of his team, has begun to fight the demons automatically.</summary>
    public bool isQuMoFightAuto;
    /// <summary>The next exorcism, to which the team's leader goes when he leaves the present haunt; null if it would bring no points. The next haunt
    /// is always on another map. If the task still names the present map, the leader has died or left early, and the result is null too.</summary>
    public Task? NextHaunt => Global.InMapType(MapCate.Exorcism) && (isQuMoFightAuto || AutoPlay.Fights) && TeamManager.Instance.BSelfLeader()
        && fengmo < ExorcismRules.MostPoints ? Held.FirstOrDefault(static task => task.taskLine == TaskType.TaskType_QuMo && task.mapId != CurrentMap) : null;
    /// <summary>A cell of the next map to which the player has to walk. Only Lua scripts may set it.</summary>
    public Vector3 curTargetPos;

    // ---- ways to other maps

    /// <summary>Whether the game may lead the player to a place of a map. If not, a message usually tells him why. Has to be checked before a fight
    /// is ended or a window is closed for the way.</summary>
    public static bool MayBeLedTo(int map)
    {
        if (SceneManager.Instance.GetCurMapData() is { worldTransLimit: 1 }) return Refuse("_MapCanNotFindWay");
        return map == CurrentMap ? !MessageManager.Bound : MessageManager.Instance.MayTransferTo(map);
    }

    /// <summary>Sends the player to another map. What he has to do there must be set after this call, and only if it was successful. Otherwise he
    /// would do it on whatever map he enters next.</summary>
    /// <returns>False if the player may not go there. He then goes on with what he was doing.</returns>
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

    /// <summary>Called when the player is put on a map, or on another place of the present one. If his way does not lead to that map, it ends, as its
    /// points are meant for another map.</summary>
    public void Arrive(int map)
    {
        AwaitsMap = false;
        if (mapsAhead is [.., var next] && next == map) mapsAhead.RemoveAt(mapsAhead.Count - 1);
        else ForgetWalk();
    }

    /// <summary>Called when the server refuses to let the player enter another map.</summary>
    public void ForgetWayElsewhere()
    {
        if (mapsAhead.Count == 0) return;
        ForgetWalk();
        AutoPlay.Drop();
    }

    /// <summary>Ends all walks on which the game leads the player, on this and other maps.</summary>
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

    /// <summary>Walks to an NPC, on this or another map, and talks to him.</summary>
    /// <returns>False if the player may not go to the NPC.</returns>
    public bool FindPathByNPC(NPC? npc)
    {
        if (npc is null || !MaySetOutTo(npc)) return false;
        if (TalkIfNear(npc)) return true;
        if (!findNPCPos(npc, true)) return false;
        Approach(npc);
        if (npc.mapID == CurrentMap) WalkOn(FolllowPath);
        return true;
    }

    /// <summary>Whether the game may lead the player to an NPC. If not, he gets a message. Has to be checked before a window is closed for the
    /// way.</summary>
    public static bool MaySetOutTo(NPC npc)
    {
        if (npc.mapID == CurrentMap) return !MessageManager.Bound;
        if (RefusalOf(SceneManager.Instance.GetCurMapData()) is { } refusal) return Refuse(refusal);
        if (ConfigDataManager.GetInstance().getMapConfig().getMapData((int)npc.mapID).followDisable != 0) return Refuse("this_map_is_not_fly");
        return ChargeDartManager.Instance.IsInChargeDart(false) ? Refuse("押镖中不能跨地图") : MayBeLedTo((int)npc.mapID);
    }

    /// <summary>Walks to an NPC on foot all the way, as a player must who escorts a cart.</summary>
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
    /// <returns>False if the player may not go there.</returns>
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

    /// <summary>Finds the points on the way to an NPC. Another map is either entered at once, or reached through the doors of the maps.</summary>
    /// <returns>False if the player may not go there.</returns>
    public bool findNPCPos(NPC npc, bool ChangeScene)
    {
        int map = (int)npc.mapID;
        if (!ChangeScene || map == CurrentMap) FindDoors(map, npc.pathLocatePos);
        else if (SetOutFor(map)) FolllowPath.Add(npc.pathLocatePos);
        else return false;
        return true;
    }

    /// <summary>Walks to a point of a map.</summary>
    /// <param name="host">The NPC with whom the player talks at the end of the walk. The NPC must be on the player's map.</param>
    /// <returns>False if the player may not go there.</returns>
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

    /// <summary>Begins a walk, or waits until the player's skill or transformation has ended, as he can't walk before. An automatic fight keeps him
    /// casting half of the time. Of several waiting walks only the newest begins, and none after a change of map.</summary>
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
            // The skill may have chosen an enemy again, to whom the player would run back.
            me.DropWaitingAction();
            if (map == CurrentMap) walk();
        }
    }

    /// <summary>Drops the walk that waits for the end of a skill, as the player does something else now. For example, he steers by hand, chooses
    /// another skill or talks to an NPC.</summary>
    public void DropWaitingWalk() => waitingWalk?.Stop();

    /// <summary>Finds the points on the way to a place without setting out.</summary>
    public void PursuePos(int map, Vector3 point)
    {
        Pursuit?.ResetData();
        NPCManager.Instance.pathFollowNPC = null;
        FindDoors(map, point);
    }

    /// <summary>Called when the player sets out for a point. If the point does not lie on the way, the walk ends.</summary>
    public void InTaskFollowPath(Vector3 point)
    {
        if (IsTaskFollow && !FolllowPath.Contains(point)) IsTaskFollow = false;
    }

    /// <summary>Called after a change of map, where the walk goes on.</summary>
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

    /// <summary>Walks to a point. A skill that still waits for its target is dropped, as it would lead the player back.</summary>
    static void WalkTo(Vector3 point)
    {
        CharacterPlayer.sPlayerMe?.DropWaitingAction();
        AutoPlay.Lead(point);
    }

    /// <summary>Walks to the next point of a list. The point is removed only after the player has set out, as a walk to a point that is on no list
    /// ends at once.</summary>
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

    /// <summary>Prepares a walk that ends in a talk with this NPC.</summary>
    void Approach(NPC npc)
    {
        CharacterPlayer.sPlayerMe?.LeaveFight();
        IsTaskFollow = true;
        Pursuit?.ResetData();
        Pursuit?.PursurNPC = npc;
        NPCManager.Instance.pathFollowNPC = npc;
        isKillEnimyTask = isCollectionTask = false;
    }

    /// <summary>Finds the way to a point through the doors of the maps. If there is none, <see cref="FolllowPath"/> stays as it is.</summary>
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
