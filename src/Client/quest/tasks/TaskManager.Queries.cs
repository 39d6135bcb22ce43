using static Qinglan.eTaskState;
using static Rules.TaskType;

namespace Qinglan;

// What windows and NPCs read from the task book.
partial class TaskManager
{
    /// <summary>NPCs who don't mention a task while it is in progress.</summary>
    static readonly uint[] silentPeople = [1030023, 1000059];

    /// <summary>The tasks that are taken and not handed in yet, the finished ones first.</summary>
    IEnumerable<Task> Held => _completeTasks.Values.Concat(_progressingTasks.Values);

    public Task? getTask(uint id) => _progressingTasks.GetValueOrDefault(id) ?? _completeTasks.GetValueOrDefault(id);
    public Task? getTaskById(uint id) => TaskHash.GetValueOrDefault(id);
    public Task? getTaskByMap(uint mapId) => _progressingTasks.Values.Concat(_completeTasks.Values).FirstOrDefault(task => task.mapId == mapId);
    public List<Task> getAllTask() => [.. Held];
    public List<Task> getTaslAcceptList() => [.. _acceptTasks.Values];
    public List<Task> GetTaskItemByType(TaskType line) => [.. Held.Where(task => task.taskLine == line)];
    public bool IsHaveTaskByType(TaskType line) => Held.Any(task => task.taskLine == line);
    public bool getTaskType(TaskType line) => IsHaveTaskByType(line);
    public bool CheckHaveProgressingTaskByTaskId(uint id) => _progressingTasks.ContainsKey(id);
    public bool CheckHaveProgressingTaskByTaskType(TaskType line) => _progressingTasks.Values.Any(task => task.taskLine == line);
    public bool CheckHaveProgressingTaskByFinishType(eTaskFinish type) => _progressingTasks.Values.Any(task => task.finishType == type);

    /// <summary>Whether a task also rewards the player with items. Daily tasks beyond the day's number give none.</summary>
    public bool ShowTaskItemAward(Task? task) => task is not null && (task.taskLine != TaskType_Daily || getTaskTimes(TaskType_Daily) <= EachDay);

    /// <summary>The rows of the tracker: an epic task first, then the main task, then the newest task, as only three rows are in sight, then the
    /// finished tasks from the latest on, then all others.</summary>
    public List<Task> getTaskCompleteAndPro()
    {
        Task[] begun = [.. _progressingTasks.Values.Reverse().Where(IsListedSideTask)];
        List<Task> list = [.. begun.Take(1), .. _completeTasks.Values.Reverse().Where(IsListedSideTask), .. begun.Skip(1)];
        if (MainTask is { taskState: eInProgress or eFinish }) list.Insert(0, MainTask);
        return [.. list.OrderByDescending(static task => task.taskLine == TaskType_Epic)];
    }

    /// <summary>The tasks below one tab of the task window.</summary>
    public List<Task> GetTaskListByType(eTaskType category) => category switch
    {
        eTaskType.eTaskType_MainLine => MainTask is { taskState: eInProgress or eFinish } ? [MainTask] : [],
        eTaskType.eTaskType_BranChLine =>
            [.. Held.Where(task => task.taskLine is >= taskType_beeline_1 and <= taskType_beeline_7 && IsListedSideTask(task))],
        eTaskType.eTaskType_Daily => [.. Held.Where(IsEverydayTask)],
        eTaskType.eTaskType_Active => [.. Held.Where(task => task.taskLine is TaskType_TaoBao or TaskType_Merry or TaskType_QuMo)],
        eTaskType.eTaskType_Epic => [.. Held.Where(task => task.taskLine == TaskType_Epic && IsListedSideTask(task))],
        _ => [],
    };

    /// <summary>The tasks that an NPC gives or takes back, the main task first. With 0 for the NPC, all tasks.</summary>
    public List<Task> getTaskList(uint npcID)
    {
        List<Task> list = [.. Held.Concat(_acceptTasks.Values.Where(task => task.taskState == eCanAccept)).Where(IsListedSideTask)];
        if (MainTask is not null) list.Insert(0, MainTask);
        return list.FindAll(task => showInNPC(task, npcID));
    }

    /// <summary>Whether an NPC has anything to say about a task. No NPC takes back a task with a time limit, which ends by itself.</summary>
    public bool showInNPC(Task? task, uint npcID) => npcID == 0 || task?.taskState switch
    {
        eCanAccept => npcID == task.acceptNPCID,
        eInProgress => npcID == task.submitNPCID && !silentPeople.Contains(npcID),
        eFinish => npcID == task.submitNPCID && !task.IsTimeLimitTask,
        _ => false,
    };

    static bool IsListedSideTask(Task task) => !task.IsMain && task.showLevel <= Level;

    static bool IsEverydayTask(Task task) =>
        task.taskLine is TaskType_Daily or TaskType_Guild or TaskType_Kill or TaskType26_XingYao or TaskType27_HuangBang
        || task is { taskLine: TaskType25_ZhiYe, taskState: eInProgress };
}
