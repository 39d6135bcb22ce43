/*
 * Checks that CdTimer counts down in whole seconds of the stage's clock, and that machines are
 * sorted into tiers by processors and memory.
 */
namespace Client.Tests;

public sealed class TimerTests : IDisposable
{
    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_count_down_tells_every_second_and_can_be_set_anew()
    {
        var timer = new CdTimer();
        var seen = new List<int>();
        timer.onTimer += () => seen.Add(timer.ticks);
        timer.Start(0);
        timer.Start(10);
        timer.Start(3);
        for (int i = 0; i < 60; i++) stage.Host.Step(0.1f);
        // Start(0) tells its end at once. Start(10) is replaced before a second has passed, so
        // only the count from 3 follows.
        Assert.Equal([0, 2, 1, 0], seen);
        timer.Start(3723);
        timer.Stop();
        stage.Host.Step(5);
        Assert.Equal("01:02:03", timer.FormatTime());
    }

    [Theory]
    [InlineData(4, 4096, 2)]
    [InlineData(4, 2800, 1)]
    [InlineData(3, 2200, 0)]
    [InlineData(2, 8192, 0)]
    public void Machines_are_sorted_by_what_they_can_bear(int processors, long megabytes, int tier) =>
        Assert.Equal(tier, (int)SystemBaseInfoManager.Judge(processors, megabytes));
}
