using System.Diagnostics;
using Showcase;

namespace Bench;

/// <summary>From the start of a new process to the login scene, with the realm and a window.</summary>
static class StartUp
{
    public const string Command = "start";

    /// <summary>The best of three.</summary>
    public static double Seconds() => Enumerable.Range(0, 3).Min(_ =>
    {
        // As a player's game is run, unlike the other figures.
        var start = new ProcessStartInfo("dotnet", [typeof(StartUp).Assembly.Location, Command]) { RedirectStandardOutput = true };
        start.Environment["DOTNET_TieredCompilation"] = "1";
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(start)!;
        while (game.StandardOutput.ReadLine() is var line && line != Command)
            if (line is null) throw new InvalidOperationException("The game did not start");
        double seconds = clock.Elapsed.TotalSeconds;
        game.WaitForExit();
        return seconds;
    });

    public static int ReachLogin()
    {
        var clock = Stopwatch.StartNew();
        using var game = new Playing(new() { Window = true, PlayFrame = InRealTime }).Start();
        game.Tap("SureBtn/Sprite").Await(() => Playing.IsAtTitle, patience: float.MaxValue);
        Console.WriteLine(Command);
        return 0;

        void InRealTime(Host host, float _)
        {
            float seconds = (float)clock.Elapsed.TotalSeconds;
            clock.Restart();
            host.Frame(seconds, seconds, stepped: false);
        }
    }
}
