/*
 * Lets the player choose a number of purchases, shows their total price and sends the order.
 * Buttons and keypad lead to SetBuyCount, which limits the number and redraws the panel, and
 * DisplayBuyCount then works out allMoneyJ in gold and allMoneyY in diamonds. SendAskBuyItem
 * checks these two sums against the player's money, so they have to be up to date before an order.
 * The purchases already made today come from TianshuManager and decide where the prices start.
 */
namespace Qinglan;

/// <summary>Sells fragments of the heavenly book. Each purchase of a day has its own price: the first ones in gold, the later ones in
/// diamonds.</summary>
sealed class TianshuBuyView : UIBase
{
    const int MostAtOnce = 99;

    ShopVo? vo;
    int buyNumber = 1, allMoneyJ, allMoneyY;

    static TianshuManager Book => TianshuManager.Instance;
    static int LeftToday => TianshuManager.PurchasesOfDay - Book.BuyTime;

    public override void Wake()
    {
        RegistUIButton("Button_Cancel", Hide);
        RegistUIButton("Button_BuyItem", () =>
        {
            SendAskBuyItem();
            Hide();
        });
        // The keypad's limit stays at 1 or more even when no purchase is left today.
        RegistUIButton(F("Count/InputCount"), field => Keypad.Open(field, Math.Max(1, LeftToday), SetBuyCount));
        RegistUIButton("Count/Button_Minus", () => SetBuyCount(buyNumber - 1));
        RegistUIButton("Count/Button_Add", () => RaiseTo(buyNumber + 1, allowed: buyNumber < LeftToday));
        RegistUIButton("Count/Button_Max", () => RaiseTo(GetMaxBuyCount(), allowed: GetMaxBuyCount() != 0));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowDay(DisplayBuyPanel);
    }

    public override void OnOpneUI(object? args)
    {
        // Anything but a ShopVo leaves vo null. The panel then shows just the number of purchases
        // left, and nothing can be ordered.
        vo = args as ShopVo;
        DisplayBuyPanel();
    }

    public int GetMaxBuyCount() => vo is null ? 1 : LeftToday;

    public void SetBuyCount(int count)
    {
        // Keeps the number between 1 and 99. The limit of the day is checked separately, in
        // DisplayBuyCount and by the buttons that raise the number.
        buyNumber = Math.Clamp(count, 1, MostAtOnce);
        DisplayBuyPanel();
    }

    void DisplayBuyPanel()
    {
        F<Label>("Item/Label_le/Label").Text = $"{LeftToday}次";
        if (vo is null) return;
        F<Label>("Item/Name").Text = ColorConst.GetClearColorString(Global.SetNameFormat(vo.Name)!);
        F<Image>("Item/Icon").Texture = SourceManager.Instance.getTextByIconName(ItemTemplate.Of(vo.ItemId)?.icon);
        F<Image>("Count/sumPrice2/GoldIcon").Sprite = SourceManager.getIconByType(eGoldType.gold)!;
        F<Image>("Count/sumPrice1/GoldIcon").Sprite = SourceManager.getIconByType(eGoldType.zuanshi)!;
        DisplayBuyCount(buyNumber);
    }

    void DisplayBuyCount(int count)
    {
        // Returns before the sums and labels change, so they keep the values of the last number
        // that was allowed.
        if (count > LeftToday)
        {
            Log.Info("次数超出");
            return;
        }
        var rows = Enumerable.Range(1, Book.BuyTime + count).Select(ConfigDataManager.GetInstance().GetTianshushopConfig().getShopItemData).ToList();
        // Row n holds the price of the day's nth purchase. With 2 bought and 3 wanted, rows 1 to 5
        // are read and rows 3 to 5 are paid. If diamonds start at row 4, row 3 makes the gold sum.
        // TakeWhile has to come before Skip, so that Skip still counts from the first purchase of
        // the day.
        allMoneyJ = rows.TakeWhile(row => row.buyPriceType != (int)eGoldType.zuanshi).Skip(Book.BuyTime).Sum(row => row.buyPrice);
        // What remains of the total is the price in diamonds, rows 4 and 5 in that example. This
        // relies on the table listing its gold rows before the first diamond row.
        allMoneyY = rows.Skip(Book.BuyTime).Sum(row => row.buyPrice) - allMoneyJ;
        F<Label>("Count/InputCount/Label").Text = $"{count}";
        F<Label>("Count/sumPrice2").Text = $"{allMoneyJ}";
        F<Label>("Count/sumPrice1").Text = $"{allMoneyY}";
    }

    void RaiseTo(int count, bool allowed)
    {
        if (allowed) SetBuyCount(count);
        else ViewHelper.DisplayMessageLanguage("Reached_Upper_limit");
    }

    void SendAskBuyItem()
    {
        Book.buyNum = buyNumber;
        // A missing item and a full bag end in the same message, and no order is sent.
        if (vo is null || !BagManager.Instance.CheckCanAddItemToBag((uint)vo.ItemId, buyNumber))
        {
            ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
            return;
        }
        bool isHaveJ = ViewHelper.CheckIsHava(eGoldType.gold, allMoneyJ, true), isHaveY = ViewHelper.CheckIsHava(eGoldType.zuanshi, allMoneyY, true);
        if (isHaveJ || isHaveY) Book.BuyTianShuNum();
        if (isHaveJ && isHaveY) AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Use_Item_Success);
    }

    void Hide()
    {
        UIManager.Instance.closeWindow(TianshuManager.BuyWindow, needFree: false);
        // The joystick is shown again on both ways out, after cancelling and after buying.
        VirtualJoyStickProperty.ShowJoyTouch(true);
    }
}
