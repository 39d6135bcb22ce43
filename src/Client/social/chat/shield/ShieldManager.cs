namespace Qinglan;

enum ChannelGroup { System, World, Nearby, Guild, Team, Recruiting, Whisper, Camp }

/// <summary>Keeps which channels the chat strip of the main window shows. After each start of the game, all of them are shown.</summary>
sealed class ShieldManager
{
    public static ShieldManager Instance => One<ShieldManager>.Instance;

    /// <summary>Whether each group of channels is shown, in the order of <see cref="ChannelGroup"/>.</summary>
    public readonly bool[] _acceptChannel = [.. Enum.GetValues<ChannelGroup>().Select(_ => true)];
}

/// <summary>Does nothing, but layouts and scripts may refer to it.</summary>
sealed class ShieldVo : Component;

/// <summary>Tells scripts which features of the game are hidden.</summary>
sealed class ShieldContentManager
{
    public static ShieldContentManager Instance => One<ShieldContentManager>.Instance;

    public bool isShieldContent(string name)
    {
        var shieldTable = ConfigDataManager.GetInstance().readShieldContent.getData();
        return Enumerable.Range(1, shieldTable.Count).Select(id => shieldTable.GetValueOrDefault(id))
            .FirstOrDefault(row => row is { name.Length: > 0 } && row.name == name)?.isShield == 1;
    }
}
