namespace Realm;

[Table("Achievement")]
sealed record AchievementRow(uint Id, Deed Deed, int Times, Goods[] Award);

/// <summary>Awards for doing something often. No window of the client asks for them, only scripts do. The server counts the progress
/// itself.</summary>
static class Achievements
{
    static readonly Counter deeds = Counter.Lifetime("achievement.deeds"), claimed = Counter.Lifetime("achievement.claimed");

    [OnFinish]
    public static void Count(Player player, Deed deed, int id)
    {
        if (player.Resident is null) player.Counters.Add(deeds.For((int)deed));
    }

    /// <summary>A client's report of its own progress is ignored, and answered with the true progress.</summary>
    [Answers(eC2GType.C2G_ReportAchievementSchedule, Skips = 9)]
    public static Result HearReport(Player player, ref FrameReader r) => List(player, ref r);

    [Answers(eC2GType.C2G_AskAchievementList)]
    public static Result List(Player player, ref FrameReader r) => Tell(player, [.. player.Server.Rows<AchievementRow>()]);

    [Answers(eC2GType.C2G_AskAchievementPrize)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        if (player.Server.Row<AchievementRow>(r.U32()) is not { } row) return Result.Invalid;
        if (Progress(player, row) < row.Times) return EventRun.NotReached;
        return player.Claim(claimed.For(row.Id), Rewards.Bound(row.Award)) is { Refused: true } refusal ? refusal : Tell(player, [row]);
    }

    static int Progress(Player player, AchievementRow row) => Math.Min(player.Counters[deeds.For((int)row.Deed)], row.Times);

    static Result Tell(Player player, AchievementRow[] rows)
    {
        player.Send(new FrameWriter(eG2CType.G2C_NotifyAchievementChange).I32(rows.Length).All(rows, (w, row) =>
            w.U32(row.Id).I32(Progress(player, row)).Bool(Progress(player, row) == row.Times).Bool(player.Counters.Has(claimed.For(row.Id)))));
        return Result.Answered;
    }
}
