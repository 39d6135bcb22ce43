namespace Qinglan;

/// <summary>The war of the guilds, to be written.</summary>
[Unbuilt]
sealed partial class GuildWarManager
{
    public static GuildWarManager Instance => One<GuildWarManager>.Instance;

    public bool isAskRelive;

    /// <summary>The cell of the flag.</summary>
    public int x, y;

    public string redguildname = "", blueguildname = "", FlagOwnerName = "";
    public uint flagowerId, holdtime;
    public int minePoint, otherPoint, _lastFindPathPosX, _lastFindPathPosY;
}
