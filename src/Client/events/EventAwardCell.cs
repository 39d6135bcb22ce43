namespace Qinglan;

/// <summary>The cell of an event's award. If the award has a figure, a tap also shows a preview of it.</summary>
sealed class EventAwardCell : ItemCell
{
    const int TermDigit = 6, WingParam = 11;

    public EventAwardCell() => Icon = BtnModel.ICON;

    /// <summary>Fills the grid with copies of the template.</summary>
    public static void ShowAll(Node template, Node grid, IEnumerable<EventAward> awards, Action<EventAwardCell, EventAward> show)
    {
        ViewHelper.FormatTemplate(template, grid, awards.ToList(), (EventAward award, Node cell) => show(cell.Get<EventAwardCell>(), award));
        grid.Get<Grid>().Arrange();
    }

    /// <summary>Shows the award. A tap opens its tips, and a preview if it has a figure. A pet's egg only has the preview.</summary>
    public void ShowAward(EventAward award)
    {
        if (!ShowItem(award)) return;
        var (kind, model) = Item!.itemType switch
        {
            eItemType.ePetEgg => (BtnModelManager.Pets, (int)Item.itemloot),
            eItemType.eMediciLua => (BtnModelManager.DivineWeapons, award.Item),
            eItemType.eFashionCloth => (ShopManager.Clothes, ForOneDay(award.Item)),
            eItemType.eMountUnLock when MountManager.Instance.mountsList.FindLast(mount => mount.openvalue == award.Item) is { } mount =>
                (ShopManager.Mounts, mount.Pic_ID),
            _ => (0, 0),
        };
        Preview(kind, model, withTips: kind != BtnModelManager.Pets);
    }

    /// <summary>Shows the award for lists in which a tap previews the award's figure, or opens its tips if it has none. The item itself names its
    /// figure.</summary>
    public void ShowLootPreview(EventAward award)
    {
        if (!ShowItem(award)) return;
        int kind = Item!.itemType switch
        {
            eItemType.ePetEgg => BtnModelManager.Pets,
            eItemType.eFashionCloth => ShopManager.Clothes,
            eItemType.eMountUnLock => ShopManager.Mounts,
            eItemType.eExpend when Item.param6 == WingParam && Item.param7 == WingParam => ShopManager.Wings,
            _ => 0,
        };
        Preview(kind, (int)Item.itemloot, withTips: kind == 0);
    }

    /// <param name="kind">The kind of figure that a tap previews; 0 for no preview.</param>
    public void Preview(int kind, int model, bool withTips)
    {
        var preview = Node.Find(Icon).GetOrAdd<BtnModel>();
        (preview.ItemTyp, preview.ShopID, preview.Enabled, Tips!.Enabled) = (kind, model, kind != 0, withTips);
    }

    bool ShowItem(EventAward award)
    {
        Active = award.Item > 0;
        if (!Active) return false;
        Show(award.Item);
        SetText(Count, award.Count);
        return Item is not null;
    }

    /// <summary>Clothes are sold for several terms, each as an item of its own. The preview knows only the item with the shortest term.</summary>
    static int ForOneDay(int item) =>
        $"{item}" is { Length: > TermDigit } digits ? EventLines.Number($"{digits[..TermDigit]}1{digits[(TermDigit + 1)..]}") : item;
}
