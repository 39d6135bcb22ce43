using Showcase;

namespace Bench;

/// <summary>Two minutes of automatic fighting among the residents of the forest, after as long as drops lie, in which all is loaded.</summary>
static class Hunting
{
    static List<FrameMeter.Cost> Frames => field ??= Hunt();

    public static double FrameBytes() => Frames.Average(frame => frame.Bytes);

    /// <summary>The 99th percentile.</summary>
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
