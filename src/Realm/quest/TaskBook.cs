namespace Realm;

[Saved("tasks")]
sealed class TaskState
{
    /// <summary>The tasks that the role holds, in the order in which it took them.</summary>
    public OrderedDictionary<uint, HeldTask> Held { get; } = [];
    /// <summary>The tasks that were rewarded. Only those of lines that are done once are noted.</summary>
    public HashSet<uint> Rewarded { get; } = [];
}

sealed class HeldTask
{
    public bool Finished { get; set; }
    /// <summary>What was counted so far, by the keys of the task's conditions.</summary>
    public Dictionary<uint, int> Counts { get; } = [];
    /// <summary>When the task expires, by <see cref="Server.UnixTime"/>; 0 for never.</summary>
    public uint Deadline { get; set; }
    /// <summary>For a task with a time limit: the rounds that were paid, and the seconds spent on the present round.</summary>
    public int Rounds { get; set; }
    public int Seconds { get; set; }
}

enum TaskEnd { Rewarded, GivenUp, Expired }

/// <summary>Marks a method <c>(Player, TaskRow, TaskEnd)</c> that is called when a task has left the player's book.</summary>
sealed class OnTaskEndAttribute : ListenerAttribute;

/// <summary>The tasks of one player. The book carries out changes and tells the client of them; the requests decide what is allowed.</summary>
sealed class TaskBook(Player player)
{
    static readonly Action<Player, TaskRow, TaskEnd>[] ended = Marked.Methods<OnTaskEndAttribute, Action<Player, TaskRow, TaskEnd>>();

    public TaskState State => player.Role.State<TaskState>();

    /// <summary>The tasks that the player holds. This is a copy, so that tasks may end while it is read.</summary>
    public TaskRow[] Held => [.. State.Held.Keys.Select(id => player.Server.Row<TaskRow>(id)).OfType<TaskRow>()];

    public bool Holds(uint id) => State.Held.ContainsKey(id);
    public bool IsFinished(uint id) => State.Held.GetValueOrDefault(id) is { Finished: true };
    public bool WasRewarded(uint id) => State.Rewarded.Contains(id);
    public TaskRow? OfLine(TaskType line) => Array.Find(Held, task => task.Line == line);

    /// <param name="seconds">After how many seconds the task expires without a reward; 0 for no limit.</param>
    public void Start(TaskRow task, int seconds = 0)
    {
        State.Held[task.Id] = new()
        {
            Finished = task.Goal is eTaskFinish.npcDialog or eTaskFinish.guaji || HasReachedLevel(task),
            Deadline = seconds > 0 ? player.Server.UnixTime + (uint)seconds : 0,
        };
        Tell(task);
        if (task.Opening != 0) player.Send(TaskMessages.Scenario(task));
    }

    /// <summary>Counts towards one of the task's conditions, but never beyond what the condition needs.</summary>
    /// <returns>False if nothing was counted, as the task does not need it.</returns>
    public bool Advance(TaskRow task, uint key = 0, int amount = 1)
    {
        if (State.Held.GetValueOrDefault(task.Id) is not { Finished: false } held) return false;
        int have = held.Counts.GetValueOrDefault(key), need = task.Conditions.FirstOrDefault(condition => condition.Key == key).Need;
        if (have >= need) return false;
        held.Counts[key] = Math.Min(have + amount, need);
        held.Finished = task.Conditions.All(condition => held.Counts.GetValueOrDefault(condition.Key) >= condition.Need);
        Tell(task);
        return true;
    }

    public void CountKill(uint kind)
    {
        foreach (var task in Held.Where(task => task.Goal == eTaskFinish.killEnemy)) Advance(task, kind);
    }

    /// <summary>Makes the task ready to be handed in, whatever is still missing.</summary>
    public void Complete(TaskRow task)
    {
        if (State.Held.GetValueOrDefault(task.Id) is not { Finished: false } held) return;
        foreach (var (key, need) in task.Conditions) held.Counts[key] = need;
        held.Finished = true;
        Tell(task);
    }

    /// <summary>Ends the task and gives its reward. What does not fit into the bag comes by mail, so that a full bag never stops the story.</summary>
    public void Reward(TaskRow task)
    {
        if (!State.Held.Remove(task.Id)) return;
        if (task.IsStory) State.Rewarded.Add(task.Id);
        Tell(task);
        player.Grant(task.Reward(player.Role));
        End(task, TaskEnd.Rewarded);
        player.Finish(Deed.Quest, (int)task.Id);
    }

    public void Drop(TaskRow task, TaskEnd how = TaskEnd.GivenUp)
    {
        if (!State.Held.Remove(task.Id)) return;
        player.Send(TaskMessages.Gone(task.Id));
        End(task, how);
    }

    /// <summary>Sends the state of a task. A task that the player does not hold is sent as rewarded.</summary>
    public void Tell(TaskRow task) => player.Send(TaskMessages.States(State, [task]));

    public bool HasReachedLevel(TaskRow task) => task is { Goal: eTaskFinish.levelUp, Targets: [var level, ..] } && player.Level >= level;

    void End(TaskRow task, TaskEnd how) => Events.Raise(player.Server, ended, call => call(player, task, how));
}
