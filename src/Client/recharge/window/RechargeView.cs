namespace Qinglan;

/// <summary>A page of products. It shows how far the player is from the next VIP level, and lists all products in pairs if its layout has a grid for
/// them.</summary>
sealed class RechargeView : Component
{
    [Child("Title/VipNow/vipLevel")] Label _vipLevel = null!;
    [Child("Title/Diamond/Label")] Label _vipContent = null!;
    [Child("Title/VipNow/Slider")] Slider _vipExp = null!;
    [Child("list/Grid")] Node? _grid = null;
    [Child("list/DoubleItem")] Node? _tempItem = null;

    public override void OnEnable()
    {
        RechargeManage.Instance.getRechargeView = this;
        updateReChargeView();
    }

    public void updateReChargeView()
    {
        updateChongzhiValue();
        if (_grid is null || _tempItem is null) return;
        var products = RechargeManage.Products;
        List<int> lefts = [.. Enumerable.Range(1, products.Count).Where(id => id % 2 == 1 && products.ContainsKey(id))];
        ViewHelper.FormatTemplate(_tempItem, _grid, lefts, (int id, Node pair) =>
            pair.Get<RechargeDouItem>().updataTempData(products[id], products.GetValueOrDefault(id + 1) ?? new()));
    }

    public void updateChongzhiValue()
    {
        var vip = VipManager.Instance;
        bool highest = vip.VipLevel == VipManager.MAX_VIP_LEVEL;
        int yuan = (vip.MaxMoney - vip.HaveMoney) / RechargeRules.DiamondsPerYuan;
        _vipLevel.Text = $"VIP{vip.VipLevel}";
        _vipExp.Value = highest ? 1 : (float)vip.HaveMoney / vip.MaxMoney;
        _vipContent.Text = highest ? "" : $"再充值 {yuan} 元,即可享受VIP{vip.VipLevel + 1}特权";
    }
}

/// <summary>A row with two products side by side.</summary>
sealed class RechargeDouItem : HelperView
{
    const float SCALE_SIZE = 1.05f;

    [Child("left")] Node leftContent = null!;
    [Child("right")] Node rightContent = null!;
    RechargeItem leftItemData = new(), rightItemData = new();

    static RechargeManage Cards => RechargeManage.Instance;

    /// <summary>The product's ID if its first purchase brings more than later ones and the player has already made it, else 0.</summary>
    public static int GetBuyIndex(int id) => Cards._fristRechargeID.Contains(id) ? id : 0;

    public override void Wake()
    {
        Bind(leftContent, clickLeft);
        Bind(rightContent, clickRight);
    }

    public override void OnEnable() => WhileShown(() => Dispatcher.ChargeSuccess += changeChargeItem, () => Dispatcher.ChargeSuccess -= changeChargeItem);

    public void updataTempData(RechargeItem left, RechargeItem right)
    {
        (leftItemData, rightItemData) = (left, right);
        changeChargeItem();
    }

    public void changeChargeItem()
    {
        Show(leftContent, leftItemData);
        rightContent.Active = rightItemData.m_nID != 0;
        if (rightContent.Active) Show(rightContent, rightItemData);
    }

    public void clickLeft() => Buy(leftItemData);
    public void clickRight() => Buy(rightItemData);

    static void Bind(Node half, Action buy)
    {
        half.Events.Press = (_, down) => half.LocalScale = new(down ? SCALE_SIZE : 1);
        half.Events.Click = _ => buy();
    }

    static void Show(Node half, RechargeItem product)
    {
        half.Get<Label>("name").Text = product.m_sName;
        half.Get<Label>("des").Text = product.chargeType switch
        {
            >= RechargeManage.GiftPack when GetBuyIndex(product.m_nID) > 0 => product.tipsbought,
            RechargeManage.MonthCard when Cards._vipLastDays > 0 => $"{product.tipsbought}剩余时间:{Cards._vipLastDays}天",
            RechargeManage.LifetimeCard when Cards._bUItimateVip => product.tipsbought,
            _ => product.m_sDes,
        };
        half.Get<Label>("price").Text = $"现价:{product.m_nPay}";
        half.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(product.iconName);
        half.Find("jiaobiao").Active = product.chargeType != RechargeManage.GiftPack;
    }

    static void Buy(RechargeItem product)
    {
        if (product.chargeType == RechargeManage.MonthCard && Cards._vipLastDays > 0) ViewHelper.DisplayMessage("已购买月卡");
        else if (product.chargeType == RechargeManage.LifetimeCard && Cards._bUItimateVip) ViewHelper.DisplayMessage("已购买终身卡");
        else PayView.Offer(product.m_nID);
    }
}
