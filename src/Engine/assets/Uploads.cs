using System.Diagnostics;

namespace Engine;

/// <summary>Lets workers decode what was asked for, and finishes it on the main thread, a little each frame.</summary>
static class Uploads
{
    static readonly TimeSpan budget = TimeSpan.FromMilliseconds(4);
    static readonly List<BackgroundJob> pending = [];

    public static void Start(BackgroundJob job)
    {
        job.Begun = true;
        pending.Add(job);
        Task.Run(job.RunSlowPart);
    }

    /// <summary>Finishes the jobs whose slow part is done. With <paramref name="all"/> it waits for all jobs from before this frame, so that a test
    /// does not depend on the speed of the workers.</summary>
    public static void Advance(bool all)
    {
        Leftover.Sweep();
        RecentAssets.Sweep();
        if (pending.Count == 0) return;
        int count = pending.Count;
        long begin = Stopwatch.GetTimestamp();
        for (int i = 0; i < count && (all || Stopwatch.GetElapsedTime(begin) < budget); i++)
        {
            if (all) pending[i].Prepare();
            if (pending[i].Prepared && pending[i].Ready) pending[i].FinishNow();
        }
        pending.RemoveAll(static job => job.Done);
    }

    public static void Reset()
    {
        pending.Clear();
        Leftover.Sweep();
    }
}
