using System.Collections;

namespace Engine;

/// <summary>Steps that run over several frames. They may yield null (next frame), a <see cref="Wait"/>,
/// a task or further steps.</summary>
public sealed class Routine : Wait
{
    static readonly TimeSpan LongestTask = TimeSpan.FromSeconds(30);

    readonly Stack<IEnumerator> steps = new();
    object? awaited, givenUp;
    double since, sinceReal;
    int frame;

    internal Component Owner { get; }
    public bool Done { get; private set; }

    Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public void Stop() => Done = true;

    internal static Routine Run(Component owner, IEnumerator first)
    {
        App.CheckThread();
        var routine = new Routine(owner, first);
        if (!owner.Exists || !owner.Node.ActiveInTree)
        {
            if (owner.Exists) Log.Warn($"{owner.Name}: a routine cannot run on an inactive node");
            routine.Done = true;
            return routine;
        }
        routine.Go();
        if (!routine.Done) Routines.Add(routine);
        return routine;
    }

    internal override bool Over(double now, double realNow) => Done;

    internal Stage Resumes => awaited is Wait wait ? wait.At : Stage.Update;

    internal void GoIfReady()
    {
        bool ready = awaited switch
        {
            Wait { At: not Wait.Stage.Update } => true,
            _ when frame == Time.Frame => false,
            Wait wait => wait.Over(since, sinceReal),
            Task task => task.IsCompleted,
            _ => true,
        };
        if (ready) Go();
    }

    /// <summary>Waits for the task that this routine awaits. A task that does not end in time, perhaps because it waits for the game itself, is given
    /// up.</summary>
    internal void WaitForTask()
    {
        if (Done || awaited is not Task { IsCompleted: false } task || ReferenceEquals(task, givenUp)) return;
        if (Task.WaitAny([task], LongestTask) < 0) givenUp = task;
    }

    void Go()
    {
        try
        {
            while (!Done && steps.TryPeek(out var current))
            {
                if (!current.MoveNext())
                {
                    steps.Pop();
                    continue;
                }
                if (current.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                awaited = current.Current;
                (since, sinceReal, frame) = (Time.Now, Time.RealNow, Time.Frame);
                return;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        Done = true;
    }
}

static class Routines
{
    static readonly List<Routine> running = [];

    public static void Add(Routine routine) => running.Add(routine);

    public static void Resume(Wait.Stage stage)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (!running[i].Done && running[i].Resumes == stage) running[i].GoIfReady();
        running.RemoveAll(static r => r.Done);
    }

    /// <summary>Waits for the tasks that routines await, so that what a stepped game does depends little on the speed of the machine.</summary>
    public static void WaitForTasks()
    {
        foreach (var routine in running) routine.WaitForTask();
    }

    public static void StopAll(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner) routine.Stop();
    }

    public static void Reset() => running.Clear();
}
