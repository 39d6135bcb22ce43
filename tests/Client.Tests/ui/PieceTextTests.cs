/*
 * Checks two text formatters of the interface by tables. A countdown below zero reads as zero,
 * gains an hour field at 3600 seconds, and in the row of two days keeps only days and hours.
 */
namespace Client.Tests;

public sealed class PieceTextTests
{
    /// <summary>
    /// The last row adds 59 seconds to 2 days and 3 hours, and the text drops them.
    /// </summary>
    [Theory]
    [InlineData(-3, "00:00")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(86399, "23:59:59")]
    [InlineData(2 * 86400 + 3 * 3600 + 59, "2天3小时")]
    public void A_countdown_names_the_largest_units(long seconds, string text) => Assert.Equal(text, Countdown.Text(seconds));

    /// <summary>A shortened sum must never look larger than it is.</summary>
    [Theory]
    [InlineData(99_999, "99999")]
    [InlineData(100_000, "10万")]
    [InlineData(125_999, "12.5万")]
    [InlineData(99_999_999, "9999.9万")]
    [InlineData(1_239_000_000, "12.39亿")]
    public void Large_sums_are_cut_short(long amount, string text) => Assert.Equal(text, Cost.Short(amount));
}
