namespace Realm;

static class DungeonRequests
{
    /// <summary>The client repeats this until it has an answer.</summary>
    [Answers(eC2GType.C2G_BoxDropGoods)]
    public static Result OpenBox(Player player, ref FrameReader r)
    {
        (player.Instance as RoomInstance)?.OpenChest(player);
        player.Send(new FrameWriter(eG2CType.G2C_NotifyDisplayGateIncome));
        return Result.Answered;
    }
}
