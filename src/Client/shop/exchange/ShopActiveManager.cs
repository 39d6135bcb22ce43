using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The shops in which the player pays with points, tokens, crystal or gold. Two windows show the same offers: one with four fixed tabs, and
/// a newer one whose pages the server names. This class also keeps the balances of the tokens.</summary>
sealed class ShopActiveManager
{
    public const string TabWindow = "ui_activeShop", PageWindow = "ui_activeShopNew", SELECT_ITEM_ID = "selectItemId_";
    public const int DEFAULT_NUM = 1, MAX_NUM = ShopRules.MostAtOnce;
    /// <summary>The value of <see cref="OperationType"/> when the server's last message contained today's counts.</summary>
    public const int WithCounts = 2;

    public static ShopActiveManager Instance => One<ShopActiveManager>.Instance;

    public Dictionary<int, ShopActiveVo> ShopActiveHash { get; } = [];
    public Dictionary<int, ShopActiveNewVo> ShopActiveNewHash { get; } = [];
    public int OperationType = 1;

    // The selected row, the chosen count and the balance of the row's currency, first for the older window and then for the newer one.
    public ShopActiveVo? _selectItem;
    public int CurrentNum { get; set; } = DEFAULT_NUM;
    public int OwnGoldNum { get; set; }
    public ShopActiveNewVo? _selectNewItem;
    public int CurrentNewNum { get; set; } = DEFAULT_NUM;
    public int OwnGoldNewNum { get; set; }

    /// <summary>The page that the newer window shows, counted from 0, and the token that the server has sent together with the page names.</summary>
    public int curPageIndex, curResourceType;
    /// <summary>The names of the newer window's pages, as "index,caption|index,caption".</summary>
    public string pageData = "";

    // ---- rows

    public ShopActiveVo? GetTableHash(int id) => ShopActiveHash.GetValueOrDefault(id);
    public ShopActiveNewVo? GetTableNewHash(int id) => ShopActiveNewHash.GetValueOrDefault(id);
    public List<ShopActiveVo> GetTableList(TableSort tab) => [.. InOrder(ShopActiveHash).Where(row => row.Table == tab)];
    public List<ShopActiveNewVo> GetTableNewList(int page) => [.. InOrder(ShopActiveNewHash).Where(row => row.PageSort == page)];

    static IEnumerable<T> InOrder<T>(Dictionary<int, T> rows) => Enumerable.Range(1, rows.Count).Where(rows.ContainsKey).Select(id => rows[id]);

    // ---- tokens

    /// <summary>The balances of the tokens. The ID is the type of the token, the value is its balance.</summary>
    public List<IdStruct> DaiBiNewData { get; set; } = [];

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets his tokens, and how much
    /// he has taken from the shops today.</summary>
    public void ClearDaiBiNewData()
    {
        DaiBiNewData.Clear();
        foreach (var row in ShopActiveHash.Values.Concat<ExchangeVo>(ShopActiveNewHash.Values)) row.CompleteGetNum = 0;
    }

    public bool CheckIsHadThisDaiBi(int type) => DaiBiNewData.Exists(token => token.Id == type);
    public int GetNum(int type) => DaiBiNewData.Find(token => token.Id == type)?.Value ?? 0;

    public void SetNum(int type, int amount)
    {
        DaiBiNewData.RemoveAll(token => token.Id == type);
        DaiBiNewData.Add(new(type, amount));
    }

    /// <summary>The player's balance of a currency or token.</summary>
    public int RefreshPlayerAsset(int type) =>
        IsBuiltIn(type) || type == (int)eGoldType.uELO ? (int)Cost.BalanceOf((eGoldType)type) : GetNum(type);

    /// <summary>Whether the balance is one of the player's usual assets, which both windows can always read.</summary>
    public static bool IsBuiltIn(int type) =>
        (eGoldType)type is eGoldType.gold or eGoldType.zuanshi or eGoldType.rongyu or eGoldType.shuijing or eGoldType.lovenum;

    // ---- counts

    public void ItemMinus() => SetCount(_ => Math.Max(1, CurrentNum - 1));
    public void ItemAdd() => SetCount(row => Math.Min(CurrentNum + 1, LimitOf(row)));
    public void ItemMax() => SetCount(row => MostOf(row, OwnGoldNum));
    public void ItemTyped(int count) => SetCount(row => StillPossible(row, count));
    public void ItemNewMinus() => SetNewCount(_ => Math.Max(1, CurrentNewNum - 1));
    public void ItemNewAdd() => SetNewCount(row => Math.Min(CurrentNewNum + 1, LimitOf(row)));
    public void ItemNewMax() => SetNewCount(row => Math.Max(1, MostOf(row, OwnGoldNewNum)));
    public void ItemNewTyped(int count) => SetNewCount(row => StillPossible(row, count));
    public void UpdateGoldInfo() => Gate.Send(MSG_UPDATE_COSTPRICE);
    public void UpdateGoldInfoNew() => Gate.Send(MSG_UPDATE_NEW_COSTPRICE);

    static int LimitOf(ExchangeVo row) => row.IsUnlimited ? MAX_NUM : row.Parameter - row.CompleteGetNum;
    static int MostOf(ExchangeVo row, int owned) => Math.Min(LimitOf(row), row.PriceItem == 0 ? 0 : owned / row.PriceItem);

    void SetCount(Func<ExchangeVo, int> count)
    {
        if (_selectItem is null) return;
        CurrentNum = count(_selectItem);
        UpdateGoldInfo();
    }

    void SetNewCount(Func<ExchangeVo, int> count)
    {
        if (_selectNewItem is null) return;
        CurrentNewNum = count(_selectNewItem);
        UpdateGoldInfoNew();
    }

    // ---- exchanging

    public void AskActiveShop() => Ask(_selectItem, CurrentNum, OwnGoldNum);
    public void AskActiveShopNew() => Ask(_selectNewItem, CurrentNewNum, OwnGoldNewNum);

    public void ResultActiveShop()
    {
        if (_selectItem is not { } row) return;
        CurrentNum = StillPossible(row, CurrentNum);
        Gate.Send(MSG_SHOW_TABLE, row.Table);
    }

    public void ResultActiveShopNew()
    {
        if (_selectNewItem is not { } row) return;
        CurrentNewNum = StillPossible(row, CurrentNewNum);
        Gate.Send(MSG_SHOW_CURPAGE_PANEL, row.PageSort - 1);
    }

    /// <summary>Lowers the count to what the row still allows, since the last exchange may have used up a part of its limit.</summary>
    static int StillPossible(ExchangeVo row, int count) => Math.Max(Math.Min(count, LimitOf(row)), 1);

    void Ask(ExchangeVo? row, int count, int owned)
    {
        if (row is null) return;
        bool knowsCounts = OperationType == WithCounts;
        if (knowsCounts && owned < row.PriceItem) ViewHelper.DisplayMessageLanguage("兑换物品的消耗资源不足");
        else if (knowsCounts && row.IsSoldOut) ViewHelper.DisplayMessageLanguage("今天只有这么多，明天再来吧");
        else new GCAskActiveShop((int)row.Id, row.ItemId, count).Send();
    }

    // ---- windows

    public void OpenShopWindow(TableSort table) => UIManager.Instance.openWindowAsy<ShopActiveView>(TabWindow, isCloseAll: true, complete: _ =>
    {
        Gate.Send(MSG_SHOW_TABLE, table);
        Gate.Send(MSG_DEFAULT_SELECT);
        Gate.Send(MSG_CHANGERPAGE_SELECT, table);
    });

    public void CloseShopActive()
    {
        // The shop closes first, since opening the list of activities fails if the player's level is too low for it.
        UIManager.Instance.closeWindow(TabWindow);
        FastOpenManager.Instance.OpenWindow(FunctionName.Event, closeAllUi: true);
        Gate.Send(MSG_ACTIVE_SWTICHING_TABLE, "Table5");
    }

    public void OpenActiveShopWindow(int page)
    {
        UIManager.canOpenWindow = true;
        BagCover.Open(PageWindow);
        Gate.Send(MSG_SHOW_CURPAGE_PANEL, page);
        Gate.Send(MSG_REFRESH_ACTIVESHOP_PAGEBUTTON);
    }

    public void CloseNewShopActive() => BagCover.Close(PageWindow);
}
