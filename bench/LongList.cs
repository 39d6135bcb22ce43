using Realm;
using Showcase;

namespace Bench;

/// <summary>What a frame of scrolling through the chat costs after a thousand lines, as a multiple of what it costs after twenty.</summary>
static class LongList
{
    const int Drags = 6, Rounds = 5;

    /// <summary>Compares the best of five rounds of each list. The lists take turns, as the speed of a machine changes within seconds.</summary>
    public static double Measure()
    {
        var times = Enumerable.Range(0, Rounds).Select(_ => (Long: Scrolling(1000), Short: Scrolling(20))).ToList();
        return times.Min(time => time.Long) / times.Min(time => time.Short);
    }

    static double Scrolling(int lines)
    {
        var meter = new FrameMeter();
        using var game = new Playing(meter.Setup).Enter(new(Level: 20)).Tap("TextListBoard").Tap("ui_chat/Table/Table1");
        for (int i = 1; i <= lines; i++) game.OnRealm.Tell($"第{i}条消息");
        var list = game.Read($"第{lines}条").Wait(1).See("ui_chat/Content/list");
        return meter.During(() =>
        {
            for (int i = 0; i < Drags; i++) game.Drag(list, new(0, i % 2 == 0 ? -150 : 150));
        }).Average(frame => frame.Milliseconds);
    }
}
