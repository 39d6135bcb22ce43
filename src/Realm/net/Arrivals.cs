using System.Collections.Concurrent;
using System.Diagnostics;

namespace Realm;

/// <summary>
/// What waits for the world's own thread, in the order in which it came. When the world runs by itself, each link has only a share
/// of its time, or others would also drown in what they are told of it. The rest of its calls wait, in their order, and the links
/// that wait take turns.
/// </summary>
sealed class Arrivals
{
    /// <summary>Further calls wait for the next step, so that a flood cannot stall the world.</summary>
    const int MostInOneStep = 10_000;
    /// <summary>Calls of a link in its share. No game asks for so much but when it enters the world.</summary>
    const int MostInShare = 20;
    static readonly TimeSpan shareOfLink = TimeSpan.FromMilliseconds(2), betweenShares = TimeSpan.FromMilliseconds(10);
    static readonly TimeSpan limitOfStep = TimeSpan.FromMilliseconds(10);

    /// <summary>The calls of one link.</summary>
    public sealed class Line
    {
        public Queue<Action> Late { get; } = [];
        /// <summary>Of the present share.</summary>
        public TimeSpan Used { get; set; }
        public int Calls { get; set; }
        public bool HasUsedUp => Used >= shareOfLink || Calls >= MostInShare;
        /// <summary>When the share began or, after that, was used up. The next one follows a while later.</summary>
        public long Since { get; set; }
    }

    readonly ConcurrentQueue<(Line? Line, Action Call)> arrived = new();
    /// <summary>Those with late calls.</summary>
    readonly Queue<Line> turns = [];
    bool interrupted;

    /// <summary>How many seconds the world may sleep, at most those given.</summary>
    public double Rest(double most) => interrupted || !arrived.IsEmpty ? 0 : turns.Count > 0 ? Math.Min(betweenShares.TotalSeconds, most) : most;

    /// <param name="line">Null for the world's own calls, which never wait.</param>
    public void Add(Line? line, Action call) => arrived.Enqueue((line, call));

    /// <param name="shared">False leaves nothing waiting, however long it takes: a world that is stepped is the same on every machine.</param>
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
        // Those who ask for much come after all others, but one of them always has its turn. Their time begins only now, or a flood of
        // others would leave them none.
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
