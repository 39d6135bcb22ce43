namespace Realm;

[Saved("dragon-stone")]
sealed class DragonStoneState
{
    /// <summary>Unix time from which the stone has gathered.</summary>
    public uint Since { get; set; }
}

/// <summary>A stone that gathers time, also while its owner is away. Each full period is worth a portion of experience. The player gets it at a
/// certain level, it holds more portions as he rises, and it vanishes at the top level, where no experience is gained.</summary>
static class DragonStone
{
    [OnEnter]
    public static void Tell(Player player)
    {
        if (player.Resident is not null) return;
        var state = player.Role.State<DragonStoneState>();
        state.Since = player.Server.Credible(state.Since);
        int level = LevelFor(player);
        if (level != player.Counters[OnceByte.DragonStoneLevel])
        {
            // The larger stone begins with what the smaller one held. The time that passed after the smaller one was full is lost.
            state.Since = player.Server.UnixTime - Gathered(player);
            player.Counters[OnceByte.DragonStoneLevel] = level;
        }
        if (level > 0) player.Send(new FrameWriter(eG2CType.s2c_456).U32(Gathered(player)));
    }

    [OnLevelUp]
    public static void Grow(Player player, int levelBefore) => Tell(player);

    [Performs(ActivityActions.CollectDragonStone)]
    public static Result Collect(Player player, uint first, uint second)
    {
        var tables = player.Server.Tables;
        uint gathered = Gathered(player), period = PeriodOf(tables);
        if (player.Counters[OnceByte.DragonStoneLevel] == 0) return Result.LevelTooLow;
        if (gathered < period) return Result.NotAllowed;
        double portion = player.Role.ExpOfLevel(tables) * tables.Setting(DragonStoneRules.ShareSetting, 1) / 100;
        player.Role.State<DragonStoneState>().Since = player.Server.UnixTime - gathered % period;
        player.GainExperience((int)Math.Clamp(gathered / period * portion, 1, int.MaxValue));
        Tell(player);
        return Result.Answered;
    }

    static uint PeriodOf(Tables tables) => (uint)Math.Max(tables.Setting(DragonStoneRules.PeriodSetting, 3600), 1);

    static int LevelFor(Player player)
    {
        if (player.Role.ExpOfLevel(player.Server.Tables) == 0) return 0;
        int level = 0;
        while (player.Level >= player.Server.Tables.Setting(DragonStoneRules.LevelsSetting, double.PositiveInfinity, level)) level++;
        return level;
    }

    /// <summary>The seconds that the stone has gathered, up to what it holds.</summary>
    static uint Gathered(Player player)
    {
        var (tables, level) = (player.Server.Tables, player.Counters[OnceByte.DragonStoneLevel]);
        long most = level == 0 ? 0 : (long)tables.Setting(DragonStoneRules.PortionsSetting, 1, level - 1) * PeriodOf(tables);
        return (uint)Math.Clamp((long)player.Server.UnixTime - player.Role.State<DragonStoneState>().Since, 0, most);
    }
}
