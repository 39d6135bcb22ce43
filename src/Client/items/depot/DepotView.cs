/*
 * Draws the current warehouse page from DepotData and turns clicks into calls on DepotManager,
 * which keeps the shown page, the last unlocked page and the number to move. Changes come back in
 * two ways: messages through DepotMediator redraw the whole page in changeBankLabel, and item
 * events redraw a single slot. The view also runs the offer to unlock a page, which a countdown
 * closes if the player does not answer.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The page of the bag window that shows one page of the warehouse, the list of all pages, and the offer to unlock one.</summary>
sealed class DepotView : UIBase
{
    /// <summary>The values that the buttons for the number of items to move send.</summary>
    public const int OneMore = 1, OneLess = 2, WholeStack = 3;
    const int BANK_NUM_MAX = BagRules.PlacesOfDepotPage, UnlockSeconds = 20;

    [Child("baseScrollView")] ScrollView _bankScrollView = null!;
    [Child("baseScrollView/Grid_depot")] Node _bankItemGird = null!;
    [Child("baseScrollView/itemBase")] Node _bankItemTemplate = null!;
    [Child("Top/BtnDepots/Label")] Label _BtnDepotsName = null!;
    [Child("Top/depotsBgSprite")] Node _depotsBgSprite = null!;
    [Child("Top/Grid_DepotPage")] Node _Grid_DepotPage = null!;
    [Child("Top/depothead")] Node depothead = null!;
    [Child("Bottom/pagNum")] Label _pagNum = null!;
    [Child("ui_jiesuo")] Node _JieSuoNode = null!;
    [Child("ui_jiesuo/Function/countDown/Label")] Label _JieSuoTips = null!;
    [Child("ui_jiesuo/Function/btnObj/Btn_Cancle/LabelBackDJS")] Label _JieSuoDJS = null!;

    CellGrid<ItemCell> cells = null!;
    Routine? unlockCountdown;
    /// <summary>The page that the open question offers. It is kept because the answer about the page before may still come, and change which page is
    /// next.</summary>
    int offeredPage;

    static DepotManager Depot => DepotManager.Instance;

    public override ViewMediator Register() => new DepotMediator(this);

    public override void Wake()
    {
        cells = new(_bankItemTemplate, _bankItemGird, first: 0, BANK_NUM_MAX, OnClickUpdateSelectEffect);
        RegistUIButton("Top/BtnDepots", OnClickDepots);
        RegistUIButton(_depotsBgSprite, _ => HideDepots());
        RegistUIButton("Bottom/BtnZhengLi", ZhengLiDepot);
        // BtnPagUp goes to the next page, BtnPagDown to the one before.
        RegistUIButton("Bottom/BtnPagUp", () => Depot.TurnPage(1));
        RegistUIButton("Bottom/BtnPagDown", () => Depot.TurnPage(-1));
        RegistUIButton("ui_jiesuo/Function/btnObj/Btn_Ok", Unlock);
        RegistUIButton("ui_jiesuo/Function/btnObj/Btn_Cancle", HideUnlockOffer);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(
            () => ItemEvent.GetInstance().EventDepotItemchange += ChangeBankItem,
            () => ItemEvent.GetInstance().EventDepotItemchange -= ChangeBankItem);
        Depot.BISInDepotPanel = true;
        Gate.Send(MSG_EQUIP_PART_SELECT, eEquipPart.eNone);
        changeBankLabel(0);
    }

    public override void OnDisable()
    {
        Depot.Leave();
        HideUnlockOffer();
        base.OnDisable();
    }

    // ---- items

    /// <summary>Shows a page with the items that are known so far.</summary>
    public void changeBankLabel(int page)
    {
        // Compared before the new page is stored, so that a redraw of the same page keeps the
        // scroll position. The page must then be stored before the loop below, because DisplaySlot
        // reads it.
        if (page != Depot.CurSelectDepotPage) _bankScrollView.Reset();
        Depot.CurSelectDepotPage = page;
        HideDepots();
        ShowSelectItem(CellGrid<ItemCell>.NOTSELECT);
        foreach (int slot in cells.All.Keys) DisplaySlot(slot);
        _pagNum.Text = $"{page + 1}/{Depot.DepotLevelNew + 1}";
        if (DepotManager.RowOf(page) is { } row) ResetDepotName(row.Name);
    }

    public void ResetDepotName(string name) => _BtnDepotsName.Text = name;
    public void DeleteBankItem(int instanceId) => cells.Show(instanceId, null);
    public void ShowSelectItem(string name) => cells.Select(name);

    public static void numChange(int op)
    {
        // SetTransCount keeps the result between 1 and the size of the stack. With 20 chosen of
        // 20, OneMore asks for 21 and gets 20; at 1, OneLess asks for 0 and gets 1. WholeStack
        // asks for int.MaxValue and so gets the full stack.
        Depot.SetTransCount(op switch { OneMore => Depot.TransCount + 1, OneLess => Depot.TransCount - 1, _ => int.MaxValue });
        DescriptionView._instance?.GetUIBase<DescriptionItemView>()?.ShowTransferCount();
    }

    /// <summary>
    /// The event names no page. After a change on a page that is not shown, DisplaySlot looks up
    /// the same slot on the shown page and draws its content again.
    /// </summary>
    void ChangeBankItem(ItemStruct item, ItemEvent.eItemChangeType change) => DisplaySlot(item.instanceId);

    void DisplaySlot(int slot)
    {
        cells.Show(slot, DepotData.depotDataInstanced.GetItemByItemId(slot, Depot.CurSelectDepotPage));
        // A redraw of a slot allows the next double click again, and so does a change of page.
        Depot.IsClick = true;
    }

    void OnClickUpdateSelectEffect(ItemCell cell)
    {
        Gate.Send(MSG_EQUIP_PART_SELECT, eEquipPart.eNone);
        Gate.Send(MSG_BAG_UPDATE_ITEM_SELECT, CellGrid<ItemCell>.NOTSELECT);
        ShowSelectItem(cell.Node.Name);
    }

    void ZhengLiDepot()
    {
        HideDepots();
        // SortPage empties the stored page without redrawing it; the cells change when the answer
        // arrives through ReceivePage.
        Depot.SortPage();
    }

    // ---- the list of pages

    public void HideDepots() => _Grid_DepotPage.Active = _depotsBgSprite.Active = false;

    void OnClickDepots()
    {
        _Grid_DepotPage.Active = _depotsBgSprite.Active = Input.Switched(_Grid_DepotPage.Active);
        // Filled anew at each opening, so that pages unlocked since the last one show their names
        // instead of the lock.
        if (_Grid_DepotPage.Active) SetDepotName();
    }

    /// <summary>Fills the list of pages. Each button is named by its page's number, counted from 1.</summary>
    void SetDepotName()
    {
        // Ends at the first page without a table row, so the table decides how many buttons there
        // are.
        for (int page = 0; DepotManager.RowOf(page) is { } row; page++)
        {
            // Buttons from an earlier opening are found by name and used again; otherwise each
            // opening would add another set.
            var button = _Grid_DepotPage.FindOrNull($"{row.Id}") ?? ViewHelper.AddItemTemplateObject(depothead, _Grid_DepotPage, row.Id);
            bool locked = page > Depot.DepotLevelNew;
            button.Get<Label>("label").Text = locked ? LanguageManager.GetText("depotUnlockTip") : row.Name;
            button.Find("lock").Active = locked;
        }
        _Grid_DepotPage.Get<Grid>().Arrange();
    }

    // ---- unlocking

    /// <summary>Offers to unlock the next page in order, whichever locked page was tapped.</summary>
    public void ShowDepotJieSuoUI()
    {
        // DepotLevelNew is the last open page, counted from 0: if it is 2, page 3 is offered, the
        // fourth for the player.
        offeredPage = Depot.DepotLevelNew + 1;
        if (DepotManager.RowOf(offeredPage) is not { } row) return;
        HideDepots();
        _JieSuoNode.Active = true;
        _JieSuoTips.Text = $"是否花费{Global.GetGameZiYuanName(row.Type, row.Num)}解锁";
        // An older countdown would go on writing to the same label and close the new offer too
        // early.
        unlockCountdown?.Stop();
        unlockCountdown = Run(CancleDJS());
    }

    /// <summary>
    /// Shows 20 down to 1, a second each, then closes the offer without sending anything to the
    /// server.
    /// </summary>
    IEnumerator CancleDJS()
    {
        for (int seconds = UnlockSeconds; seconds > 0; seconds--)
        {
            _JieSuoDJS.Text = $"({seconds})";
            yield return Wait.Seconds(1);
        }
        _JieSuoNode.Active = false;
    }

    void Unlock()
    {
        Depot.sendUnlockDepot(offeredPage);
        HideUnlockOffer();
    }

    void HideUnlockOffer()
    {
        // OnDisable comes here too, perhaps before any offer was made, when there is no countdown
        // yet.
        unlockCountdown?.Stop();
        _JieSuoNode.Active = false;
    }
}
