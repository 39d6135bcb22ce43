using System.Runtime.InteropServices;

namespace Bench;

/// <summary>What each frame of the real game costs its main thread, without drawing and without the realm.</summary>
sealed class FrameMeter
{
    const int ThreadClock = 3;

    /// <param name="Milliseconds">Processor time, including what it takes to compile methods for their first call.</param>
    public readonly record struct Cost(double Milliseconds, long Bytes);

    public List<Cost> Frames { get; } = [];
    /// <summary>Called after each frame.</summary>
    public Action<Cost>? Watch { get; set; }

    public Showcase.Setup Setup => new() { Rich = true, Lenient = true, PlayFrame = Play };

    /// <summary>The costs of the frames that are played during this call.</summary>
    public List<Cost> During(Action play)
    {
        Frames.Clear();
        play();
        return [.. Frames];
    }

    public static double Quantile(IEnumerable<double> values, double share)
    {
        double[] ordered = [.. values.Order()];
        return ordered[(int)((ordered.Length - 1) * share)];
    }

    /// <summary>What one thing costs, as a multiple of what the other costs. Both are measured by turns, and the median counts, as the speed of a
    /// machine changes from one moment to the next.</summary>
    public static double Ratio(int rounds, Func<double> one, Func<double> other) =>
        Quantile(Enumerable.Range(0, rounds).Select(_ => one() / other()), 0.5);

    /// <summary>Milliseconds of processor time that the call takes on this thread.</summary>
    public static double Cpu(Action call)
    {
        double before = Milliseconds();
        call();
        return Milliseconds() - before;
    }

    void Play(Host host, float seconds)
    {
        var (time, bytes) = (Milliseconds(), GC.GetAllocatedBytesForCurrentThread());
        host.Step(seconds);
        Frames.Add(new(Milliseconds() - time, GC.GetAllocatedBytesForCurrentThread() - bytes));
        Watch?.Invoke(Frames[^1]);
    }

    static double Milliseconds() => clock_gettime(ThreadClock, out var time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
        : throw new PlatformNotSupportedException("There is no clock of the thread");

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Timespec time);

    readonly record struct Timespec(long Seconds, long Nanoseconds);
}
