using System.Diagnostics;

namespace Bench;

/// <summary>How much longer a frame with a hundred running people takes than their meshes drawn bare.</summary>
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
        for (int i = 0; i < People; i++)
        {
            var player = body.Create(at: new(i % 10 - 4.5f, 0, i / 10 - 4.5f)).GetOrAdd<ClipPlayer>();
            player.Add("run", clip).Loop = true;
            player.Play("run");
        }
        Stage.Play(host);
        var statues = new Statues();
        // In turns, so that whatever else the machine does slows both.
        var (moving, bare) = (new List<double>(), new List<double>());
        for (int i = 0; i < Rounds; i++)
        {
            moving.Add(Time(() => Stage.Play(host)));
            bare.Add(Time(statues.Draw));
        }
        return Median(moving) / Median(bare);
    }

    /// <summary>The second of two: the first may still carry what the change has caused.</summary>
    static double Time(Action frame)
    {
        frame();
        long begin = Stopwatch.GetTimestamp();
        frame();
        return Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }

    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
