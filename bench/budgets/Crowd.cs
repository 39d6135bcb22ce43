using System.Diagnostics;

namespace Bench;

/// <summary>A hundred running people take little longer to show than the same people standing like statues.</summary>
sealed class Crowd() : Budget("crowd-moving-to-still", 1.5)
{
    const int People = 100, Rounds = 30;
    const string Body = "Models/Prefab/Role/zhujue/Body/wuxuan/wuxuan_man_1", Run = "Models/Animation/Role/wuxuan/man/run";

    protected override double Measure(Host host)
    {
        new Node("camera") { LocalPosition = new(0, 10, -17.3f), LocalAngles = new(30, 0, 0) }.Add<Camera>(c => c.Size = 3);
        var body = Pack.BuiltIn.Load<Template>(Body)!;
        var clip = Pack.BuiltIn.Load<Clip>(Run)!;
        var players = new List<ClipPlayer>();
        for (int i = 0; i < People; i++)
        {
            var player = body.Create(at: new(i % 10 - 4.5f, 0, i / 10 - 4.5f)).GetOrAdd<ClipPlayer>();
            player.Add("run", clip).Loop = true;
            players.Add(player);
        }
        // In turns, so that whatever else the machine does slows both.
        var (moving, still) = (new List<double>(), new List<double>());
        for (int i = 0; i < Rounds; i++)
        {
            foreach (var player in players) player.Play("run");
            moving.Add(Frame(host));
            foreach (var player in players) player.Stop();
            still.Add(Frame(host));
        }
        return Median(moving) / Median(still);
    }

    /// <summary>The second of two: the first may still carry what the change has caused.</summary>
    static double Frame(Host host)
    {
        host.Frame(1f / 60, 1f / 60, stepped: false);
        long begin = Stopwatch.GetTimestamp();
        host.Frame(1f / 60, 1f / 60, stepped: false);
        return Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }

    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
