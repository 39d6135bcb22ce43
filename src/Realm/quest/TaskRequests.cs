namespace Realm;

/// <summary>Marks a method <c>Result (Player, uint task)</c> that is called when a player asks for a task of this line. If the task is 0, the feature
/// chooses one.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class HandsOutAttribute(TaskType line) : Attribute
{
    public TaskType Line => line;
}

/// <summary>Answers the requests about tasks. The client changes a task's state before it asks, so every refusal also tells it the true
/// state.</summary>
static class TaskRequests
{
    public const Result NotFinished = (Result)(-99990170), AlreadyHeld = (Result)(-99990171), CannotGiveUp = (Result)(-99990172),
        NotOffered = (Result)(-99990173);

    static readonly Dictionary<TaskType, Func<Player, uint, Result>> givers =
        Marked.Methods<HandsOutAttribute>().ToDictionary(found => found.Mark.Line, found => Marked.Bind<Func<Player, uint, Result>>(found.Method));

    [Answers(eC2GType.C2G_AcceptTask)]
    public static Result Accept(Player player, ref FrameReader r)
    {
        if (player.Server.Row<TaskRow>(r.U32()) is not { } task) return Result.Invalid;
        if (task.Line == TaskType.TaskType_Guild) return GuildTasks.Take(player, task.Id);
        // At a new level the client also asks for side tasks without a giver, which the realm starts by itself when they are due.
        if (task.Giver == 0 || player.Tasks.Holds(task.Id)) return Result.Answered;
        var result = !Story.Offers(player, task) ? NotOffered
            : player.Level < task.Level ? Result.LevelTooLow
            : !player.IsNearNpc(task.Giver) ? Result.TooFar
            : Result.Answered;
        if (result == Result.Answered) player.Tasks.Start(task);
        else
        {
            player.Send(TaskMessages.Gone(task.Id));
            if (task.Line == TaskType.TaskType_Main) Story.TellMainTask(player);
        }
        return result;
    }

    [Answers(eC2GType.C2G_SubmitTask)]
    public static Result Submit(Player player, ref FrameReader r)
    {
        if (player.Server.Row<TaskRow>(r.U32()) is not { } task) return Result.Invalid;
        // A task with a time limit cannot be handed in, as its rounds are paid by the clock.
        if (!player.Tasks.Holds(task.Id) || task.Goal == eTaskFinish.guaji) return Result.Answered;
        if (!player.Tasks.IsFinished(task.Id)) return Correct(player, task, NotFinished);
        if (task.Receiver != 0 && !player.IsNearNpc(task.Receiver)) return Result.TooFar;
        if (task.Line == TaskType.TaskType_Merry && player.SpouseBeside is null) return Correct(player, task, Marriages.NotTogether);
        player.Tasks.Reward(task);
        return Result.Answered;
    }

    /// <summary>The request names the item's place in the bag, with two bytes if it comes from the task tracker and with four if it comes from a
    /// talk. 0 leaves the choice to the realm.</summary>
    [Answers(eC2GType.C2G_GCAskSubmitItemTask, Skips = 2)]
    public static Result HandOver(Player player, ref FrameReader r)
    {
        var (task, place) = (player.Server.Row<TaskRow>(r.U32()), r.U16());
        if (task is not { Goal: eTaskFinish.getItem or eTaskFinish.xingyao } || !player.Tasks.Holds(task.Id)) return Result.Invalid;
        if (player.Tasks.IsFinished(task.Id)) return Result.Answered;
        if (Wanted(player, task, place) is not { } cost) return Correct(player, task, Result.NotEnoughItems);
        if (player.Pay(cost) is { Refused: true } refusal) return Correct(player, task, refusal);
        player.Tasks.Complete(task);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAcceptDialyTaskReq)]
    public static Result TakeOrGiveUp(Player player, ref FrameReader r)
    {
        var (line, take, id) = ((TaskType)r.U16(), r.Bool(), r.U32());
        if (r.Short) return Result.Invalid;
        return take ? Take(player, line, id) : GiveUp(player, line, id);
    }

    public static Result Take(Player player, TaskType line, uint id = 0)
    {
        var result = givers.TryGetValue(line, out var give) ? give(player, id) : Result.NotOpen;
        if (result == Result.Done) player.Send(TaskMessages.Taken(line));
        return result;
    }

    static Result GiveUp(Player player, TaskType line, uint id)
    {
        if (Array.Find(player.Tasks.Held, held => held.Line == line && (id == 0 || held.Id == id)) is not { } task) return Result.Invalid;
        if (task is { IsStory: true, MayGiveUp: false }) return CannotGiveUp;
        player.Tasks.Drop(task);
        return Result.Done;
    }

    static Result Correct(Player player, TaskRow task, Result refusal)
    {
        player.Tasks.Tell(task);
        return refusal;
    }

    /// <summary>Returns the stacks that the player must hand over, the chosen one first; null if his bag holds too few.</summary>
    static List<Goods>? Wanted(Player player, TaskRow task, ushort chosen)
    {
        bool anyOf = task.Goal == eTaskFinish.xingyao;
        int missing = anyOf ? task.Count : (int)task.Targets[1];
        var fitting = player.Role.Bag.Stacks.Where(stack => anyOf ? task.Targets.Contains(stack.Value.Item)
            : stack.Value.Item == task.Targets[0] || stack.Value.Equipment is not null && TaskRules.SameFamily(stack.Value.Item, task.Targets[0]));
        List<Goods> cost = [];
        foreach (var (place, stack) in fitting.OrderBy(stack => stack.Key != chosen))
        {
            cost.Add(Goods.At(place, Math.Min(stack.Count, missing)));
            missing -= stack.Count;
            if (missing <= 0) return chosen == 0 || cost[0].Place == chosen ? cost : null;
        }
        return null;
    }
}
