namespace Realm;

/// <summary>Whoever stays at the city's bonfire may take a little experience now and then. The client counts his seconds.</summary>
static class Bonfire
{
    const int Npc = 10001115, Seconds = 10, AwardsADay = 10;
    /// <summary>Of the experience that leads to his next level.</summary>
    const double Share = 0.005;
    static readonly Counter awards = Counter.Daily("bonfire.awards");

    [Performs(4030010)]
    public static Result Warm(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        ulong needed = player.Role.ExpOfLevel(player.Server.Tables);
        if (needed == 0) return Result.AtMaximum;
        if (player.Counters[awards] >= AwardsADay) return Result.LimitReached;
        if (!player.Transient<Stay>().Awards.TryTake(player.Server.Timers.Now)) return Result.NotAllowed;
        player.Counters.Add(awards);
        player.GainExperience((int)Math.Ceiling(needed * Share));
        return Result.Answered;
    }

    sealed class Stay
    {
        public Allowance Awards { get; } = new(1, Seconds);
    }
}
