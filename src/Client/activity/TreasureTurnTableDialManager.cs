namespace Qinglan;

/// <summary>Holds what the treasure turntable exchanges, for now.</summary>
[Unbuilt]
sealed partial class TreasureTurnTableDialManager
{
    public static TreasureTurnTableDialManager Instance => One<TreasureTurnTableDialManager>.Instance;

    public Dictionary<int, TreasureTurnTableExchangeVo> TreasureTurnTableHash { get; } = [];
}
