namespace Qinglan;

// Which tasks lead to whom.
partial class TaskManager
{
    /// <summary>Those that he gives or takes back, that of the main line first.</summary>
    public List<Task> getTaskList(uint npcID) => [.. TaskHash.Values
        .Where(task => showInNPC(task, npcID)
            && (task.taskLine == TaskType.TaskType_Main || task.showLevel <= CharacterPlayer.character_property.getLevel()))
        .OrderBy(task => task.taskLine != TaskType.TaskType_Main).ThenByDescending(task => task.taskState)];

    public string? getTagMark(Task task) => task.taskState switch
    {
        eTaskState.eFinish => task.taskLine == TaskType.TaskType_Daily ? NPCManager.SIMBOL_COMPLETELV : NPCManager.SIMBOL_COMPLETE,
        eTaskState.eInProgress => NPCManager.SIMBOL_PROCESSING,
        eTaskState.eCanAccept => task.notEnoughLevel ? NPCManager.SIMBOL_ACCENT_FAIL : NPCManager.SIMBOL_ACCENT,
        _ => null,
    };

    /// <summary>How often the server has counted tasks of a line today.</summary>
    public Dictionary<TaskType, int> TaskTimes { get; } = [];
    public int getTaskTimes(TaskType line) => TaskTimes.GetValueOrDefault(line);

    /// <summary>Whether the player has taken one of a line and not handed it in.</summary>
    public bool getTaskType(TaskType line) =>
        TaskHash.Values.Any(task => task.taskLine == line && task.taskState is eTaskState.eInProgress or eTaskState.eFinish);

    public Task? getTaskById(uint id) => TaskHash.GetValueOrDefault(id);
    /// <summary>Null unless the player has taken it and not handed it in.</summary>
    public Task? getTask(uint id) => getTaskById(id) is { taskState: eTaskState.eInProgress or eTaskState.eFinish } task ? task : null;

    /// <summary>The player has stayed long enough in the zone of a timed task, which is then handed in.</summary>
    [Unbuilt] public void OnTimerTaskComplete(object? sender, NPCTimerEvent timer) { }

    // Nobody hands tasks out.
    [Unbuilt] public void getTaskByType(TaskType line) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void GetMarryTask() => FastOpenManager.TellNotOpen();

    static bool showInNPC(Task task, uint npcID) => task.taskState switch
    {
        eTaskState.eCanAccept => npcID == task.acceptNPCID,
        eTaskState.eInProgress or eTaskState.eFinish => npcID == task.submitNPCID,
        _ => false,
    };
}
