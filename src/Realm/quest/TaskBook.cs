namespace Realm;

[Saved("tasks")]
sealed class TaskState
{
    /// <summary>In the order in which they were taken.</summary>
    public OrderedDictionary<uint, HeldTask> Held { get; } = [];
    /// <summary>Only of the lines that are done once.</summary>
    public HashSet<uint> Rewarded { get; } = [];
}

sealed class HeldTask
{
    public bool Finished { get; set; }
    /// <summary>By the keys of the row's conditions.</summary>
    public Dictionary<uint, int> Counts { get; } = [];
    /// <summary>By <see cref="Server.UnixTime"/>; 0 for none.</summary>
    public uint Deadline { get; set; }
    /// <summary>Of a task with a time limit: the rounds that were paid, and the seconds spent on the present one.</summary>
    public int Rounds { get; set; }
    public int Seconds { get; set; }
}

enum TaskEnd { Rewarded, GivenUp, Expired }

/// <summary><c>(Player, TaskRow, TaskEnd)</c>: a task has left the player's book.</summary>
sealed class OnTaskEndAttribute : ListenerAttribute;

/// <summary>The tasks of one player. It does what it is told and tells his client; the requests decide what is allowed.</summary>
sealed class TaskBook(Player player)
{
    static readonly Action<Player, TaskRow, TaskEnd>[] ended = Marked.Methods<OnTaskEndAttribute, Action<Player, TaskRow, TaskEnd>>();

    public TaskState State => player.Role.State<TaskState>();

    /// <summary>A copy, so that tasks may end while it is read.</summary>
    public TaskRow[] Held => [.. State.Held.Keys.Select(id => player.Server.Row<TaskRow>(id)).OfType<TaskRow>()];

    public bool Holds(uint id) => State.Held.ContainsKey(id);
    public bool IsFinished(uint id) => State.Held.GetValueOrDefault(id) is { Finished: true };
    public bool WasRewarded(uint id) => State.Rewarded.Contains(id);
    public TaskRow? OfLine(TaskType line) => Array.Find(Held, task => task.Line == line);

    /// <param name="seconds">After which it ends unrewarded; 0 for no limit.</param>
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

    /// <summary>Counts towards one of its conditions, never beyond what that needs.</summary>
    /// <returns>False if the task has no use for it.</returns>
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

    /// <summary>Makes it ready to be handed in, whatever is missing.</summary>
    public void Complete(TaskRow task)
    {
        if (State.Held.GetValueOrDefault(task.Id) is not { Finished: false } held) return;
        foreach (var (key, need) in task.Conditions) held.Counts[key] = need;
        held.Finished = true;
        Tell(task);
    }

    /// <summary>What does not fit into the bag comes by mail, so that a full bag never stops the story.</summary>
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

    /// <summary>One that he does not hold is told as rewarded.</summary>
    public void Tell(TaskRow task) => player.Send(TaskMessages.States(State, [task]));

    public bool HasReachedLevel(TaskRow task) => task is { Goal: eTaskFinish.levelUp, Targets: [var level, ..] } && player.Level >= level;

    void End(TaskRow task, TaskEnd how) => Events.Raise(player.Server, ended, call => call(player, task, how));
}
