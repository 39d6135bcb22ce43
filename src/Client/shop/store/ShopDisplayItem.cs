/*
 * Draws one offer by switching parts of a fixed layout on and off. DisplayInfo sets the name,
 * border and picture and hides the remaining count, so DisplayLimitCount has to come after it.
 * DisplayOffer chooses the badge and the price block from the pair of SellState and IsRealMoney,
 * then writes the limit. The word for the limit's period travels through ShopManager.te, which the
 * cells share, so the badge must be drawn before the limit text.
 */
using static Qinglan.ShopStateType;

namespace Qinglan;

/// <summary>A cell in a list of the shop. It shows an offer with its item, badge, prices and limit.</summary>
sealed class ShopDisplayItem : Component
{
    /// <summary>The item at whose offer a step of the guide for new players can point.</summary>
    const int GuidedItem = 18000001;
    /// <summary>
    /// Nothing is no sprite name: DisplayState compares with it and makes the image transparent.
    /// </summary>
    const string Hot = "IMG_shangcheng_remaibiaoqian", Limited = "IMG_jixianyici", Discount = "zhekouditu", Nothing = "null";

    [Child("Title")] Label title = null!;
    [Child("State/Background")] Image badgeGround = null!;
    [Child("State/Title")] Image badge = null!;
    [Child("State/Title/Label")] Label limit = null!;
    [Child("State/Label")] Label discount = null!;
    [Child("NowPrice")] Node onePrice = null!;
    [Child("DoublePrice")] Node twoPrices = null!;
    /// <summary>
    /// Holds the remaining stock from DisplayLimitCount, while the label "limit" holds the
    /// purchases left in the period.
    /// </summary>
    [Child("LimitCount")] Label left = null!;
    [Child("Button_Buy")] Node buy = null!;

    /// <summary>The ID of the offer.</summary>
    public new int Id { get; set; }

    static ShopManager Shop => ShopManager.Instance;

    public void DisplayInfo(string name, string border, string? icon)
    {
        title.Text = ColorConst.GetClearColorString(name);
        Node.Get<Image>("Item/Background").Sprite = border;
        if (string.IsNullOrEmpty(icon))
        {
            // Without an icon name the method ends here, so the picture and the remaining count
            // stay as they were.
            Log.Error(name);
            return;
        }
        if (SourceManager.Instance.getTextByIconName(icon) is { } picture) Node.Get<Image>("Item/Icon").Texture = picture;
        left.Active = false;
    }

    /// <summary>Draws the badge, the prices and the limit. Which of them are shown depends on the state of the offer.</summary>
    public void DisplayOffer(ShopVo offer)
    {
        DisplayBadge(offer);
        // A price in real money carries its sign in the text, which is why the calls below hide
        // the currency icon for it.
        string price = offer.IsRealMoney ? $"{offer.RmbPrice}￥" : $"{offer.SellPrice}", icon = offer.CurrencyIcon;
        switch (offer.SellState, offer.IsRealMoney)
        {
            case (None or HotSell, _) or (PuTongXian or ReMaiXian, false):
                DisplayNowPrice(price, icon, offer.IsRealMoney);
                break;
            case (Prefer, _):
                DisplayDoublePrice(price, offer.StateDescription, icon, icon, offer.IsRealMoney);
                break;
            case (DisCount or ZeKouXian, false):
                DisplayDoublePrice(price, $"{offer.PaidPrice}", icon, icon, false);
                break;
            case (DisCount or PuTongXian, true):
                DisplayDoublePrice(price, offer.StateDescription, icon, true);
                break;
        }
        limit.Text = "";
        // Only a positive canBuyNum is a limit. With a limit of 5 and 2 pieces bought, LeftOf
        // gives 3.
        if (offer is { IsRealMoney: false, canBuyNum: > 0 }) DisplayXianGou(Shop.LeftOf(offer));
    }

    public void SetBindTip(int itemId)
    {
        // The check for an existing TipBind keeps a repeated call from adding a second anchor to
        // the button.
        if (itemId != GuidedItem || buy.GetOrNull<TipBind>() is not null) return;
        var anchor = buy.Add<TipBind>();
        (anchor.Id, anchor.Size) = (GuidedItem, new(120, 50));
    }

    public void DisplayLimitCount(int count) => (left.Active, left.Text) = (true, $"剩余数量: {Math.Max(count, 0)}");

    public void DisplayStateIsNull() => (badge.Alpha, badgeGround.Alpha, discount.Active) = (0, 0, false);

    /// <summary>
    /// The discount label turns a percentage into tenths of the price: an fDiscount of 85 is
    /// divided by 10 and shown as "8.5折".
    /// </summary>
    public void DisplayState(string word, string ground, ShopVo offer)
    {
        (badge.Sprite, badge.Alpha) = (word == Nothing ? "" : word, word == Nothing ? 0 : 1);
        (badgeGround.Sprite, badgeGround.Alpha) = (ground == Nothing ? "" : ground, ground == Nothing ? 0 : 1);
        // Called only for its side effect: it stores the period's word in Shop.te, where
        // DisplayXianGou reads it.
        GetType(offer.xianType);
        (discount.Active, discount.Text) = (offer.IsDiscounted, $"{offer.fDiscount / 10m}折");
    }

    /// <summary>
    /// For a period without a word, ShopView.GetType returns null and the previous word stays in
    /// Shop.te.
    /// </summary>
    public static string GetType(ShopBuyType period) => Shop.te = ShopView.GetType(period) ?? Shop.te;

    public void DisplayXianGou(int count) => limit.Text = $"本{Shop.te}限购{count}次";

    public void DisplayNowPrice(string price, string icon, bool hideIcon)
    {
        (onePrice.Active, twoPrices.Active) = (true, false);
        onePrice.Get<Label>("Num").Text = price;
        ShowIcon(onePrice, "Icon", icon, hideIcon);
    }

    /// <summary>Shows the price that the player pays, and behind it the old price, which is struck out.</summary>
    public void DisplayDoublePrice(string before, string now, string icon, string icon2, bool hideIcons)
    {
        // The price to pay goes first because ShowTwo writes its first text to "Num" and the
        // second to "Num2", the one with the line.
        ShowTwo(now, before, struck: true);
        ShowIcon(twoPrices, "Icon", icon, hideIcons);
        ShowIcon(twoPrices, "Icon2", icon2, hideIcons);
    }

    public void DisplayDoublePrice(string price, string description, string icon, bool hideIcon)
    {
        ShowTwo(price, "", struck: false);
        ShowIcon(twoPrices, "Icon", icon, hideIcon);
        // The second icon is hidden because a description, not a price, stands in the second
        // place.
        ShowIcon(twoPrices, "Icon2", icon, true);
        (twoPrices.Get<Label>("Title").Text, twoPrices.Get<Label>("Title2").Text) = ("现价:", description);
    }

    void DisplayBadge(ShopVo offer)
    {
        // DisplayState takes the word's sprite first and the background second. This switch and
        // the one in DisplayOffer have no default, so a new state needs a case in both.
        switch (offer.SellState, offer.IsRealMoney)
        {
            case (None, _): DisplayStateIsNull(); break;
            case (HotSell, _): DisplayState("shop_zi_remai", Hot, offer); break;
            case (Prefer, _): DisplayState("shop_zi_youhui", "shop_bq_youhui", offer); break;
            case (DisCount, false): DisplayState(Nothing, Discount, offer); break;
            case (PuTongXian, false): DisplayState(Limited, Nothing, offer); break;
            case (ReMaiXian, false): DisplayState(Limited, Hot, offer); break;
            case (ZeKouXian, false): DisplayState(Limited, Discount, offer); break;
            case (DisCount, true): DisplayState(Discount, "shop_bq_zhekou", offer); break;
            case (PuTongXian, true): DisplayState(Discount, Limited, offer); break;
        }
    }

    void ShowTwo(string first, string second, bool struck)
    {
        (onePrice.Active, twoPrices.Active) = (false, true);
        (twoPrices.Get<Label>("Num").Text, twoPrices.Get<Label>("Num2").Text) = (first, second);
        twoPrices.Find("Line").Active = struck;
        // The titles and the line exclude each other: two prices get the line, a price with a
        // description gets the titles.
        twoPrices.Find("Title").Active = twoPrices.Find("Title2").Active = !struck;
    }

    static void ShowIcon(Node block, string name, string sprite, bool hidden)
    {
        var icon = block.Get<Image>(name);
        (icon.Sprite, icon.Alpha) = (sprite, hidden ? 0 : 1);
    }
}
