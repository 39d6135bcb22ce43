using static Qinglan.eTaskState;
using static Rules.eTaskFinish;
using static Rules.TaskType;

namespace Qinglan;

// Where a task leads the player next.
partial class TaskManager
{
    const string Door = "Trigger1";

    /// <summary>The daily task or treasure task about which the player has just talked. When the tracker lists the next one of its line, he sets out
    /// for that at once.</summary>
    public Task? AutoTask_Last;

    /// <summary>What a tap on the tracker does.</summary>
    public void DoTask(uint taskId)
    {
        AutoTask_Last = null;
        if (getTask(taskId) is not { } task || !LuaHelper.GetInstance().DoTaskJumpWordPrompt(taskId, task)) return;
        if (task.taskLine == taskType_beeline_3)
        {
            // Outside of the common maps, such as in an instance, the guide has nothing to point at. It would lock the screen as soon as the player
            // is on a common map again.
            if (!Global.InCurrencyMap())
            {
                Refuse(RefusalOf(SceneManager.Instance.GetCurMapData()) ?? "_MapCanNotFindWay");
                return;
            }
            var trigger = new Trigger(TriggerType.TriggerType9_ShowGuide, $"{taskId}");
            GuideManager.Instance.RefrashPoint(trigger);
            Gate.Send(MsgConstant.MSG_GUIDE_SEND_TRIGGER, trigger);
            return;
        }
        AStarAlgorithm.GetInstance().readPathEnd = false;
        Global.isDoTask = true;
        TaskFollowPathFinding(task);
    }

    /// <param name="listed">True if the tracker has just listed the task; false if the player has just gone on in a talk.</param>
    public void AutoTheTypeTask(Task task, bool listed)
    {
        if (!listed && task.taskLine is TaskType_Daily or TaskType_TaoBao) AutoTask_Last = task;
        if (listed && AutoTask_Last is { } last && last != task && last.taskLine == task.taskLine) DoTask(task.taskID);
    }

    /// <summary>Called when the bag has changed. If the player now has all items for his task, he goes to hand them over.</summary>
    public void GoOnTheTask()
    {
        if (followTask is not { finishType: getItem, taskState: not eFinish } task || !TaskNeedItemIsEnough(task)) return;
        UIManager.Instance.closeWindow("ui_quick_buy");
        DoTask(task.taskID);
    }

    public void StopCurrentTask()
    {
        AutoPlay.EndWay();
        AutoTask_Last = followTask = null;
        isKillEnimyTask = isCollectionTask = false;
        collectTaskId = CollectionManager.Instance.CollectionID = 0;
    }

    /// <returns>False if the player may not go where the task leads. He then goes on with what he was doing.</returns>
    public bool TaskFollowPathFinding(Task? task)
    {
        if (RefusalOf(SceneManager.Instance.GetCurMapData()) is { } refusal) return Refuse(refusal);
        if (task is { taskLine: TaskType_QuMo } && !TeamMayExorcise()) return false;
        (bool may, Action? setOut) = task is null ? (true, null) : NextStepOf(task);
        if (!may) return false;
        _isFieldTask = false;
        CharacterPlayer.sPlayerMe?.FightPropert?.SetLockedEnemy(null);
        AutoPlay.Drop();
        AutoPlay.End();
        followTask = task;
        BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Hand, isChangeScene: false);
        if (setOut is null) return true;
        Pursuit?.ResetData();
        setOut();
        return true;
    }

    /// <summary>Leads the player to a task with a time limit. If it is on another map, the activity to which it belongs takes him there.</summary>
    public void OnClickActiveTask(Task task)
    {
        if (task.getRelateNPC() is not { } npc) return;
        if (npc.mapID == CurrentMap) WalkTo(npc.pathLocatePos);
        else if (Activity(task.relateActiveId) is { id: not 0 } activity)
        {
            LuaAction.sendAction(activity.actionId, 0, 0);
            ForgetWalk();
            Approach(npc);
            FolllowPath.Add(npc.pathLocatePos);
            mapsAhead.Add((int)npc.mapID);
        }
        else PursueAIPathFinding((int)npc.mapID, npc.pathLocatePos);
    }

    /// <summary>Walks to the entrance of a story instance, and enters it.</summary>
    public void openRaid(Task task)
    {
        if (task.taskLine == TaskType_QuMo && !TeamManager.Instance.BSelfLeader()) Refuse("eTeam_NotIsTeamLeader");
        else if (task.taskState == eInProgress)
            WalkToEntrance(task, PathFindType.PathFindType_JuQing, task.mapPos != default);
    }

    /// <summary>Leads the player to the entrance of an exorcism. Meant for Lua scripts, as the client itself does not call this.</summary>
    public void StartQuMoByGetTask(Task task)
    {
        if (task.taskLine == TaskType_QuMo && TeamManager.Instance.BSelfLeader() && Global.InCurrencyMap()
            && CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM) == false)
            WalkToEntrance(task, PathFindType.PathFindType_None, getTaskTimes(TaskType_QuMo) == 0);
    }

    public void OpenWindowByByFunId(uint functionId) => FastOpenManager.Instance.OpenWindow((int)functionId, true);

    public void OpenWindowByFollowTaskFunId()
    {
        if (followTask is not null) OpenWindowByByFunId(followTask.functionId);
    }

    static string? RefusalOf(MapDataItem? map) => map switch
    {
        {
            mapCate: MapCate.Dungeon or MapCate.Prison or MapCate.GuildWar or MapCate.Exorcism or MapCate.Glory_Field
                or MapCate.WudaohuiLounge or MapCate.WudaohuiFight
        } => "_MapCanNotFindWayToTrans",
        { mapCate: MapCate.Single } => "eEC_StroyGateStatusNotAIPath",
        { worldTransLimit: 1 } => "_MapCanNotFindWay",
        _ => null,
    };

    static bool TeamMayExorcise()
    {
        var team = TeamManager.Instance.TeamMemList;
        if (team.Count < ExorcismRules.FewestPlayers) return Refuse("队内人员不足三人，无法驱魔！");
        int level = Activity(ExorcismRules.Activity).level;
        if (team.TrueForAll(member => member.lev >= level)) return true;
        ViewHelper.DisplayMessageLanguage("队内有成员未满{0}级，无法驱魔", level);
        return false;
    }

    /// <summary>What the player does next for a task, and whether he may go where that leads.</summary>
    (bool May, Action SetOut) NextStepOf(Task task) => task switch
    {
        { taskLine: TaskType_Epic, finishType: epic } => Visit(task.getRelateNPC()),
        { taskState: eFinish, submitNPCID: 0 } => (true, () => TaskDialogView.OpenTaskDialog(task)),
        { WantsItems: true } when !TaskNeedItemIsEnough(task) => task is { finishType: xingyao, finish_value4: 0 }
            ? (true, () => Refuse("lianrenwu_item_is_not_enough"))
            : Visit(NPCManager.Instance.getNPCByID(task.finish_value4)),
        { taskLine: TaskType_Guild or TaskType_Daily, finishType: finishGate, taskState: eInProgress } when Global.isInFiledOrCityMap(task.relateMap) =>
            (MayBeLedTo(task.relateMap), () => PursueAIPathFinding(task.relateMap, task.mapPos)),
        { finishType: guaji } =>
            (task.getRelateNPC() is not { } npc || npc.mapID == CurrentMap || MessageManager.Instance.CheckChangeScene(), () => OnClickActiveTask(task)),
        { taskState: eInProgress, finishType: not npcDialog, WantsItems: false } =>
            (task.finishType == killEnemy ? Hunt(task) : Gather(task)) ?? (MayGoToMapTarget(task), () => GoToMapTarget(task)),
        _ => Visit(task.getRelateNPC()),
    };

    /// <summary>Where the monster lives that the player is to kill for his task, if it is the only one of its kind on this map; otherwise null.</summary>
    public Vector3? LordsPlace => followTask is { finishType: killEnemy, taskState: eInProgress } task && task.mapId == CurrentMap
        && ConfigDataManager.GetInstance().getMonsterSpawnConfig().getOnlyMonsterSpawnData(task.FirstOfParam(0), CurrentMap) is { } lair
        ? PlaceOf(lair) : null;

    static Vector3 PlaceOf(MonsterSpawnDataItem spawn) => PathGrid.Center((int)spawn.MonsterSpawnPos.X, (int)spawn.MonsterSpawnPos.Z);

    (bool, Action) Visit(NPC? npc) => (npc is null || MaySetOutTo(npc), () => FindPathByNPC(npc));

    /// <returns>Null if the monster lives nowhere on the task's map.</returns>
    (bool, Action)? Hunt(Task task)
    {
        if (task.acceptNPCID != 0)
            return NPCManager.Instance.getNPCByID(task.acceptNPCID) is { } npc ? (MayBeLedTo((int)npc.mapID), () => VisitGiver(npc)) : (true, static () => { });
        var spawn = ConfigDataManager.GetInstance().getMonsterSpawnConfig().getFirstMonsterSpawnData(task.FirstOfParam(0), (int)task.mapId);
        if (spawn is null) return null;
        return (MayBeLedTo((int)task.mapId), () => isKillEnimyTask = PursueAIPathFinding((int)task.mapId, PlaceOf(spawn)));
    }

    /// <summary>Walks to the NPC who has given a kill task. One of his functions leads the player to the monsters.</summary>
    void VisitGiver(NPC npc)
    {
        if (TalkIfNear(npc) || !PursueAIPathFinding((int)npc.mapID, npc.pathLocatePos)) return;
        followTask = null;
        Pursuit?.PursurNPC = npc;
        NPCManager.Instance.IsNpcFollow = true;
    }

    (bool, Action)? Gather(Task task)
    {
        if (CollectionManager.Instance.FindCollectionVoById(task.FirstOfParam(1)) is not { } thing) return null;
        return (MayBeLedTo(thing.mapID), Pursue);

        void Pursue()
        {
            isCollectionTask = PursueCollectInOtherMap(thing.mapID, thing.taskID);
            collectTaskId = thing.taskID;
        }
    }

    static bool MayGoToMapTarget(Task task) =>
        !Global.InMapType(MapCate.Field, MapCate.Guild, MapCate.City) ? Refuse("当前地图无法开始剧情副本")
        : task is not { functionId: 0, mapId: not 0, finishType: finishGate } || MayBeLedTo(task.relateMap);

    void GoToMapTarget(Task task)
    {
        isKillEnimyTask = isCollectionTask = false;
        if (task.functionId != 0) OpenWindowByByFunId(task.functionId);
        else if (task.mapId == 0) return;
        else if (task.finishType == levelUp) ViewHelper.DisplayMessageLanguage("task_show_level", task.finish_value1);
        else if (task.finishType == finishGate) openRaid(task);
        else if (NPCManager.Instance.NPCLayer?.Root.Search(Door) is { } door)
        {
            IsTaskFollow = true;
            FolllowPath.Clear();
            FolllowPath.Add(door.WorldPosition);
            Pursuit?.m_bGotoGate = true;
            WalkTo(door.WorldPosition);
        }
    }

    /// <param name="walksOn">Whether the player walks on to the task's place after a change of map.</param>
    void WalkToEntrance(Task task, PathFindType kind, bool walksOn)
    {
        bool here = CurrentMap == task.relateMap;
        if (task.mapId == 0 || !here && !SetOutFor(task.relateMap)) return;
        var walk = TreasureMapManager.Instance;
        followTask = task;
        walk.AIPathFind = true;
        walk.pathFindType = kind;
        walk.pathFindParam = (int)task.mapId;
        if (here || walksOn) walk.FolllowPath.Add(task.mapPos);
        if (!here) return;
        WalkTo(task.mapPos);
        walk.FolllowPath.Clear();
    }
}
