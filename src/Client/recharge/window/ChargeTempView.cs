namespace Qinglan;

/// <summary>The recharge window's three tabs: the packs of diamonds, the gifts for accumulated recharges, and the labels of
/// <see cref="RechargeTotalView"/>.</summary>
sealed class ChargeTempView : UIBase
{
    /// <summary>The number of buttons for packs. The button named n sells the product with the ID n + 6.</summary>
    const int Packs = 8, ProductsBefore = 6;

    const string FirstGift = "charge/Title/first";

    enum Page { Packs, Gifts, Labels }

    readonly TabPages<Page> tabs = new();
    [Child("chargeBackAward/Scroll View/Grid")] Node backAwardGrid = null!;
    [Child("chargeBackAward/Scroll View/temp")] Node backAwardPre = null!;
    List<BackAwardVo> backAwardList = [];

    public static ChargeTempView? _instance => UIManager.Instance.ViewOf<ChargeTempView>(RechargeManager.Window);

    static SignInManager Welfare => SignInManager.Instance;

    public override void Wake()
    {
        tabs.Add(Page.Packs, F("chargeBtn/tab1"), F("charge"));
        tabs.Add(Page.Gifts, F("chargeBtn/tab2"), F("chargeBackAward"));
        tabs.Add(Page.Labels, F("chargeBtn/tab3"), F("total"));
        tabs.Selected += _ => DisPlayList();
        RegistUIButton("Background/btn_close", Close);
        RegistUIButton(FirstGift, OpenFirstGift);
        backAwardList = [.. Welfare.BackAwardHash.Values.Where(row => Welfare.uRechargeAdd >= row.showNeedMoney).OrderBy(row => row.id)];
        for (int i = 1; i <= Packs; i++) F($"charge/{i}").Events.Click = ButtonClickCall;
    }

    public override void OnOpneUI(object? args) => OpenCharge();

    public override void OnEnable()
    {
        WhileShown(() => Dispatcher.ChargeSuccess += ShowPacks, () => Dispatcher.ChargeSuccess -= ShowPacks);
        ShowPacks();
    }

    public void OpenCharge() => tabs.Select(Page.Packs);
    public void OpenChargeBackAward() => tabs.Select(Page.Gifts);
    public void OpenChargeAwardWnd() => tabs.Select(Page.Gifts);
    /// <summary>Opens the tab with the labels, the first of which lists all products.</summary>
    public void OpenLabels() => tabs.Select(Page.Labels);

    public static void ButtonClickCall(Node product) => PayView.Offer(Cells.Int(product.Name) + ProductsBefore);

    public static void Close() => RechargeManager.Instance.CloseRecharge();

    public void DisPlayList()
    {
        tabs.SetDot(Page.Gifts, backAwardList.Exists(row => Welfare.uRechargeAdd >= row.needmoney && !IsTaken(row)));
        ShowLabelsDot();
        if (tabs.Current == Page.Gifts) ViewHelper.FormatTemplate(backAwardPre, backAwardGrid, backAwardList, ShowGift);
    }

    /// <summary>Shows the button for the first recharge's gift until the player has taken the gift.</summary>
    public void ShowFirstGift() => F(FirstGift).Active = Welfare.firstRecharge != SignInManager.RechargeGiftTaken;

    public void ShowLabelsDot() => tabs.SetDot(Page.Labels, RechargeManager.Instance.NoitfyPoint);

    public void GetAwardCall(int index)
    {
        if (backAwardList.ElementAtOrDefault(index) is { } row) new RequestRechargeGift(RequestRechargeGift.Accumulated, (uint)row.id).Send();
    }

    static bool IsTaken(BackAwardVo gift) => Welfare.bRechargeGift.ElementAtOrDefault(gift.id) == 1;

    static void ShowGift(BackAwardVo gift, Node row)
    {
        int sum = Welfare.uRechargeAdd;
        row.Get<Label>("Label").Text = $"累计充值{gift.needmoney}灵玉";
        row.Get<Slider>("numBar").Value = (float)sum / gift.needmoney;
        row.Get<Label>("numBar/Num").Text = $"{sum}/{gift.needmoney}";
        row.Get<ItemCell>("1").Show(gift.itemtype1, gift.itemvalue1);
        row.Get<ItemCell>("2").Show(gift.itemtype2, gift.itemvalue2);
        row.Get<ItemCell>("3").Show(gift.itemtype3, gift.itemvalue3);
        bool reached = sum >= gift.needmoney;
        row.Find("NoneGetAward").Active = !reached;
        row.Find("CanGetAward").Active = reached && !IsTaken(gift);
        row.Find("HavedGetAward").Active = reached && IsTaken(gift);
    }

    static void OpenFirstGift()
    {
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindow(Welfare.firstRecharge == SignInManager.RechargeGiftWaits ? FirstChargeView.Window : FristRechargeview.Window);
    }

    void ShowPacks()
    {
        ShowFirstGift();
        for (int i = 1; i <= Packs; i++)
        {
            if (!RechargeManage.Products.TryGetValue(i + ProductsBefore, out var product)) continue;
            var pack = F($"charge/{i}");
            pack.Get<Label>("Label").Text = $"￥{product.m_nPay}";
            pack.Get<Label>("diamond/num").Text = $"{product.m_Diamond}";
            int firstAward = RechargeDouItem.GetBuyIndex(product.m_nID) == 0 ? product.m_FirstAwd : 0;
            pack.Get<Label>("present/num").Text = $"{product.m_nExtAwd + firstAward}";
            pack.Get<Image>("picture").Texture = SourceManager.Instance.getTextByIconName(product.iconName);
            pack.Find("first").Active = firstAward > 0;
        }
    }
}

sealed class BtnChargeView : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["CanGetAward"] = () => ChargeTempView._instance?.GetAwardCall(Cells.Int(Node.Parent!.Name)),
    };
}
