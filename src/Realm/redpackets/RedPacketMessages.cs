namespace Realm;

static class RedPacketMessages
{
    public const int BlessingWidth = 40;

    /// <summary>The list of red packets for an audience. It replaces all packets of this audience that the client holds.</summary>
    public static FrameWriter List(PacketAudience audience, List<RedPacket> packets) =>
        ListHead(audience, packets.Count, hasReceived: false, oldest: packets.Count > 0 ? packets.Min(packet => packet.Id) : ulong.MaxValue)
            .All(packets, (w, packet) => w.U64(packet.Id).Bool(!packet.IsEmpty)
                .Text(packet.GiverName, Role.NameLength).CutText(packet.Blessing, BlessingWidth));

    /// <summary>Tells the client that its player has already had a share of this packet. A list has room for only one such packet, so each needs a
    /// message of its own.</summary>
    public static FrameWriter Received(RedPacket packet) => ListHead(packet.Audience, 0, hasReceived: true, oldest: 0).U64(packet.Id);

    public static FrameWriter Grabbed(RedPacket packet, int diamonds) => new FrameWriter(eG2CType.G2C_NotifyRedPacketAmount)
        .Bool(true).U8((byte)packet.Audience).U64(packet.Id).I32(diamonds).Bool(!packet.IsEmpty);

    public static FrameWriter TooLate(PacketAudience audience, ulong id) =>
        new FrameWriter(eG2CType.G2C_NotifyRedPacketAmount).Bool(false).U8((byte)audience).U64(id);

    /// <summary>The players who have grabbed a share of the packet. The client shows the first one as the luckiest and the second as the
    /// unluckiest.</summary>
    public static FrameWriter Takers(RedPacket packet)
    {
        var shares = packet.Taken.OrderByDescending(share => share.Diamonds).ToList();
        if (shares is [var best, .. var others, var worst]) shares = [best, worst, .. others];
        return new FrameWriter(eG2CType.G2C_NotifyRedPacketNameList).U64(packet.Id).U8((byte)packet.Audience).I32(packet.Diamonds)
            .U8((byte)shares.Count).All(shares, (w, share) => w.Text(share.Name, Role.NameLength).I32(share.Diamonds));
    }

    static FrameWriter ListHead(PacketAudience audience, int count, bool hasReceived, ulong oldest) =>
        new FrameWriter(eG2CType.G2C_NotifyRedPapperList).Bool(true).U8((byte)audience).U8((byte)count).Bool(hasReceived).U64(oldest);
}
