namespace Realm;

enum PacketAudience : byte { World = 1, Guild = 2 }

/// <summary>Diamonds that are split among the first who grab.</summary>
/// <param name="Guild">0 for a packet to the whole world.</param>
/// <param name="Expires">By <see cref="Server.UnixTime"/>.</param>
sealed record RedPacket(uint Id, uint Giver, string GiverName, uint Guild, string Blessing, int Diamonds, int Shares, uint Expires)
{
    public sealed record Share(uint Role, string Name, int Diamonds);

    /// <summary>In the order of grabbing.</summary>
    public List<Share> Taken { get; } = [];

    public PacketAudience Audience => Guild == 0 ? PacketAudience.World : PacketAudience.Guild;
    public bool IsEmpty => Taken.Count >= Shares;
    public int DiamondsLeft => Diamonds - Taken.Sum(share => share.Diamonds);

    public bool WasTakenBy(Role role) => Taken.Exists(share => share.Role == role.Id);
    public bool IsFor(Role role) => Guild == 0 || Guild == role.Looks.Guild;

    /// <summary>The next share, which is not taken yet.</summary>
    public Share Draw(Role role, Random dice) => new(role.Id, role.Name, RedPacketRules.NextShare(DiamondsLeft, Shares - Taken.Count, dice));
}

[Saved("redpackets")]
sealed class RedPackets : IKeepsIds
{
    /// <summary>The oldest first.</summary>
    public List<RedPacket> All { get; } = [];

    /// <summary>When a resident gives the next one.</summary>
    public uint NextOfResidents { get; set; }

    public IEnumerable<(string, ulong)> KeptIds() => All.Select(packet => ("redpacket", (ulong)packet.Id));
}
