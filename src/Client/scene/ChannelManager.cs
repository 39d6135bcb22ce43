namespace Qinglan;

/// <summary>Holds the lines of the maps for now.</summary>
sealed partial class ChannelManager
{
    public static ChannelManager Instance => One<ChannelManager>.Instance;

    public Dictionary<int, ChannelVo> ChannelHash { get; } = [];
}
