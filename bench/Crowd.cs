using System.Diagnostics;

namespace Bench;

/// <summary>How much longer a hundred running people take to show than the same people standing like statues.</summary>
static class Crowd
{
    const int People = 100, Rounds = 30;
    const string Body = "Models/Prefab/Role/zhujue/Body/wuxuan/wuxuan_man_1", Run = "Models/Animation/Role/wuxuan/man/run";

    public static double Measure() => Stage.Measure(Measure);

    static double Measure(Host host)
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
        Stage.Play(host);
        long begin = Stopwatch.GetTimestamp();
        Stage.Play(host);
        return Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }

    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
