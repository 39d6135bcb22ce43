namespace Qinglan;

/// <summary>Holds the experience that the heavenly book gives, for now.</summary>
[Unbuilt]
sealed class TianshuManager
{
    public static TianshuManager Instance => One<TianshuManager>.Instance;

    /// <summary>By kind * 10000 + level of the player, and again by the level.</summary>
    public Dictionary<int, Dictionary<int, int>> expDic { get; } = [];

    /// <summary>Books bought today.</summary>
    public int BuyTime;

    [Unbuilt] public void OpenTianshuJd() => FastOpenManager.Open("ui_tishu_jd");
    [Unbuilt] public void OpenTianShuDh() => FastOpenManager.Open("ui_tishu");
    [Unbuilt] public void OpenTianshuBuy() => FastOpenManager.Open("ui_tianshuBuy");
}
