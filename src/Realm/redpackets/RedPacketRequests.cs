/*
 * Answers the client's requests to give, list, grab and inspect red packets. Requests find packets
 * through Visible, which hides expired ones and those of other guilds. Give takes the diamonds,
 * stores the packet and announces it; Grab leaves the payout to TakeShare, which calls TellLists
 * once the last share is gone.
 */
using static Rules.RedPacketRules;

namespace Realm;

static class RedPacketRequests
{
    const Result NoGuild = (Result)(-99990300), OutOfBounds = (Result)(-99990301), HasExpired = (Result)(-99990302);
    /// <summary>
    /// Must stay within 255, as the list's head holds the count in one byte.
    /// </summary>
    const int MostListed = 40;

    [Answers(eC2GType.C2G_GCAskActiveRedPacket)]
    public static Result Give(Player player, ref FrameReader r)
    {
        var (audience, shares, diamonds) = ((PacketAudience)r.U8(), r.U8(), r.I32());
        string blessing = PlayerText.Line(r.Text(RedPacketMessages.BlessingWidth), RedPacketRules.LongestBlessing);
        if (!Enum.IsDefined(audience)) return Result.Invalid;
        if (player.Level < GiverLevel) return Result.LevelTooLow;
        if (shares is < LeastShares or > MostShares || diamonds is < LeastDiamonds or > MostDiamonds) return OutOfBounds;
        // In a packet, guild 0 means the whole world. Without the refusal below, a guild packet
        // from a player who has no guild would be open to everybody.
        uint guild = audience == PacketAudience.Guild ? player.Role.Looks.Guild : 0;
        if (audience == PacketAudience.Guild && guild == 0) return NoGuild;
        if (!player.MaySpeak()) return Result.TooFast;
        // The payment comes after the other checks, so none of them can refuse once the diamonds
        // are taken, and before PutUpPacket, which charges nothing itself.
        if (player.Exchange([Money.Diamonds(diamonds)], [], isSpending: false) is { Refused: true } refusal) return refusal;

        var server = player.Server;
        var packet = server.PutUpPacket(player.Role, guild, blessing, diamonds, shares);
        server.TellAudience(packet, ChatChannel.AnnouncementAndSystem,
            $"[f6d861]{player.Role.Name}[-]发了一个[fcb136]{diamonds}灵玉[-]的红包，快去抢吧！");
        ResidentPackets.Attract(server, packet.Id);
        TellLists(server, packet);
        return Result.Done;
    }

    /// <summary>Sends all red packets, although the client names the newest one that it holds, as older ones may have been emptied since.</summary>
    [Answers(eC2GType.C2G_GCAskRedPapperList, Skips = 8)]
    public static Result List(Player player, ref FrameReader r)
    {
        var audience = (PacketAudience)r.U8();
        if (!Enum.IsDefined(audience)) return Result.Invalid;
        // Both calls change the stored packets, so they must come before the list is built.
        RedPacketService.RefundExpired(player.Server);
        ResidentPackets.GiveWhatIsDue(player.Server);
        TellList(player, audience);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAskLootRedPapper)]
    public static Result Grab(Player player, ref FrameReader r)
    {
        var (audience, id) = ((PacketAudience)r.U8(), r.U64());
        var packet = Find(player, id);
        // Checked before emptiness, so a player who had a share is told so even when the packet is
        // used up. TakeShare relies on both checks.
        if (packet is not null && packet.WasTakenBy(player.Role)) return Result.AlreadyClaimed;
        if (packet is { IsEmpty: false }) return player.TakeShare(packet);
        // Reached when the packet is emptied, expired, unknown or meant for another guild.
        player.Send(RedPacketMessages.TooLate(audience, id));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAskRedPapperFact)]
    public static Result Takers(Player player, ref FrameReader r)
    {
        r.Skip(sizeof(PacketAudience));
        if (Find(player, r.U64()) is not { } packet) return HasExpired;
        player.Send(RedPacketMessages.Takers(packet));
        return Result.Answered;
    }

    /// <summary>Sends the list to all players who may grab a share of this packet, as their windows may be open.</summary>
    public static void TellLists(Server server, RedPacket packet)
    {
        foreach (var player in server.Players.Values.Where(player => packet.IsFor(player.Role))) TellList(player, packet.Audience);
    }

    /// <summary>Sends the list of red packets. If there are too many, emptied ones are left out first.</summary>
    static void TellList(Player player, PacketAudience audience)
    {
        // False sorts before true, so packets with shares left come first, the newest leading. Of
        // 30 open and 20 emptied ones, all 30 and the 10 newest emptied ones are sent.
        var packets = Visible(player).Where(packet => packet.Audience == audience)
            .OrderBy(packet => packet.IsEmpty).ThenByDescending(packet => packet.Id).Take(MostListed).ToList();
        player.Send(RedPacketMessages.List(audience, packets));
        foreach (var packet in packets.Where(packet => packet.WasTakenBy(player.Role))) player.Send(RedPacketMessages.Received(packet));
    }

    static RedPacket? Find(Player player, ulong id) => Visible(player).FirstOrDefault(packet => packet.Id == id);

    /// <summary>
    /// Expired packets are hidden from the very second of Expires, even while they are still stored
    /// and await their refund. The player's present guild counts, so one who leaves it no longer
    /// finds its packets.
    /// </summary>
    static IEnumerable<RedPacket> Visible(Player player) =>
        player.Server.State<RedPackets>().All.Where(packet => packet.IsFor(player.Role) && packet.Expires > player.Server.UnixTime);
}
