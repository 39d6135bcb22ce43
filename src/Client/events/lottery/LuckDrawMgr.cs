namespace Qinglan;

enum eLKCostType { kLKCT_NULL, kLKCT_GOLD, kLKCT_DIAMOND }

readonly record struct sLotteryItem(uint m_un32ItemID, uint m_un32ItemNum);

/// <summary>Keeps the state of the lottery's chests: the time until their free draws, and what the last draw gave.</summary>
sealed class LuckDrawMgr
{
    public static LuckDrawMgr Instance => One<LuckDrawMgr>.Instance;

    /// <summary>Seconds until the chest's next free draw, as the server last reported them.</summary>
    public int _goldCD, _diamondCD;
    /// <summary>How many free draws of the gold chest are left today.</summary>
    public uint _goldCount;
    public bool _goldFree, _diamondFree;
    /// <summary>The currency of the last draw.</summary>
    public eLKCostType _costType;

    public List<sLotteryItem> items { get; set; } = [];

    public event Action? hideAnimi, reInitUI, refreshLotteryInfo, getItems;

    public void OnHideAnimi() => hideAnimi?.Invoke();
    public void OnReInitUI() => reInitUI?.Invoke();
    public void OnRefreshLotteryInfo() => refreshLotteryInfo?.Invoke();
    public void OnGetItems() => getItems?.Invoke();
}

sealed class sAskLottery(eLotteryType m_un8Type) : ClientRequest(eC2GType.C2G_AskLotteryDraw)
{
    protected override void Write(FrameWriter w) => w.U8((byte)m_un8Type);
}

[ServerMessage(eG2CType.G2C_SendLotteryInfo)]
sealed class sLotteryInfo : ServerMessage
{
    int m_n32GoldCDTime, m_n32DiamodCDTime;
    uint m_un32GoldFreeNum;

    protected override void Read(ref FrameReader r) => (m_n32GoldCDTime, m_n32DiamodCDTime, m_un32GoldFreeNum) = (r.I32(), r.I32(), r.U32());

    protected override void Apply()
    {
        var lottery = LuckDrawMgr.Instance;
        lottery._goldCD = m_n32GoldCDTime;
        lottery._diamondCD = m_n32DiamodCDTime;
        lottery._goldCount = m_un32GoldFreeNum;
        lottery.OnRefreshLotteryInfo();
    }
}

[ServerMessage(eG2CType.G2C_LotteryGetItem)]
sealed class sLotteryItemMsg : ServerMessage
{
    readonly List<sLotteryItem> items = [];

    protected override void Read(ref FrameReader r)
    {
        for (uint count = r.U32(); count > 0 && !r.Short; count--) items.Add(new(r.U32(), r.U32()));
    }

    protected override void Apply()
    {
        LuckDrawMgr.Instance.items = items;
        LuckDrawMgr.Instance.OnGetItems();
    }
}
