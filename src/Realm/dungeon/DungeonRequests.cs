namespace Realm;

static class DungeonRequests
{
    /// <summary>The client repeats this until it has an answer. That closes its windows, so it comes before what the chest shows.</summary>
    [Answers(eC2GType.C2G_BoxDropGoods, Skips = 5)]
    public static Result OpenBox(Player player, ref FrameReader r)
    {
        player.Send(new FrameWriter(eG2CType.G2C_NotifyDisplayGateIncome));
        (player.Instance as RoomInstance)?.OpenChest(player);
        return Result.Answered;
    }

    /// <summary>The realm counts rooms and floors itself; the answer only ends the client's repeating.</summary>
    [Answers(eC2GType.C2G_ReportTowerInstanceScore, Skips = 4)]
    public static Result HearFloorReport(Player player, ref FrameReader r) => Result.Done;
}
