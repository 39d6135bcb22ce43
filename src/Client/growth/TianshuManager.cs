namespace Qinglan;

/// <summary>Holds the experience that the heavenly book gives, for now.</summary>
sealed partial class TianshuManager
{
    public static TianshuManager Instance => One<TianshuManager>.Instance;

    /// <summary>By kind * 10000 + level of the player, and again by the level.</summary>
    public Dictionary<int, Dictionary<int, int>> expDic { get; } = [];
}
