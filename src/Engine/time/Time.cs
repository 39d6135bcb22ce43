namespace Engine;

/// <summary>The only clock of the game: tests step it, a window drives it.</summary>
public static class Time
{
    internal const float FixedStep = 0.02f;

    static DateTime begun;
    /// <summary>How far the game's date is ahead of the machine's, once the game follows the machine's clock.</summary>
    static TimeSpan ahead;
    static double owedToFixed;
    static volatile bool stepped = true;

    /// <summary>Seconds of game time, which stands still while <see cref="Scale"/> is 0.</summary>
    public static double Now { get; private set; }
    public static double RealNow { get; private set; }
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    public static int Frame { get; private set; }
    public static float Scale { get; set; } = 1;
    /// <summary>True while tests, the tour or a program that takes pictures step the game, which must not depend on the machine's speed
    /// then.</summary>
    public static bool Stepped => stepped;
    /// <summary>The game's date and time in UTC. Any thread may read it.</summary>
    public static DateTime Utc => stepped && Host.Running ? begun.AddSeconds(RealNow) : DateTime.UtcNow + ahead;

    /// <param name="start">The date and time at which a stepped run begins; null stands for the real ones.</param>
    internal static void Begin(DateTime? start) => begun = start?.ToUniversalTime() ?? WholeSecond();

    /// <summary>Lets <see cref="Utc"/> follow the machine's clock, the only one that goes on while the computer sleeps.</summary>
    internal static void FollowWallClock()
    {
        if (Host.Options.Start is not null) ahead = Utc - DateTime.UtcNow;
        stepped = false;
    }

    /// <summary>Moves the clocks on by a frame. After a frame that hung, game time moves on by less than has really passed.</summary>
    internal static void Advance(float seconds, float gameSeconds)
    {
        Frame++;
        RealDelta = seconds;
        RealNow += seconds;
        Delta = gameSeconds * Scale;
        Now += Delta;
    }

    /// <summary>Calls as many steps of fixed length as the frame's game time holds.</summary>
    internal static void RunFixedSteps(Action step)
    {
        float frame = Delta;
        owedToFixed += frame;
        Delta = FixedStep;
        for (; owedToFixed >= FixedStep; owedToFixed -= FixedStep) step();
        Delta = frame;
    }

    internal static void Reset()
    {
        ahead = default;
        Now = RealNow = owedToFixed = 0;
        Delta = RealDelta = 0;
        Frame = 0;
        Scale = 1;
        stepped = true;
    }

    /// <summary>The current time without fractions of a second, so that the seconds of a stepped run change in the same frames each time.</summary>
    static DateTime WholeSecond() => DateTime.UnixEpoch.AddSeconds(DateTimeOffset.UtcNow.ToUnixTimeSeconds());
}
