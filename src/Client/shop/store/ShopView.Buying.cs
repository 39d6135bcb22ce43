/*
 * Shows the offer selected in ShopManager and lets the player choose a count for it. The selection
 * and the count live in ShopManager, so most methods do nothing while SelectItem is null. The
 * keypad caps its number by what the player can pay, and ShopManager.SetBuyCount applies the
 * offer's own limits when it closes. When balances or limits change, the refresh methods here
 * recompute what depends on them.
 */
namespace Qinglan;

// The selected offer with its count and limit, the questions before a purchase, and the balances.
partial class ShopView
{
    const int MAX = ShopRules.MostAtOnce;

    [Child("XianGou")] Label limit = null!;
    [Child("NewBuyPanel/isOrNotGoToCharge")] Node rechargePrompt = null!;

    ShopDisplayBuy panel = null!;
    /// <summary>The most pieces that the player can pay for, and the number that he has last typed.</summary>
    int _max, _itemPricePre;

    public void DisplayBuyPanel()
    {
        if (Shop.SelectItem is not { } offer) return;
        var item = ItemTemplate.Of(offer.ItemId);
        panel.DisplayPanel(list.Active);
        panel.ShowSong(offer.songtype);
        bool tooYoung = CharacterPlayer.character_property.getLevel() < item.usedLevel;
        string level = tooYoung ? ColorConst.Format(ColorConst.Color_Red, $" {item.usedLevel}级可用") : "";
        // Trim removes the line break that is left over when the first line or the description is
        // empty.
        string description = $"{item.FunctionDis}{level}\n{item.discription}".Trim();
        panel.DisplayInfo(offer.Title, offer.Border, item.icon, offer.CurrencyIcon, offer.ShownPrice, description,
            offer.SellMoneyType, offer.IsRealMoney);
        DisplayBuyPanelCount();
        if (!offer.IsRealMoney) panel.ShowHaveItemNum(offer);
        ChanageMAX(offer.SellMoneyType);
    }

    public void DisplayBuyPanelCount() => panel.DisplayBuyCount(Shop.SelectItemBuyCount, Shop.SelectItem is { IsRealMoney: true });
    public void HideBuyPanel() => panel.DisplayPanel(false);

    public void RefresItemNum()
    {
        if (Shop.SelectItem is { } offer) panel.ShowHaveItemNum(offer);
    }

    // ---- limits

    public void ShowXG()
    {
        // isFx lets this run once for a selection, since it is cleared below.
        if (!Shop.isFx || Shop.SelectItem is not { } offer) return;
        ShowXianGou(offer, Shop.LeftOf(offer));
        Shop.isFx = false;
        panel.OpenOrCloseZ(offer.IsDiscounted);
    }

    public void ShowXianGou(ShopVo? offer, int count)
    {
        // The range relies on the order of ShopStateType: the states from PuTongXian to ZeKouXian
        // count as limited. A null offer fails the test and hides the label.
        limit.Active = list.Active && offer?.SellState is >= ShopStateType.PuTongXian and <= ShopStateType.ZeKouXian;
        if (offer is not null) limit.Text = $"本{GetType(offer.xianType)}限购{count}次";
    }

    public static string? GetType(ShopBuyType period) => period switch
    {
        ShopBuyType.Day => "日",
        ShopBuyType.Week => "周",
        ShopBuyType.Mounth => "月",
        _ => null,
    };

    public void LimitCountRefresh()
    {
        // Only the cells of the visible list are redrawn, and FindShopVo only finds offers on the
        // selected tab.
        foreach (var cell in (packs.Active ? packs : rows).All<ShopDisplayItem>())
            if (Shop.FindShopVo(cell.Id) is { canBuyNum: > 0 } shown) SetShopState(cell, shown);
        if (Shop.SelectItem is not { canBuyNum: > 0 } offer) return;
        ShowXianGou(offer, Shop.LeftOf(offer));
        // Passing the same count again fits it to the new limit: with 5 selected and only 2 left,
        // it becomes 2.
        Shop.SetBuyCount(Shop.SelectItemBuyCount);
    }

    // ---- the keypad

    public void ChanageMAX(eGoldType currency)
    {
        if (currency is not (eGoldType.gold or eGoldType.zuanshi or eGoldType.shuijing)) return;
        // The two kinds of diamonds are not added up; the larger balance counts. With 300
        // diamonds, 500 bound ones and a price of 120, the maximum is 500 / 120 = 4.
        if (currency == eGoldType.zuanshi && Cost.BalanceOf(eGoldType.bindDiamond) > Cost.BalanceOf(currency)) currency = eGoldType.bindDiamond;
        // A price of 0 gives 0 and avoids a division by zero.
        _max = Shop._curPrice == 0 ? 0 : (int)(Cost.BalanceOf(currency) / Shop._curPrice);
    }

    /// <summary>
    /// The capped number is stored, so the next digit builds on it. With a cap of 25, typing 3 and
    /// then 7 gives 37, which becomes 25.
    /// </summary>
    public void UpdatePetPrice(int number)
    {
        Shop.SelectItemBuyCount = _itemPricePre = Math.Min(number, Math.Min(_max, MAX));
        panel.DisplayBuyCount(_itemPricePre, false);
    }

    /// <summary>Opens the keypad. The first digit replaces the count. When the keypad closes, the count is corrected to the limits of the
    /// offer.</summary>
    void OpenKeypad(Node field)
    {
        // Only Digit builds on this field. Back divides the count in the panel by 10, which drops
        // its last digit.
        _itemPricePre = 0;
        Keypad.Open(field, new Keypad.Keys(
            Digit: digit => UpdatePetPrice(digit + 10 * _itemPricePre),
            Back: () => UpdatePetPrice(panel.BuyCount / 10),
            Closed: () => Shop.SetBuyCount(Shop.SelectItemBuyCount)));
    }

    // ---- questions

    public void DisplaySureBuy(bool show)
    {
        // A count of 0 stops the question, and CheckCount tells the player why. Hiding skips this
        // check.
        if (show && Shop.SelectItem is { } offer && !Shop.CheckCount(offer, Shop.SelectItemBuyCount)) return;
        panel.ShowQuestion(show, withChoice: Shop._selectTable == ShopManager.DiamondPage);
    }

    public void DisplaySureCharge(bool show)
    {
        // With bound diamonds chosen, those are what is lacking. Otherwise the player is told if
        // his bound diamonds would cover Shop.itemhbnum.
        string key = Shop.isOrNotBind == 1 ? "msg_binddiamond_not_enough_gotocharge"
            : Shop.SelectItem is { } offer && ShopManager.BoundWouldDo(offer, Shop.itemhbnum) ? "shop_bound_would_do" : "msg_diamond_not_enough_gotocharge";
        rechargePrompt.Get<Label>("Label").Text = LanguageManager.GetText(key);
        rechargePrompt.Active = show;
    }

    public bool IsBagEnough()
    {
        if (BagManager.Instance.getBagUnUseSize() >= panel.BuyCount) return true;
        ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
        return false;
    }

    // ---- balances

    public void DisplayBalances()
    {
        DisplayMoney();
        RefPlayerMoneyNum();
        RefresItemNum();
        // The maximum for the keypad derives from the balance, so it is computed again here.
        if (Shop.SelectItem is { } offer) ChanageMAX(offer.SellMoneyType);
    }

    public void DisplayMoney() => ShopBalances.Show(F("Buttom"));

    public void RefPlayerMoneyNum()
    {
        if (Shop.SelectItem is { } offer) panel.RefNum(offer.SellMoneyType);
    }
}

/// <summary>Shows the three balances of the layout part "shop_balances".</summary>
static class ShopBalances
{
    /// <summary>
    /// The node names differ from the currencies: "Gold" shows shuijing, and "jinbi" shows gold.
    /// </summary>
    public static void Show(Node bar)
    {
        bar.Get<Label>("Diamond/Label").Text = ShopDisplayBuy.Shownum(eGoldType.zuanshi);
        bar.Get<Label>("Gold/Label").Text = ShopDisplayBuy.Shownum(eGoldType.shuijing);
        bar.Get<Label>("jinbi/Label").Text = ShopDisplayBuy.Shownum(eGoldType.gold);
    }
}
