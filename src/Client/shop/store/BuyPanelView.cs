namespace Qinglan;

/// <summary>A window of its own in which the player buys one offer of the shop.</summary>
sealed class BuyPanelView : UIBase
{
    const int Plus = 0, Minus = 1, Most = 2;

    ShopVo? vo;
    /// <summary>The count that the player has chosen, and the number that he is typing on the keypad.</summary>
    int buyNumber = 1, _itemPricePre;

    public int Price { get; set; }
    public int BuyCount { get; set; }

    public override void Wake()
    {
        string[] buttons = ["Button_Cancel", "Button_BuyItem", "Count/Button_Minus", "Count/Button_Add", "Count/Button_Max"];
        foreach (string path in buttons) RegistUIButton(F(path), ButtonClick);
        RegistUIButton("Count/InputCount", ShowBuyInput);
    }

    public override void OnOpneUI(object? args)
    {
        vo = args as ShopVo;
        DisplayBuyPanel();
    }

    public void DisplayBuyPanel()
    {
        if (vo is null) return;
        DisplayPanel(true);
        DisplayInfo(vo.Title, vo.Border, ItemTemplate.Of(vo.ItemId).icon, vo.CurrencyIcon, vo.ShownPrice, vo.IsRealMoney);
        DisplayBuyCount(buyNumber, vo.IsRealMoney);
    }

    public void DisplayInfo(string name, string border, string icon, string currencyIcon, int price, bool realMoney) =>
        OfferPanel.ShowItem(Node, Global.SetNameFormatEnter(name), border, icon, currencyIcon, Price = price, realMoney);

    public void DisplayBuyCount(int count, bool realMoney) => OfferPanel.ShowCount(Node, BuyCount = count, Price, realMoney);

    public void DisplayPanel(bool show)
    {
        if (!show) UIManager.Instance.closeWindow(UiNameConst.ui_buypanel);
    }

    public int GetMaxBuyCount() => vo is null ? 1 : ShopManager.Affordable(vo);

    /// <returns>The new count after a click on plus, minus or "most".</returns>
    public int SetBuyCount(int kind)
    {
        int most = GetMaxBuyCount();
        if (vo is not null) most = Math.Min(ShopManager.Instance.WithinLimit(vo, most), vo.ItemMaxBuyNum);
        return Math.Max(1, Math.Min(most, kind switch { Plus => buyNumber + 1, Minus => buyNumber - 1, _ => most }));
    }

    public void ButtonClick(Node button)
    {
        switch (button.Name)
        {
            case "Button_Add": Step(Plus); break;
            case "Button_Minus": Step(Minus); break;
            case "Button_Max": Step(Most); break;
            case "Button_Cancel": DisplayPanel(false); break;
            case "Button_BuyItem":
                SendAskBuyItem();
                DisplayPanel(false);
                ShenBingView._instance?.UpdateShenbingView();
                break;
        }
    }

    public void SendAskBuyItem()
    {
        if (vo is null) return;
        // This window never pays with bound diamonds, whatever the shop's last purchase did.
        ShopManager.Instance.isOrNotBind = 0;
        ShopManager.Instance.Buy(vo, buyNumber, (float)buyNumber * vo.PaidPrice);
    }

    // ---- the keypad

    /// <summary>Opens the keypad. The first digit replaces the count.</summary>
    public void ShowBuyInput()
    {
        _itemPricePre = 0;
        Keypad.Open(F("Count/InputCount"), new Keypad.Keys(AddInputPanel, NumberBack, Closed: DefaultNum));
    }

    public void AddInputPanel(int digit) => UpdatePetPrice((int)Math.Min(digit + _itemPricePre * 10L, int.MaxValue));
    public void NumberBack() => UpdatePetPrice(buyNumber / 10);
    public void DefaultNum() => UpdatePetPrice(Math.Clamp(buyNumber, 1, SetBuyCount(Most)));
    public void UpdatePetPrice(int number) => DisplayBuyCount(buyNumber = _itemPricePre = number, false);

    void Step(int kind)
    {
        buyNumber = SetBuyCount(kind);
        DisplayBuyPanel();
    }
}
