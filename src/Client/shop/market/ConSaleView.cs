namespace Qinglan;

/// <summary>The window of the market with its three pages. Two other files of this class contain the pages for buying and selling.</summary>
sealed partial class ConSaleView : UIBase
{
    public enum Tab { trade, sale, record }
    public enum Price { up, down }
    public enum ItemCountChange { left, right, all }
    public enum ItemPriceChange { left, right }
    public enum TradeDealType { groundingItem, cancleItem, reGrounding, cancle, close, send, petItem, take }

    /// <summary>The open window; null while it is closed.</summary>
    public static ConSaleView? _consaleView => UIManager.Instance.ViewOf<ConSaleView>(ConSaleManager.Window);

    static ConSaleManager Market => ConSaleManager.Instance;

    public override ViewMediator Register() => new ConSaleMediator(this);

    public override void Wake()
    {
        foreach (string name in (string[])["sale/daojvBtn", "sale/petBtn"]) F(name).Events.Click = SaleTypeBtnClick;
        foreach (string name in (string[])["tradeSure/Sure", "tradeSure/Cancel"]) F(name).Events.Click = TradeSureCall;
        (results.DragStarted, results.DragEnded) = (onDragStart, onDragFinish);
        nameInput.Submitted = static _ => Gate.Send(MsgConstant.MSG_TRADE_QUERY_BYNAME);
        initLevelView();
        initPartView();
        InitAddInputPanel();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(Market.RegsiterEvent, Market.RemoveEvent);
        SwitchTab(Tab.trade);
        if (categories.Children is [var first, ..]) showTradeTypeList(first.Name);
        FollowWealth(ShowWhatCanBeSold);
    }

    public bool IsShown(Tab tab) => F($"{tab}").Active;

    public void SwitchTab(Tab tab)
    {
        if (!Enum.IsDefined(tab)) return;
        foreach (var page in Enum.GetValues<Tab>()) F($"{page}").Active = page == tab;
        F<Toggle>($"Table/Table{(int)tab + 1}").On = true;
        EndDeal();
        updateCtrstal();
        if (tab == Tab.trade) BeginTradePage();
        if (tab == Tab.sale)
        {
            ShowSalePage();
            Market.askItemListBySelfReq();
        }
        TipsManager.Instance.CloseAllTipsUI();
    }

    /// <summary>Shows the player's diamonds, in which all prices of the market are given.</summary>
    public void updateCtrstal() => F<Label>("balance/Label").Text = $"{Cost.BalanceOf(eGoldType.zuanshi)}";

    // The layout has neither a panel of hints nor arrows for the sort order, but scripts may add them.
    public void tradeTipsView(bool show) => Node.FindOrNull("ui_trade_tips")?.Active = show;

    public void SwitchPriceFlag(bool isUp)
    {
        Node.FindOrNull("trade/up")?.Active = !isUp;
        Node.FindOrNull("trade/down")?.Active = isUp;
    }
}
