using static Qinglan.LuaAction;
using static Qinglan.RechargeLabs;

namespace Qinglan;

/// <summary>The labels (tabs) of the recharge window: which are open, which have a red dot, and the claims and purchases on them.</summary>
sealed class RechargeManager : Singleton<RechargeManager>
{
    public const string Window = "ui_charge";

    static readonly Dictionary<RechargeLabs, uint> claims = new()
    {
        [RechargeLabs_lc] = ACTION_Get_AWARD_LC,
        [RechargeLabs_lx] = ACTION_Get_AWARD_LX,
        [RechargeLabs_cj] = ACTION_Get_AWARD_CJ,
        [RechargeLabs_dh] = ACTION_Get_AWARD_DH,
        [RechargeLabs_xl] = ACTION_Get_XL_BUY,
        [RechargeLabs_cf] = ACTION_Get_AWARD_CF,
    };

    readonly Dictionary<int, RechargeActivyOpen> recharge_openData = [];
    readonly Dictionary<int, RechargeNormlVo> recharge_awardData1 = [];
    readonly Dictionary<int, RechargeSpecialVo> recharge_awardData2 = [];
    readonly Dictionary<RechargeLabs, List<RechargeNormlVo>> _rechargetList = [];
    /// <summary>The labels that are open and those with a red dot; null until the next caller has them computed.</summary>
    List<RechargeLabs>? _labOpenState, _labPointState;

    /// <summary>The gift for the first recharge: the currencies by their kind, and the items.</summary>
    public List<ItemInfo> award_asset = [], award_item = [];

    public RechargeManager()
    {
        var events = EDispatcher.GetInstance();
        events.eventNewDayCome += newDayCome;
        events.updateMask += OnUpdateMask;
        events.updateByteMask += OnUpdateMask;
        events.loginAward += OnUpdateMask;
    }

    public Dictionary<int, FirstChargeVo> FirstChargeHash { get; } = [];
    public RechargeLabs RechargeCurLab { get; set; }
    public RechargeActivyOpen? CurLabData => GetOpenData((int)RechargeCurLab, false);
    public bool NoitfyPoint => GetRechargeState().Count > 0;
    public uint SumBuyDiamond => (uint)VipManager.Instance.SumDiamond;

    public uint SumCostDiamond
    {
        get;
        set
        {
            field = value;
            updatePoint();
        }
    }

    public uint DailyBuyDiamond
    {
        get;
        set
        {
            field = value;
            updatePoint();
        }
    }

    public static bool getMaskValue(int maskType, int mask) => Global.getMaskInType((TotalMaskType)maskType, mask);

    public RechargeActivyOpen? GetOpenData(int key, bool add) => recharge_openData.Row(key, add);
    public RechargeNormlVo? GetAwardData(int key, bool add) => recharge_awardData1.Row(key, add);
    public RechargeSpecialVo? GetAwardData2(int key, bool add) => recharge_awardData2.Row(key, add);

    public List<RechargeLabs> GetRechargeOpenState() => _labOpenState ??=
    [
        .. from row in recharge_openData.Values
           where row.BOpen && !(row.Label == RechargeLabs2 && row.MaskValue)
           orderby row.id
           select row.Label,
    ];

    /// <summary>The labels with a red dot.</summary>
    public List<RechargeLabs> GetRechargeState() => _labPointState ??= GetRechargeOpenState().FindAll(lab => lab switch
    {
        RechargeLabs1 or RechargeLabs3 => false,
        RechargeLabs2 => SumBuyDiamond != 0,
        RechargeLabs_xl => recharge_awardData2.Values.Any(offer => !offer.State),
        _ => GetRechargetList(lab).Exists(row => row.State == RechargeNormlVo.Claimable),
    });

    public List<RechargeNormlVo> GetRechargetList() => GetRechargetList(RechargeCurLab);

    public List<RechargeNormlVo> GetRechargetList(RechargeLabs lab) => _rechargetList.GetValueOrDefault(lab)
        ?? (_rechargetList[lab] = [.. recharge_awardData1.Values.Where(row => row.ownLab == lab).OrderBy(row => row.id)]);

    public List<RechargeSpecialVo> GetRechargetSpecialList() => [.. recharge_awardData2.Values.OrderBy(offer => offer.id)];

    public void OpenRecharge() => FastOpenManager.Open(Window);

    public void CloseRecharge()
    {
        UIManager.Instance.closeWindow(Window);
        RechargeCurLab = RechargeLabs_none;
    }

    /// <summary>Opens the window of the first recharge.</summary>
    public void openWindow() => FastOpenManager.Open(FirstChargeView.Window);

    /// <summary>Claims an award of the current label, or buys one of its offers without asking the player.</summary>
    public void sendMsg(uint index)
    {
        if (claims.TryGetValue(RechargeCurLab, out uint action)) sendAction(action, index, 0);
    }

    /// <summary>Buys the fund of the current label, after the player has agreed.</summary>
    public void BuyRecharge()
    {
        if (RechargeCurLab is RechargeLabs_cj or RechargeLabs_dh && CurLabData is { } fund)
            AskToBuy(fund.name, fund.fundCost, RechargeCurLab == RechargeLabs_cj ? ACTION_Get_CJ_BUY : ACTION_Get_DH_BUY, 0);
    }

    /// <summary>Buys one of today's offers, after the player has agreed.</summary>
    public void BuyOffer(RechargeSpecialVo offer) => AskToBuy(offer.name, offer.curPrice, ACTION_Get_XL_BUY, (uint)offer.id);

    void AskToBuy(string name, int price, uint action, uint index)
    {
        if (CharacterPlayer.character_asset?.diamond < price) showDiamondNotEnough();
        else UIManager.Instance.ShowMessageBox($"是否花费[12eb45]{price}灵玉[-]购买{name}？", () => sendAction(action, index, 0), null, 0, "", "确定", "取消");
    }

    public void showDiamondNotEnough()
    {
        // If the player has cancelled this question before, the handler is still subscribed. Remove it, so that it does not run twice.
        EDispatcher.GetInstance().DialogSure -= OnMountSure;
        EDispatcher.GetInstance().DialogSure += OnMountSure;
        UIManager.Instance.ShowDialog(eDialogSureType.eDiamonNotEnough, LanguageManager.GetText("eBuy_Diamond_not_enough"));
    }

    public void OnMountSure(eDialogSureType type)
    {
        if (type != eDialogSureType.eDiamonNotEnough) return;
        if (UIManager.Instance.isWindowOpen(Window)) Gate.Send(MsgConstant.MSG_RECHARGE_LAB, RechargeLabs1);
        else OpenRecharge();
        EDispatcher.GetInstance().DialogSure -= OnMountSure;
    }

    /// <summary>Reads the gift for the first recharge from the first product of the table.</summary>
    public void initFirstData()
    {
        award_asset = [];
        award_item = [];
        if (RechargeManage.Products.Values.MinBy(row => row.m_nID) is not { } first) return;
        Cells.AddAwards(award_asset, first.m_FirstResource);
        award_item.AddRange(first.mReward.Select(award => new ItemInfo((uint)award.Id, 0, (uint)award.Value, (byte)award.Value2)));
    }

    public void newDayCome() => _labOpenState = _labPointState = null;

    public void OnUpdateMask()
    {
        newDayCome();
        Gate.Send(MsgConstant.MSG_RECHARGE_UPDATE_MASK);
    }

    public void updatePoint()
    {
        newDayCome();
        Gate.Send(MsgConstant.MSG_RECHARGE_UPDATE_LABPOINT);
    }

    /// <summary>Nothing to clear: the server's reports about the next role replace all values that are kept here.</summary>
    public override void clearData() { }
}
