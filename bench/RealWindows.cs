using Showcase;

namespace Bench;

/// <summary>Every window in the real game, opened as its sample does. Each figure is that of the worst window, which is named. Times are multiples of
/// what a <see cref="PlainWindow"/> takes at that moment, so that they hold on any machine, whatever else it does.</summary>
static class RealWindows
{
    public const double FirstLimit = 50, NextLimit = 10;
    const int Named = 5, Reopenings = 3, Trials = 4;

    /// <param name="Bytes">Bytes that a frame allocates while the window is open; null if the sample does not show it in the city.</param>
    /// <param name="Next">The cost of opening the window again; null if the sample can open it only once.</param>
    sealed record Costs(string Sample, double? Bytes, double? First, double? Next)
    {
        public bool AreNearLimits => Bytes > 0 || First > FirstLimit / 2 || Next > NextLimit / 2;

        public Costs Least(Costs other) => new(Sample, Least(Bytes, other.Bytes), Least(First, other.First), Least(Next, other.Next));

        static double? Least(double? one, double? other) => one < other ? one : other ?? one;
    }

    /// <summary>Windows that open together with the world, behind the loading screen. Their openings do not count.</summary>
    static readonly string[] withTheScene = [UiNameConst.ui_main, UiNameConst.ui_shortcut, UiNameConst.ui_miniMap];

    static Costs[] All => field ??= [.. Sample.All.Where(sample => sample.Feature != "login").Select(Measure)];

    /// <summary>Bytes that the median frame allocates while the player stands in the city with the window open.</summary>
    public static double FrameBytes() => Worst(costs => costs.Bytes);

    /// <summary>The cost of the frame in which the window appears for the first time.</summary>
    public static double FirstOpening() => Worst(costs => costs.First);

    public static double NextOpening() => Worst(costs => costs.Next);

    static double Worst(Func<Costs, double?> figure)
    {
        Costs[] worst = [.. All.Where(costs => figure(costs) > 0).OrderByDescending(figure).Take(Named)];
        foreach (var costs in worst) Console.WriteLine($"  {costs.Sample} {figure(costs):0.0}");
        return worst is [var first, ..] ? figure(first)!.Value : 0;
    }

    /// <summary>Measures a window. If it comes near a limit, it is measured again, and the least counts: some costs are not the window's fault and
    /// hardly come again in a new game, such as those of compiling methods, of a player who has just arrived, and of other programs.</summary>
    static Costs Measure(Sample sample)
    {
        var costs = Play(sample);
        for (int i = 1; i < Trials && costs.AreNearLimits; i++) costs = costs.Least(Play(sample));
        return costs;
    }

    static Costs Play(Sample sample)
    {
        var (meter, openings, wasOpen) = (new FrameMeter(), new List<double>(), false);
        meter.Watch = frame =>
        {
            bool open = Global.m_bInGame && Playing.Find(sample.Window) is not null;
            if (open && !wasOpen && !withTheScene.Contains(sample.Window)) openings.Add(frame.Milliseconds / PlainWindow.Cost());
            wasOpen = open;
        };
        double? bytes = null;
        sample.Run(meter.Setup, game =>
        {
            game.See(sample.Window);
            var frames = meter.During(() => game.Wait(3));
            if (Playing.IsIn(PreparedRole.City)) bytes = FrameMeter.Quantile(frames.TakeLast(60).Select(frame => (double)frame.Bytes), 0.5);
            for (int i = 0; i < Reopenings && Rounds.TryAgain(game, sample); i++) game.Wait(0.2f);
        });
        return new(sample.Name, bytes, openings.Count > 0 ? openings[0] : null, openings.Count > 1 ? openings.Skip(1).Min() : null);
    }
}
