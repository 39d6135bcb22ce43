namespace Realm;

/// <summary>What it takes to reach a level of strengthening, or a star. The row's id is 100 * career + level.</summary>
/// <param name="Weight">The chance in percent.</param>
/// <param name="LimitLevel">The level that the piece needs.</param>
/// <param name="LuckyItemUsed">The luck item, and the percent that it adds to the chance.</param>
abstract record StepRow(int Weight, int LimitLevel, int SpendMoney, Goods BaseItemUsed, int[] LuckyItemUsed, uint BlessItemUsed, int TransferMoney);

[Table("Strengthening")]
sealed record StrengthenStepRow(int Weight, int LimitLevel, int SpendMoney, Goods BaseItemUsed, int[] LuckyItemUsed, uint BlessItemUsed, int TransferMoney)
    : StepRow(Weight, LimitLevel, SpendMoney, BaseItemUsed, LuckyItemUsed, BlessItemUsed, TransferMoney);

[Table("shengxingsystem")]
sealed record StarStepRow(int Weight, int LimitLevel, int SpendMoney, Goods BaseItemUsed, int[] LuckyItemUsed, uint BlessItemUsed, int TransferMoney)
    : StepRow(Weight, LimitLevel, SpendMoney, BaseItemUsed, LuckyItemUsed, BlessItemUsed, TransferMoney);

/// <summary>A way in which a piece of equipment rises step by step: strengthening, or stars.</summary>
sealed record GrowthTrack(
    int Function, Func<Server, int, StepRow?> Row, Func<EquipmentRecord, int> LevelOf, Func<EquipmentRecord, int, EquipmentRecord> WithLevel)
{
    public static readonly GrowthTrack Strengthening = new(FunctionName.Strengthen_equip, (server, id) => server.Row<StrengthenStepRow>(id),
        record => record.StrengthenLevel, (record, level) => record with { StrengthenLevel = (ushort)level });

    public static readonly GrowthTrack Stars = new(FunctionName.Star, (server, id) => server.Row<StarStepRow>(id),
        record => record.StarLevel, (record, level) => record with { StarLevel = (ushort)level });

    [Answers(eC2GType.C2G_AskEquipStarLvUp)]
    public static Result RaiseStar(Player player, ref FrameReader r) => Stars.Raise(player, r.U16(), lucky: r.Bool(), guarded: r.Bool());

    /// <summary>The step that leads to a level; null if the piece may not have that level.</summary>
    public StepRow? StepTo(Server server, Goods piece, int level) =>
        server.Row<WearableRow>(piece.Item) is { Career: not CHARACTER_CAREER.CC_BEGIN } item
        && Row(server, 100 * (int)item.Career + level) is { } step && item.UsedLevel >= step.LimitLevel ? step : null;

    /// <summary>Tries to raise a piece by one level. A failure costs a level, unless the charm guards the piece. The charm is used up in both cases,
    /// but not if success was certain.</summary>
    /// <returns><see cref="Result.Failed"/> for an attempt that was paid and lost.</returns>
    public Result Raise(Player player, ushort place, bool lucky, bool guarded)
    {
        if (!player.HasReached(Function)) return Result.LevelTooLow;
        if (player.PieceAt(place) is not { } piece) return Result.NoSuchItem;
        var record = player.Server.RecordOf(piece);
        int level = LevelOf(record);
        if (StepTo(player.Server, piece, level + 1) is not { LuckyItemUsed: [var luck, var bonus] } step) return Result.AtMaximum;

        double omen = Prayers.Luck(player, Function);
        bool certain = (step.Weight + (lucky ? bonus : 0)) / 100.0 + omen >= 1;
        var attempt = player.Attempt([step.BaseItemUsed, Money.Gold(step.SpendMoney), new(step.BlessItemUsed, guarded && !certain ? 1 : 0)],
            step.Weight / 100.0 + omen, lucky ? new((uint)luck) : null, bonus / 100.0);
        if (attempt.Refused) return attempt;
        int reached = attempt.Succeeded ? level + 1 : guarded ? level : Math.Max(level - 1, 0);
        if (reached != level) player.SetPiece(place, piece with { Equipment = WithLevel(record, reached) });
        player.Finish(Deed.Improvement, Function);
        return attempt.Succeeded ? Result.Done : Result.Failed;
    }
}
