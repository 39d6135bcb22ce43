using static Qinglan.EGiftState;
using static Qinglan.ERechargeActivityType;

namespace Qinglan;

// Keeps what the server reports about recharging and spending, for the welfare hub and for the recharge window.
partial class SignInManager
{
    public const int RechargeGiftWaits = 1, RechargeGiftTaken = 2;
    /// <summary>The length of the server's lists of claimed gifts. The first row of the growth fund's list is no step of the fund.</summary>
    public const int MostGifts = 20;

    /// <summary>The IDs of the rows that the player has claimed, for the sum of recharges and for the diamonds spent.</summary>
    readonly HashSet<int> _totalRecharges = [], _costs = [];
    /// <summary>How often the player has paid each amount that brings an award, up to the number of awards for it; and how often he has claimed each
    /// row.</summary>
    readonly Dictionary<int, int> _historySingleRecharges = [], _singleRecharges = [];

    /// <summary>The states of the gifts, by the ID of their row: 1 if the gift is claimed.</summary>
    public readonly int[] bGrowthFundGift = new int[MostGifts], bRechargeGift = new int[MostGifts];
    /// <summary>The states of the daily packs: 0 until the player has bought the pack.</summary>
    public readonly int[] bRechargeDayGift = new int[RechargeManage.DailyPacks];
    /// <summary>All diamonds that the player has ever bought, the days left of the white and of the purple membership, and the state of the gift for
    /// the first recharge.</summary>
    public int uRechargeAdd, uVIPMonthEndDay1, uVIPSeasonEndDay2, firstRecharge;
    public bool bGrowthFund;
    /// <summary>The product that the pay window sells.</summary>
    public RechargeItem? buyItem;

    public Dictionary<int, TotalRechargeVo> TotalRechargeHash { get; } = [];
    public Dictionary<int, TotalCostVo> TotalCostHash { get; } = [];
    public Dictionary<int, SingleRechargeVo> SingleRechargeHash { get; } = [];
    public Dictionary<int, BackAwardVo> BackAwardHash { get; } = [];
    public Dictionary<int, GrowUpVo> GrowUpBonusHash { get; } = [];

    /// <summary>Yuan paid and diamonds spent while the activities run.</summary>
    public int TotalRecharge { get; set => SetTotal(ref field, value); }
    public int TotalCost { get; set => SetTotal(ref field, value); }

    public void AddTotalRecharge(int totalID) => _totalRecharges.Add(totalID);
    public void AddTotalCost(int costID) => _costs.Add(costID);
    public void AddSingleRecharge(int id, int times) => _singleRecharges[id] = times;
    public void ClearHistorySingleRecharge() => _historySingleRecharges.Clear();

    public void AddHistorySingleRecharge(int val)
    {
        _historySingleRecharges[val] = _historySingleRecharges.GetValueOrDefault(val) + 1;
        RefreshActiveNotify();
    }

    public bool IsInSingleRecharge(int id) => _singleRecharges.ContainsKey(id);
    public bool IsInTotalRecharge(int id) => _totalRecharges.Contains(id);
    public bool IsInTotalCost(int id) => _costs.Contains(id);

    /// <summary>Called when the role's data is cleared, and before the server's report of all claims is stored, as the old claims may belong to an
    /// earlier run of the activity.</summary>
    public void ForgetClaims(ERechargeActivityType type)
    {
        if (type == eRAT_Total) _totalRecharges.Clear();
        else if (type == eRAT_Cost) _costs.Clear();
        else if (type == eRAT_Single) _singleRecharges.Clear();
    }

    public int TimesClaimed(SingleRechargeVo vo) =>
        _historySingleRecharges.ContainsKey(vo.singleRecharge) ? _singleRecharges.GetValueOrDefault(vo.id) : 0;

    public EGiftState GetSingleRechargeAwardState(SingleRechargeVo vo) =>
        StateOf(_historySingleRecharges.TryGetValue(vo.singleRecharge, out int paid), TimesClaimed(vo) >= Math.Min(paid, vo.maxTimes));

    public EGiftState GetTotalRechargeAwardState(TotalRechargeVo vo) => StateOf(TotalRecharge >= vo.totalRecharge, IsInTotalRecharge(vo.id));
    public EGiftState GetTotalCostAwardState(TotalCostVo vo) => StateOf(TotalCost >= vo.cost, IsInTotalCost(vo.id));

    public bool IsHaveNotify_SingleRechargeAward() => Any(SingleRechargeHash, static row => Instance.GetSingleRechargeAwardState(row) == eGiftState_CanReceive);
    public bool IsHaveNotify_TotalRechargeAward() => Any(TotalRechargeHash, static row => Instance.GetTotalRechargeAwardState(row) == eGiftState_CanReceive);
    public bool IsHaveNotify_TotalCostAward() => Any(TotalCostHash, static row => Instance.GetTotalCostAwardState(row) == eGiftState_CanReceive);

    /// <summary>Handles the result of a claim.</summary>
    public void RefreshRecharge(int id, ERechargeActivityType type, EReceiveState state)
    {
        if (state != EReceiveState.eRS_Success) return;
        if (type == eRAT_Total) AddTotalRecharge(id);
        else if (type == eRAT_Single) AddSingleRecharge(id, _singleRecharges.GetValueOrDefault(id) + 1);
        else if (type == eRAT_Cost) AddTotalCost(id);
        if (type is eRAT_Total or eRAT_Single or eRAT_Cost)
            Gate.Send(MsgConstant.MSG_SIGNIN_REFRESH_NOTIFY,
                type == eRAT_Total ? EAwardType.eTotalRechargeAward : type == eRAT_Cost ? EAwardType.eTotalCostAward : EAwardType.eSingleRecharge);
        Gate.Send(MsgConstant.MSG_RECHARGE_REFRESH_RECHARGE, type);
        RefreshActiveNotify();
    }

    static EGiftState StateOf(bool reached, bool claimed) => !reached ? eGiftState_None : claimed ? eGiftState_HaveReceived : eGiftState_CanReceive;

    void SetTotal(ref int total, int value)
    {
        if (total == value) return;
        total = value;
        RefreshActiveNotify();
    }
}
