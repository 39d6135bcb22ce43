/*
 * Lets the player browse goods by category, narrow a search with a filter and confirm a purchase.
 * A chosen category goes through showTradeTypeList to ShowCategory, which either draws its
 * detailed types or has ShowGoods send a search. Once there are results, updateTradeItemList draws
 * them from Market.TradeList. Category, filters, page and selection are kept in ConSaleManager,
 * not here, so they must be set before a search is sent. BeginTradePage builds the category
 * entries, so it has to run before one of them can be marked.
 */
namespace Qinglan;

// The page for buying: categories, filters, results, and the question before a purchase.
partial class ConSaleView
{
    const int Equipment = (int)eItemType.eEquip;
    const string All = "全部";
    /// <summary>The distance by which the player must drag the list beyond its end in order to turn the page.</summary>
    const float TurningDrag = 24;

    /// <summary>
    /// The order matters: OnPartClick uses the number of the clicked entry as an index into this
    /// list, and initPartView fills the chooser from it. Part 0 stands for no filter, as in
    /// ResetFilters.
    /// </summary>
    static readonly (string Key, uint Part)[] partList =
    [
        (All, 0), ("eShop_Hats", 1), ("eShop_WristGuard", 2), ("eShop_Clothe", 3), ("eShop_Belt", 7), ("eShop_LegGuard", 8), ("eShop_Boots", 10),
    ];
    /// <summary>
    /// The decades run from 4 to MAXLEV / 10. With a MAXLEV of 100, Range(4, 7) gives 40 to 100
    /// after the entry for all levels. OnLvlClick counts ten levels per entry, so the captions must
    /// stay in steps of ten.
    /// </summary>
    static string[] lvlList => [All, .. Enumerable.Range(4, TeamPlatformManager.MAXLEV / 10 - 3).Select(decade => $"{decade * 10}级")];

    [Child("trade/types")] ScrollView categoryList = null!;
    [Child("trade/types/Grid")] Node categories = null!;
    [Child("trade/results")] ScrollView results = null!;
    [Child("trade/results/row")] Node resultRow = null!;
    [Child("trade/results/Grid")] Node resultGrid = null!;
    [Child("trade/name")] TextInput nameInput = null!;
    [Child("trade/page")] Label pageLabel = null!;
    [Child("trade/nothing")] Label nothing = null!;
    [Child("trade/lvlSprite/Label")] Label filterCaption = null!;
    [Child("trade/levels")] Node levelChooser = null!;
    [Child("trade/parts")] Node partChooser = null!;
    [Child("tradeSure")] Node question = null!;

    /// <summary>The list shows the detailed types of a category, not listings.</summary>
    bool IsDetailTypeOp;

    static Dictionary<int, ConSaleItem> Categories => ConfigDataManager.GetInstance()._consale.getData();

    /// <summary>
    /// Takes the number after the last underscore, so "a_2_15" gives 15. A name without an
    /// underscore is parsed as a whole, and one that doesn't end in a number gives 0.
    /// </summary>
    public static int IdOfEntry(string name) => int.TryParse(name.AsSpan(name.LastIndexOf('_') + 1), out int id) ? id : 0;

    public override void Update()
    {
        // A press on the filter button itself doesn't count as outside, and neither does one that
        // hits nothing.
        if (!PressOutside.Began || !Input.LastHit.Exists || PressOutside.IsWithin(filterCaption.Node.Parent!)) return;
        if (!PressOutside.IsWithin(levelChooser) && !PressOutside.IsWithin(partChooser)) showLevelGridView(false);
    }

    void BeginTradePage()
    {
        ResetFilters();
        initTradeType();
        Market.CurPage = 1;
        Market.TotalPage = 0;
        Market.pagnum = 0;
        pageLabel.Text = "1/0";
        // The id is read from the name of the first entry, so initTradeType must have filled the
        // grid by now.
        if (categories.Children is [var first, ..]) Market.AskItemNum(IdOfEntry(first.Name));
    }

    // ---- categories

    public void initTradeType()
    {
        showItemType(true);
        categories.DestroyChildren();
        List<ConSaleItem> main = [.. Categories.Values.Where(category => category.parentId == 0)];
        ViewHelper.FormatTemplate(F("trade/types/entry"), categories, main, static (category, entry) =>
        {
            entry.Get<Label>("Label").Text = category.name;
            entry.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(category.icon);
        });
        // The id comes last because IdOfEntry reads it from there. This relies on the entries
        // having the same order as main.
        foreach (var (place, entry) in categories.Children.Index()) entry.Name = $"{BtnConSaleMainMsg.TRADE_MAIN_FLAG}_{place}_{main[place].id}";
        categoryList.Reset();
    }

    public void showTradeTypeList(string entryName)
    {
        // An unknown id leaves the old mark in place, but ShowCategory has by then cancelled a
        // waiting search and hidden the empty notice.
        if (ShowCategory(IdOfEntry(entryName))) updateSelectType(entryName);
    }

    public void showTradeTypeList(int id)
    {
        if (ShowCategory(id)) updateSelectType(id);
    }

    /// <summary>
    /// The assignment inside the call also records the selection in Market: by name here, by id in
    /// the overload below.
    /// </summary>
    public void updateSelectType(string entryName) => MarkCategory(IdOfEntry(Market.selectObjName = entryName));
    public void updateSelectType(int id) => MarkCategory(Market.selectObjIndex = id);
    public void updatePosition() => categories.Get<Grid>().Arrange();
    public void showItemType(bool show) => F("trade/hint").Active = show;

    public void DragLeftItem(int index)
    {
        // The index counts from 1: 3 scrolls down by two cells, while 0 or a number beyond the
        // last entry does nothing.
        if (index > 0 && index <= categories.Children.Length) categoryList.ScrollTo(new(0, (index - 1) * categories.Get<Grid>().Cell.Y));
    }

    /// <summary>
    /// Every id must exist in Categories, or the lookup throws. A type without a known number of
    /// listings shows 0.
    /// </summary>
    public void showDetailTypeList(List<int> ids)
    {
        showItemType(true);
        ViewHelper.FormatTemplate(resultRow, resultGrid, ids, static (id, row) =>
            ListingRow.ShowDetailedType(row, Categories[id], Market.tradeItemNumList.GetValueOrDefault(Categories[id].Dtype)));
        // Without pages, the page buttons do nothing. Otherwise they would show the listings of an earlier search.
        IsDetailTypeOp = true;
        Market.CurPage = 0;
        Market.TotalPage = 0;
        ShowPageNumber();
    }

    bool ShowCategory(int id)
    {
        // A search that still waits was meant for the previous selection. If it ran later, its
        // results would replace the list drawn below.
        Cancel(ShowGoods);
        nothing.Node.Active = false;
        if (!Categories.TryGetValue(id, out var category)) return false;
        // Filters and type must be set before ShowGoods, which may send the search at once and
        // passes no arguments.
        ResetFilters();
        Market.CurSelectType = (uint)category.type;
        if (category.childID.Count > 0) showDetailTypeList(category.childID);
        else ShowGoods();
        // Just equipment without detailed types gets the filter. Its caption goes back to "全部", in
        // step with the filters reset above.
        showLevelView(category is { childID: [], type: Equipment });
        return true;
    }

    /// <summary>Searches for the goods of the selected category. If the last search was too short a time ago, this one waits. A newer selection
    /// replaces one that still waits.</summary>
    public void ShowGoods()
    {
        Cancel(ShowGoods);
        // With a Rest of 1.2 this calls itself again after 1.25 and checks anew. The small
        // addition makes sure that the wait is over by then, as a Rest of exactly 0 still counts
        // as waiting.
        if (Market.Rest >= 0) After(Market.Rest + 0.05f, ShowGoods);
        else Market.askItemListFind();
    }

    void MarkCategory(int id)
    {
        // An id that no entry has clears all marks.
        foreach (var entry in categories.Children) entry.Find("chosen").Active = IdOfEntry(entry.Name) == id;
    }

    // ---- results

    public void updateTradeItemList()
    {
        showItemType(false);
        (nothing.Node.Active, nothing.Text) = (Market.TradeList.Count == 0, Market.WhyEmpty);
        ViewHelper.FormatTemplate(resultRow, resultGrid, Market.TradeList, (ConSaleVo listing, int place, Node row) =>
        {
            // The name of the button carries whether the listing is the player's own, its id and
            // its row, in this order.
            string button = $"{BtnConSaleMainMsg.TRADE_FIND_ITEM}_{listing.IsSelfSale}_{listing.ConSaleItemID}_{place}";
            ListingRow.Show(row, listing, button, $"{BtnConSaleMainMsg.TRADE_CHILD_FLAG}_{place}");
            var icon = ListingRow.IconOf(row);
            // Must follow ListingRow.Show, which enables this component and clears the click
            // handler. Pets get their own handler because BindTips turns the tips off for them.
            icon.Get<BtnConSaleMainMsg>().disable = true;
            if (listing.IsPet) icon.Events.Click = BtnPetIconOnClick;
        });
        // Lets onDragFinish turn pages again.
        IsDetailTypeOp = false;
        ShowPageNumber();
    }

    /// <param name="index">The index of the row; -1 for none.</param>
    public void updateSelectState(int index, bool isActive)
    {
        foreach (var row in resultGrid.Children) row.Find("selectTag").Active = isActive && row.Number() == index;
    }

    public void BtnPetIconOnClick(Node icon)
    {
        // The number of the row is the index in TradeList. If the list has become shorter since it
        // was drawn, the click is ignored.
        if (Market.TradeList.ElementAtOrDefault(icon.Parent.Number()) is not { } listing) return;
        // This only shows the pet, even if the player sells it himself. The flag may still be set from his list of own listings, if the description
        // of a pet never arrived.
        Market.isAskPetMsg = false;
        PetManager.Instance.SendAskConSalePetInfoMsg(listing.ConSaleItemID);
    }

    public string getInputName() => nameInput.Text;

    public void onDragStart() { }

    public void onDragFinish()
    {
        // A position of 30 asks for the next page and -30 for the previous one, while 10 is too
        // short a drag. Detailed types have no pages to turn.
        if (IsDetailTypeOp || MathF.Abs(results.Position.Y) < TurningDrag) return;
        Market.commonDeal(results.Position.Y > 0 ? ConSaleManager.op.askPageAdd : ConSaleManager.op.askPagePulse, 1);
    }

    /// <summary>
    /// Both callers have just redrawn the rows, so the selection and the scroll position of the old
    /// ones are dropped too.
    /// </summary>
    void ShowPageNumber()
    {
        pageLabel.Text = $"{Market.CurPage}/{Market.TotalPage}";
        updateSelectState(-1, false);
        results.Reset();
    }

    // ---- filters

    public void initLevelView() => FillChooser(levelChooser, lvlList, OnLvlClick);
    public void initPartView() => FillChooser(partChooser, [.. partList.Select(entry => LanguageManager.GetText(entry.Key))], OnPartClick);

    public void updateSelectChildType() => showLevelView(Market.CurSelectType == Equipment);

    public void showLevelView(bool show)
    {
        (filterCaption.Node.Parent!.Active, filterCaption.Text) = (show, All);
        showLevelGridView(false);
    }

    /// <summary>Opens or closes the filter, which only equipment has: the second and the third category are filtered by the part of the body, the
    /// others by level.</summary>
    public void showLevelGridView(bool show)
    {
        // Without show both choosers close; with it exactly one opens.
        bool byPart = Market.pagnum is 1 or 2;
        (levelChooser.Active, partChooser.Active) = (show && !byPart, show && byPart);
    }

    public void OnLvlClick(Node entry)
    {
        // Entry 0 covers AnyLevel to AnyLevel + 9, entry 2 covers AnyLevel + 20 to AnyLevel + 29.
        int least = ConSaleManager.AnyLevel + 10 * entry.Number();
        updateLevelBtn(least, least + 9);
        Filter(entry);
    }

    public void OnPartClick(Node entry)
    {
        // Goes through the table because the parts have gaps: entry 4 is the belt, which is part
        // 7.
        changeBtnPart((int)partList[entry.Number()].Part);
        Filter(entry);
    }

    public void updateLevelBtn(int minL, int maxL)
    {
        // Both limits must lie between 0 and 65535 to fit the type.
        Market._curMinLevel = (ushort)minL;
        Market._curMaxLevel = (ushort)maxL;
    }

    public void changeBtnPart(int partNum) => Market.curPart = (uint)partNum;

    /// <summary>Resets the filters of the last category, as its part of the body may not exist in the new one.</summary>
    void ResetFilters()
    {
        updateLevelBtn(1, TeamPlatformManager.MAXLEV);
        changeBtnPart(0);
    }

    void Filter(Node entry)
    {
        // The caption takes over the choice only if askItemListFind returns true, but the chooser
        // closes either way.
        if (Market.askItemListFind()) filterCaption.Text = entry.Get<Label>("Label").Text;
        showLevelGridView(false);
    }

    static void FillChooser(Node chooser, string[] captions, Action<Node> choose) =>
        ViewHelper.FormatTemplate(chooser.Find("entry"), chooser.Find("Grid"), captions, (caption, entry) =>
            (entry.Get<Label>("Label").Text, entry.Events.Click) = (caption, choose));

    // ---- buying

    public void DisplayTradeSure(ItemTemplate item)
    {
        if (Market.CurSelectTradeVo is not { } listing) return;
        question.Active = true;
        var frame = question.Find("item");
        // Found by its place, since its name is replaced below.
        var icon = frame.Children[0];
        frame.Get<Image>().Sprite = ViewHelper.GetBoderById((int)item.id) ?? "";
        (icon.Name, icon.Get<Image>().Texture) = (Market.SelectConsaleName, ListingRow.PictureOf(listing));
        ListingRow.BindTips(icon, listing);
        frame.Get<Label>("desc").Text = ListingRow.NameOf(listing);
        frame.Get<Label>("num").Text = $"{listing.ItemCount}";
        frame.Get<Image>("yuanbao").Sprite = ListingRow.CurrencyOf(listing);
        frame.Get<Label>("yuanbao/num").Text = $"{listing.SalesMoney}";
    }

    public void TradeSureCall(Node button)
    {
        // A button with any other name just closes the question. The purchase takes its listing
        // from the selection in Market.
        if (button.Name == "Sure") Market.askItemBuy();
        question.Active = false;
    }
}
