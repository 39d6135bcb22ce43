using System.Diagnostics;
using Realm;

namespace Showcase;

/// <summary>Plays the real game in its real window, on a fresh world, and keeps a picture of each step.</summary>
public static class TourGuide
{
    /// <summary>When one step fails, the next may still do; but not for ever.</summary>
    const int MostFailures = 3;

    /// <param name="content">The folder of the game's packs.</param>
    /// <param name="pictures">The folder for the pictures, whose old ones go.</param>
    /// <returns>The number of problems.</returns>
    public static int Run(string content, string pictures)
    {
        foreach (string old in Directory.CreateDirectory(pictures).EnumerateFiles("*.png").Select(f => f.FullName)) File.Delete(old);
        var data = Directory.CreateTempSubdirectory("qinglan-tour-");
        try
        {
            return Run(content, pictures, data.FullName);
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    static int Run(string content, string pictures, string data)
    {
        Rules.Dice.Load(1);
        var problems = new Problems();
        using var realm = new Server(new(LoginPort: 6666, GamePort: 18200, Path.Combine(data, "realm"), WebPort: 0)
        {
            Content = content,
            Log = text =>
            {
                if (text.Contains("Exception") || text.Contains("nobody")) problems.Add(text);
                else Console.WriteLine(text);
            },
        });
        realm.OpenWeb();
        using var host = new Host(new("青岚", content, data, typeof(Game).Assembly));
        problems.Listen();
        NetBase.Dial = realm.Dial;
        string web = $"127.0.0.1:{realm.WebPort}";
        Game.Start(new() { WebHost = web, AccountHost = web });

        int steps = Play(new(host, realm, problems), problems, number => host.SavePicture(Path.Combine(pictures, number)));
        Console.WriteLine($"tour: {steps} steps, {problems.Count} problems");
        return problems.Count;
    }

    static int Play(Player player, Problems problems, Action<string> keep)
    {
        int done = 0, failures = 0;
        var clock = Stopwatch.StartNew();
        foreach (var step in Journey.Steps)
        {
            done++;
            Console.WriteLine($"{done,2}. The player {step.Words}. ({clock.Elapsed.TotalSeconds:0} s, {Time.RealNow / 60:0.0} min of play)");
            try
            {
                step.Play(player);
                failures = 0;
            }
            catch (Trouble e)
            {
                problems.Add($"the player {e.Message}");
                failures++;
            }
            player.Wait(step.Settle);
            problems.Read();
            keep($"{done:00}-{step.Words.Replace(' ', '-')}.png");
            if (failures == MostFailures) break;
        }
        return done;
    }
}
