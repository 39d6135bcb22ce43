namespace Realm;

[Saved("energy")]
sealed class EnergyState
{
    /// <summary>The Unix time from which the wait for the next point of energy is counted.</summary>
    public uint Since { get; set; }
}

/// <summary>What energy costs to buy. The row's ID counts the purchases of the day.</summary>
[Table("TiLi")]
sealed record EnergyRow([Column("dia_price")] int Price, [Column("tili_num")] int Amount);

/// <summary>The energy that runs and sweeps of gates use up. It regenerates by itself, also while the player is away, and can be bought.</summary>
static class Energy
{
    const int SecondsPerPoint = 300, CheckInterval = 20;
    static readonly Counter purchases = Counter.Daily("energy.purchases");

    public static Goods Of(int amount) => Money.Of(eGoldType.tili, amount);

    [TellsCurrency(eGoldType.tili)]
    public static void Tell(Player player)
    {
        long waited = (long)player.Server.UnixTime - player.Role.State<EnergyState>().Since;
        player.Send(new FrameWriter(eG2CType.G2C_NotifyPowerInfo)
            .I32(player.Role.Owns(eGoldType.tili)).I32(player.Counters[purchases]).I32((int)Math.Max(SecondsPerPoint - waited, 0)));
    }

    [OnNewDay]
    public static void TellPurchases(Player player) => Tell(player);

    [OnEnter]
    public static void StartClock(Player player)
    {
        if (player.Resident is not null) return;
        Regain(player);
        player.Every(CheckInterval, () => Regain(player));
    }

    [Answers(eC2GType.C2G_ASKPhysicalEnergyInfo)]
    public static Result Report(Player player, ref FrameReader r)
    {
        Regain(player);
        Tell(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskBuyPower)]
    public static Result Buy(Player player, ref FrameReader r)
    {
        if (player.Server.Row<EnergyRow>(player.Counters[purchases] + 1) is not { } row) return Result.LimitReached;
        var outcome = player.Claim(purchases, [Of(row.Amount)], player.Vip.EnergyPurchases, [Money.Diamonds(row.Price)]);
        if (outcome.Done) Tell(player);
        return outcome;
    }

    static void Regain(Player player)
    {
        var state = player.Role.State<EnergyState>();
        uint now = player.Server.UnixTime;
        state.Since = player.Server.Credible(state.Since);
        int missing = GateRules.FullEnergy - player.Role.Owns(eGoldType.tili);
        int points = (int)Math.Clamp(((long)now - state.Since) / SecondsPerPoint, 0, Math.Max(missing, 0));
        state.Since = points >= missing ? now : state.Since + (uint)(points * SecondsPerPoint);
        if (points > 0) player.Give(Of(points));
    }
}
