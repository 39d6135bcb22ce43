using static Qinglan.RechargeLabs;

namespace Qinglan;

/// <summary>The page with the nine labels (tabs) of the recharge window: products, first gift, cards, and the lists of awards and offers.</summary>
sealed class RechargeTotalView : UIBase
{
    const int Labels = 9, TabsX = -375, AwardSlots = 4, OfferStep = 208;

    /// <summary>The vertical position of the first tab, and the distance to the next one.</summary>
    public int labBegin, labDis;

    [Child("rechargeList/list")] ScrollView _listScrollView = null!;
    [Child("rechargeTitle/titleBG/Label1")] Label _condition = null!;
    [Child("rechargeTitle/titleBG/Label2")] Label _des = null!;
    [Child("rechargeTitle/titleBG/left/Label")] Label _countDown = null!;
    [Child("rechargeTitle/titleBG/button")] Node _button = null!;
    [Child("firstcharge")] Node _firstRecharge = null!;
    [Child("firstcharge/Content/Btn_FirstRecharge/Label")] Label _firstRechargeLabel = null!;
    [Child("monthcard")] Node _monthAward = null!;
    [Child("monthcard/monthcard/monthcard25/monthcardbuy25/Label")] Label _day30 = null!;
    [Child("monthcard/monthcard/monthcard50/monthcardbuy50/Label")] Label _dayForever = null!;
    [Child("ItemPanel")] Node _recharge = null!;
    [Child("rechargeTitle")] Node _activyTitle = null!;
    [Child("rechargeList")] Node _activyView = null!;
    [Child("rechargeList/showAll")] Node _allShow = null!;
    [Child("rechargeList/list/grid1")] Node _gridNormal = null!;
    [Child("rechargeList/list/grid2")] Node _gridSpecial = null!;

    static RechargeManager Manager => RechargeManager.Instance;
    static RechargeLabs Current => Manager.RechargeCurLab;

    public override ViewMediator Register() => new RechargeMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.ChargeSuccess += updateMonth, () => Dispatcher.ChargeSuccess -= updateMonth);
        FollowDay(updateMonth);
        FollowDay(OnUpdateMask);
        // Some awards can only be claimed from a certain level on.
        FollowLevel(Manager.OnUpdateMask);
        PlaceTabs();
        updateLabPoint();
        Manager.RechargeCurLab = RechargeLabs_none;
        SelectLab(RechargeLabs1);
    }

    public void SelectLab(RechargeLabs lab)
    {
        if (lab == Current) return;
        Manager.RechargeCurLab = lab;
        for (int n = 1; n <= Labels; n++) Tab(n).Find("select").Active = n == (int)lab;
        _firstRecharge.Active = lab == RechargeLabs2;
        _monthAward.Active = lab == RechargeLabs3;
        _recharge.Active = lab == RechargeLabs1;
        _activyTitle.Active = _activyView.Active = lab is >= RechargeLabs_lc and <= RechargeLabs_cf;
        ShowPage();
        if (_activyView.Active) _listScrollView.Reset();
    }

    public void updateLabPoint()
    {
        for (int n = 1; n <= Labels; n++) Tab(n).Find("nitify").Active = Manager.GetRechargeState().Contains((RechargeLabs)n);
        ChargeTempView._instance?.ShowLabelsDot();
    }

    /// <summary>Redraws the page in the next frame, as several masks may change at once.</summary>
    public void OnUpdateMask() => Run(RefreshNextFrame());

    public void updateMonth()
    {
        if (Current != RechargeLabs3) return;
        var cards = RechargeManage.Instance;
        _day30.Text = cards._vipLastDays > 0 ? $"剩余{cards._vipLastDays}天" : "前往购买";
        if (cards._bUItimateVip) _dayForever.Text = "已经购买";
    }

    public static void OnMountClick(Node button)
    {
        var row = button.Parent!;
        if (Current != RechargeLabs_xl) Manager.sendMsg((uint)row.Get<Flag>().Id);
        else if (Manager.GetRechargetSpecialList().ElementAtOrDefault(Cells.Int(row.Name)) is { } offer) Manager.BuyOffer(offer);
    }

    Node Tab(int n) => F($"Table/table{n}");

    void PlaceTabs()
    {
        var open = Manager.GetRechargeOpenState();
        for (int n = 1; n <= Labels; n++)
        {
            var (tab, place) = (Tab(n), open.IndexOf((RechargeLabs)n));
            tab.Active = place >= 0;
            if (Manager.GetOpenData(n, false) is not { } row) continue;
            tab.LocalPosition = new(TabsX, labBegin + place * labDis, 0);
            tab.Get<Label>("name").Text = row.name;
            tab.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(row.label);
        }
    }

    IEnumerator RefreshNextFrame()
    {
        yield return null;
        ShowPage();
        updateLabPoint();
    }

    void ShowPage()
    {
        if (_firstRecharge.Active) ShowFirstCharge();
        updateMonth();
        if (!_activyView.Active) return;
        ShowTitle();
        bool offers = Current == RechargeLabs_xl;
        (_gridSpecial.Active, _gridNormal.Active, _listScrollView.Horizontal, _allShow.Active) = (offers, !offers, offers, false);
        if (offers) ViewHelper.FormatTemplate(F("rechargeList/list/item2"), _gridSpecial, Manager.GetRechargetSpecialList(), ShowOffer);
        else ShowAwards();
    }

    void ShowFirstCharge()
    {
        FristRechargeview.ShowAwards(_firstRecharge.Find("Content"));
        bool taken = Manager.CurLabData is { MaskValue: true };
        _firstRechargeLabel.Text = taken ? "已领取" : Manager.SumBuyDiamond != 0 ? "领取奖励" : "前往充值";
        _firstRechargeLabel.Node.Parent!.Get<Image>().Grey = taken;
    }

    void ShowTitle()
    {
        var panel = Manager.CurLabData;
        _condition.Text = Current switch
        {
            RechargeLabs_lc => ViewHelper.FormatLanguage("累计充值{0}钻石", Manager.SumBuyDiamond),
            RechargeLabs_lx => ViewHelper.FormatLanguage("累计消费{0}钻石", Manager.SumCostDiamond),
            RechargeLabs_cj or RechargeLabs_dh => ViewHelper.FormatLanguage("{0}钻石", panel?.fundCost ?? 0),
            RechargeLabs_cf => ViewHelper.FormatLanguage("今日充值{0}钻石", Manager.DailyBuyDiamond),
            _ => "",
        };
        if (panel is null) return;
        bool bought = panel.fund != 0 && panel.MaskValue;
        _button.Active = panel.fund != 0;
        if (_button.Active) _button.Get<ClaimButton>().Show(ClaimButton.StateOf(reached: true, claimed: bought));
        _countDown.Node.Parent!.Active = panel.calculagraph != 0 && !bought;
        (_countDown.Text, _des.Text) = (panel.countDown(), panel.des);
        F<Label>("rechargeTitle/titleBG/name").Text = panel.name;
        F<Image>("rechargeTitle/titleBG/icon").Texture = SourceManager.Instance.getTextByIconName(panel.label);
    }

    /// <summary>Lists the awards that the player has not taken. The awards of a fund can't be claimed until he has bought the fund.</summary>
    void ShowAwards()
    {
        var rows = Manager.GetRechargetList().FindAll(row => row.State != RechargeNormlVo.Taken);
        ViewHelper.FormatTemplate(F("rechargeList/list/item1"), _gridNormal, rows, ShowAward);
        _allShow.Active = rows.Count == 0;
    }

    static void ShowAward(RechargeNormlVo award, Node row)
    {
        row.GetOrAdd<Flag>().Id = award.id;
        row.Get<Label>("level").Text = award.des;
        var button = row.Get<ClaimButton>("button_get");
        button.Show(ClaimButton.StateOf(award.State == RechargeNormlVo.Claimable, claimed: false), () => OnMountClick(button.Node));
        for (int i = 0; i < AwardSlots; i++)
        {
            var slot = row.Find($"item{i + 1}");
            slot.Active = i < award.item.Count;
            if (slot.Active) slot.Get<ItemCell>().Show(AwardCells.ItemOf(award.item[i].Id), award.item[i].Value);
        }
    }

    static void ShowOffer(RechargeSpecialVo offer, int place, Node row)
    {
        row.LocalPosition = new(place * OfferStep, 0, 0);
        row.Get<Label>("name").Text = offer.name;
        row.Get<Label>("use/Label").Text = $"{offer.orginPrice}";
        row.Get<Label>("special/Label").Text = $"{offer.curPrice}";
        row.Get<Label>("Label").Text = $"每日限购{offer.day_limit - offer.state}/{offer.day_limit}";
        if (offer.item is { } item) row.Get<ItemCell>("Sprite").Show(AwardCells.ItemOf(item.Id), item.Value);
        var button = row.Get<ClaimButton>("button");
        button.Show(ClaimButton.StateOf(reached: true, claimed: offer.State), () => OnMountClick(button.Node));
    }
}

/// <summary>Holds the ID of the award that a row shows.</summary>
sealed class Flag : Component
{
    public new int Id { get; set; }
}
