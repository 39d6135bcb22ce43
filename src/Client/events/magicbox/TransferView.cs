/*
 * Shows the draws of the magic box and their results. A click in BtnTransferMsg goes out as a Gate
 * message, TransferMediator maps it to a method of TransferView, and Draw turns it into an action
 * for the server. Results are not passed with the message: ShowResult reads them from the list in
 * TransferManager, so that list must be filled before MSG_MAGIC_SHOWITEN is sent. CloseResult
 * empties the list for the next draw.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// Travels as the payload of the button and result messages. Draw acts only on the two diamond
/// values, while ShowResult treats everything except DiamondTenButton as a single draw.
/// </summary>
enum TransferButtunType { GoldNormolButton = 1, GoldTenTransferButton, DiamondNormolButton, DiamondTenButton }

/// <summary>Keeps what the last draw from the magic box gave.</summary>
sealed class TransferManager
{
    public static TransferManager Instance => One<TransferManager>.Instance;

    public string ItemList { get; set; } = "";
    public List<ItemStruct> AddItemList { get; } = [];

    public void SendAskMagicBoxInfo() => LuaAction.sendAction(EventActions.AskMagicBox, 0, 0);
}

/// <summary>The page of the magic box in the welfare hub: the player draws once or ten times, and a panel shows what he has got.</summary>
sealed class TransferView : HelperView
{
    [Child("awardPanel/gridlist")] Node grid = null!;
    [Child("awardPanel/item")] Node template = null!;
    Node? single;

    static List<ItemStruct> Items => TransferManager.Instance.AddItemList;

    public override ViewMediator Register() => new TransferMediator(this);

    public override void OnDisable()
    {
        base.OnDisable();
        // A page hidden within the second after a draw of ten must not come back with its buttons
        // disabled.
        EnableButtons(true);
    }

    /// <summary>Shows the prices and the possible items. The text reads "price,price of ten|item,item,…".</summary>
    public void ShowOffer(string offer)
    {
        string[] parts = offer.Split('|'), prices = parts[0].Split(',');
        F<Cost>("middle/left/price1").Show(eGoldType.zuanshi, prices.NumberAt(0));
        F<Cost>("middle/left/price10").Show(eGoldType.zuanshi, prices.NumberAt(1));
        // Entries that give 0 or less are dropped: "100,900|5,0,7" shows the prices 100 and 900,
        // and the items 5 and 7.
        List<int> prizes = [.. parts.Field(1).Split(',').Select(EventLines.Number).Where(item => item > 0)];
        ViewHelper.FormatTemplate(F("middle/right/item"), F("middle/right/grid"), prizes, (int item, Node cell) => cell.Get<ItemCell>().Show(item));
    }

    public void Draw(TransferButtunType button)
    {
        if (button == TransferButtunType.DiamondNormolButton) LuaAction.sendAction(EventActions.OpenBox, 0, 0);
        if (button != TransferButtunType.DiamondTenButton) return;
        // Only the draw of ten locks the buttons, both of them and for one second. It does so
        // before the action is sent.
        EnableButtons(false);
        After(1, () => EnableButtons(true));
        LuaAction.sendAction(EventActions.OpenTenBoxes, 0, 0);
    }

    public void ShowResult(TransferButtunType kind)
    {
        bool many = kind == TransferButtunType.DiamondTenButton;
        // While the copy made for a single draw exists, further single results are ignored, so a
        // second copy is never laid over it. CloseResult makes room for the next.
        if (!many && single is not null) return;
        ShowPanel(true);
        grid.Active = many;
        if (many) ViewHelper.FormatTemplate(template, grid, Items, (ItemStruct item, Node cell) => cell.Get<ItemCell>().Show(item.tempId));
        else (single = AwardCells.Copy(template, grid.Parent!, "single", default)).Get<ItemCell>().Show(Items[0].tempId);
    }

    public void CloseResult()
    {
        // This clears the manager's own list, because Items is only a view of it.
        Items.Clear();
        ShowPanel(false);
        single?.Destroy();
        // ShowResult tests this field for null, so without the reset the next single draw would
        // show nothing.
        single = null;
    }

    void ShowPanel(bool shown) => F("mask1").Active = F("awardPanel").Active = shown;

    void EnableButtons(bool enabled) =>
        F<HitBox>("middle/left/button/zsbutton1").Enabled = F<HitBox>("middle/left/button/zubutton10").Enabled = enabled;
}

sealed class TransferMediator(TransferView view) : ViewMediator<TransferView>(view, MediatorName.TRANSFER_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_MAGIC_INIT] = With<string>(View.ShowOffer),
        [MSG_MAGIC_BUTTON] = With<TransferButtunType>(View.Draw),
        [MSG_MAGIC_SHOWITEN] = With<TransferButtunType>(View.ShowResult),
        [MSG_MAGIC_SHOWITEN_CLOSE] = _ => View.CloseResult(),
    };
}

sealed class BtnTransferMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Close"] = () => UIManager.Instance.closeWindow(UiNameConst.ui_magic),
        ["zsbutton1"] = () => Gate.Send(MSG_MAGIC_BUTTON, TransferButtunType.DiamondNormolButton),
        ["zubutton10"] = () => Gate.Send(MSG_MAGIC_BUTTON, TransferButtunType.DiamondTenButton),
        ["btnsure"] = () => Gate.Send(MSG_MAGIC_SHOWITEN_CLOSE),
    };
}
