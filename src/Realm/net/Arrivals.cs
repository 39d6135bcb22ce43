using System.Collections.Concurrent;
using System.Diagnostics;

namespace Realm;

/// <summary>
/// The calls that wait for the world's own thread, in the order in which they came. When the world runs by itself, each connection has only a share
/// of its time, so that a busy one neither delays the others nor floods them with news of its actions. The rest of its calls wait in their order, and
/// the connections that wait take turns.
/// </summary>
sealed class Arrivals
{
    /// <summary>How many calls are taken up in one step. Further calls wait for the next step, so that a flood of them cannot stall the
    /// world.</summary>
    const int MostInOneStep = 10_000;
    /// <summary>How many calls of a connection fit into its share. A client sends that many only when it enters the world.</summary>
    const int MostInShare = 20;
    static readonly TimeSpan shareOfLink = TimeSpan.FromMilliseconds(2), betweenShares = TimeSpan.FromMilliseconds(10);
    static readonly TimeSpan limitOfStep = TimeSpan.FromMilliseconds(10);

    /// <summary>The calls of one connection that still wait, and what it has used of its present share of time.</summary>
    public sealed class Line
    {
        public Queue<Action> Late { get; } = [];
        /// <summary>The time that the connection has used of its present share.</summary>
        public TimeSpan Used { get; set; }
        public int Calls { get; set; }
        public bool HasUsedUp => Used >= shareOfLink || Calls >= MostInShare;
        /// <summary>When the present share began or, after that, when it was used up. The next share follows a while later.</summary>
        public long Since { get; set; }
    }

    readonly ConcurrentQueue<(Line? Line, Action Call)> arrived = new();
    /// <summary>The connections with waiting calls, in the order of their turns.</summary>
    readonly Queue<Line> turns = [];
    bool interrupted;

    /// <summary>Returns how many seconds the world may sleep, but no more than the given number.</summary>
    public double Rest(double most) => interrupted || !arrived.IsEmpty ? 0 : turns.Count > 0 ? Math.Min(betweenShares.TotalSeconds, most) : most;

    /// <param name="line">The connection that has caused the call; null for the world's own calls, which never wait.</param>
    public void Add(Line? line, Action call) => arrived.Enqueue((line, call));

    /// <param name="shared">True if each connection has only a share of the time. If false, all calls are made, however long they take, so that a
    /// world that is stepped behaves alike on every machine.</param>
    public void Work(Action<Action> run, bool shared)
    {
        long start = Stopwatch.GetTimestamp();
        interrupted = false;
        for (int left = MostInOneStep; left > 0 && arrived.TryDequeue(out var next); left--)
        {
            var (line, call) = next;
            if (line is null) run(call);
            else if (line.Late.Count == 0 && HasTime() && MayGoOn(line)) Run(line, call);
            else
            {
                if (line.Late.Count == 0) turns.Enqueue(line);
                line.Late.Enqueue(call);
            }
        }
        // The connections with waiting calls come after all others, but at least one of them has its turn. The step's time begins anew here, as a
        // flood of other calls would leave them none.
        start = Stopwatch.GetTimestamp();
        for (int left = turns.Count; left > 0; left--)
        {
            var line = turns.Dequeue();
            while (line.Late.Count > 0 && MayGoOn(line)) Run(line, line.Late.Dequeue());
            if (line.Late.Count > 0) turns.Enqueue(line);
            interrupted = !HasTime();
            if (interrupted) return;
        }

        bool HasTime() => !shared || Stopwatch.GetElapsedTime(start) < limitOfStep;
        bool MayGoOn(Line line)
        {
            if (!shared) return true;
            if (Stopwatch.GetElapsedTime(line.Since) >= betweenShares) (line.Since, line.Used, line.Calls) = (Stopwatch.GetTimestamp(), TimeSpan.Zero, 0);
            return !line.HasUsedUp;
        }

        void Run(Line line, Action call)
        {
            long before = Stopwatch.GetTimestamp();
            run(call);
            line.Used += Stopwatch.GetElapsedTime(before);
            line.Calls++;
            if (line.HasUsedUp) line.Since = Stopwatch.GetTimestamp();
        }
    }
}
