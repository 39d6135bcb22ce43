namespace Qinglan;

/// <summary>Draws the parts that three panels for buying an item share: the item with its price in the node "Item", the count and the sum in the node
/// "Count".</summary>
static class OfferPanel
{
    public static void ShowItem(Node panel, string name, string border, string icon, string currencyIcon, long price, bool realMoney = false)
    {
        panel.Get<Label>("Item/Name").Text = ColorConst.GetClearColorString(name);
        panel.Get<Image>("Item/Boder").Sprite = border;
        panel.Get<Image>("Item/Icon").Texture = SourceManager.Instance.getTextByIconName(icon);
        panel.Get<Image>("Item/GoldIcon").Sprite = panel.Get<Image>("Count/GoldIcon").Sprite = currencyIcon;
        panel.Get<Label>("Item/price").Text = Amount(price, realMoney);
    }

    public static void ShowCount(Node panel, long count, long price, bool realMoney = false)
    {
        panel.Get<Label>("Count/InputCount/Label").Text = $"{count}";
        panel.Get<Label>("Count/sumPrice").Text = Amount(price * count, realMoney);
    }

    static string Amount(long amount, bool realMoney) => realMoney ? $"{amount}￥" : $"{amount}";
}
