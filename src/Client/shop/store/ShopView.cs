/*
 * Shows the shop's offers as rows of two or as packs, according to the page and tab that
 * ShopManager keeps in _selectTable and _selectIndex. Wake collects the toggles and joins each
 * caption to its SellShopType, so the tabs and the selected type depend on it. DisplayTable picks
 * DisplayLibao or DisplayRows by that type; both go through BeginList, which updates the tabs and
 * swaps the lists, and then fill their cells with DisplayCell.
 */
namespace Qinglan;

/// <summary>A tab of one of the shop's pages.</summary>
sealed record TableInfo(string tableName, Toggle cbc, SellShopType sellShopType);

/// <summary>The shop's pages, tabs and lists of offers.</summary>
sealed partial class ShopView : UIBase
{
    /// <summary>
    /// The outer index is _selectTable and the inner one _selectIndex. Index 3, the place of
    /// Button_AddMoney in pageNames, has no captions: ActiveTable then hides all tabs.
    /// </summary>
    static readonly string[][] captions =
    [
        ["热销商品", "萌宠灵兽", "强化打造", "奇珍神药", "坐骑时装", "礼包"],
        ["奇珍神药", "强化打造", "宝石镶嵌", "符文镶嵌"],
        ["常用道具", "灵兽家园", "强化打造", "符文镶嵌"],
    ];
    static readonly string[] pageNames = ["Zuanshi", "Shuijing", "Jinbi", "Button_AddMoney"];
    /// <summary>
    /// The order gives the kind numbers of ShowDefaultDen and ShowChildTableItem: 0 is AllBtn, 1 is
    /// AllClot, 4 is AllZhuangBan.
    /// </summary>
    static readonly string[] kindNames = ["AllBtn", "AllClot", "AllChib", "AllMos", "AllZhuangBan"];

    [Child("Table/Pages")] Node tabRow = null!;
    [Child("Items")] ScrollView list = null!;
    [Child("Items/Row")] Node rowTemplate = null!;
    [Child("Items/Grid")] Node rows = null!;
    [Child("Items/Pack")] Node packTemplate = null!;
    [Child("Items/Packs")] Node packs = null!;
    [Child("Right")] Node kinds = null!;
    [Child("Background/img_decration")] Node decoration = null!;
    [Child("Background/recharge")] Node rechargeGround = null!;
    [Child("ActivityTime")] Label activityTime = null!;

    Toggle[] _mainCbs = [], _cbs = [];
    TableInfo[][] _newCbs = [];
    Node? _curSelectObj;

    static ShopManager Shop => ShopManager.Instance;

    public override ViewMediator Register() => new ShopMediator(this);

    public override void Wake()
    {
        panel = Node.GetOrAdd<ShopDisplayBuy>();
        _mainCbs = [.. pageNames.Select(name => F<Toggle>($"Table/Main/{name}"))];
        _cbs = [.. tabRow.Children.Select(tab => tab.Get<Toggle>())];
        // The pages share one row of toggles, so tabRow needs at least six children, as many as
        // the longest page has captions; with fewer, _cbs[index] throws.
        _newCbs = [.. captions.Select((page, table) =>
            page.Select((caption, index) => new TableInfo(caption, _cbs[index], ShopManager.TypeOf(table, index))).ToArray())];
        F("Buttom/Btn_GiftCode").Active = false;
        RegistUIButton(F("NewBuyPanel/Count/InputCount"), OpenKeypad);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(DisplayBalances);
        NPCManager.Instance.createCamera(false);
    }

    /// <summary>Called when the shop closes. If another window has closed it, the bag must not open again, neither now nor when the shop closes the
    /// next time.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        ShopManager.Instance.isBagOpen = false;
    }

    /// <summary>Whether the list of offers is shown. It is hidden while the player recharges, and stays hidden until he selects a page.</summary>
    public bool ListsOffers => list.Active;

    /// <summary>
    /// Indices without a caption, such as table 1 with index 4, give HotSell instead of an
    /// exception.
    /// </summary>
    public SellShopType GetSelectedShopType() =>
        _newCbs.ElementAtOrDefault(Shop._selectTable)?.ElementAtOrDefault(Shop._selectIndex)?.sellShopType ?? SellShopType.HotSell;

    // ---- pages and tabs

    public void DisplayMainTableCks(int page) => _mainCbs.ElementAtOrDefault(page)?.On = true;

    public void ActiveTable()
    {
        var page = _newCbs.ElementAtOrDefault(Shop._selectTable) ?? [];
        foreach (var (index, tab) in _cbs.Index())
        {
            string? caption = page.ElementAtOrDefault(index)?.tableName;
            // A hidden tab keeps its index, so the tabs after it still match captions and types.
            // On page 1 only tabs 0 and 1 are left, on page 2 tabs 0 to 2.
            tab.Active = caption is not (null or "符文镶嵌" or "宝石镶嵌");
            tab.Node.Get<Label>("Label").Text = caption ?? "";
        }
        (_cbs.ElementAtOrDefault(Shop._selectIndex) ?? _cbs[0]).On = true;
    }

    /// <param name="show">False to hide the shop's offers, so that the recharge window can take their place.</param>
    public void CloseShop(bool show)
    {
        tabRow.Active = list.Active = kinds.Active = limit.Active = show;
        panel.DisplayPanel(show);
        rechargeGround.Active = !show;
    }

    public void ShowDengLong(bool show) => (kinds.Active, decoration.Active) = (show, !show);

    /// <summary>
    /// Lights one kind and darkens the others; a number outside kindNames darkens them all.
    /// </summary>
    public void ShowDefaultDen(int kind)
    {
        foreach (var (index, name) in kindNames.Index()) kinds.Find($"{name}/light").Active = index == kind;
    }

    // ---- offers

    public void DisplayTable()
    {
        ShowDefaultDen(0);
        if (GetSelectedShopType() == SellShopType.LiBao) DisplayLibao();
        else DisplayRows(Shop.GetTableLvl(GetSelectedShopType()));
    }

    /// <summary>
    /// Kind 1 takes the first list and kind 4 the last. For 0 or 5 nothing changes; for an empty
    /// list only the light moves and the earlier offers stay.
    /// </summary>
    public void ShowChildTableItem(int kind)
    {
        List<ShopVo>[] lists = [Shop.allClothsitems, Shop.allYuyiitems, Shop.allMoutsitems, Shop.allZhuangBanItems];
        if (lists.ElementAtOrDefault(kind - 1) is not { } offers) return;
        ShowDefaultDen(kind);
        if (offers.Count > 0) DisplayRows(offers);
    }

    public void DisplayLibao()
    {
        BeginList(packs);
        ViewHelper.FormatTemplate(packTemplate, packs, Shop.GetTableLvl(GetSelectedShopType()),
            (offer, place, cell) => DisplayCell(cell, offer, choose: place == 0));
    }

    /// <summary>
    /// Rows are found by their number as node name. Without a second offer the right cell is
    /// hidden, and it is shown again when the row gets one. Only the first cell of row 0 is chosen.
    /// </summary>
    public void DisplayItem(int index, ShopVo first, ShopVo? second)
    {
        var row = rows.Find($"{index}");
        DisplayCell(row.Find("0"), first, choose: index == 0);
        row.Find("1").Active = second is not null;
        if (second is not null) DisplayCell(row.Find("1"), second, choose: false);
    }

    public void SetShopState(ShopDisplayItem cell, ShopVo offer) => cell.DisplayOffer(offer);

    public void ShowSelectEffect(Node cell)
    {
        // On the first call there is no earlier cell whose background must be switched off.
        if (_curSelectObj.Exists) _curSelectObj.Find("Backgrounds").Active = false;
        (_curSelectObj = cell).Find("Backgrounds").Active = true;
    }

    /// <summary>
    /// Searches by the Id that DisplayCell has set, and only among the rows; packs have their own
    /// search below. Null if no cell has it.
    /// </summary>
    public ShopDisplayItem? FindShopDisplayItemById(int id) => rows.All<ShopDisplayItem>().FirstOrDefault(cell => cell.Id == id);
    public ShopDisplayItem? LBFindShopDisplayItemById(int id) => packs.All<ShopDisplayItem>().FirstOrDefault(cell => cell.Id == id);

    public void XianShiDaZheActivityRefresh() { }

    public void DisplayActivityTime()
    {
        // Without a discount the label is left as it is. BeginList hides it, so call this after
        // the offers are displayed, or the label disappears again.
        if (ActivityManager.Instance.DiscountTime() is not var (start, end)) return;
        activityTime.Active = true;
        activityTime.Text = $"限时打折活动进行中,活动时间: {start:yyyy年M月d日H时} -- {end:yyyy年M月d日H时}";
    }

    void DisplayRows(List<ShopVo> offers)
    {
        BeginList(rows);
        ViewHelper.FormatTemplate(rowTemplate, rows, offers,
            (ShopVo first, ShopVo? second, Node row) => DisplayItem(row.Number(), first, second));
    }

    void BeginList(Node grid)
    {
        ActiveTable();
        // Both lists are hidden first, so that only the requested one is left visible.
        activityTime.Active = rows.Active = packs.Active = false;
        grid.Active = true;
        list.Reset();
    }

    void DisplayCell(Node node, ShopVo offer, bool choose)
    {
        var item = ItemTemplate.Of(offer.ItemId);
        // An item with ID 0 ends the work before the cell is touched: it gets no new Id and is not
        // chosen.
        if (item.id == 0) return;
        var cell = node.Get<ShopDisplayItem>();
        cell.DisplayInfo(item.name, offer.Border, item.icon);
        SetShopState(cell, offer);
        cell.Id = offer.Id;
        node.Find("Item/Icon").GetOrAdd<HitBox>();
        // GetOrAdd keeps a cell that is filled again from getting a second component.
        var preview = node.Find("Item/Icon").GetOrAdd<BtnModel>();
        (preview.ShopID, preview.ItemTyp) = (offer.modelid, offer.smallSort);
        cell.SetBindTip(offer.ItemId);
        // Comes last, when the cell already has its Id, preview and tip.
        if (choose) BtnShopMsg.Choose(node);
    }
}
