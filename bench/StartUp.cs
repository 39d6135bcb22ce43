using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Showcase;
using Task = System.Threading.Tasks.Task;

namespace Bench;

/// <summary>The time from the start of the program to the login scene, in a small world of the player's own, if he has played before. It is given as
/// a multiple of the time of a plain program that only compiles methods, which is most of any start.</summary>
static class StartUp
{
    public const string Command = "start", PlainCommand = "plain-start";
    const int Starts = 3, PlainMethods = 20_000;

    /// <summary>Compares the best of three starts of both programs. The game starts once more before them, to draw the interface's pictures, which it
    /// keeps for the next start.</summary>
    public static double Measure()
    {
        string data = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(data, "prefs.json"), """{ "XIEYIISNEEDSHOW": "1" }""");
            Start(Command, data);
            var times = Enumerable.Range(0, Starts).Select(_ => (Game: Start(Command, data), Plain: Start(PlainCommand))).ToList();
            var (game, plain) = (times.Min(time => time.Game), times.Min(time => time.Plain));
            Console.WriteLine($"  {game:0.0} s to {plain:0.0} s");
            return game / plain;
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>Plays as ./play does, prints a line when the login scene is there, and ends.</summary>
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

    /// <summary>Compiles methods of a library that the game does not use. It uses two cores at most, so that it takes equally long on machines with
    /// more.</summary>
    public static int CompileMethods()
    {
        const BindingFlags own = BindingFlags.DeclaredOnly | BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var methods =
            from type in typeof(Microsoft.CodeAnalysis.CSharp.CSharpSyntaxTree).Assembly.GetTypes()
            where !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))
            from method in type.GetMethods(own)
            where !method.IsAbstract && !method.ContainsGenericParameters
            select method.MethodHandle;
        Parallel.ForEach(methods.Take(PlainMethods), new() { MaxDegreeOfParallelism = 2 }, RuntimeHelpers.PrepareMethod);
        Console.WriteLine(Command);
        return 0;
    }

    /// <returns>Seconds until the program prints that it is ready.</returns>
    static double Start(params string[] command)
    {
        // Methods are compiled in two stages, as in a player's game. For the other figures they are not.
        var start = new ProcessStartInfo("dotnet", [typeof(StartUp).Assembly.Location, .. command]) { RedirectStandardOutput = true };
        start.Environment["DOTNET_TieredCompilation"] = "1";
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(start)!;
        while (game.StandardOutput.ReadLine() is var line && line != Command)
            if (line is null) throw new InvalidOperationException("The program did not start");
        double seconds = clock.Elapsed.TotalSeconds;
        game.WaitForExit();
        return seconds;
    }
}
