/*
 * Maps the buttons of the bag window to actions and switches between its pages: bag, warehouse and
 * recycling. A switch sends notifications, some of which BagMediator turns into calls on the view.
 * ShowPage records the current tab in UIManager.currentBagOpenVindowName, and LeaveRecycling reads
 * it to find the way back. Sales from script layouts gather their places in a hidden label, which
 * SellListed sends on to BagManager.SaleItems.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the bag window. Its tabs send notifications that tell the pages what to show.</summary>
sealed class BtnBagMsg : Buttons
{
    /// <summary>
    /// These names serve both as buttons and as values of currentBagOpenVindowName. OpenDepot also
    /// builds the path of the warehouse tab from Btn_Depot, so the layout must use the same name.
    /// </summary>
    public const string Btn_Bag = "bag", Btn_Depot = "btnDepot";
    const int RechargeTab = 3;

    protected override Dictionary<string, Action> Clicks => new()
    {
        [Btn_Bag] = ShowBag,
        [Btn_Depot] = OnclickBtnDeport,
        ["role"] = BagManager.Instance.ShowCareerModel,
        ["btnDaiBi"] = ShowBag,
        ["close_bag"] = CloseAll,

        ["recovery"] = ShowRecycling,
        ["Sprite_go"] = HuiShouManager.Instance.SellTicked,
        ["Sprite_back"] = LeaveRecycling,
        ["Sprite_btnToggle"] = TickCommonEquipment,
        ["sale"] = SellListed,
        ["Toggle"] = ListForSale,

        ["addgold"] = () => Exchange(eGoldType.gold),
        ["addSprGlo"] = () => Exchange(eGoldType.gold),
        ["addsj"] = () => Exchange(eGoldType.shuijing),
        ["addSpr"] = () => Exchange(eGoldType.shuijing),
        ["addDimond"] = RechargeAndComeBack,
        ["addDimondGem"] = () => Leave(() => ShopManager.Instance.OpenShopWindow(RechargeTab, 0)),
        ["btnShop"] = () => Leave(() => ShopManager.Instance.AskShopData(0, 0)),
        ["eat"] = () => Leave(ConSaleManager.Instance.OpenMarket),

        ["btn_sure"] = DialogManager.Instance.Sure,
        ["btn_cancel"] = () => UIManager.Instance.closeWindow(UIManager.Dialog),
        ["closedrugui"] = () => Gate.Send(MSG_CLOSE_MEDICINE_PANEL),
    };

    // ---- pages

    static void ShowBag()
    {
        // Must come before the list is refreshed: while BISInDepotPanel is set,
        // BagManager.GetPowerCompareValue gives 0 for an ItemStruct, whatever the player wears.
        DepotManager.Instance.BISInDepotPanel = DepotManager.Instance.bIsDepotGrid = false;
        ShowPage(Btn_Bag);
        ShowBagBesideAnyPage();
        Gate.Send(MSG_REFRLESEQUIPMENT, ItemManager.GetInstance().GetAllBagItemsList());
    }

    /// <summary>
    /// Also called by BagManager.OpenDepot, which opens the bag and turns the tab on first.
    /// </summary>
    public static void OnclickBtnDeport()
    {
        ShowPage(Btn_Depot);
        DepotManager.Instance.OpenWindow();
        Gate.Send(MSG_BAG_SHOWORHIDEDEPOTTIPS, true);
        Gate.Send(MSG_DEPOT_HIDE_BG);
        // Shows the warehouse even if its tab was already on, as the recycling page may have covered it.
        Gate.Send(MSG_OPENCANGKUUI);
    }

    /// <summary>Shows the bag with the player's money, which stays beside the page of the figure and beside that of the tokens.</summary>
    static void ShowBagBesideAnyPage()
    {
        HuiShouManager.Instance.ShowTickBoxes(false);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.BagWindow;
        BagManager.Instance.ShowCareerModel();
        Gate.Send(MSG_BAG_SHOWORHIDEDEPOTTIPS, false);
        Gate.Send(MSG_DEPOT_HIDE_BG);
    }

    /// <summary>
    /// Ends recycling, whichever tab follows: the tick boxes go, and the two notifications carry
    /// the opposite values of those in ShowRecycling. Keep both methods in step.
    /// </summary>
    static void ShowPage(string tab)
    {
        UIManager.currentBagOpenVindowName = tab;
        HuiShouManager.Instance.ShowTickBoxes(false);
        Gate.Send(MSG_CLOSEBAG, false);
        Gate.Send(MSG_CLOSPEBAG, true);
    }

    static void CloseAll()
    {
        // BagMediator answers this by closing all windows.
        Gate.Send(MSG_CLOSE_UI);
        NPCManager.Instance.createCamera(false);
    }

    // ---- selling

    static void ShowRecycling()
    {
        // The current tab is deliberately left as it is in currentBagOpenVindowName, since
        // LeaveRecycling returns to it.
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.HuiShouWindow;
        Gate.Send(MSG_BAG_SHOWORHIDEDEPOTTIPS, false);
        Gate.Send(MSG_CLOSECK, false);
        Gate.Send(MSG_CLOSPEBAG, false);
        Gate.Send(MSG_CLOSEBAG, true);
        HuiShouManager.Instance.ShowTickBoxes(true);
    }

    static void LeaveRecycling()
    {
        // Each page is shown by its full click action, so its flags and notifications are set
        // again. With another name recorded, nothing happens.
        if (UIManager.currentBagOpenVindowName == Btn_Depot) OnclickBtnDeport();
        else if (UIManager.currentBagOpenVindowName == Btn_Bag) ShowBag();
    }

    void TickCommonEquipment()
    {
        var tick = Node.Find("Sprite");
        // The new state is stored in the mark and sent in one step, so HuiShouManager ticks or
        // unticks in accord with what the player sees.
        Gate.Send(MSG_SELECTITEM, tick.Active = Input.Switched(tick.Active));
    }

    /// <summary>For layouts of scripts: adds a ticked item to the items for sale, or takes it out. A hidden label keeps their places, each followed
    /// by a comma.</summary>
    void ListForSale()
    {
        var listed = Node.Parent!.Parent!.Parent!.Get<Label>("hiddenSale");
        string place = Node.Get<Label>("instanceid").Text;
        // The place is taken out first in either case, so it can't be listed twice. With "12,7,"
        // in the label, unticking 7 leaves "12,"; ticking it again gives "12,7,".
        var places = listed.Text.Split(',', StringSplitOptions.RemoveEmptyEntries).Where(other => other != place);
        if (Node.Get<Toggle>().On) places = places.Append(place);
        listed.Text = string.Concat(places.Select(one => one + ","));
    }

    void SellListed()
    {
        string places = Node.Parent!.Parent!.Get<Label>("itemlist/gird/hiddenSale").Text;
        // An empty list stops here with a message, because SaleItems would find no valid place in
        // it.
        if (places.Length == 0) ViewHelper.DisplayMessageLanguage("item_sell_empty_msg");
        else Gate.Send(MSG_BAG_SALE, places);
    }

    // ---- ways to more money

    static void Exchange(eGoldType currency) => CoinChangeManager.Instance.OpenWindow(currency);

    static void RechargeAndComeBack()
    {
        // Unlike the addDimondGem button, which opens the same tab through Leave, this closes the
        // bag itself and sets isBagOpen on the shop.
        var shop = ShopManager.Instance;
        UIManager.Instance.closeWindow(BagManager.Window);
        shop.AskData();
        shop.OpenShopWindow(RechargeTab, 0);
        shop.isBagOpen = true;
    }

    static void Leave(Action open) => UIManager.Instance.OpenAlone(open);
}
