/*
 * Sets one hundred copies of a body before a camera, starts the same looping run on each, and
 * hands the scene to Statues.CostOfFrame, which yields the figure.
 */
namespace Bench;

/// <summary>How much more a frame with a hundred running people costs than their meshes drawn bare.</summary>
static class Crowd
{
    const int People = 100;
    const string Body = "Models/Prefab/Role/zhujue/Body/wuxuan/wuxuan_man_1", Run = "Models/Animation/Role/wuxuan/man/run";

    public static double Measure() => Stage.Measure(Measure);

    static double Measure(Host host)
    {
        new Node("camera") { LocalPosition = new(0, 10, -17.3f), LocalAngles = new(30, 0, 0) }.Add<Camera>(c => c.Size = 3);
        var body = Pack.BuiltIn.Load<Template>(Body)!;
        var clip = Pack.BuiltIn.Load<Clip>(Run)!;
        for (int i = 0; i < People; i++)
        {
            // Ten by ten people, one unit apart and centred on the origin: i = 0 stands at (-4.5,
            // -4.5), and i = 37 at (2.5, -1.5), as i / 10 drops the remainder.
            var player = body.Create(at: new(i % 10 - 4.5f, 0, i / 10 - 4.5f)).GetOrAdd<ClipPlayer>();
            player.Add("run", clip).Loop = true;
            player.Play("run");
        }
        Stage.Play(host);
        return Statues.CostOfFrame(host);
    }
}
