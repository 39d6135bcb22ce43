/*
 * Draws a list of offers and the details, count, price and balance for the chosen one. ShowRows
 * fills the list and either selects the first row or keeps the selection. The subclasses supply
 * the selection, count and currency, which live outside this class, so the methods here read them
 * anew at each redraw. A change of the selection needs UpdateItemAttribute, while a change of the
 * count needs only UpdateGoldMsg.
 */
namespace Qinglan;

/// <summary>What the two exchange windows share: the list, the details of the chosen row, the count and the sum.</summary>
/// <typeparam name="TButtons">The class for the buttons. Both windows use the same layout part, but their buttons act differently.</typeparam>
abstract class ExchangeShopView<TButtons> : UIBase where TButtons : Component
{
    [Child("itemList")] ScrollView list = null!;
    [Child("itemList/itemTemp")] Node rowTemplate = null!;
    [Child("itemList/Grid")] Node grid = null!;
    [Child("itemContent")] Node details = null!;
    [Child("Count/own")] Label balance = null!;

    /// <summary>
    /// The cell that shows the selection mark; null until a row is marked.
    /// </summary>
    Node? marked;
    /// <summary>
    /// The first offer of the latest list, for DefaultSelect; null if the list was empty.
    /// </summary>
    ExchangeVo? first;

    protected static ShopActiveManager Shop => ShopActiveManager.Instance;
    /// <summary>
    /// Null while no row is chosen. The methods that draw details, sum or balance then leave the
    /// window as it is.
    /// </summary>
    protected abstract ExchangeVo? Selected { get; }
    protected abstract int Count { get; }

    /// <summary>
    /// Receives the number typed on the keypad, which is opened with MAX_NUM as its limit.
    /// </summary>
    protected abstract void ChooseCount(int typed);
    /// <summary>Selects a row, with a count of 1.</summary>
    protected abstract void Select(ExchangeVo row);
    protected abstract void ShowCurrency(Image icon, ExchangeVo row);
    /// <summary>Returns the balance of the row's currency and stores it in the manager; null if the window does not know the balance.</summary>
    protected abstract int? TakeBalance(ExchangeVo row);

    public override void Wake()
    {
        string[] buttons = ["close_active", "Count/btn_min", "Count/btn_add", "Count/Btn_Max", "Count/Btn_Exchange"];
        // The layout part is shared, so the buttons get their behaviour here from TButtons.
        foreach (string path in buttons) F(path).GetOrAdd<TButtons>();
        F("Count/num").Events.Click = field => Keypad.Open(field, ShopActiveManager.MAX_NUM, ChooseCount);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // The balance follows each reported change of wealth, even if the player selects nothing
        // new.
        FollowWealth(RefreshPlayerAsset);
    }

    public void DefaultSelect()
    {
        if (first is null) return;
        // The details are drawn from Selected, so the selection has to come first. The cell of the
        // first row is expected under the name "0".
        Select(first);
        UpdateItemAttribute();
        ShowSelectItem(grid.Find("0"));
    }

    public void ShowSelectItem(Node row)
    {
        // The old mark is cleared before the new one is set, so choosing the same row again leaves
        // it marked.
        if (marked.Exists) marked.Find("select").Active = false;
        (marked = row).Find("select").Active = true;
    }

    public void UpdateItemAttribute()
    {
        if (Selected is not { } row) return;
        var item = ItemTemplate.Of(row.ItemId);
        bool isEquipment = item.itemType == eItemType.eEquip;
        details.Get<ItemCell>("cell").Show(row.ItemId, bound: row.IsItemBind);
        Detail("title", ColorConst.GetClearColorString(item.name));
        Detail("level", $"{item.usedLevel}");
        (details.Find("equip").Active, details.Find("item").Active) = (isEquipment, !isEquipment);
        if (isEquipment) ShowEquipment(item);
        else
        {
            Detail("type", ItemManager.GetInstance().GetItemNameByItemType(item.itemType));
            Detail("item/effect", item.FunctionDis);
            Detail("item/showContent", item.discription);
        }
        // Sum and balance depend on the row too, whichever kind of item it is.
        UpdateGoldMsg();
    }

    /// <summary>
    /// Adds up the power of the base attributes and divides only the total by 100, dropping the
    /// rest. Powers of 150 and 150 give 3; dividing each one first would give 2.
    /// </summary>
    public int CountScore() => Selected is not { } row ? 0
        : EquipmentManager.GetInstance().GetTemplateByTempId((uint)row.ItemId).BaseAtrb
            .Sum(attribute => StrengThenManager.Instance.countPower(attribute.Value, (int)attribute.Type)) / 100;

    public void UpdateGoldMsg()
    {
        if (Selected is not { } row) return;
        F<Label>("Count/num/sumNum").Text = $"{Count}";
        // The product is computed as a long, because a price of 3,000,000 times 1,000 is beyond
        // the range of an int.
        F<Label>("Count/costPrice").Text = $"{(long)row.PriceItem * Count}";
        ShowCurrency(F<Image>("Count/costPrice/typeIcon"), row);
        ShowCurrency(F<Image>("Count/own/typeIcon"), row);
        RefreshPlayerAsset();
    }

    public void RefreshPlayerAsset()
    {
        // TakeBalance also updates the manager's copy. If it returns null, the label keeps its
        // text.
        if (Selected is { } row && TakeBalance(row) is { } owned) balance.Text = $"{owned:N0}";
    }

    public static void DestroyGridChildrens(Node parent) => parent.DestroyChildren();

    protected void ShowRows(IReadOnlyList<ExchangeVo> rows, bool fromStart)
    {
        ViewHelper.FormatTemplate(rowTemplate, grid, rows, ShowRow);
        // Must be set before DefaultSelect, which reads it.
        first = rows.Count > 0 ? rows[0] : null;
        // A refresh within the same list keeps the selection and scroll position, and only the sum
        // and balance are redrawn.
        if (!fromStart)
        {
            UpdateGoldMsg();
            return;
        }
        DefaultSelect();
        list.Reset();
    }

    void ShowRow(ExchangeVo row, Node cell)
    {
        var item = ItemTemplate.Of(row.ItemId);
        // Taken by position, because its name is replaced by one that ends in the row's ID.
        // ExchangeShopButtons reads that ID on a click.
        var button = cell.Children[0];
        button.Name = ShopActiveManager.SELECT_ITEM_ID + row.Id;
        button.GetOrAdd<TButtons>();
        cell.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(item.icon);
        cell.Get<Image>("border").Sprite = ViewHelper.GetBoderById(row.ItemId) ?? "";
        cell.Get<Label>("itemName").Text = item.name;
        cell.Get<Label>("num").Text = $"{row.PriceItem}";
        ShowCurrency(cell.Get<Image>("typeIcon"), row);
        // Limited offers show what is left: a Parameter of 5 with a CompleteGetNum of 2 gives 3.
        // With OperationType 1 nothing is subtracted, so it shows 5.
        var left = cell.Get<Label>("limiteNum");
        (left.Active, left.Text) = (!row.IsUnlimited, $"今日剩余:{row.Parameter - (Shop.OperationType == 1 ? 0 : row.CompleteGetNum)}");
    }

    void ShowEquipment(ItemTemplate item)
    {
        var piece = EquipmentManager.GetInstance().GetTemplateByTempId(item.id);
        Detail("type", BagManager.Instance.GetEquipPartString(piece.part));
        Detail("equip/career", ViewHelper.GetStringByCareer(item.career));
        Detail("equip/showContent", item.discription);
        Detail("equip/score", $"{CountScore()}");
        ViewHelper.FormatTemplate(details.Find("equip/item"), details.Find("equip/attribute"), piece.BaseAtrb, static (attribute, line) =>
        {
            string name = ColorConst.GetClearColorString(EquipmentManager.GetEquipAttributeName(attribute.Type, false, false));
            line.Get<Label>().Text = $"[8d6130]{name}：[-][523c27]{attribute.Value}[-]";
        });
    }

    void Detail(string path, string text) => details.Get<Label>(path).Text = text;
}
