namespace Realm;

/// <summary>The lines of tasks that are done once. A task without a giver begins by itself when the task before it is rewarded: in the main line at
/// once, in the other lines as soon as the player has its level. A task with a giver is offered by this NPC after the task that opens it.</summary>
static class Story
{
    /// <summary>Notes for each line that its task was given up. The line then rests until the next day.</summary>
    static readonly Counter resting = Counter.Daily("story.resting");

    /// <summary>Sends the states of the player's tasks. Rewarded side tasks are among them, as the client would otherwise offer them again.</summary>
    [OnEnter]
    public static void Tell(Player player)
    {
        if (player.Resident is not null) return;
        var tasks = player.Tasks;
        TellMainTask(player);
        var done = All(player).Where(task => task.Giver != 0 && tasks.WasRewarded(task.Id));
        TaskRow[] others = [.. done.Concat(tasks.Held).Where(task => task.Line != TaskType.TaskType_Main)];
        if (others.Length > 0) player.Send(TaskMessages.States(tasks.State, others));
        StartDue(player);
    }

    public static void TellMainTask(Player player)
    {
        var tasks = player.Tasks;
        var latest = tasks.OfLine(TaskType.TaskType_Main) ?? Line(player, TaskType.TaskType_Main).LastOrDefault(task => tasks.WasRewarded(task.Id));
        player.Send(TaskMessages.States(tasks.State, latest is null ? [] : [latest]));
    }

    public static bool Offers(Player player, TaskRow task) => task.IsStory && !player.Tasks.WasRewarded(task.Id)
        && (task.Line == TaskType.TaskType_Main ? task == NextMainTask(player)
            : All(player).Any(opener => opener.Opens.Contains(task.Id) && player.Tasks.WasRewarded(opener.Id)));

    [OnTaskEnd]
    public static void GoOn(Player player, TaskRow task, TaskEnd how)
    {
        if (!task.IsStory) return;
        if (how == TaskEnd.Rewarded) StartDue(player);
        else player.Counters.Add(resting.For((int)task.Line));
    }

    [OnLevelUp]
    public static void StartAtLevel(Player player, int before) => StartSideTasks(player);

    /// <summary>Starts the side tasks that are due. They wait until the first task of the main line is done.</summary>
    [OnNewDay]
    public static void StartSideTasks(Player player)
    {
        var tasks = player.Tasks;
        if (player.Resident is not null || tasks.State.Rewarded.Count == 0) return;
        var waiting = All(player).Where(task => task is { IsStory: true, Giver: 0, Line: not TaskType.TaskType_Main } && !tasks.WasRewarded(task.Id));
        foreach (var line in waiting.GroupBy(task => task.Line).ToArray())
            if (line.MinBy(task => task.Level) is { } next && next.Level <= player.Level
                && !line.Any(task => tasks.Holds(task.Id)) && !player.Counters.Has(resting.For((int)line.Key))) tasks.Start(next);
    }

    public static IEnumerable<TaskRow> Line(Player player, TaskType line) => All(player).Where(task => task.Line == line);

    /// <summary>Returns the tasks of a line that the player's level allows, the hardest last, in whatever order the tables list them.</summary>
    public static IEnumerable<TaskRow> Fitting(Player player, TaskType line) =>
        Line(player, line).Where(task => task.Level <= player.Level).OrderBy(task => task.Level);

    public static TaskRow? Hardest(Player player, TaskType line) => Fitting(player, line).LastOrDefault();

    static IEnumerable<TaskRow> All(Player player) => player.Server.Rows<TaskRow>();

    /// <summary>Returns the main task that follows the last rewarded one; null while the player holds a main task.</summary>
    static TaskRow? NextMainTask(Player player) => player.Tasks.OfLine(TaskType.TaskType_Main) is not null ? null
        : Line(player, TaskType.TaskType_Main).Reverse().TakeWhile(task => !player.Tasks.WasRewarded(task.Id)).LastOrDefault();

    static void StartDue(Player player)
    {
        if (NextMainTask(player) is { Giver: 0 } next) player.Tasks.Start(next);
        StartSideTasks(player);
    }
}
