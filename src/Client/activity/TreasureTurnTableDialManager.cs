namespace Qinglan;

/// <summary>Holds what the treasure turntable exchanges, for now.</summary>
[Unbuilt]
sealed partial class TreasureTurnTableDialManager
{
    public static TreasureTurnTableDialManager Instance => One<TreasureTurnTableDialManager>.Instance;

    public Dictionary<int, TreasureTurnTableExchangeVo> TreasureTurnTableHash { get; } = [];

    /// <summary>The page of exchanges is up; only there are divine weapons previewed.</summary>
    [Unbuilt] public bool isOpenDuoBaoDuiHuan;
}
