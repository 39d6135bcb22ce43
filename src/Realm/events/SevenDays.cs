namespace Realm;

[Table("sevenday")]
sealed record SevenDayRow(int[][] Award);

/// <summary>A gift for each of a role's first seven days. The player can still take the gifts of days that he has missed.</summary>
static class SevenDays
{
    const int Days = 7;
    const Result NotYet = (Result)(-99993802);

    static readonly Counter claimed = Counter.Lifetime("sevendays");

    extension(Player player)
    {
        /// <summary>The date on which the player's role was created.</summary>
        public DateOnly FirstDay => DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds(player.Role.Created).LocalDateTime);
    }

    static int DayOf(Player player) => Math.Clamp(player.Server.Today.DayNumber - player.FirstDay.DayNumber + 1, 1, Days);
    static IEnumerable<bool> Claims(Player player) => Enumerable.Range(1, Days).Select(day => player.Counters.Has(claimed.For(day)));

    [OnEnter, OnNewDay]
    public static void Offer(Player player)
    {
        if (player.Resident is null && Claims(player).Contains(false)) Tell(player);
    }

    [Answers(eC2GType.C2G_GCRequestGetNew7DayAward)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        int day = r.U8();
        if (player.Server.Row<SevenDayRow>(day) is not { } row) return Result.Invalid;
        if (day > DayOf(player)) return NotYet;
        if (player.Claim(claimed.For(day), Rewards.OfTriples(row.Award)) is { Refused: true } refusal) return refusal;
        Tell(player);
        return Result.Answered;
    }

    static void Tell(Player player) =>
        player.Send(new FrameWriter(eG2CType.G2C_GSNotifyNew7DayAwardDate).U8((byte)DayOf(player)).All(Claims(player), (w, taken) => w.Bool(taken)));
}
