namespace Qinglan;

/// <summary>Holds the tasks of the table and their lines, for now.</summary>
[Unbuilt]
sealed partial class TaskManager
{
    readonly Dictionary<TaskType, List<uint>> tasksByLine = [];
    readonly Dictionary<TaskType, int> latestIds = [];

    public static TaskManager Instance => One<TaskManager>.Instance;

    public Dictionary<uint, Task> TaskHash { get; } = [];
    /// <summary>The first task of the main line.</summary>
    public uint FirstID { get; set; }

    /// <summary>The task of the main line that the player is at; null while the server has given him none.</summary>
    public Task? MainTask { get; set; }

    public void addTaskByLine(Task task)
    {
        if (!tasksByLine.TryGetValue(task.taskLine, out var ids)) tasksByLine.Add(task.taskLine, ids = []);
        ids.Add(task.taskID);
    }

    public void setId(TaskType line, int id) => latestIds[line] = id;

    /// <summary>Numbers the tasks of every line in their order.</summary>
    public void sortTaskOrder()
    {
        foreach (var ids in tasksByLine.Values)
            for (int i = 0; i < ids.Count; i++) TaskHash[ids[i]].taskIndex = i;
    }

    /// <summary>The task to which the player walked by itself last.</summary>
    public Task? AutoTask_Last;

    public Node? EffectMask;

    /// <summary>Side tasks that the player has outgrown go.</summary>
    [Unbuilt] public void deleteLateralTasks(int level) { }

    /// <summary>The player has risen: there may be new tasks.</summary>
    [Unbuilt] public void LevelUnlockTask(int before, int now) { }

    public void StopCurrentTask() => IsTaskFollow = isKillEnimyTask = false;

    // Called at the logout.
    [Unbuilt] public void Clear() { }
    [Unbuilt] public void clearTaskData() { }
}
