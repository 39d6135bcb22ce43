using static Rules.eItemType;

namespace Realm;

/// <summary>For whom the player lets energy stones be used up.</summary>
sealed record StoneSwitches(bool Own, bool Pet, bool Companion);

[Saved("auto-play")]
sealed class AutoPlayState
{
    public StoneSwitches Stones { get; set; } = new(false, false, false);
    public int Pool { get; set; }
    public int ClonePool { get; set; }
}

/// <summary>Energy stones fill a pool, which restores health and mana each second. A pool that is switched on takes stones from the bag whenever
/// there is room for them. The player's pool may serve his pet too; his clone has a pool of its own.</summary>
static class EnergyStones
{
    [Answers(eC2GType.G2C_GCReqSetEnergyStone)]
    public static Result Switch(Player player, ref FrameReader r)
    {
        player.Role.State<AutoPlayState>().Stones = new(r.Bool(), r.Bool(), r.Bool());
        Tell(player);
        return Result.Answered;
    }

    [OnEnter]
    public static void Begin(Player player)
    {
        if (player.Resident is not null) return;
        Tell(player);
        player.Every(1, () => Work(player));
    }

    static void Tell(Player player)
    {
        var state = player.Role.State<AutoPlayState>();
        player.Send(new FrameWriter(eG2CType.C2G_GSNotifyEnergyStoneData)
            .I32(state.Pool).Bool(state.Stones.Own).Bool(state.Stones.Pet).I32(state.ClonePool).Bool(state.Stones.Companion));
    }

    /// <summary>Restores health and mana from the pools, except in matches and duels, which must not be won by owning more stones.</summary>
    static void Work(Player player)
    {
        if (!player.Recovers || player.Instance is null or Match) return;
        var state = player.Role.State<AutoPlayState>();
        var before = (state.Pool, state.ClonePool);
        if (state.Stones.Own)
        {
            state.Pool = Filled(player, state.Pool, EnergyStoneRules.Stone);
            state.Pool -= Restore(player, eHPMedicine, state.Pool);
            state.Pool -= Restore(player, eMPMedicine, state.Pool);
            if (state.Stones.Pet) state.Pool -= RestorePet(player, state.Pool);
        }
        if (state.Stones.Companion)
        {
            state.ClonePool = Filled(player, state.ClonePool, EnergyStoneRules.CloneStone);
            state.ClonePool -= Restore(player, eFenShenHPMedicine, state.ClonePool);
            state.ClonePool -= Restore(player, eFenShenMPMedicine, state.ClonePool);
        }
        if (before != (state.Pool, state.ClonePool)) Tell(player);
    }

    static int Filled(Player player, int pool, uint stone)
    {
        int count = Math.Min((EnergyStoneRules.LargestPool - pool) / EnergyStoneRules.PerStone, player.Role.Owns(stone));
        return count < 1 || player.Pay(new Goods(stone, count)).Refused ? pool : pool + count * EnergyStoneRules.PerStone;
    }

    /// <returns>How many points were taken from the pool.</returns>
    static int Restore(Player player, eItemType bar, int pool)
    {
        int points = Share(player, player.Missing(bar), pool);
        if (points > 0) player.Restore(bar, points);
        return points;
    }

    static int RestorePet(Player player, int pool)
    {
        if (player.Retinue.Pet is not { IsOut: true, Alive: true } pet) return 0;
        int health = Share(player, pet.MaxHp - pet.Hp, pool), mana = Share(player, pet.MaxMp - pet.Mp, pool - health);
        pet.Restore(health, mana);
        return health + mana;
    }

    static int Share(Player player, int missing, int pool) => Math.Clamp(missing, 0, Math.Min(pool, EnergyStoneRules.PerSecond(player.Level)));
}
