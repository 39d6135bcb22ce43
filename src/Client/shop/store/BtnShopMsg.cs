/*
 * Turns clicks in the shop's window into messages or direct calls on ShopManager, keyed by the
 * name of the clicked node. Counts, selection and purchase go out as messages, and the page and
 * tab buttons first compare their number with the selection in ShopManager to skip needless
 * redraws. Pages are currencies or kinds of offers chosen by _selectTable, while tabs within them
 * are chosen by _selectIndex. Closing the shop or a preview also cleans up what was opened along
 * with it.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the shop's window, and the close buttons of the windows for previews and gifts.</summary>
sealed class BtnShopMsg : Buttons
{
    static ShopManager Shop => ShopManager.Instance;
    static UIManager Windows => UIManager.Instance;

    /// <summary>
    /// Button_Buy sits directly in an offer's cell and Icon one level deeper, hence one Parent or
    /// two; Choose needs the cell itself, as it reads ShopDisplayItem from it.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Btn_Close"] = CloseShop,
        ["Btn_CloseModel"] = ClosePreview,
        ["Btn_CloseFriends"] = () => Windows.closeWindow(ShopFriendsView.Window),
        ["Btn_Close_Friends"] = () => Windows.closeWindow(ShopZSFitemView.Window),

        ["Button_Buy"] = () => Choose(Node.Parent!),
        ["Icon"] = () => Choose(Node.Parent!.Parent!),
        ["Button_Add"] = () => Gate.Send(MSG_SHOP_SET_BUY_COUNT, Shop.SelectItemBuyCount + 1),
        ["Button_Minus"] = () => Gate.Send(MSG_SHOP_SET_BUY_COUNT, Shop.SelectItemBuyCount - 1),
        ["Button_Max"] = () => Gate.Send(MSG_SHOP_SET_BUY_COUNT, Shop.GetMaxBuyCount()),
        ["Button_BuyItem"] = () => Gate.Send(MSG_DISSURE_BUY, true),
        ["Button_Cancel"] = () => Gate.Send(MSG_SHOP_BUY_PANEL_OPTION, false),

        ["Zuanshi"] = () => ShowPage(0),
        ["Shuijing"] = () => ShowPage(1),
        ["Jinbi"] = () => ShowPage(2),
        ["Button_AddMoney"] = () => Shop.ShowRecharge(),
        ["Table1"] = () => ShowTab(0),
        ["Table2"] = () => ShowTab(1),
        ["Table3"] = () => ShowTab(2),
        ["Table4"] = () => ShowTab(3),
        ["Table5"] = ShowAppearances,
        ["Table6"] = ShowPacks,
        ["AllBtn"] = () => Gate.Send(MSG_SHOP_INDEX_SWTING, ShopManager.AppearanceTab),
        ["AllClot"] = () => Gate.Send(MSG_SHOP_SHOW_CHILD_TAITE, 1),
        ["AllChib"] = () => Gate.Send(MSG_SHOP_SHOW_CHILD_TAITE, 2),
        ["AllMos"] = () => Gate.Send(MSG_SHOP_SHOW_CHILD_TAITE, 3),
        ["AllZhuangBan"] = () => Gate.Send(MSG_SHOP_SHOW_CHILD_TAITE, 4),

        ["Btn_GiftCode"] = () => FastOpenManager.Open("ui_GiftCode"),
        ["Button_Trade"] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Trade, closeAllUi: true),
    };

    /// <summary>
    /// Nodes without a text input are skipped. Text that is no int is ignored: "12" sends 12, while
    /// "abc" or an empty text leaves the count as it is.
    /// </summary>
    public override void Wake() => Node.GetOrNull<TextInput>()?.Submitted += static text =>
    {
        if (int.TryParse(text, out int count)) Gate.Send(MSG_SHOP_SET_BUY_COUNT, count);
    };

    static void CloseShop()
    {
        // Read before the windows close, so that the decision rests on the state at the moment of
        // the click.
        bool bringsBagBack = Shop.isBagOpen;
        Windows.closeWindow(ShopManager.Window);
        Windows.closeWindow(ShopManager.RechargeWindow);
        if (bringsBagBack) BagManager.Instance.OpenBag();
    }

    /// <summary>
    /// Besides closing the window, this turns off the model camera and destroys the mount on show.
    /// The reference is cleared too, so a second close finds null and destroys nothing.
    /// </summary>
    static void ClosePreview()
    {
        Windows.closeWindow("ui_ModelPanel");
        NPCManager.Instance.createCamera(false);
        Global.SetActiveSafe(Global.modelCamera, false);
        MountManager.Instance.shopCurrentMountModel?.Destroy();
        MountManager.Instance.shopCurrentMountModel = null;
    }

    /// <summary>
    /// Sends the offer's ID before the cell, so the item to buy is set when the handlers for the
    /// selection and MSG_SHOW_XIANGOU run.
    /// </summary>
    public static void Choose(Node cell)
    {
        Shop.isFx = true;
        Gate.Send(MSG_SHOP_SET_BUY_ITEM, cell.Get<ShopDisplayItem>().Id);
        Gate.Send(MSG_SHOP_SELECT_CURRENT, cell);
        Gate.Send(MSG_SHOW_XIANGOU);
    }

    /// <summary>Shows a page of the shop. If it is shown already, nothing happens, so that the player's selection stays. The same holds for all tabs
    /// below but that of appearances.</summary>
    static void ShowPage(int page)
    {
        // An equal page number is not enough: the window must also be listing offers, otherwise
        // the click has to go on and load the page.
        if (page == Shop._selectTable && Windows.ViewOf<ShopView>(ShopManager.Window) is { ListsOffers: true }) return;
        Windows.closeWindow(ShopManager.RechargeWindow);
        // The offers have not been requested yet if the shop was opened for recharging.
        Shop.AskData();
        Gate.Send(MSG_CLOSE_SHOPITEM, true);
        Gate.Send(MSG_SHOP_TABLE_SWTING, page);
        Gate.Send(MSG_SHOP_SHOW_RIGHT_DENG, false);
    }

    static void ShowTab(int index)
    {
        if (index == Shop._selectIndex) return;
        Gate.Send(MSG_SHOP_INDEX_SWTING, index);
        Gate.Send(MSG_SHOP_SHOW_RIGHT_DENG, false);
    }

    static void ShowAppearances()
    {
        Gate.Send(MSG_SHOP_INDEX_SWTING, ShopManager.AppearanceTab);
        // Only the diamond page turns this part on; the other tabs and each change of page send
        // false.
        if (Shop._selectTable == ShopManager.DiamondPage) Gate.Send(MSG_SHOP_SHOW_RIGHT_DENG, true);
        Shop.GetChildTable();
    }

    static void ShowPacks()
    {
        if (Shop._selectIndex == ShopManager.PackTab) return;
        // Set here because packs are shown by a message of their own, not by MSG_SHOP_INDEX_SWTING
        // with an index. The check above and the one in ShowTab both rely on it.
        Shop._selectIndex = ShopManager.PackTab;
        Gate.Send(MSG_SHOP_SHOW_LIBAO);
        Gate.Send(MSG_SHOP_SHOW_RIGHT_DENG, false);
    }
}

/// <summary>A component that scripts can add to a button. It does nothing.</summary>
sealed class BtnOpenShop : Component;
