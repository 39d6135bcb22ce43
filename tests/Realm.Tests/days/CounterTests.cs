/*
 * Checks when counters start again, when a claim is counted and what the client hears of it. All
 * tests work on the counters of one player and move the server's clock by hand. Changes are told
 * one by one as they happen, and Report reads the full state from a single larger message, sent on
 * request and again after midnight.
 */
namespace RealmTests;

public sealed class CounterTests : IDisposable
{
    readonly Customer customer = new();

    Counters Counters => customer.Me.Counters;

    public void Dispose() => customer.Dispose();

    /// <summary>
    /// The digits stand for the daily, weekly, monthly and lifetime counter, in this order. Weeks
    /// begin on Monday, so Sunday 1 February ends the month but not the week. The last row has the
    /// same day and month a year later, and the monthly counter must still be zero.
    /// </summary>
    [Theory]
    [InlineData("2026-01-28 23:59", "1111")]
    [InlineData("2026-01-29 00:00", "0111")]
    [InlineData("2026-02-01 23:59", "0101")]   // this day is a Sunday
    [InlineData("2026-02-02 00:00", "0001")]
    [InlineData("2027-01-28 12:00", "0001")]
    public void Counters_start_again_with_their_period(string later, string left)
    {
        Counter[] all = [Counter.Daily("d"), Counter.Weekly("w"), Counter.Monthly("m"), Counter.Lifetime("l")];
        customer.Server.Clock = DateTime.Parse("2026-01-28 08:00");
        foreach (var counter in all) Counters.Add(counter);
        customer.Server.Clock = DateTime.Parse(later);
        Assert.Equal(left, string.Concat(all.Select(counter => Counters[counter])));
    }

    /// <summary>
    /// The claim of 99 fails for want of room. If it were counted, the limit of 2 would already
    /// stop the third claim.
    /// </summary>
    [Fact]
    public void Only_a_claim_that_succeeds_is_counted()
    {
        var counter = Counter.Daily("gift");
        Assert.Equal([Result.BagFull, Result.Done, Result.Done, Result.LimitReached],
            new[] { 99, 1, 1, 1 }.Select(count => customer.Me.Claim(counter, [new(Customer.Ore, count)], limit: 2).Result).ToList());
    }

    [Fact]
    public void The_client_gets_each_change_and_a_fresh_report_at_midnight()
    {
        // Flags are packed eight to a byte: 37 is 4 * 8 + 5, so Report finds 0x20 in byte 34 + 4.
        // In the same way 9 is 8 + 1 and gives 2 in byte 227 + 1.
        Counters.Add((DayFlag)37);
        // 300 is more than a byte holds and is kept at 255, which is the FF in the message and in
        // the report.
        Counters.Add((DayCounter)6, 300);
        Counters.Add((OnceByte)5, 0x12);
        Counters.Add((LoginAwardTaken)9);
        Assert.Equal(["207 0120000000", "222 010000FF00", "273 0100120000", "298 020002000000000000"],
            customer.Client.Read().Select(message => $"{(int)message.Id} {Convert.ToHexString(message.Body)}"));

        customer.Client.Send(new(eC2GType.G2C_GCSelfOtherInfoReq));
        Assert.Equal((0x20, 0xFF, 0x12, 2, 20260105), Report());
        customer.Server.Clock = customer.Server.Clock.Date.AddDays(1);
        // Nobody asks this time: the step past midnight must send the report by itself, with the
        // daily values at zero and the others kept.
        customer.Server.Step(1);
        Assert.Equal((0, 0, 0x12, 2, 20260105), Report());
        Assert.Equal(2, customer.Server.DaysOpen);
    }

    /// <summary>Reads the counters from the player's message, by their offsets in the frame.</summary>
    (int, int, int, int, int) Report()
    {
        // The offsets count from the start of the frame, but Body begins 12 bytes later, so zeros
        // fill the gap.
        byte[] frame = [.. new byte[12], .. Assert.Single(customer.Client.Read(), message => message.Id == eG2CType.G2C_GSSelfOtherInfoRes).Body];
        Assert.Equal(264, frame.Length);
        return (frame[34 + 4], frame[61 + 6], frame[192 + 5], frame[227 + 1], BitConverter.ToInt32(frame, 241));
    }
}
