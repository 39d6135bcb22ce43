namespace Realm;

static class RedPacketService
{
    public const uint KeptSeconds = 24 * 3600;

    /// <summary>Adds a red packet. Its diamonds must already have been paid.</summary>
    public static RedPacket PutUpPacket(this Server server, Role giver, uint guild, string blessing, int diamonds, int shares)
    {
        var packet = new RedPacket(server.NewId("redpacket"), giver.Id, giver.Name, guild, blessing, diamonds, shares,
            Expires: server.UnixTime + KeptSeconds);
        server.State<RedPackets>().All.Add(packet);
        return packet;
    }

    /// <summary>Gives the player a share. The packet must not be empty, and he must not have had a share of it.</summary>
    public static Result TakeShare(this Player player, RedPacket packet)
    {
        var share = packet.Draw(player.Role, Dice.Shared);
        if (player.Give(Money.Of(eGoldType.zuanshi, share.Diamonds)) is { Refused: true } refusal) return refusal;
        packet.Taken.Add(share);
        player.Send(RedPacketMessages.Grabbed(packet, share.Diamonds));
        if (!packet.IsEmpty) return Result.Answered;
        RedPacketRequests.TellLists(player.Server, packet);
        if (packet.Taken.MaxBy(taken => taken.Diamonds) is { } best)
            player.Server.TellAudience(packet, ChatChannel.Top, $"[f6d861]{packet.GiverName}[-]的红包已被抢光，[f6d861]{best.Name}[-]手气最佳！");
        return Result.Answered;
    }

    public static void TellAudience(this Server server, RedPacket packet, ChatChannel channel, string news)
    {
        foreach (var player in server.Players.Values.Where(player => packet.IsFor(player.Role))) player.Tell(news, channel);
    }

    [OnEnter]
    public static void RefundAtEntering(Player player)
    {
        if (player.Resident is null) RefundExpired(player.Server);
    }

    /// <summary>Removes expired red packets. The diamonds that nobody has grabbed go back to the giver.</summary>
    [OnNewDay]
    public static void RefundExpired(Server server)
    {
        var packets = server.State<RedPackets>().All;
        foreach (var packet in packets.FindAll(packet => server.Credible(packet.Expires, KeptSeconds) <= server.UnixTime))
        {
            packets.Remove(packet);
            if (packet.DiamondsLeft > 0 && server.Roles.Find(packet.Giver) is { } giver)
                server.SendMail(giver, "红包退回", $"你的红包过了一天，还有{packet.Shares - packet.Taken.Count}份无人领取。剩余的灵玉如数奉还。",
                    [Money.Of(eGoldType.zuanshi, packet.DiamondsLeft)]);
        }
    }
}
