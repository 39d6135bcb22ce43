/*
 * Shows the offers of a small shop and sends the chosen item and count back with the action number
 * that came with them. OpenWindow stores the server's data in static fields through Keep and opens
 * the window, where InitUI parses the text and draws the rows. A click on a row sets buyItemTemp,
 * then either the buy panel or a message box leads to Buy. After a purchase, RefreshQuickWnd
 * updates the static data and redraws the prices in the open window.
 */
using System.Text.RegularExpressions;

namespace Qinglan;

/// <summary>Sells a short list of items that the server has sent, together with the number of the action for a purchase.</summary>
sealed partial class QuickBuy : UIBase
{
    public const string Window = "ui_quick_buy";

    /// <param name="isLimite">True if the player can only buy one piece at a time, after a question.</param>
    public readonly record struct SItemTemp(uint id, eGoldType _resType, uint _resNum, bool isLimite);

    // The data that the server has sent. They are static because they arrive before the window exists.
    public static string strTitle = "", strItems = "";
    public static uint numLimit, actionId;
    /// <summary>
    /// Set between OnEnable and OnDisable, so that the static RefreshQuickWnd can reach the open
    /// window.
    /// </summary>
    static QuickBuy? _view;

    [Child("title")] Label title = null!;
    [Child("Notice")] Node notice = null!;
    [Child("List")] ScrollView list = null!;
    [Child("List/Item")] Node rowTemplate = null!;
    [Child("List/Grid")] Node grid = null!;
    [Child("BuyPanel")] Node buyPanel = null!;

    List<SItemTemp> _items = [];
    /// <summary>
    /// The offer picked by clickBuy. The panel, the count buttons and Buy work on this copy, so it
    /// must be set before any of them.
    /// </summary>
    SItemTemp buyItemTemp;
    uint buyNum;

    static uint Cap => numLimit == ShopRules.NoLimit ? ShopRules.MostAtOnce : numLimit;

    public static void OpenWindow(uint callBackId, string item, uint maxNum)
    {
        // While the window is open, a second call is dropped, so the offers shown still belong to
        // the stored action number.
        if (UIManager.Instance.isWindowOpen(Window)) return;
        // Must come before the window opens, as InitUI reads the stored text.
        Keep(callBackId, item, maxNum);
        if (UIManager.Instance.isWindowOpen("ui_task_dialog")) NPCManager.Instance.openNPC?.changeNPCLayer(false);
        BagCover.Open(Window);
    }

    /// <summary>Called after a successful purchase: tells the player, and takes over new offers if the server has sent some.</summary>
    public static void RefreshQuickWnd(uint callBackId, string item, uint maxNum)
    {
        if (!_view.Exists) return;
        // An empty text keeps the old title, offers and action number; the limit is then taken
        // over by the next line.
        if (item.Length > 0) Keep(callBackId, item, maxNum);
        numLimit = maxNum;
        _view.RefreshQuickBuyWnd();
        ViewHelper.DisplayMessageLanguage("购买成功");
    }

    /// <summary>Reads the list of offers from "item,currency,price,limited|…". Rows of any other form are left out.</summary>
    public static List<SItemTemp> Parse(string text) =>
    [
        .. NumberRows.Parse(text.Split('|'), width: 4).Select(row => new SItemTemp(row[0], (eGoldType)row[1], row[2], row[3] != 0)),
    ];

    public override void Wake()
    {
        RegistUIButton("Btn_Close", () => BagCover.Close(Window));
        RegistUIButton("BuyPanel/Count/Button_Add", addNum);
        RegistUIButton("BuyPanel/Count/Button_Minus", subNum);
        RegistUIButton("BuyPanel/Count/Button_Max", maxNumMethod);
        RegistUIButton("BuyPanel/Button_Cancel", cancel);
        RegistUIButton("BuyPanel/Button_BuyItem", buy);
        // Cap is read at each press, because a refresh may change the limit. The maximum is taken
        // before the cast, so an input of 0 becomes 1 and a negative one can't turn into a huge
        // unsigned number.
        RegistUIButton(F("BuyPanel/Count/InputCount"), field => Keypad.Open(field, (int)Cap, typed => ShowCount((uint)Math.Max(typed, 1))));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        _view = this;
        FollowWealth(RefPlayerMoneyNum);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        _view = null;
    }

    public override void OnOpneUI(object? args) => InitUI();

    // ---- the list

    public void InitUI()
    {
        prepairData();
        updateDynamicData();
        // Rows left from an earlier call are named after their items, so they get their places as
        // names again before the template is filled.
        foreach (var (place, row) in grid.Children.Index()) row.Name = $"{place}";
        ViewHelper.FormatTemplate(rowTemplate, grid, _items, (offer, row) =>
        {
            row.Get<ItemCell>("cell").Show(offer.id);
            row.Get<Label>("name").Text = ItemTemplate.Of(offer.id).name;
            row.Find("Btn_buy").Events.Click = clickBuy;
            ShowPrice(row, offer);
        });
        // From here on rows are found by item id: clickBuy, RefreshQuickBuyWnd and Drag rely on
        // these names. Drag therefore comes last.
        foreach (var (offer, row) in _items.Zip(grid.Children)) row.Name = $"{offer.id}";
        Drag();
    }

    /// <summary>Changes prices and marks, but neither adds nor removes a row.</summary>
    public void RefreshQuickBuyWnd()
    {
        prepairData();
        updateDynamicData();
        // An offer whose item has no row is skipped. A row whose item is no longer offered stays
        // visible, but clickBuy finds no offer for it and does nothing.
        foreach (var offer in _items)
            if (grid.FindOrNull($"{offer.id}") is { } row) ShowPrice(row, offer);
    }

    public void prepairData() => _items = Parse(strItems);

    public void updateDynamicData()
    {
        title.Text = strTitle;
        RefPlayerMoneyNum();
        notice.Active = numLimit != ShopRules.NoLimit;
        notice.Get<Label>("count").Text = $"{numLimit}";
        // Closes the panel on a refresh too, as its item, price and count came from the earlier
        // offers.
        showBuyPanel(false);
    }

    public void RefPlayerMoneyNum() => ShopBalances.Show(F("Buttom"));

    /// <summary>Scrolls to the item that the player needs for the task he follows, and draws a frame around it.</summary>
    public void Drag()
    {
        const int perLine = 2;
        // Needs a followed task that isn't finished and has at least one parameter.
        if (TaskManager.Instance.followTask is not { taskState: not eTaskState.eFinish, finishParams: [var wanted, ..] }) return;
        // The item id is the first of at least two fields separated by commas. If it isn't on
        // offer, the list stays where it is.
        if (wanted.Split(',') is not [var item, _, ..] || _items.FindIndex(offer => $"{offer.id}" == item) is not (>= 0 and var place)) return;
        // The division drops the remainder, so both offers of a line give the same position:
        // places 4 and 5 scroll down by two cells.
        list.ScrollTo(new(0, place / perLine * grid.Get<Grid>().Cell.Y));
        grid.Find($"{item}/selectKuang").Active = true;
    }

    // ---- buying

    public void clickBuy(Node button)
    {
        // Clicks are ignored while the panel is open, so the offer can't change beneath the count
        // the player is choosing.
        if (buyPanel.Active || _items.FindIndex(offer => $"{offer.id}" == button.Parent!.Name) is not (>= 0 and var place)) return;
        // Stored before the branch because LimiteBuy reads it later, when the player answers the
        // message box.
        var (id, currency, price, limited) = buyItemTemp = _items[place];
        if (!limited) showBuyPanel(true);
        else
        {
            string question = $"是否花费[12eb45]{price}{ViewHelper.GetCurrentNameByType(currency)}[-]购买{ItemTemplate.Of(id).name}？";
            UIManager.Instance.ShowMessageBox(question, LimiteBuy, null, 0, "", "确定", "取消");
        }
    }

    public void showBuyPanel(bool show)
    {
        buyPanel.Active = show;
        if (!show) return;
        var item = ItemTemplate.Of(buyItemTemp.id);
        OfferPanel.ShowItem(buyPanel, item.name, ViewHelper.GetBoderById((int)item.id) ?? "", item.icon, IconOf(buyItemTemp), buyItemTemp._resNum);
        BtnTipsMsg.On(buyPanel.Find("Item/Icon")).Hold(new ItemInfo(item.id, 0, 1, 0));
        // Each opening starts at one piece, whatever was chosen last time.
        ShowCount(1);
    }

    public void addNum() => ShowCount(Math.Min(Cap, buyNum + 1));
    /// <summary>
    /// Stops at 1. The check comes before the subtraction because an unsigned 0 would wrap around.
    /// </summary>
    public void subNum() => ShowCount(buyNum >= 2 ? buyNum - 1 : buyNum);

    public void maxNumMethod()
    {
        // With a balance of 1000 and a price of 300 this gives 3, which Cap may lower. A price of
        // 0 would divide by zero, so it counts as 0 here and ends as one piece. The same happens
        // if the player can't afford any, and Buy then checks the balance.
        uint affordable = buyItemTemp._resNum == 0 ? 0 : (uint)ViewHelper.GetCurrencyByType(buyItemTemp._resType) / buyItemTemp._resNum;
        ShowCount(Math.Max(1, Math.Min(Cap, affordable)));
    }

    public void buy() => Buy(buyNum);
    public void LimiteBuy() => Buy(1);
    public void cancel() => showBuyPanel(false);

    void Buy(uint count)
    {
        // The product is formed as a float because count times price could exceed 32 bits and wrap
        // around to a small sum.
        if (!ViewHelper.CheckIsHava(buyItemTemp._resType, (float)count * buyItemTemp._resNum, true)) return;
        LuaAction.sendAction(actionId, buyItemTemp.id, count);
        // The window may be gone by now, and hiding the panel needs its nodes.
        if (this.Exists) cancel();
    }

    /// <summary>
    /// The one place that changes buyNum, so the stored count and the one on the panel stay equal.
    /// </summary>
    void ShowCount(uint count) => OfferPanel.ShowCount(buyPanel, buyNum = count, buyItemTemp._resNum);

    static void ShowPrice(Node row, SItemTemp offer)
    {
        row.Get<Image>("price/Icon").Sprite = IconOf(offer);
        row.Get<Label>("price/Num").Text = $"{offer._resNum}";
        row.Find("LimitCount").Active = offer.isLimite;
    }

    static string IconOf(SItemTemp offer) => SourceManager.getIconByType(offer._resType) ?? "";

    static void Keep(uint action, string text, uint limit)
    {
        // "<Herbs>12,1,50,0" gives the title "Herbs" and the offers "12,1,50,0". With empty
        // brackets the default title is used and the brackets are cut off; without a heading the
        // whole text is taken as offers.
        var heading = Heading().Match(text);
        strTitle = heading.Groups[1].Length > 0 ? heading.Groups[1].Value : "商 店";
        strItems = heading.Success ? text[(text.IndexOf('>') + 1)..] : text;
        actionId = action;
        numLimit = limit;
    }

    [GeneratedRegex("^<(.*)>")] private static partial Regex Heading();
}
