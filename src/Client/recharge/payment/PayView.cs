namespace Qinglan;

/// <summary>Asks how the chosen product shall be paid.</summary>
sealed class PayView : UIBase
{
    public const string Window = "ui_pay";
    public const int Alipay = 1, Wechat = 2;

    RechargeItem product = null!;

    /// <summary>Chooses a product and opens the window for paying. An unknown product ID does nothing.</summary>
    public static void Offer(int productId)
    {
        if (!RechargeManage.Products.TryGetValue(productId, out var product)) return;
        SignInManager.Instance.buyItem = product;
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindow(Window);
    }

    /// <summary>On the platform whose payment service brings its own window, starts the order at once and returns true.</summary>
    public static bool IsReplacedByChannel()
    {
        if (MainLogic.sMainLogic?.m_ePlatform != EPlatformID.ePlatformID_QUICK) return false;
        if (SignInManager.Instance.buyItem is { } product) ShopManager.Instance.GetOrderID(product, Alipay);
        else ViewHelper.DisplayMessage("[ff0000]buyItem数据为空[-]");
        return true;
    }

    public override void Wake()
    {
        product = SignInManager.Instance.buyItem ?? new();
        F<Label>("Info/Item").Text = product.chargeType == RechargeManage.DiamondPack ? $"灵玉  X  {product.m_Diamond}" : $"{product.m_sName}  X  1";
        F<Label>("Info/money/Label").Text = $"{product.m_nPay:F2}";
        F<Image>("Info/icon").Texture = SourceManager.Instance.getTextByIconName(product.iconName);
        foreach (string path in (string[])["close", "button/alipay", "button/wechat"]) RegistUIButton(F(path), ClickCall);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowDay(() => F<Label>("allowance").Text = $"体验金余额 [f6d861]{RechargeManage.Instance.Allowance}[-] 元");
    }

    public void ClickCall(Node obj)
    {
        if (obj.Name is "alipay" or "wechat") ShopManager.Instance.GetOrderID(product, obj.Name == "alipay" ? Alipay : Wechat);
        if (obj.Name != "close") return;
        UIManager.Instance.closeWindow(Window);
        UIManager.canOpenWindow = false;
    }
}

/// <summary>The waiting screen while a payment is under way. The code that opens it also closes it.</summary>
sealed class RechargeWaitView : UIBase
{
    public const string Window = "ui_recharge_waitting";
    const float DegreesPerSecond = 240;

    [Child("rotateSp")] Node _rotateTrans = null!;
    [Child("background")] Node _trBackground = null!;
    [Child("connectContent")] Label _connectLabel = null!;

    public override void Wake() => _connectLabel.Text = " ";

    public override void OnEnable()
    {
        _connectLabel.Active = false;
        ShowRotate();
    }

    public override void OnDisable() => _connectLabel.Active = _rotateTrans.Active = _trBackground.Active = false;

    public override void Update() => _rotateTrans.LocalAngles -= new Vector3(0, 0, DegreesPerSecond * Time.Delta);

    public void ShowRotate() => _rotateTrans.Active = _trBackground.Active = true;

    public void ShowLabel() => (_connectLabel.Active, _connectLabel.Text) = (true, LanguageManager.GetText("connect_fail"));
}
