namespace Qinglan;

/// <summary>
/// Shows one item: frame, icon, count, bind mark and glow. A tap on the icon opens its tips.
/// <code>cost cell 72x72 use=itemcell +ItemCell</code>
/// If a layout names the children differently, it sets these names: <c>+ItemCell(Frame=Sprite, Count=Label)</c>. Each child may be missing.
/// </summary>
class ItemCell : Component
{
    public string Frame = "quality", Icon = "icon", Count = "num", Bind = "bind", Title = "Name";

    /// <summary>The kind of item in the cell; null while the cell is empty.</summary>
    public ItemTemplate? Item { get; private set; }

    /// <summary>The component that opens the tips when the icon is tapped.</summary>
    protected BtnTipsMsg? Tips => Node.FindOrNull(Icon) is { } icon ? BtnTipsMsg.On(icon) : null;

    /// <summary>Shows an item that the player does not own, such as an award, an offer or a material.</summary>
    public void Show(long itemId, long count = 1, bool bound = false)
    {
        Draw(ItemTemplate.Of(itemId), CountText(count), bound);
        Tips?.Hold(new ItemInfo((uint)itemId, 0, (uint)count, bound ? BagManager.ITEM_BLIND : BagManager.ITEM_UNBLIND));
    }

    /// <summary>Shows a stack that the player owns; null empties the cell.</summary>
    public virtual void Show(ItemStruct? item)
    {
        Draw(item?.Template, CountText(item?.num ?? 0), item?.bind == BagManager.ITEM_BLIND);
        Tips?.Hold(item?.instanceId ?? 0);
    }

    /// <summary>Shows a material with the amount that the bag holds of it: "3/5", red if that is too little, or only "3" if none is needed.</summary>
    /// <param name="enough">The colour of an amount that is enough.</param>
    public void ShowNeed(long itemId, long need, string enough = ColorConst.Color_Green)
    {
        Show(itemId, need);
        long have = ItemManager.GetInstance().GetItemNumById((uint)itemId);
        SetText(Count, need > 0 ? HaveAndNeed(have, need, enough) : Short(have));
    }

    public void Clear() => Show(null);

    public static string HaveAndNeed(long have, long need, string enough) =>
        ColorConst.FormatSymbol(have < need ? ColorConst.Color_Red : enough, Short(have), Short(need));

    /// <summary>The text for a count; empty for a single item.</summary>
    public static string CountText(long count) => count > 1 ? Short(count) : "";

    protected void Draw(ItemTemplate? item, string count, bool bound)
    {
        DrawKind(item);
        SetText(Count, count);
        SetText(Title, item?.name ?? "");
        SetActive(Bind, bound);
    }

    /// <summary>Draws frame, icon and glow.</summary>
    protected void DrawKind(ItemTemplate? item)
    {
        Node.GetOrNull<Image>(Frame)?.Sprite = BagManager.Instance.getItemBgByType(item?.quality ?? eItemQuality.eNone) ?? "";
        if (Node.GetOrNull<Image>(Icon) is { } icon)
            (icon.Active, icon.Texture) = (item is not null, SourceManager.Instance.getTextByIconName(item?.icon));
        if (item == Item) return;
        Item = item;
        Global.DestoryParticleEffect(Node);
        if (item is not null && Glows(item)) Global.AddQualityGlow(Node, item.quality);
    }

    protected virtual bool Glows(ItemTemplate item) => item.itemType == eItemType.eEquip;

    protected void SetText(string child, string text) => Node.GetOrNull<Label>(child)?.Text = text;
    protected void SetActive(string child, bool active) => Node.FindOrNull(child)?.Active = active;

    /// <summary>Shortens large amounts, as money and experience would not fit into a cell.</summary>
    static string Short(long count) => count switch
    {
        >= 100_000_000 => $"{count / 10_000_000 / 10m:0.#}亿",
        >= 100_000 => $"{count / 10_000}万",
        _ => $"{count}",
    };
}
