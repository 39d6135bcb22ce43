namespace Realm;

enum PacketAudience : byte { World = 1, Guild = 2 }

/// <summary>A red packet: diamonds that are split among the first players who grab a share.</summary>
/// <param name="Guild">The guild whose members may grab a share; 0 for the whole world.</param>
/// <param name="Expires">When the packet expires, by <see cref="Server.UnixTime"/>.</param>
sealed record RedPacket(uint Id, uint Giver, string GiverName, uint Guild, string Blessing, int Diamonds, int Shares, uint Expires)
{
    public sealed record Share(uint Role, string Name, int Diamonds);

    /// <summary>The shares that were grabbed, the first one first.</summary>
    public List<Share> Taken { get; } = [];

    public PacketAudience Audience => Guild == 0 ? PacketAudience.World : PacketAudience.Guild;
    public bool IsEmpty => Taken.Count >= Shares;
    public int DiamondsLeft => Diamonds - Taken.Sum(share => share.Diamonds);

    public bool WasTakenBy(Role role) => Taken.Exists(share => share.Role == role.Id);
    public bool IsFor(Role role) => Guild == 0 || Guild == role.Looks.Guild;

    /// <summary>Draws the next share for a role, without giving it yet.</summary>
    public Share Draw(Role role, Random dice) => new(role.Id, role.Name, RedPacketRules.NextShare(DiamondsLeft, Shares - Taken.Count, dice));
}

[Saved("redpackets")]
sealed class RedPackets : IKeepsIds
{
    /// <summary>All red packets, the oldest first.</summary>
    public List<RedPacket> All { get; } = [];

    /// <summary>When a resident gives the next red packet.</summary>
    public uint NextOfResidents { get; set; }

    public IEnumerable<(string, ulong)> KeptIds() => All.Select(packet => ("redpacket", (ulong)packet.Id));
}
