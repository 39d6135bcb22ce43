using static Rules.TowerRules;

namespace Realm;

/// <summary>A gate of the demon tower.</summary>
/// <param name="Box">The row with the loot of this gate's box, which also holds the reward.</param>
/// <param name="Lord">The monster that stands between the minions at every fifth gate.</param>
/// <param name="Strength">The strength of this gate's monsters, in percent.</param>
[Table("Tower")]
sealed record TowerRow(int Id, [Column("unlockLV")] int Level, [Column("dorpOut")] int Box, [Column("towerReward")] int[] Reward,
    uint Minion, uint Lord, int Strength)
{
    public bool HasLord => Id % 5 == 0;
}

/// <summary>The daily award for players whose last cleared gate lies within a range.</summary>
[Table("TowerRank_reward")]
sealed record TowerBandRow(int TowerType, int RankLeft, int RankRight, int[] RewardItem);

[Saved("tower")]
sealed class TowerState
{
    /// <summary>The last gate that the player has cleared; 0 for none.</summary>
    public int Reached { get; set; }
    /// <summary>The last gate that the player had cleared when this day began.</summary>
    public int Yesterday { get; set; }
}

/// <summary>Lets players into the demon tower, where each goes on after the last gate that he has cleared.</summary>
static class DemonTower
{
    const int RanksShown = 10;
    const Result NothingEarned = (Result)(-99993130);

    static readonly Counter paidEntries = Counter.Daily("tower.paid"), award = Counter.Daily("tower.award");

    [Performs(DungeonActions.OpenTower)]
    public static Result Show(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(ScriptType.OpenTower));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskTowerInstanceRank, Skips = 2)]
    public static Result AskState(Player player, ref FrameReader r) => Tell(player);

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        var state = player.Role.State<TowerState>();
        state.Yesterday = state.Reached;
        Tell(player);
    }

    /// <summary>The gate that the client names is not read, as only one gate is open to each player.</summary>
    [Answers(eC2GType.C2G_AskEnterTowerInstance, Skips = 4)]
    public static Result Enter(Player player, ref FrameReader r)
    {
        var server = player.Server;
        if (server.Row<TowerRow>(NextGate(player.Role)) is not { } gate || server.Maps[MapIds.DemonTower] is not { } map) return Result.Invalid;
        if (player.Level < gate.Level) return Result.LevelTooLow;
        if (player.Hindrance is { } hindrance) return hindrance;
        var outcome = FreeEntriesUsed(player) < server.Tables.Setting(FreeEntriesSetting, without: 0)
            ? player.PayEntry([], activity: TowerRules.Activity)
            : player.PayEntry([Money.Diamonds((int)server.Tables.Setting(EntryPriceSetting, without: 0))],
                paidEntries, player.Vip.TowerPurchases, TowerRules.Activity);
        if (outcome.Refused) return outcome;
        new TowerRun(player, map, gate) { Owner = player.Role.Id, SecondsAfterResult = 75 }.Enter(player);
        return Tell(player);
    }

    /// <summary>Gives the daily award for the gate that the player has reached, which his window shows. He can claim it from the day after his first
    /// cleared gate.</summary>
    [Answers(eC2GType.C2G_AskTowerInstanceAward, Skips = 4)]
    public static Result ClaimAward(Player player, ref FrameReader r)
    {
        var state = player.Role.State<TowerState>();
        var (difficulty, number) = Math.DivRem(state.Reached, PerDifficulty);
        var band = player.Server.Rows<TowerBandRow>()
            .FirstOrDefault(row => row.TowerType == difficulty && row.RankLeft <= number && number <= row.RankRight);
        if (state.Yesterday == 0 || band is null) return NothingEarned;
        if (player.Claim(award, Rewards.OfTriples(band.RewardItem.Chunk(3))) is { Refused: true } refusal) return refusal;
        Tell(player);
        return Result.Done;
    }

    [Performs(DungeonActions.AskTowerRanks)]
    public static Result TellRanks(Player player, uint difficulty, uint second)
    {
        if (difficulty is < 1 or > LastGate / PerDifficulty) return Result.Invalid;
        var server = player.Server;
        var residents = server.Service<KeptAnswers>().Get("gates of residents", () => Reached(server.Residents.All).ToArray());
        var lines =
            from one in Reached(server.Accounts.Roles).Concat(residents)
            let number = one.Gate - (int)difficulty * PerDifficulty
            where number > 0
            orderby number descending, one.Role.Id
            select $"{one.Role.Name}_{one.Role.Career}_{Math.Min(number, Top)}";
        player.Send(ScriptMessages.Of(ScriptType.RankTower, difficulty, text: string.Join('\n', lines.Take(RanksShown))));
        return Result.Answered;

        IEnumerable<(Role Role, int Gate)> Reached(IEnumerable<Role> roles) => roles.Select(role => (role, ReachedBy(server, role)));
    }

    /// <summary>Returns the highest gate that a level allows.</summary>
    public static TowerRow? GateFor(Server server, int level) => server.Rows<TowerRow>().Where(row => row.Level <= level).MaxBy(row => row.Id);

    /// <summary>Returns the gate at which the role's next climb begins. A player who has cleared the whole tower may climb its last difficulty
    /// again.</summary>
    static int NextGate(Role role) => role.State<TowerState>().Reached switch
    {
        0 => FirstGate,
        LastGate => LastGate - Top + 1,
        var reached => After(reached),
    };

    /// <summary>Returns the last gate that a role has cleared. A resident counts as having cleared the gates that three quarters of his level would
    /// allow.</summary>
    static int ReachedBy(Server server, Role role) =>
        role.Id >= ResidentSeeds.FirstId ? GateFor(server, (int)role.Level * 3 / 4)?.Id ?? 0 : role.State<TowerState>().Reached;

    static int FreeEntriesUsed(Player player) => Activities.TimesDone(player, TowerRules.Activity) - player.Counters[paidEntries];

    static Result Tell(Player player)
    {
        var state = player.Role.State<TowerState>();
        player.Send(new FrameWriter(eG2CType.GCNotifyTowerInfo).U8((byte)(state.Reached / PerDifficulty)).I32(state.Reached).I32(state.Yesterday)
            .U8((byte)FreeEntriesUsed(player)).U8((byte)player.Counters[paidEntries]).Bool(player.Counters.Has(award)));
        return Result.Answered;
    }
}
