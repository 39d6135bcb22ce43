using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The warehouse: which pages are open and on show, and what the player has chosen to move. Pages count from 0.</summary>
sealed partial class DepotManager
{
    public const int MAX_PAGE = 5;
    /// <summary>The first pages are remembered while the warehouse is open, and can be sorted only now and then.</summary>
    const int FirstPages = 3;

    public static DepotManager Instance => One<DepotManager>.Instance;

    /// <summary>The last page that is unlocked.</summary>
    public int DepotLevelNew;
    /// <summary>The level of the homestead's warehouse building.</summary>
    public int DepotLevel;
    public int CurSelectDepotPage;

    /// <summary>The warehouse is on show.</summary>
    public bool BISInDepotPanel;
    /// <summary>The open tips are about an item in the warehouse.</summary>
    public bool bIsDepotGrid;
    /// <summary>A double click may move a stack: none is on its way.</summary>
    public bool IsClick = true;

    /// <summary>The chosen stack lies in the warehouse, not in the bag.</summary>
    public bool BIsMoveToBag;
    /// <summary>Its slot, counted from 0 also in the bag, and how many of it are to move.</summary>
    public int SelectIndex;
    public ushort TransCount;
    /// <summary>What was chosen in the bag; the next find may take its place.</summary>
    ItemInfo? chosenInBag;

    readonly HashSet<int> receivedPages = [];
    readonly uint[] nextSortTimes = new uint[FirstPages];

    public ItemStruct? Selected => BIsMoveToBag
        ? Data.GetItemByItemId(SelectIndex, CurSelectDepotPage)
        : ItemManager.GetInstance().GetItemByInstanceId(SelectIndex + 1);

    static DepotData Data => DepotData.depotDataInstanced;

    /// <summary>Null for a page that the table lacks.</summary>
    public static DepotVo? RowOf(int page) => ConfigDataManager.GetInstance().GetDepotConfig().GetDepotVoByID(page + 1);

    /// <summary>The bag window shows the page of the warehouse around this call. If it does so already, the page on show stays.</summary>
    public void OpenWindow()
    {
        requestDepotData(CurSelectDepotPage);
        BagManager.Instance.HideCareerModel();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DepotWindow;
    }

    /// <summary>The warehouse is hidden, or the player logs out: its pages are asked for again next time.</summary>
    public void Leave()
    {
        BISInDepotPanel = false;
        bIsDepotGrid = false;
        CurSelectDepotPage = 0;
        chosenInBag = null;
        receivedPages.Clear();
    }

    // ---- pages

    public void requestDepotData(int page)
    {
        bool remembered = page is > 0 and < FirstPages && receivedPages.Contains(page);
        if (!remembered) new QueryDepotItemList((byte)page).Send();
        if (remembered || page >= FirstPages) setChange(page);
    }

    /// <summary>Turns to the next or the previous page, if there is one.</summary>
    public void TurnPage(int by)
    {
        int page = CurSelectDepotPage + by;
        if (page < 0 || page > DepotLevelNew) return;
        if (by < 0 && receivedPages.Contains(page)) setChange(page);
        else requestDepotData(page);
    }

    public void ReceivePage(int page, List<ItemStruct> items)
    {
        foreach (var item in items) Data.change(item, page);
        receivedPages.Add(page);
        setChange(page);
    }

    /// <summary>What lies on the page on show, by slot; null for a page that has not come yet.</summary>
    public Dictionary<int, ItemStruct>? GetAllItems() => Data.items.GetValueOrDefault(CurSelectDepotPage);

    public void setChange(int page) => Gate.Send(MSG_DEPOT_LABEL_CHANGE, page);

    public void sendUnlockDepot(int index) => new RequestUnLockDepotPage((ushort)index).Send();

    public void ReceiveUnlock(int lastOpenPage)
    {
        DepotLevelNew = lastOpenPage;
        Gate.Send(MSG_DEPOT_UPDATE_UNLOCKRESULT);
        Gate.Send(MSG_DEPOT_UPDATE_BG);
    }

    /// <summary>The server answers with the whole page, which would not empty any slot: so the page is emptied here.</summary>
    public void SortPage()
    {
        int page = CurSelectDepotPage;
        if (!Data.items.TryGetValue(page, out var slots)) return;
        if (page < FirstPages && !BagManager.TakeSortTurn(ref nextSortTimes[page])) return;
        slots.Clear();
        DepotEquipDictionary.Remove(page);
        sendreqZhengLiDepot(page);
        ViewHelper.DisplayMessage("整理好了");
    }

    // ---- choosing what to move

    public void Select(bool inDepot, int slot)
    {
        BIsMoveToBag = inDepot;
        SelectIndex = slot;
        TransCount = (ushort)(Selected?.num ?? 0);
        chosenInBag = !inDepot && Selected is { } stack ? new(stack) : null;
    }

    public void SetTransCount(int count) => TransCount = (ushort)Math.Max(1, Math.Min(count, Selected?.num ?? 1));

    /// <summary>Asks to move so many of the chosen stack to the other side.</summary>
    public void sendMsg(int count)
    {
        if (BIsMoveToBag) sendMoveToBag((byte)CurSelectDepotPage, (byte)SelectIndex, (ushort)count);
        else if (chosenInBag is { } item && ItemManager.IsStillThere(item)) sendMoveToDepot((byte)SelectIndex, (byte)CurSelectDepotPage, (ushort)count);
    }

    public void sendMoveToBag(byte depotPage, byte depotIndex, ushort count) => new MoveToBag(depotPage, depotIndex, count).Send();
    public void sendMoveToDepot(byte bagIndex, byte depotPage, ushort count) => new MoveToDepot(bagIndex, depotPage, count).Send();
    public void sendreqZhengLiDepot(int page) => new RequestZhengliDepot((ushort)page).Send();
}
