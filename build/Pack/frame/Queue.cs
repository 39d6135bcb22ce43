using System.Collections.Concurrent;
using System.Diagnostics;

namespace Pack;

/// <summary>Makes many pieces at a time. Each kind of heavy job has a worker of its own, so that no other job waits for it.</summary>
/// <param name="postpones">True if pieces for which there is not enough memory may be left out, where the game can start without them.</param>
sealed class Queue(List<Piece> pieces, List<string> faults, bool percent = false, bool postpones = false, Action<Piece>? made = null)
{
    /// <summary>More workers would take too much memory.</summary>
    const int MostWorkers = 8;

    readonly ConcurrentQueue<Piece>[] heavy = [.. pieces.GroupBy(static piece => piece.Job.Heavy)
        .Where(static kind => kind.Key is not null).Select(static kind => new ConcurrentQueue<Piece>(kind))];
    readonly ConcurrentQueue<Piece> others = new(pieces.Where(static piece => piece.Job.Heavy is null).OrderByDescending(static piece => piece.Job.Long));
    readonly List<Piece> lacking = [];
    readonly float effort = pieces.Sum(static piece => piece.Job.Effort);
    readonly Lock telling = new();
    float spent;
    int done;
    bool leftOut;

    /// <summary>Makes the pieces. Returns false if some were left out because there is not enough memory.</summary>
    /// <exception cref="IOException">A result cannot be written.</exception>
    public bool Run()
    {
        int cores = Math.Min(Environment.ProcessorCount, MostWorkers);
        // The heavy jobs spread their work over further threads, beside the workers of the other jobs.
        ThreadPool.SetMinThreads(2 * cores, cores);
        Task[] workers =
        [
            .. heavy.Select(Start),
            .. Enumerable.Range(0, cores).Select(_ => Start(others)),
        ];
        try
        {
            Task.WaitAll(workers);
        }
        catch (AggregateException e)
        {
            throw e.InnerExceptions[0];
        }
        if (lacking.Count > 0) Memory.GiveBack();
        foreach (var piece in lacking) Make(piece, alone: true);
        return !leftOut;
    }

    Task Start(ConcurrentQueue<Piece> queue) => Task.Factory.StartNew(() =>
    {
        while (queue.TryDequeue(out var piece)) Make(piece);
    }, TaskCreationOptions.LongRunning);

    void Make(Piece piece, bool alone = false)
    {
        bool mayBeLeftOut = postpones && piece.Job.Later is not null;
        try
        {
            var clock = Stopwatch.StartNew();
            piece.Make(careful: mayBeLeftOut);
            made?.Invoke(piece);
            Tell(piece, clock.Elapsed.TotalSeconds);
        }
        catch (Exception e) when (Cache.IsUnusable(e))
        {
            foreach (var kind in heavy) kind.Clear();
            others.Clear();
            throw;
        }
        catch (Exception e) when (LacksMemory(e))
        {
            // Try this piece again at the end: when the other pieces are done, there may be enough memory.
            if (!alone)
                lock (lacking) lacking.Add(piece);
            else if (mayBeLeftOut)
                leftOut = true;
            else
                faults.Add($"{piece.Name} needs more memory than it can have now. Start again: what is finished is kept.");
        }
        catch (Exception e)
        {
            string fault = e is SourceException ? e.Message : $"{piece.Name}: {e}";
            lock (faults) faults.Add(fault);
        }
    }

    /// <summary>Jobs that run on several cores wrap their exceptions in an AggregateException.</summary>
    static bool LacksMemory(Exception fault) =>
        fault is OutOfMemoryException || fault is AggregateException all && all.Flatten().InnerExceptions.Any(LacksMemory);

    void Tell(Piece piece, double seconds)
    {
        lock (telling)
        {
            int before = (int)(spent / effort * 100), now = (int)((spent += piece.Job.Effort) / effort * 100);
            done++;
            if (!percent && seconds > 1) Console.WriteLine($"[{done}/{pieces.Count}] {piece.Name} built in {seconds:0.0} s");
            if (percent && now > before) Console.WriteLine(now);
        }
    }
}
