namespace Qinglan;

/// <summary>Holds the lines of the maps for now.</summary>
[Unbuilt]
sealed class ChannelManager
{
    public static ChannelManager Instance => One<ChannelManager>.Instance;

    public Dictionary<int, ChannelVo> ChannelHash { get; } = [];
    /// <summary>The line on which the player is; null until the server has named it.</summary>
    public ChannelVo? CurLine { get; set; }

    [Unbuilt] public void AskLines() => FastOpenManager.Open("ui_channel");
}
