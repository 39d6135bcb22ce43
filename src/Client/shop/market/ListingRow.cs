namespace Qinglan;

/// <summary>Draws a row of the layout part "listing". Its first child node is the button, its third one the icon.</summary>
static class ListingRow
{
    public static Node ButtonOf(Node row) => row.Children[0];
    public static Node IconOf(Node row) => row.Children[2];

    /// <param name="iconName">The name for the node of the icon. The tips show the data of the listing itself only for the names that
    /// <see cref="BtnTipsMsg"/> knows.</param>
    public static void Show(Node row, ConSaleVo listing, string buttonName, string iconName)
    {
        Draw(row, NameOf(listing), PictureOf(listing), ViewHelper.GetBoderById((int)listing.ItemID), listing);
        row.Get<Label>("itemnum").Text = ItemCell.CountText(listing.ItemCount);
        row.Get<Label>("itemlevelnum").Text = $"{listing.SalesMoney}";
        row.Get<Label>("itemlevel").Text = listing.IsPet ? "" : $"{listing.Item.usedLevel}级";
        row.Get<Image>("yuanbao").Sprite = CurrencyOf(listing);
        (ButtonOf(row).Name, IconOf(row).Name) = (buttonName, iconName);
    }

    public static void ShowDetailedType(Node row, ConSaleItem category, int count)
    {
        var picture = SourceManager.Instance.getTextByIconName(category.icon);
        Draw(row, category.name, picture, BagManager.Instance.getItemBgByType(eItemQuality.eWhite), listing: null);
        row.Get<Label>("itemnumbernum").Text = $"{count}";
        ButtonOf(row).Name = IconOf(row).Name = $"{BtnConSaleMainMsg.TRADE_CHILD_FLAG}_{category.Dtype}";
    }

    public static string NameOf(ConSaleVo listing) => listing.PetKind?.desName ?? listing.Item.name;

    public static Texture? PictureOf(ConSaleVo listing) =>
        listing.PetKind is { } kind ? Portraits.Head(kind.pszDisplayIcon) : SourceManager.Instance.getTextByIconName(listing.Item.icon);

    public static string CurrencyOf(ConSaleVo listing) =>
        SourceManager.getIconByType(listing.IsPet ? eGoldType.zuanshi : listing.Item.paimai_currency) ?? "";

    /// <summary>Lets a click on the icon open the tips, unless the row shows a pet or a category.</summary>
    public static void BindTips(Node icon, ConSaleVo? listing)
    {
        var tips = BtnTipsMsg.On(icon);
        (tips.Enabled, tips.ConsaleVo) = (listing is { IsPet: false, ItemID: not 0 }, listing);
        tips.Iteminfo = listing is null ? null : new ItemInfo(listing.ItemID, 0, 0, 0);
    }

    static void Draw(Node row, string name, Texture? picture, string? frame, ConSaleVo? listing)
    {
        var icon = IconOf(row);
        (row.Get<Label>("itemname").Text, row.Get<Image>("itemdi").Sprite, icon.Get<Image>().Texture) = (name, frame ?? "", picture);
        foreach (string part in (string[])["itemnum", "itemlevelnum", "itemlevel", "yuanbao"]) row.Find(part).Active = listing is not null;
        row.Find("itemnumber").Active = row.Find("itemnumbernum").Active = listing is null;
        row.Find("zhenpin_tag").Active = listing is { IsPet: true };
        BindTips(icon, listing);
        icon.GetOrAdd<BtnConSaleMainMsg>().disable = false;
        icon.Events.Click = null;
    }
}
