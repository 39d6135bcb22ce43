/*
 * Pins the wording of absences, the age of log lines and the cutting of guild texts by width.
 */
namespace Client.Tests;

public class GuildTextTests
{
    /// <summary>
    /// An hour comes off before the steps are counted: 21600 seconds are six hours but read as
    /// five.
    /// </summary>
    [Theory]
    [InlineData(7199u, "小于1小时")]
    [InlineData(7200u, "1小时前")]
    [InlineData(21600u, "5小时前")]
    [InlineData(90000u, "1天前")]
    [InlineData(262800u, "3天前")]
    public void An_absence_is_told_in_steps(uint seconds, string text) =>
        Assert.Equal(text, GuildTexts.Presence(new() { LastOutLine = 1000 }, 1000 + seconds));

    /// <summary>
    /// Two minutes across New Year count as one year, and thirty seconds within one minute still
    /// count as one minute.
    /// </summary>
    [Theory]
    [InlineData("2025-12-31 23:59", "2026-01-01 00:01", "guild_time_year", 1)]
    [InlineData("2026-01-01 10:59", "2026-01-01 11:01", "guild_time_hour", 1)]
    [InlineData("2026-01-01 10:05", "2026-01-01 10:05:30", "guild_time_minute", 1)]
    public void The_age_of_a_log_line_goes_by_the_calendar(string then, string now, string key, int age) =>
        Assert.Equal((key, age), GuildLogVo.Age(DateTime.Parse(then), DateTime.Parse(now)));

    /// <summary>
    /// A Chinese character counts as two: 青岚a fills five of six, and the cut ends there though the
    /// later b would fit.
    /// </summary>
    [Theory]
    [InlineData("青岚a青", 6, "青岚a")]
    [InlineData("青岚a青b", 6, "青岚a")]
    [InlineData("abcdefg", 6, "abcdef")]
    public void A_text_is_cut_by_its_width(string text, int width, string kept) => Assert.Equal(kept, GuildTexts.CutToWidth(text, width));
}
