using System.Collections.Concurrent;
using System.Diagnostics;

namespace Realm;

/// <summary>
/// What waits for the world's own thread, in the order in which it came. When the world runs by itself, each link has only so much
/// time in a step: the rest of its calls wait, in their order, and the links that wait take turns.
/// </summary>
sealed class Arrivals
{
    /// <summary>Further calls wait for the next step, so that a flood cannot stall the world.</summary>
    const int MostInOneStep = 10_000;
    static readonly TimeSpan shareOfLink = TimeSpan.FromMilliseconds(2), limitOfStep = TimeSpan.FromMilliseconds(10);

    /// <summary>The calls of one link.</summary>
    public sealed class Line
    {
        public Queue<Action> Late { get; } = [];
        public TimeSpan Used { get; set; }
        /// <summary>The step in which it used the time.</summary>
        public long Step { get; set; }
    }

    readonly ConcurrentQueue<(Line? Line, Action Call)> arrived = new();
    /// <summary>Those with late calls.</summary>
    readonly Queue<Line> turns = [];
    long step;

    public bool Any => turns.Count > 0 || !arrived.IsEmpty;

    /// <param name="line">Null for the world's own calls, which never wait.</param>
    public void Add(Line? line, Action call) => arrived.Enqueue((line, call));

    /// <param name="shared">False leaves nothing waiting, however long it takes: a world that is stepped is the same on every machine.</param>
    public void Work(Action<Action> run, bool shared)
    {
        step++;
        long start = Stopwatch.GetTimestamp();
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
        // Those who ask for much come after all others, but one of them always has its turn.
        for (int left = turns.Count; left > 0; left--)
        {
            var line = turns.Dequeue();
            while (line.Late.Count > 0 && MayGoOn(line)) Run(line, line.Late.Dequeue());
            if (line.Late.Count > 0) turns.Enqueue(line);
            if (!HasTime()) return;
        }

        bool HasTime() => !shared || Stopwatch.GetElapsedTime(start) < limitOfStep;
        bool MayGoOn(Line line) => !shared || line.Step != step || line.Used < shareOfLink;

        void Run(Line line, Action call)
        {
            if (line.Step != step) (line.Step, line.Used) = (step, TimeSpan.Zero);
            long before = Stopwatch.GetTimestamp();
            run(call);
            line.Used += Stopwatch.GetElapsedTime(before);
        }
    }
}
