using Showcase;

namespace Bench;

/// <summary>Two minutes of automatic fighting in the forest, among its residents. Before them the player fights for as long as drops lie on the
/// ground, so that everything is loaded.</summary>
static class Hunting
{
    static List<FrameMeter.Cost> Frames => field ??= Hunt();

    public static double FrameBytes() => Frames.Average(frame => frame.Bytes);

    /// <summary>The 99th percentile of the times of all frames, as a multiple of the median.</summary>
    public static double SlowToMedian()
    {
        var times = Frames.Select(frame => frame.Milliseconds);
        var (slow, median) = (FrameMeter.Quantile(times, 0.99), FrameMeter.Quantile(times, 0.5));
        Console.WriteLine($"  {slow:0.00} ms to {median:0.00} ms");
        return slow / median;
    }

    static List<FrameMeter.Cost> Hunt()
    {
        var meter = new FrameMeter();
        using var game = new Playing(meter.Setup).Enter(new(Level: 14, Map: PreparedRole.Forest));
        var prey = game.OnRealm.Instance!.Monsters.MinBy(monster => monster.Level)!;
        game.GoTo(PreparedRole.Forest, (prey.X, prey.Z)).TapText("挂机").Wait(150);
        ulong before = game.OnRealm.Role.Exp;
        var frames = meter.During(() => game.Wait(120));
        return Global.AutoFight && game.OnRealm.Role.Exp != before ? frames : throw new InvalidOperationException("The hero did not hunt");
    }
}
