using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The page of the bag window that shows the bag's items, its locked places and the player's money.</summary>
sealed partial class PersonBagView : UIBase
{
    /// <summary>The most places that a bag can have.</summary>
    const int BAG_NUM_MAX = BagRules.MostPlaces;
    /// <summary>The number of locked cells shown after the open ones, and how many of them one tap offers.</summary>
    const int DEFULTLOCKNUM = 10, ROWCOUNT = 5;

    [Child("baseScrollView")] ScrollView _scrollView = null!;
    [Child("baseScrollView/Grid")] Grid _grid = null!;
    [Child("baseScrollView/itemBase")] Node cellTemplate = null!;
    [Child("capacity")] Label capacity = null!;
    [Child("page")] Node _Pag = null!;
    [Child("cion")] Node money = null!;
    [Child("cion/gold/bg/Label")] Label _gold = null!;
    [Child("cion/token/bg/Label")] Label _crystal = null!;
    [Child("cion/lingyu/bg/Label")] Label _dimond = null!;
    [Child("cion/bindlingyu/bg/Label")] Label _bindDiamond = null!;
    [Child("Lable_depotTips")] Node depotHint = null!;

    CellGrid<BagCell> cells = null!;

    static BagManager Bag => BagManager.Instance;
    static ItemManager Items => ItemManager.GetInstance();

    public override ViewMediator Register() => new BagMediator(this);

    public override void Wake()
    {
        cells = new(cellTemplate, _grid.Node, first: 1, BAG_NUM_MAX, OnCellTapped);
        BindListButtons();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(
            () => ItemEvent.GetInstance().EventItemchange += ChangeBagItem,
            () => ItemEvent.GetInstance().EventItemchange -= ChangeBagItem);
        FollowWealth(OnPlayerAsset);
        Gate.Send(MSG_BAG_SHOWEQUIPDATA);
        RushBagLocks();
        ShowList(Bag.TitleTabel);
    }

    // ---- items

    /// <summary>The whole bag shows each item at its place; a filtered list fills the cells from the first.</summary>
    public void DisplayBagList()
    {
        var packed = FilteredItems();
        foreach (int number in cells.All.Keys)
            cells.Show(number, packed is null ? Items.GetItemByInstanceId(number) : packed.ElementAtOrDefault(number - 1));
        DisplayCapacity();
    }

    public void DisplayItem(ItemStruct item) => DisplayPlace(item.instanceId);

    /// <summary>Draws a place of the bag anew.</summary>
    public void DisplayPlace(int place)
    {
        if (FilteredType is not null) DisplayBagList();
        else cells.Show(place, Items.GetItemByInstanceId(place));
        DisplayCapacity();
    }

    public void ClearAllPagInfo()
    {
        foreach (var cell in cells.All.Values) cell.Clear();
    }

    public void ShowSelectItem(string itemIndex) => cells.Select(itemIndex);

    void ChangeBagItem(ItemStruct item, ItemEvent.eItemChangeType change)
    {
        // Another item may lie at this place now, so the place is no longer ticked for sale.
        HuiShouManager.Instance.Untick(item.instanceId);
        DepotManager.Instance.IsClick = true;
        DisplayItem(item);
    }

    void OnCellTapped(BagCell cell)
    {
        Gate.Send(MSG_EQUIP_PART_SELECT, eEquipPart.eNone);
        Gate.Send(MSG_DEPOT_UPDATE_SELECT, CellGrid<BagCell>.NOTSELECT);
        if (cell.IsLocked) UnLock();
        else ShowSelectItem(cell.Node.Name);
    }

    // ---- places and money

    public void RushBagLocks()
    {
        foreach (var (number, cell) in cells.All)
        {
            cell.SetLock(number > Bag.CanUseBagSize);
            cell.Active = number <= Bag.CanUseBagSize + DEFULTLOCKNUM;
        }
        _grid.Arrange();
        DisplayCapacity();
    }

    public void showOrHideDepotTips(bool show) => (money.Active, depotHint.Active) = (!show && _Pag.Active, show);

    /// <summary>Offers to open the next row of cells, whichever locked cell was tapped.</summary>
    static void UnLock() =>
        Bag.OfferPlaces(Math.Min((int)Bag.CanUseBagSize + ROWCOUNT, BAG_NUM_MAX), eDialogTime.eDialogTime_Show_Double_Cancle);

    void DisplayCapacity()
    {
        string used = $"{Items.items.Count}/{Bag.CanUseBagSize}";
        capacity.Text = ViewHelper.FormatLanguage("bag_capacity", Bag.bagIsFull() ? ColorConst.Format(ColorConst.Color_Red, used) : used);
    }

    void OnPlayerAsset()
    {
        if (CharacterPlayer.character_asset is not { } purse) return;
        _gold.Text = $"{purse.gold:N0}";
        _crystal.Text = $"{purse.Crystal:N0}";
        _dimond.Text = $"{purse.diamond:N0}";
        _bindDiamond.Text = $"{purse.binddiamond:N0}";
    }

    // ---- recycling

    /// <summary>Shows the tick boxes in the state that the recycling manager keeps.</summary>
    public void ShowHSkuang()
    {
        foreach (var cell in cells.All.Values) cell.ShowTickBox();
    }

    /// <summary>Shows or hides the bag's own buttons. The recycling page puts others in their place.</summary>
    public void ShowRecoery(bool showsOwnButtons)
    {
        _Pag.Active = money.Active = showsOwnButtons;
        if (showsOwnButtons) return;
        Bag.HideCareerModel();
        // The button "All common equipment" also ticks items that a filtered list would hide, so all items are shown.
        if (FilteredType is not null) ShowAllItems();
    }
}
