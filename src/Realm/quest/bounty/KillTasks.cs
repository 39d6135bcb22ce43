/*
 * Keeps the daily list of hunts and tells the client which are held and which are done. Taking a
 * hunt starts a task, and paying crystals rewards held ones through the same task book. When a
 * hunt ends, Note marks it as done for the day if it was rewarded, and Tell sends the list again.
 * The marks live in a daily counter kept per task ID, which Take checks before it starts a hunt.
 */
namespace Realm;

/// <summary>The exorcist's list of monsters. Each can be hunted once a day, or the player pays crystals instead of hunting it.</summary>
static class KillTasks
{
    const TaskType Line = TaskType.TaskType_Kill;
    const int Activity = 45;
    const Result DoneToday = (Result)(-99990182);

    static readonly Counter finished = Counter.Daily("killtask");

    [OnEnter(Order = 1), OnNewDay]
    public static void Tell(Player player)
    {
        if (player.Resident is not null) return;
        // One bit per hunt, placed by its rank in ID order: rank 37 is bit 5 of word 1. The line
        // may hold at most 32 hunts per word, or the index runs out of the array.
        uint[] taken = new uint[TaskRules.KillTaskWords], done = new uint[TaskRules.KillTaskWords];
        foreach (var (k, task) in Story.Line(player, Line).OrderBy(task => task.Id).Index())
        {
            if (player.Tasks.Holds(task.Id)) taken[k / 32] |= 1u << k % 32;
            if (player.Counters.Has(finished.For(task.Id))) done[k / 32] |= 1u << k % 32;
        }
        var w = new FrameWriter(eG2CType.GCFromGS_GSNotifyExorcismInfo);
        foreach (uint word in taken.Concat(done)) w.U32(word);
        player.Send(w);
    }

    [Performs(QuestActions.OpenKillTasks)]
    public static Result Open(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(ScriptType.OpenKillTasks));
        return Result.Answered;
    }

    [HandsOut(Line)]
    public static Result Take(Player player, uint id)
    {
        if (player.Server.Row<TaskRow>(id) is not { Line: Line } task) return Result.Invalid;
        if (player.Level < task.Level) return Result.LevelTooLow;
        if (player.Tasks.Holds(id)) return TaskRequests.AlreadyHeld;
        if (player.Counters.Has(finished.For(id))) return DoneToday;
        player.Tasks.Start(task);
        Tell(player);
        return Result.Done;
    }

    /// <summary>Finishes one of the player's hunts at once for crystals, or all of them if the request names task 0. Hunts that are already done cost
    /// nothing.</summary>
    [Answers(eC2GType.c2s_903)]
    public static Result FinishAtOnce(Player player, ref FrameReader r)
    {
        var (id, line) = (r.U32(), (TaskType)r.U8());
        // Task 0 selects all held hunts only if the request also names this line; with a task ID
        // the line is ignored.
        TaskRow[] tasks = [.. player.Tasks.Held.Where(task => task.Line == Line && (id == 0 ? line == Line : task.Id == id))];
        if (r.Short || tasks.Length == 0) return Result.Invalid;
        int unfinished = tasks.Count(task => !player.Tasks.IsFinished(task.Id));
        // With three hunts held and one of them finished, the price is charged twice. Payment
        // comes before any reward, so a refusal leaves all hunts as they were.
        if (unfinished > 0 && player.Pay(Money.Crystals(TaskRules.InstantPrice * unfinished)) is { Refused: true } refusal) return refusal;
        foreach (var task in tasks) player.Tasks.Reward(task);
        return Result.Answered;
    }

    /// <summary>
    /// Only a reward uses up the day's hunt, so a dropped one can be taken again. The list is sent
    /// either way, as the hunt is no longer held.
    /// </summary>
    [OnTaskEnd]
    public static void Note(Player player, TaskRow task, TaskEnd how)
    {
        if (task.Line != Line) return;
        if (how == TaskEnd.Rewarded)
        {
            player.Counters.Add(finished.For(task.Id));
            player.Finish(Deed.Activity, Activity);
        }
        Tell(player);
    }
}
