using System.Collections.Concurrent;
using System.Diagnostics;

namespace Pack;

/// <summary>Makes many pieces at a time. The heavy ones have workers of their own, so that no other waits for their turn.</summary>
sealed class Queue(List<Piece> pieces, List<string> faults, bool percent = false, Action<Piece>? made = null)
{
    readonly ConcurrentQueue<Piece> heavy = new(pieces.Where(static piece => piece.Job.Heavy)),
        others = new(pieces.Where(static piece => !piece.Job.Heavy).OrderByDescending(static piece => piece.Job.Long));
    readonly float effort = pieces.Sum(static piece => piece.Job.Effort);
    readonly Lock telling = new();
    float spent;
    int done;

    /// <exception cref="IOException">A result cannot be written.</exception>
    public void Run()
    {
        int cores = Environment.ProcessorCount;
        // The heavy ones share their work out to threads beside those of the others.
        ThreadPool.SetMinThreads(2 * cores, cores);
        Task[] workers =
        [
            .. Enumerable.Range(0, Cache.HeavyAtOnce).Select(_ => Start(heavy)),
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
    }

    Task Start(ConcurrentQueue<Piece> queue) => Task.Factory.StartNew(() =>
    {
        while (queue.TryDequeue(out var piece)) Make(piece);
    }, TaskCreationOptions.LongRunning);

    void Make(Piece piece)
    {
        try
        {
            var clock = Stopwatch.StartNew();
            piece.Make();
            made?.Invoke(piece);
            Tell(piece, clock.Elapsed.TotalSeconds);
        }
        catch (Exception e) when (Cache.IsUnusable(e))
        {
            heavy.Clear();
            others.Clear();
            throw;
        }
        catch (Exception e)
        {
            string fault = e is SourceException ? e.Message : $"{piece.Name}: {e}";
            lock (faults) faults.Add(fault);
        }
    }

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
