namespace Qinglan;

/// <summary>Holds the tables of the recharge window for now.</summary>
[Unbuilt]
sealed class RechargeManager
{
    public static RechargeManager Instance => One<RechargeManager>.Instance;

    public Dictionary<int, FirstChargeVo> FirstChargeHash { get; } = [];
    public Dictionary<int, RechargeActivyOpen> OpenHash { get; } = [];
    public Dictionary<int, RechargeNormlVo> AwardHash { get; } = [];
    public Dictionary<int, RechargeSpecialVo> SpecialHash { get; } = [];

    public RechargeActivyOpen? GetOpenData(int key, bool add) => OpenHash.Row(key, add);
    public RechargeNormlVo? GetAwardData(int key, bool add) => AwardHash.Row(key, add);
    public RechargeSpecialVo? GetAwardData2(int key, bool add) => SpecialHash.Row(key, add);

    [Unbuilt] public void OpenRecharge() => FastOpenManager.Open("ui_charge");
    [Unbuilt] public void openWindow() => FastOpenManager.Open("ui_firstCharge");

    /// <summary>Diamonds bought today, and spent in all.</summary>
    public uint DailyBuyDiamond, SumCostDiamond;
}
