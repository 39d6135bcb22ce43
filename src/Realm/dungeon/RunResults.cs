namespace Realm;

[Table("GateCard")]
sealed record CardRow(Goods Prize, int Weight);

/// <summary>The award window after an instance, and the cards that the player turns after it: one card for each star.</summary>
static class RunResults
{
    public sealed class LastRun
    {
        public int Stars, Seconds, Cards, Flips;
    }

    public sealed record Belongings(uint Level, ulong Experience, int Gold)
    {
        public static Belongings Of(Role role) => new(role.Level, role.Exp, role.Purse[eGoldType.gold]);
    }

    /// <summary>Tells the client what the player owned before the run, so that it can show later what the run has added.</summary>
    /// <param name="before">What the player owned when he first entered this run; null if the run begins only now.</param>
    public static void Begin(Player player, Belongings? before = null)
    {
        before ??= Belongings.Of(player.Role);
        player.Transient<LastRun>().Cards = 0;
        player.Send(ScriptMessages.Of(ScriptType.BeginRun, before.Level, (uint)before.Gold, $"{before.Experience}"));
    }

    /// <summary>Grades the run without opening the award window, for players who do not see it.</summary>
    public static void Grade(Player player, uint map, int seconds, bool revived)
    {
        var run = player.Transient<LastRun>();
        bool hasCards = player.Server.Row<MapRow>(map)?.Kind != TeamDungeons.MapKind;
        (run.Stars, run.Seconds, run.Flips) = (GateRules.Stars(revived, seconds), seconds, 0);
        run.Cards = hasCards ? run.Stars : 0;
    }

    /// <summary>Opens the award window. It only shows the goods: the caller must already have given them.</summary>
    public static void Show(Player player, int seconds, bool revived, IEnumerable<Goods> goods)
    {
        Grade(player, player.Role.Place.Map, seconds, revived);
        player.Send(ScriptMessages.Of(ScriptType.EndRun, (uint)seconds, revived ? 1u : 0, Pairs(goods.Where(IsItem))));
    }

    /// <summary>Whether the goods are listed among the items. Gold and experience are not, as they have lines of their own in the windows.</summary>
    public static bool IsItem(Goods goods) => goods.Item != Money.Gold(1).Item && goods.Item != Money.Experience(1).Item;

    public static string Pairs(IEnumerable<Goods> goods) => string.Join(',', goods.Select(one => $"{one.Item},{one.Count}"));

    /// <summary>The gains and the time in the client's report are not trusted. The realm answers with its own grade.</summary>
    [Answers(eC2GType.C2G_PassGate, Skips = 29)]
    public static Result HearReport(Player player, ref FrameReader r)
    {
        if (player.Transient<LastRun>() is { Stars: > 0 } run)
            player.Send(new FrameWriter(eG2CType.G2C_GSNotifyGateStar).U8((byte)run.Stars).U32((uint)run.Seconds));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCCopyMapOpenCardReq, Skips = 1)]
    public static Result TurnCard(Player player, ref FrameReader r)
    {
        var run = player.Transient<LastRun>();
        bool allowed = run.Flips < run.Cards;
        var prize = allowed ? Turn(player) : new(0, 0);
        if (allowed) player.Grant(prize);
        player.Send(new FrameWriter(eG2CType.GS2G_GCCopyMapOpenCardRes)
            .I32((int)(allowed ? Result.Done : Result.LimitReached)).U8((byte)run.Flips).U32(prize.Item).U16((ushort)prize.Count));
        return allowed ? Result.Answered : Result.LimitReached;
    }

    /// <summary>Turns the cards that are left when a player leaves the run, and returns their prizes.</summary>
    public static Goods[] TurnRest(Player player)
    {
        var run = player.Transient<LastRun>();
        return [.. Enumerable.Range(run.Flips, Math.Max(run.Cards - run.Flips, 0)).Select(_ => Turn(player))];
    }

    static Goods Turn(Player player)
    {
        player.Transient<LastRun>().Flips++;
        return Prizes.Draw(player.Server.Rows<CardRow>(), row => row.Weight).Prize;
    }
}
