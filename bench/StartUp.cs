using System.Diagnostics;
using Showcase;
using Task = System.Threading.Tasks.Task;

namespace Bench;

/// <summary>From the start of the program to the login scene, in a small world of the player's own, when he has played before.</summary>
static class StartUp
{
    public const string Command = "start";
    const int Starts = 3;

    /// <summary>The best of three, after one that keeps the interface's pictures for the next.</summary>
    public static double Seconds()
    {
        string data = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(data, "prefs.json"), """{ "XIEYIISNEEDSHOW": "1" }""");
            return Enumerable.Range(0, Starts + 1).Select(_ => Start(data)).Skip(1).Min();
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>Plays as ./play does, tells when the login scene is there, and ends.</summary>
    public static int ReachLogin(string data)
    {
        _ = Task.Run(static async () =>
        {
            while (!Playing.IsAtTitle) await Task.Delay(5);
            Console.WriteLine(Command);
            App.Post(App.Quit);
        });
        return Play.Stage.Run(Play.Options.Read(["--data", data]));
    }

    static double Start(string data)
    {
        // As a player's game is run, unlike the other figures.
        var start = new ProcessStartInfo("dotnet", [typeof(StartUp).Assembly.Location, Command, data]) { RedirectStandardOutput = true };
        start.Environment["DOTNET_TieredCompilation"] = "1";
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(start)!;
        while (game.StandardOutput.ReadLine() is var line && line != Command)
            if (line is null) throw new InvalidOperationException("The game did not start");
        double seconds = clock.Elapsed.TotalSeconds;
        game.WaitForExit();
        return seconds;
    }
}
