namespace Qinglan;

// The drop-down list that filters the bag, and the button that sorts it.
partial class PersonBagView
{
    const string DropDown = "page/zhengli_response";

    /// <summary>The entries of the drop-down list, by the list that they choose.</summary>
    static readonly Dictionary<Table, (string Entry, string Caption, eItemType? Type)> lists = new()
    {
        [Table.Table1] = ("allitem", "全部", null),
        [Table.Table2] = ("equipItem", "装备", eItemType.eEquip),
        [Table.Table3] = ("taskItem", "任务", eItemType.eTask),
    };

    [Child(DropDown)] Node _zhengli_Response = null!;
    [Child("page/zhengli/Label")] Label _name_Zhengli_Response = null!;
    [Child("page/zhengli/Btn_up")] Node _Btn_up = null!;
    [Child("page/zhengli/Btn_down")] Node _Btn_down = null!;

    /// <summary>True if the filtered list is shown in sorted order. The server only sorts the whole bag.</summary>
    bool sortsFiltered;

    /// <summary>The type of the items on show; null while all items are shown.</summary>
    static eItemType? FilteredType => lists.GetValueOrDefault(Bag.TitleTabel).Type;

    public void ShowAllItems() => ShowList(Table.Table1);
    public void ShowEquipItems() => ShowList(Table.Table2);
    public void ShowTaskItems() => ShowList(Table.Table3);
    public void RankAllItems() => ShowList(Table.Table1);
    public void RankEquipItems() => ShowList(Table.Table2, sorted: true);
    public void RankTaskItems() => ShowList(Table.Table3, sorted: true);

    public void ShowList(Table list, bool sorted = false)
    {
        Bag.TitleTabel = lists.ContainsKey(list) ? list : Table.Table1;
        sortsFiltered = sorted;
        _name_Zhengli_Response.Text = lists[Bag.TitleTabel].Caption;
        ShowDropDown(false);
        ShowSelectItem(CellGrid<BagCell>.NOTSELECT);
        DisplayBagList();
        _scrollView.Reset();
    }

    public void RankBagItems()
    {
        ShowDropDown(false);
        Items.RankBagItems();
    }

    void BindListButtons()
    {
        foreach (var (list, (entry, _, _)) in lists) RegistUIButton($"{DropDown}/{entry}", () => ShowList(list));
        RegistUIButton($"{DropDown}/zhengli", PageZhengliBtn);
        RegistUIButton($"{DropDown}/mask", () => ShowDropDown(false));
        RegistUIButton("page/zhengli", PageZhengliBtn);
        RegistUIButton(_Btn_down, _ => ShowDropDown(true));
        RegistUIButton(_Btn_up, _ => ShowDropDown(false));
    }

    void PageZhengliBtn()
    {
        ShowDropDown(false);
        sortsFiltered = FilteredType is not null;
        if (sortsFiltered) DisplayBagList();
        else Bag.Sort();
    }

    void ShowDropDown(bool open) => (_zhengli_Response.Active, _Btn_up.Active, _Btn_down.Active) = (open, open, !open);

    /// <summary>The items of the filtered list; null while all items are shown.</summary>
    List<ItemStruct>? FilteredItems()
    {
        if (FilteredType is not { } type) return null;
        var items = Items.GetAllBagItemsList().FindAll(item => item.Template.itemType == type);
        return sortsFiltered ? Items.RankItems(items) : items;
    }
}
