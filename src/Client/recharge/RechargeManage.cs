namespace Qinglan;

/// <summary>The products that cost money, grouped by the place where they are shown, and the cards that the player owns.</summary>
sealed class RechargeManage
{
    public const int MonthCard = 0, LifetimeCard = 1, GiftPack = 2, DiamondPack = 3;
    public const int DailyGroup = 1, DailyPacks = 3;
    const uint DayGiftAction = 90360001;

    readonly List<List<int>> RechargeItemData = [];
    readonly int[] GiftItem = new int[DailyPacks];
    bool bReq;

    /// <summary>True if the player owns the lifetime card.</summary>
    public bool _bUItimateVip;
    public bool _FristItem;
    /// <summary>The days that are left of the player's month card.</summary>
    public int _vipLastDays;
    /// <summary>The IDs of the bought products whose first purchase brings more than later ones, from index 1 on.</summary>
    public readonly int[] _fristRechargeID = new int[10];

    public static RechargeManage Instance => One<RechargeManage>.Instance;
    public static IReadOnlyDictionary<int, RechargeItem> Products => ConfigDataManager.GetInstance()._readRecharge.getData();

    public RechargeView? getRechargeView { get; set; }
    /// <summary>The play money, in yuan, that the player may still spend on products.</summary>
    public uint Allowance { get; set; }

    public void ApplyData(RechargeItem? ri)
    {
        if (ri is null) return;
        while (RechargeItemData.Count <= ri.show) RechargeItemData.Add([]);
        RechargeItemData[ri.show].Add(ri.m_nID);
    }

    /// <summary>The product IDs of a group; null if there is no group with this number.</summary>
    public List<int>? GetRechargeData(int type) => RechargeItemData.ElementAtOrDefault(type);

    public void updateFrame()
    {
        if (getRechargeView.Exists) getRechargeView.updateReChargeView();
    }

    /// <summary>Used by scripts: asks the server which items the daily packs show. Only the first call has an effect.</summary>
    public void RequestLua()
    {
        if (!bReq) LuaAction.sendAction(DayGiftAction, 0, 0);
        bReq = true;
    }

    public void SetDayGiftItem(int index, int value) => GiftItem[index] = value;
    public int GetDayGiftItem(int index) => GiftItem[index];
}
