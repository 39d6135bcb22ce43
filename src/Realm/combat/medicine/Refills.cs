namespace Realm;

/// <summary>Sells health and mana for gold, one coin for each point.</summary>
static class Refills
{
    const Result NothingMissing = (Result)(-99990166);

    [Answers(eC2GType.C2G_AskBuyHPVessel)]
    public static Result BuyHealth(Player player, ref FrameReader r) => Buy(player, eItemType.eHPMedicine, r.U32());

    [Answers(eC2GType.C2G_AskBuyMPVessel)]
    public static Result BuyMana(Player player, ref FrameReader r) => Buy(player, eItemType.eMPMedicine, r.U32());

    /// <summary>The player pays only for what he lacks. Refills are not sold in matches and duels, which the richer player would win.</summary>
    static Result Buy(Player player, eItemType kind, uint wanted)
    {
        if (!player.Recovers || player.Instance is Match) return Result.NotUsableHereNow;
        int points = (int)Math.Min(wanted, player.Missing(kind));
        if (points < 1) return NothingMissing;
        if (player.Pay(Money.Gold(points)) is { Refused: true } refusal) return refusal;
        player.Restore(kind, points);
        player.Send(ScriptMessages.Notice($"花费{points}金币"));
        return Result.Answered;
    }
}
