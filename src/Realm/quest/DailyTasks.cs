namespace Realm;

/// <summary>The trainer's exercises, which follow each other until the day's number is reached, and the vigil at the temple.</summary>
static class DailyTasks
{
    const TaskType Exercises = TaskType.TaskType_Daily, Vigil = TaskType.TaskType_Remain;
    /// <summary>The exercises alternate between this many of the hardest tasks that the player's level allows.</summary>
    const int Choices = 3;
    const int VigilSeconds = 180;
    const Result AllDone = (Result)(-99990174);

    /// <summary>How many exercises and vigils the player has taken today. They count when they are taken, so that giving one up gains
    /// nothing.</summary>
    static readonly Counter taken = Counter.Daily("tasks.daily"), vigils = Counter.Daily("tasks.vigil");

    [OnEnter(Order = 1), OnNewDay]
    public static void Tell(Player player) => player.Send(TaskMessages.Count(Exercises, player.Counters[taken]));

    [ReportsDay]
    public static void Report(Player player, DayReport report) => report.DailyTasks = (byte)player.Counters[taken];

    [Performs(QuestActions.AskTrainer)]
    public static Result AskTrainer(Player player, uint first, uint second) => TaskRequests.Take(player, Exercises);

    [Performs(QuestActions.AskAbbot)]
    public static Result AskAbbot(Player player, uint first, uint second) => TaskRequests.Take(player, Vigil);

    [HandsOut(Exercises)]
    public static Result TakeExercise(Player player, uint id) => StartExercise(player, after: null);

    [HandsOut(Vigil)]
    public static Result TakeVigil(Player player, uint id)
    {
        if (Story.Hardest(player, Vigil) is not { } task) return Result.LevelTooLow;
        if (player.Tasks.OfLine(Vigil) is not null) return TaskRequests.AlreadyHeld;
        if (player.Counters.Has(vigils)) return AllDone;
        if (!player.IsNearNpc(task.Receiver)) return Result.TooFar;
        player.Counters.Add(vigils);
        player.Tasks.Start(task, VigilSeconds);
        return Result.Done;
    }

    [OnTaskEnd]
    public static void GoOn(Player player, TaskRow task, TaskEnd how)
    {
        if (task.Line != Exercises || how != TaskEnd.Rewarded) return;
        player.Finish(Deed.Activity, TaskRules.DailyActivity);
        if (StartExercise(player, task) == AllDone) player.Send(ScriptMessages.Notice("task_dailies_done"));
    }

    /// <param name="after">The exercise that was just done; null for none. The next one must be another task, as the client goes on by itself only
    /// then.</param>
    static Result StartExercise(Player player, TaskRow? after)
    {
        TaskRow[] fitting = [.. Story.Fitting(player, Exercises).TakeLast(Choices)];
        if (fitting.Length == 0) return Result.LevelTooLow;
        if (player.Tasks.OfLine(Exercises) is not null) return TaskRequests.AlreadyHeld;
        if (player.Counters[taken] >= TaskRules.DailyTasks) return AllDone;
        player.Counters.Add(taken);
        Tell(player);
        player.Tasks.Start(fitting[(Array.IndexOf(fitting, after) + 1) % fitting.Length]);
        return Result.Done;
    }
}
