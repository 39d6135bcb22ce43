namespace Qinglan;

/// <summary>What the player did by himself: an automatic fight, or the walk that leads to one.</summary>
/// <param name="Place">Where he fought, or was to arrive.</param>
/// <param name="Around">The place that he kept to while he fought, if he had chosen one.</param>
/// <param name="Task">For whose sake.</param>
/// <param name="Fights">Else he was on his way.</param>
/// <param name="Leader">Beside whom he fought; 0 for nobody.</param>
sealed record Hunt(int Map, Vector3 Place, Vector3 Around, Task? Task, bool Fights, uint Leader = 0);

/// <summary>Hunts that have ended without the player's will. They go on when he is back.</summary>
sealed class InterruptedHunts
{
    /// <summary>Cells. Whoever is farther away has to walk first.</summary>
    const int Near = 8;

    /// <summary>By a lost link.</summary>
    Hunt? lost;
    /// <summary>By the leader of his team, who has taken him into an instance.</summary>
    Hunt? left;

    public static InterruptedHunts Instance => One<InterruptedHunts>.Instance;

    static int CurrentMap => SceneManager.Instance.currentMapID;

    /// <summary>The player hunts, or is on his way to it.</summary>
    public static bool Hunts => Present() is not null;
    /// <summary>He is there, and not yet back at his hunt.</summary>
    public bool WasCarriedOff => left is not null && SceneManager.Instance.GetCurMapData() is { } map && TakesMates(map);

    public void Forget() => lost = left = null;

    /// <summary>The player has done something by himself: he knows where he is.</summary>
    public void Stay()
    {
        left = null;
        OnHookSettingManager.Instance.AIPathFind = false;
    }

    /// <summary>Nobody hears of what he does from now on.</summary>
    public void NoteLostLink() => lost = Present() ?? BesideLeader() ?? lost;

    /// <summary>The server takes him to another map.</summary>
    public void NoteChangeOfMap(MapDataItem to)
    {
        if (TakesMates(to) && TeamManager.InTeam && !TeamManager.Instance.BSelfLeader())
            left = Present() is { Fights: true } hunt ? hunt : left;
        // After a lost link he comes back into the instance.
        else if (to.id != left?.Map && to.id != lost?.Map) left = null;
    }

    /// <summary>He has come to a map.</summary>
    public void GoOn()
    {
        // The fight in which he has lost his link may have ended without him.
        var hunt = lost is { Fights: true } && lost.Map != CurrentMap ? null : lost;
        lost = null;
        if (hunt is null && left?.Map == CurrentMap) (hunt, left) = (left, null);
        if (hunt is null || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        if (hunt.Leader != 0) me.Run(GoOnWithout(hunt.Leader, me, hunt));
        else if (hunt is { Fights: false, Task: { } task }) me.Run(GoOnWith(task));
        else GoOn(me, hunt);
    }

    /// <summary>Whoever leads a team there takes it along.</summary>
    static bool TakesMates(MapDataItem map) => map.mapCate is MapCate.Dungeon or MapCate.Exorcism or MapCate.Single or MapCate.GuildAnabasis;

    static void GoOn(CharacterPlayer me, Hunt hunt)
    {
        var tasks = TaskManager.Instance;
        tasks.followTask = hunt.Task;
        bool there = hunt.Map == CurrentMap && AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, hunt.Place) <= Near;
        if (there || SceneManager.Instance.GetCurMapData() is { worldTransLimit: 1 })
        {
            BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Auto, isChangeScene: true);
            if (hunt.Around != default) me.fixedRangeHookPos = hunt.Around;
            return;
        }
        tasks.isKillEnimyTask = tasks.PursueAIPathFinding(hunt.Map, hunt.Place);
    }

    /// <summary>The server tells the tasks only after the map. He may have handed this one in at the last moment, and hold the next one of its line.</summary>
    static IEnumerator GoOnWith(Task task)
    {
        var tasks = TaskManager.Instance;
        while (tasks.FirstRecv) yield return null;
        if (tasks.GetTaskItemByType(task.taskLine) is var held && (held.Contains(task) ? task : held.FirstOrDefault()) is { } next) tasks.DoTask(next.taskID);
    }

    /// <summary>The server tells of the team only after the map. If the same one still leads, he is asked whether he follows him again.</summary>
    static IEnumerator GoOnWithout(uint leader, CharacterPlayer me, Hunt hunt)
    {
        while (TaskManager.Instance.FirstRecv) yield return null;
        if (TeamManager.Instance.leaderID != leader) GoOn(me, hunt);
    }

    /// <summary>The link of his leader may fail together with his own, and then nobody leads him any more.</summary>
    static Hunt? BesideLeader() => TeamManager.Instance is { HuntsTogether: true } team && CharacterPlayer.sPlayerMe is { Exists: true } me
        ? new(CurrentMap, me.mirroPos, default, null, true, team.leaderID) : null;

    /// <summary>Null if he does nothing by himself, or fights only because his leader does.</summary>
    static Hunt? Present()
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me || TeamManager.Instance.BFollowState(false)) return null;
        var tasks = TaskManager.Instance;
        if (Global.AutoFight || Global.SemiFightState != 0) return new(CurrentMap, me.mirroPos, me.fixedRangeHookPos, tasks.followTask, true);
        if (OnHookSettingManager.Instance.AIPathFind) return new(Global.autoMap, Global.autoFightVec, default, tasks.followTask, false);
        bool betweenTasks = tasks.AutoTask_Last is not null || UIManager.Instance.isWindowOpen(TaskPage.Window);
        if (tasks.IsTaskFollow || betweenTasks)
            if ((tasks.followTask ?? tasks.AutoTask_Last) is { } task) return new(0, default, default, task, false);
        if (!tasks.isKillEnimyTask) return null;
        if (tasks is { IsTaskFollow: true, Goal: (not 0 and var map, var point) }) return new(map, point, default, null, false);
        // On his own map no further points lie before him.
        var goal = me.GetAI().m_kPursueState?.m_kPursurPoint ?? default;
        return goal != default && CharacterAI.IsInState(me, CharacterAI.CHARACTER_STATE.CS_PURSUE)
            ? new(CurrentMap, goal, default, tasks.followTask, false) : null;
    }
}
