/*
 * Runs a sequence of stages in which each role keeps only the number of the last one cleared.
 * Challenge opens the stage after that number, NoteVictory moves the number up and pays the drop,
 * and Sweep pays another drop of the last cleared stage without a fight. Claim hands out two
 * further awards for a stage: a chest for the player's own clear, and an award open to everyone
 * once anybody has cleared it. The first clears are shared by the whole server in FirstClears,
 * which NoteFirstClears fills for players and residents alike.
 */
namespace Realm;

/// <summary>A stage of the trial. Its id is its number in the sequence.</summary>
/// <param name="Drops">The rewards of which one comes with each victory and each sweep.</param>
[Table("ShenJiangShiLian")]
sealed record TrialStage(int Id, uint Monster, Goods[] Drops, int[] Weights,
    [Column("Boxreward")] int[][] Chest = null!, [Column("Boxreward_No")] int ChestBit = 0,
    [Column("ServiceFristAward")] int[][] FirstAward = null!, [Column("ServiceFristAward_No")] int FirstAwardBit = 0)
{
    /// <summary>
    /// Each stage has its own lifetime counter, which Claim uses for the award and TellProgress
    /// reads to set the stage's bit.
    /// </summary>
    public Counter ChestTaken => Counter.Lifetime("heroes.chest").For(Id);
    public Counter FirstAwardTaken => Counter.Lifetime("heroes.first").For(Id);

    /// <summary>
    /// Weights are matched to drops by position. The drawn goods are bound in a copy, which leaves
    /// the table's row as it was.
    /// </summary>
    public Goods DrawDrop() => Prizes.Draw(Drops.Zip(Weights), drop => drop.Second).First with { Bound = true };
}

[Saved("hero-trial")]
sealed class TrialProgress
{
    /// <summary>
    /// Starts at 0, so the first challenge looks for stage 1.
    /// </summary>
    public int Cleared { get; set; }
}

[Saved("hero-trial-firsts")]
sealed class FirstClears
{
    /// <summary>
    /// The name is the one at the time of the clear. It is shown only if the role can no longer be
    /// found.
    /// </summary>
    public sealed record Clearer(uint Role, string Name, int Career, byte Sex);

    public Dictionary<int, Clearer> ByStage { get; } = [];
}

/// <summary>The trial of heroes: progress, sweeps and awards. The fights take place in <see cref="TrialGround"/>.</summary>
static class HeroTrial
{
    public const int SweepPrice = 20;
    public const uint Won = 1, Lost = 2;
    public static readonly Counter Sweeps = Counter.Daily("heroes.sweeps");

    /// <summary>
    /// These belong to two separate sets: Swept continues the results Won and Lost for Report,
    /// while FirstAward and Chest are the types that a claim names.
    /// </summary>
    const uint Swept = 3, FirstAward = 1, Chest = 2;
    /// <summary>
    /// The chest mask holds 10 * 32 = 320 bits, so a stage's ChestBit must lie between 0 and 319.
    /// </summary>
    const int MaskWords = 10, WordBits = 32, NameBytes = 20;
    /// <summary>The highest stage that residents clear. They leave the later first clears to the players.</summary>
    const int ResidentsReach = 18;

    [OnEnter]
    public static void TellAll(Player player)
    {
        // Residents get their progress without a fight, so their first clears are entered here,
        // before the list is sent. The highest level goes first because the first entry for a
        // stage stays.
        foreach (var resident in player.Server.Residents.All.Where(role => role.State<TrialProgress>().Cleared > 0).OrderByDescending(role => role.Level))
            NoteFirstClears(player.Server, resident);
        player.Send(Clearers(player.Server, player.Server.State<FirstClears>().ByStage));
        TellProgress(player);
    }

    /// <summary>
    /// Sent again on a new day because the count of sweeps is a daily one.
    /// </summary>
    [OnNewDay]
    public static void TellProgress(Player player)
    {
        var (chests, firsts) = (new uint[MaskWords], 0u);
        foreach (var stage in player.Server.Rows<TrialStage>())
        {
            // ChestBit 37 sets bit 5 of word 1. The remainder is taken before the shift.
            if (player.Counters.Has(stage.ChestTaken)) chests[stage.ChestBit / WordBits] |= 1u << stage.ChestBit % WordBits;
            // The first awards have a single word, so FirstAwardBit must stay below 32; a shift by
            // 32 would wrap round to bit 0.
            if (player.Counters.Has(stage.FirstAwardTaken)) firsts |= 1u << stage.FirstAwardBit;
        }
        player.Send(new FrameWriter(eG2CType.s2c_910).I32(ClearedBy(player)).I32(player.Counters[Sweeps]).All(chests, (w, word) => w.U32(word)).U32(firsts));
    }

    [Performs(HeroActions.OpenTrial)]
    public static Result OpenWindow(Player player, uint first, uint second)
    {
        if (!IsOpen(player)) return Result.LevelTooLow;
        player.Send(ScriptMessages.Of(ScriptType.OpenWindow, text: "ui_ShenJiangShiLian"));
        return Result.Answered;
    }

    [Answers(eC2GType.c2s_904)]
    public static Result Challenge(Player player, ref FrameReader r)
    {
        if (!IsOpen(player)) return Result.LevelTooLow;
        if (player.Server.Row<TrialStage>(ClearedBy(player) + 1) is not { } stage) return Result.AtMaximum;
        // A player who is already in a trial ground goes on to the next stage there, without the
        // check for hindrances that entering needs.
        if (player.Instance is TrialGround ground) return ground.Begin(stage) ? Result.Answered : Result.NotAllowed;
        if (player.Hindrance is { } hindrance) return hindrance;
        new TrialGround(player, stage).Enter(player);
        return Result.Answered;
    }

    /// <summary>
    /// Expects the stage that Challenge chose, as its id replaces the progress outright and a lower
    /// one would set the player back.
    /// </summary>
    public static void NoteVictory(Player player, TrialStage stage)
    {
        var drop = stage.DrawDrop();
        // Must come before NoteFirstClears, which reads the progress from the role to see which
        // stages it has cleared.
        player.Role.State<TrialProgress>().Cleared = stage.Id;
        player.Grant(drop);
        player.Send(Report(Won, stage, drop));
        // Everyone online is sent only the new entries, and nothing if there are none. The full
        // list goes out on entering.
        if (NoteFirstClears(player.Server, player.Role) is { Count: > 0 } firsts)
            foreach (var other in player.Server.Players.Values) other.Send(Clearers(player.Server, firsts));
        player.Finish(Deed.Activity, HeroRules.TrialActivity);
    }

    /// <summary>Sweeps the last stage that the player has cleared. The client never asks for more than one sweep at once.</summary>
    [Answers(eC2GType.c2s_905)]
    public static Result Sweep(Player player, ref FrameReader r)
    {
        if (r.U32() != 1 || player.Server.Row<TrialStage>(ClearedBy(player)) is not { } stage) return Result.Invalid;
        // The sweeps already made today decide the price, so it is worked out before Claim is
        // called with the same counter.
        Goods[] price = player.Counters[Sweeps] < HeroRules.FreeSweeps ? [] : [Money.Diamonds(SweepPrice)];
        var drop = stage.DrawDrop();
        if (player.Claim(Sweeps, [drop], HeroRules.MostSweeps, price) is { Refused: true } refusal) return refusal;
        player.Send(Report(Swept, stage, drop));
        player.Finish(Deed.Activity, HeroRules.TrialActivity);
        return Result.Answered;
    }

    [Answers(eC2GType.c2s_906)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        // The type comes before the stage in the message, and the two reads run from left to
        // right.
        var (type, stage) = (r.U32(), player.Server.Row<TrialStage>(r.U32()));
        if (stage is null || !IsOpen(player)) return Result.Invalid;
        var (taken, award) = type == Chest ? (stage.ChestTaken, stage.Chest) : (stage.FirstAwardTaken, stage.FirstAward);
        // A chest needs the player's own progress, whereas a first award only needs someone on the
        // server to have cleared the stage. An unknown type takes the second branch and fails
        // there.
        bool earned = type == Chest ? stage.Id <= ClearedBy(player) : type == FirstAward && player.Server.State<FirstClears>().ByStage.ContainsKey(stage.Id);
        if (!earned || award.Length == 0) return Result.Invalid;
        if (player.Claim(taken, Rewards.OfTriples(award)) is { Refused: true } refusal) return refusal;
        player.Send(new FrameWriter(eG2CType.s2c_913).U32(type).I32(stage.Id));
        return Result.Answered;
    }

    [Ranks(7)]
    public static IEnumerable<RankLine> Rank(Server server) => server.BestBy(role => role.State<TrialProgress>().Cleared);

    /// <summary>
    /// With the trial opening at level 40, a resident of level 70 and id 5 gets 30 / 3 - 5 % 3 = 8.
    /// The casts to int let the difference go negative below the opening level, which the clamp
    /// turns into 0.
    /// </summary>
    [FurnishesResidents]
    public static void LetResidentTry(Server server, Role role, Random dice) => role.State<TrialProgress>().Cleared =
        Math.Clamp(((int)role.Level - (int)server.Tables.LevelOfFunction(FunctionName.Heroes)) / 3 - (int)role.Id % 3, 0, ResidentsReach);

    public static FrameWriter Report(uint result, TrialStage stage, params Goods[] rewards) => new FrameWriter(eG2CType.s2c_908)
        .U32(result).I32(stage.Id).I32(rewards.Length).All(rewards, (w, goods) => w.U32(goods.Item).U16((ushort)goods.Count).Bool(goods.Bound));

    /// <returns>The stages with an award that nobody had cleared before this role.</returns>
    static Dictionary<int, FirstClears.Clearer> NoteFirstClears(Server server, Role role)
    {
        var (all, clearer) = (server.State<FirstClears>().ByStage, new FirstClears.Clearer(role.Id, role.Name, role.Career, role.Sex));
        // TryAdd stands last in the filter, so it runs only for award stages that the role has
        // cleared, and it passes only those that were still vacant. It changes the shared
        // dictionary while filtering, so the query must be run exactly once, as ToDictionary does.
        // A role at 5 with award stages 3 and 5, of which 3 is taken, yields only 5.
        return server.Rows<TrialStage>()
            .Where(stage => stage.FirstAward.Length > 0 && stage.Id <= role.State<TrialProgress>().Cleared && all.TryAdd(stage.Id, clearer))
            .ToDictionary(stage => stage.Id, _ => clearer);
    }

    /// <summary>Tells who has cleared each stage first, by the names that these roles have now.</summary>
    static FrameWriter Clearers(Server server, Dictionary<int, FirstClears.Clearer> byStage) => new FrameWriter(eG2CType.s2c_912).I32(byStage.Count)
        .All(byStage, (w, first) => w.U32(first.Value.Role).I32(first.Key).I32(first.Value.Career)
            .U8(first.Value.Sex).Text(server.Roles.Find(first.Value.Role)?.Name ?? first.Value.Name, NameBytes).U32(0));

    static int ClearedBy(Player player) => player.Role.State<TrialProgress>().Cleared;
    static bool IsOpen(Player player) => player.Level >= player.Server.Tables.LevelOfFunction(FunctionName.Heroes);
}
