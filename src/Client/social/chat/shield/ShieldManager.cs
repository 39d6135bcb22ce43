namespace Qinglan;

enum ChannelGroup { System, World, Nearby, Guild, Team, Recruiting, Whisper, Camp }

/// <summary>Which channels the strip of the main window shows. Every run begins with all of them.</summary>
sealed class ShieldManager
{
    public static ShieldManager Instance => One<ShieldManager>.Instance;

    /// <summary>By <see cref="ChannelGroup"/>.</summary>
    public readonly bool[] _acceptChannel = [.. Enum.GetValues<ChannelGroup>().Select(_ => true)];
}

/// <summary>Layouts and scripts may name it; it does nothing.</summary>
sealed class ShieldVo : Component;

/// <summary>Tells scripts which contents of the game are hidden.</summary>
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
