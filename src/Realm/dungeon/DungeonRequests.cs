namespace Realm;

static class DungeonRequests
{
    /// <summary>The client repeats this request until it has an answer. The answer closes the client's windows, so it is sent before the chest opens
    /// new ones.</summary>
    [Answers(eC2GType.C2G_BoxDropGoods, Skips = 5)]
    public static Result OpenBox(Player player, ref FrameReader r)
    {
        player.Send(new FrameWriter(eG2CType.G2C_NotifyDisplayGateIncome));
        (player.Instance as RoomInstance)?.OpenChest(player);
        return Result.Answered;
    }

    /// <summary>The client repeats its report of rooms and floors until it is answered. Its contents are ignored, as the realm counts rooms and
    /// floors itself.</summary>
    [Answers(eC2GType.C2G_ReportTowerInstanceScore, Skips = 4)]
    public static Result HearFloorReport(Player player, ref FrameReader r) => Result.Done;
}
