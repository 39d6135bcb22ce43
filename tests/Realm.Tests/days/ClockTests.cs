/*
 * Moves the server's clock in two ways and checks what follows. Pass lets machine time go by on a
 * running server, while Reenter sets the clock outright between a player's leaving and his return.
 * The second way brings stored days and due times face to face with an earlier clock, which is
 * where they have to be put right.
 */
namespace RealmTests;

/// <summary>Tests that the world's time is right after the machine has slept, after a restart, and after its clock was wrong.</summary>
public sealed class ClockTests : IDisposable
{
    static readonly DateTime noon = DateTime.Parse("2026-01-28 12:00");

    readonly Customer customer = new();

    Server Server => customer.Server;

    public void Dispose() => customer.Dispose();

    /// <summary>
    /// The clock takes up the whole pause, but the timers advance by at most half a second of it,
    /// so a night of 36000 seconds cannot run through a fight at once. A step back moves neither of
    /// them.
    /// </summary>
    [Theory]
    [InlineData(0.1, 0.1, 0.1)]
    [InlineData(36000, 36000, 0.5)]   // the machine has slept for a night
    [InlineData(-3600, 0, 0)]         // the machine's clock was put back
    public void After_a_pause_the_clock_is_right_and_fights_go_on(double passed, double clock, double fights)
    {
        var (before, timers) = (Server.Clock, Server.Timers.Now);
        Server.Pass(passed);
        Assert.Equal(clock, (Server.Clock - before).TotalSeconds, 3);
        Assert.Equal(fights, Server.Timers.Now - timers, 3);
    }

    /// <summary>
    /// One day ahead, Today remains the later day after the return to noon, and the award counted
    /// on it still counts. From two days ahead the clock is taken to have been wrong: Today goes
    /// back and the award is open again.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(3650, false)]
    public void A_day_that_has_begun_stays_unless_the_clock_was_wrong(int ahead, bool stays)
    {
        var awards = Counter.Daily("awards");
        Reenter(noon.AddDays(ahead));
        var latest = Server.Today;
        customer.Me.Counters.Add(awards);
        Reenter(noon);
        Assert.Equal((stays, stays), (Server.Today == latest, customer.Me.Counters.Has(awards)));
    }

    [Fact]
    public void Whoever_has_played_years_ahead_waits_no_longer_than_others()
    {
        Reenter(noon.AddYears(10));
        var role = customer.Role;
        // Everything set from here on lies ten years after the noon to which the player returns.
        // Left as it is, each wait would last those ten years.
        role.State<Sentence>().MutedUntil = role.State<LotteryState>().DiamondDue = Server.UnixTime + 60;
        role.Created = Server.UnixTime;
        role.Purse[eGoldType.tili] = 100;
        role.State<Farm>().Crops[1] = new(1, Server.UnixTime);
        role.State<MedicineState>().Dose = new(1, 5, Server.UnixTime + 60);
        customer.Me.Payments.Add(new(Product: 99, Yuan: 30, Server.Today));
        Reenter(noon);
        Assert.False(Edicts.IsMuted(customer.Me));
        Assert.Equal(DateOnly.FromDateTime(noon), customer.Me.FirstDay);
        Assert.InRange(role.State<Farm>().Crops[1].RipeAt, 0u, Server.UnixTime);
        Assert.Equal((null, Server.Today), (role.State<MedicineState>().Dose, customer.Me.Payments.Single().Day));
        // These steps make 320 seconds, in which exactly one point must be added to the 100.
        for (int i = 0; i < 32; i++) Server.Step(10);
        Assert.Equal(101, role.Owns(eGoldType.tili));
        customer.Client.Read();
        customer.Client.Send(new(eC2GType.C2G_AskLotteryInfo));
        Assert.Equal(0, BitConverter.ToInt32(Assert.Single(customer.Client.Read(), message => message.Id == eG2CType.G2C_SendLotteryInfo).Body, 4));
    }

    /// <summary>
    /// The session is fetched before Leave and used again for Enter, and the clock changes while
    /// the player is out, so it is his entry that meets the new time.
    /// </summary>
    void Reenter(DateTime at)
    {
        var session = customer.Me.Session!;
        customer.Me.Leave();
        Server.Clock = at;
        Player.Enter(session, customer.Role);
    }
}
