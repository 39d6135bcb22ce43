namespace Realm;

/// <summary>Residents give a few small packets a day, and grab those of players.</summary>
static class ResidentPackets
{
    const uint SecondsBetweenPackets = 6 * 3600;
    const double SecondsBetweenGrabs = 3;

    static readonly string[] blessings =
    [
        "恭喜发财，万事如意！", "强化成功，散财庆祝", "初来乍到，请多关照", "江湖路远，同去同归", "抓到灵宠啦，同喜同喜", "今日手气好，分你一半",
    ];

    /// <summary>Adds the packets that residents have to give, as soon as a player looks at the list. They look as if they had been given in the hours
    /// before: some shares are gone, and all shares of the oldest packet.</summary>
    public static void GiveWhatIsDue(Server server)
    {
        var (state, now) = (server.State<RedPackets>(), server.UnixTime);
        state.NextOfResidents = server.Credible(state.NextOfResidents, SecondsBetweenPackets);
        if (now < state.NextOfResidents || server.Residents.All.Count < RedPacketRules.LeastShares) return;
        uint mostAtOnce = RedPacketService.KeptSeconds / SecondsBetweenPackets;
        uint due = Math.Min((now - state.NextOfResidents) / SecondsBetweenPackets + 1, mostAtOnce);
        state.NextOfResidents = now + SecondsBetweenPackets;
        int firstBlessing = Dice.Shared.Next(blessings.Length);
        for (int i = 0; i < due; i++)
            Give(server, blessings[(firstBlessing + i) % blessings.Length], emptied: i == 0 && due == mostAtOnce);
    }

    /// <summary>Lets residents grab shares of a packet one after the other, slowly enough for players to get some too.</summary>
    public static void Attract(Server server, uint packetId) => server.Timers.Every(SecondsBetweenGrabs, () =>
    {
        if (server.State<RedPackets>().All.Find(packet => packet.Id == packetId) is not { IsEmpty: false } packet) return false;
        var waiting = server.Residents.Online.Where(resident => packet.IsFor(resident.Role) && !packet.WasTakenBy(resident.Role)).ToList();
        return waiting.Count > 0 && waiting[Dice.Shared.Next(waiting.Count)].TakeShare(packet) == Result.Answered;
    });

    static void Give(Server server, string blessing, bool emptied)
    {
        var residents = server.Residents.All.ToArray();
        Dice.Shared.Shuffle(residents);
        if (Array.Find(residents, role => role.Level >= RedPacketRules.GiverLevel) is not { } giver) return;
        var packet = server.PutUpPacket(giver, guild: 0, blessing, RedPacketRules.LeastDiamonds, RedPacketRules.LeastShares);
        foreach (var taker in residents.Take(emptied ? packet.Shares : Dice.Shared.Next(3, packet.Shares - 3)))
            packet.Taken.Add(packet.Draw(taker, Dice.Shared));
    }
}
