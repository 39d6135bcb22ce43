using static Qinglan.eTaskState;
using static Rules.TaskType;

namespace Qinglan;

// The order of the tasks in their lines, and which ones open when.
partial class TaskManager
{
    const int LowestUnlockLevel = 2, CoupleCells = 3;

    readonly Dictionary<TaskType, List<uint>> _taskOrderHash = [];

    public void addTaskByLine(Task task)
    {
        if (!_taskOrderHash.TryGetValue(task.taskLine, out var ids)) _taskOrderHash.Add(task.taskLine, ids = []);
        ids.Add(task.taskID);
    }

    /// <summary>Numbers the tasks of every line in their order.</summary>
    public void sortTaskOrder()
    {
        foreach (var ids in _taskOrderHash.Values)
            for (int i = 0; i < ids.Count; i++) TaskHash[ids[i]].taskIndex = i;
    }

    /// <summary>The task before or after another one in its line. The first task of a line is never returned.</summary>
    public Task? getNeighborTask(Task task, bool getNext) =>
        task.taskIndex + (getNext ? 1 : -1) is >= 1 and var index ? LineOf(task.taskLine).ElementAtOrDefault(index) : null;

    /// <summary>Opens the tasks that follow a rewarded one.</summary>
    public void getNextTask(Task task)
    {
        if (task.taskLine is not (TaskType_Main or TaskType_Other or TaskType_Daily)) return;
        foreach (var next in Known(task.nextTasks))
        {
            if (getNeighborTask(task, false) is { } before) next.prevTask = before.taskID;
            changeTaskState(next, eCanAccept);
        }
        if (getNeighborTask(task, true) is not { } after) return;
        changeTaskState(after, eCanAccept);
        after.prevTask = task.taskID;
    }

    /// <summary>Called when the player has entered the world: offers again the tasks that were opened by earlier tasks of the line.</summary>
    public void LoadAllPrevTasksBranchTask(Task task)
    {
        var earlier = LineOf(task.taskLine).Take(task.taskIndex + (task.taskState == eAward ? 1 : 0));
        foreach (var opened in earlier.Reverse().SelectMany(done => Known(done.nextTasks))) changeTaskState(opened, eCanAccept);
    }

    /// <summary>Removes the offered side tasks for which the player's level is too high, and opens those that have waited for his level.</summary>
    public void deleteLateralTasks(int level)
    {
        foreach (var task in getTaslAcceptList())
        {
            if (!task.IsMain && task.finishLevel < level) _acceptTasks.Remove(task.taskID);
            if (task.startLevel <= level) task.notEnoughLevel = false;
        }
    }

    /// <summary>Called when the player has reached a new level: asks the server for the side tasks that begin at the levels gained.</summary>
    public void LevelUnlockTask(int prelevel, int level)
    {
        if (!Held.Any()) return;
        for (var line = taskType_beeline_1; line <= taskType_beeline_7; line++)
            if (Unlocked(line, level).FirstOrDefault(task => task.startLevel > prelevel) is { } task) new GCAcceptTask(task.taskID).Send();
    }

    /// <summary>Asks the server for the epic task that begins at the levels gained. Meant for Lua scripts, as the client itself does not call
    /// this.</summary>
    public void StartShiJiTask(int prelevel, int level)
    {
        if (Unlocked(TaskType_Epic, level).FirstOrDefault() is { } task && task.startLevel > prelevel) new GCAcceptTask(task.taskID).Send();
    }

    /// <summary>Whether the couple may hand in its task. If not, the player gets a message.</summary>
    public bool JiaoMarrryTask() => IsWithSpouse("marry_task_3", absentCounts: false);

    public void GetMarryTask()
    {
        if (IsWithSpouse("marry_task_1", absentCounts: true)) getTaskByType(TaskType_Merry);
    }

    public void setNPCInfo()
    {
        var row = UIManager.Instance.getUIFromMemory("ui_main_new")?.GetOrNull<TaskFollow>("top_right/taskFollowing");
        row?.setNPCIcon(getTagMark(MainTask));
    }

    IEnumerable<Task> LineOf(TaskType line) => Known(_taskOrderHash.GetValueOrDefault(line, []));
    IEnumerable<Task> Known(IEnumerable<uint> ids) => ids.Select(getTaskById).OfType<Task>();

    /// <summary>The tasks of a line that suit a level, up to the first one that the player already holds.</summary>
    IEnumerable<Task> Unlocked(TaskType line, int level) => LineOf(line).TakeWhile(task => getTask(task.taskID) is null)
        .Where(task => task.startLevel >= LowestUnlockLevel && task.startLevel <= level && task.finishLevel > level);

    /// <param name="absentCounts">Whether a partner who is out of sight counts as near.</param>
    static bool IsWithSpouse(string withoutSpouse, bool absentCounts)
    {
        var team = TeamManager.Instance.TeamMemList;
        var partner = team.FindLast(member => member.roleID != CharacterPlayer.character_property.getRoleID());
        if (team.Count != 2 || partner is null || partner.roleID != MarryManager.Instance.currMarryInfo.RoleId) return Refuse(withoutSpouse);
        if ((team[0].sex, team[1].sex) is not ((0, 1) or (1, 0))) return true;
        bool near = PlayerManager.Instance.getPlayerOther((int)partner.roleID) is { } other
            ? AStarAlgorithm.GetInstance().characterDisGrid(CharacterPlayer.sPlayerMe, other) <= CoupleCells
            : absentCounts;
        return near || Refuse("marry_task_2");
    }

    static bool Refuse(string key)
    {
        ViewHelper.DisplayMessageLanguage(key);
        return false;
    }
}
