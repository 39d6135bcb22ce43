namespace Qinglan;

/// <summary>Holds what the treasure turntable exchanges, for now.</summary>
sealed partial class TreasureTurnTableDialManager
{
    public static TreasureTurnTableDialManager Instance => One<TreasureTurnTableDialManager>.Instance;

    public Dictionary<int, TreasureTurnTableExchangeVo> TreasureTurnTableHash { get; } = [];
}
