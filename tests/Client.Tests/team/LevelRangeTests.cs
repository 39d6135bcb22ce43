/*
 * Checks how levels fall into bands of twenty and how a step moves between them, by comparing the
 * printed ranges.
 */
namespace Client.Tests;

public class LevelRangeTests
{
    const int Top = 80;

    [Theory]
    [InlineData(19, "1-20")]
    [InlineData(20, "21-40")]
    [InlineData(79, "61-80")]
    [InlineData(80, "61-80")]
    public void A_level_has_its_band(int level, string band) => Assert.Equal(band, $"{LevelRange.BandOf(level, Top)}");

    /// <summary>
    /// Steps stop at the lowest and highest band. The range 12-30 is no band, so it leads to that
    /// of level 45.
    /// </summary>
    [Theory]
    [InlineData(1, 20, -1, "1-20")]
    [InlineData(61, 80, 1, "61-80")]
    [InlineData(21, 40, 1, "41-60")]
    [InlineData(12, 30, -1, "41-60")]
    public void A_step_leads_to_the_next_band_or_to_the_players_own(int low, int high, int direction, string next) =>
        Assert.Equal(next, $"{new LevelRange(low, high).Step(direction, level: 45, Top)}");
}
