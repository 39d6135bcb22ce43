using System.Numerics;

namespace Client.Tests;

/// <summary>Tests that everything on the screen stands after a change of the screen's size where it would stand if the window had been opened at that
/// size.</summary>
public class ResizedWindowTests
{
    /// <summary>Texts are placed on whole pixels, and the faces in them are placed by these.</summary>
    const float Slack = 4;

    static readonly (int Width, int Height)[] sizes = [(1024, 768), (2520, 1080)];

    /// <summary>Parts of the screen that move or blink by themselves, so that they stand elsewhere a moment later.</summary>
    static readonly string[] moving =
    [
        "ui_miniMap/MiniMap/Panel/", "/TalkPanel/Grid/", "/glint", "/funcNotify", "float_", "ui_dismes", "ui_new_item", "ui_power", "ui_baoji",
        "ui_new_function", "ui_taobao/Panel/", "ui_common_notice/panel/info", "ui_loud_notice/panel/info", "ui_recharge_waitting/rotateSp",
    ];

    static readonly string[] notCompared =
    [
        // The tips of a currency stay where they were opened beside its icon. They close with the next click.
        "ui/CurrencyTips",
    ];

    public static TheoryData<string> Names => [.. Sample.All.Select(sample => sample.Name).Except(notCompared)];

    [Theory]
    [MemberData(nameof(Names))]
    public void After_a_change_of_size_a_window_looks_like_one_opened_at_that_size(string name)
    {
        var sample = Sample.Find(name)!;
        var (fresh, changed) = (new Dictionary<string, LookCheck.Shown>[2], new Dictionary<string, LookCheck.Shown>[2]);
        for (int i = 0; i < 2; i++)
            sample.Run(new() { Rich = true, Width = sizes[i].Width, Height = sizes[i].Height }, game =>
            {
                game.See(sample.Window);
                game.Wait(1);
                fresh[i] = LookCheck.Places();
                game.Host.Resize(sizes[1 - i].Width, sizes[1 - i].Height);
                game.Wait(0.1f);
                changed[1 - i] = LookCheck.Places();
            });
        string faults = string.Join('\n', Faults(fresh[0], changed[0]).Concat(Faults(fresh[1], changed[1])));
        Assert.True(faults.Length == 0, faults);
    }

    /// <summary>Compares what both show. Things with another text are left out, as chance and time decide on some texts.</summary>
    static IEnumerable<string> Faults(Dictionary<string, LookCheck.Shown> fresh, Dictionary<string, LookCheck.Shown> changed) =>
        from thing in fresh.Keys.Union(changed.Keys)
        where !moving.Any(thing.Contains)
        let right = fresh.GetValueOrDefault(thing)
        let now = changed.GetValueOrDefault(thing)
        where right.Text == now.Text && Distance(right.Edges, now.Edges) > Slack
        select $"{thing} lies at {now} in place of {right}";

    static float Distance(Vector4 a, Vector4 b)
    {
        var apart = Vector4.Abs(a - b);
        return MathF.Max(MathF.Max(apart.X, apart.Y), MathF.Max(apart.Z, apart.W));
    }
}
