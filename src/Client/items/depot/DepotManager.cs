using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The warehouse: which pages are open and on show, and what the player has chosen to move. Pages count from 0.</summary>
sealed partial class DepotManager
{
    public const int MAX_PAGE = 5;
    /// <summary>The pages below this number can be sorted only at intervals. All of them but the first are requested only once while the warehouse is
    /// open.</summary>
    const int FirstPages = 3;

    public static DepotManager Instance => One<DepotManager>.Instance;

    /// <summary>The last unlocked page.</summary>
    public int DepotLevelNew;
    /// <summary>For scripts: the level of the homestead's warehouse building.</summary>
    public int DepotLevel;
    public int CurSelectDepotPage;

    /// <summary>True while the warehouse is on show.</summary>
    public bool BISInDepotPanel;
    /// <summary>True after the tips of an item in the warehouse were opened, until another item is tapped or the warehouse is hidden.</summary>
    public bool bIsDepotGrid;
    /// <summary>True if no move is waiting for the server's answer, so that a double click may move a stack.</summary>
    public bool IsClick = true;

    /// <summary>True if the chosen stack lies in the warehouse, false if it lies in the bag.</summary>
    public bool BIsMoveToBag;
    /// <summary>The slot of the chosen stack, counted from 0 even in the bag, and how many of the stack are to move.</summary>
    public int SelectIndex;
    public ushort TransCount;
    /// <summary>The stack that was chosen in the bag. It is kept to notice if another item has taken its place.</summary>
    ItemInfo? chosenInBag;

    readonly HashSet<int> receivedPages = [];
    readonly uint[] nextSortTimes = new uint[FirstPages];

    public ItemStruct? Selected => BIsMoveToBag
        ? Data.GetItemByItemId(SelectIndex, CurSelectDepotPage)
        : ItemManager.GetInstance().GetItemByInstanceId(SelectIndex + 1);

    static DepotData Data => DepotData.depotDataInstanced;

    /// <summary>The table row of a page; null if the table lacks the page.</summary>
    public static DepotVo? RowOf(int page) => ConfigDataManager.GetInstance().GetDepotConfig().GetDepotVoByID(page + 1);

    /// <summary>Requests the items of the current page, and hides the player's figure. The bag window itself shows the warehouse.</summary>
    public void OpenWindow()
    {
        requestDepotData(CurSelectDepotPage);
        BagManager.Instance.HideCareerModel();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DepotWindow;
    }

    /// <summary>Called when the warehouse is hidden, and when the player leaves the world. Its pages are requested again next time.</summary>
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

    /// <summary>The items on the shown page, by slot; null if the server has sent none for this page so far.</summary>
    public Dictionary<int, ItemStruct>? GetAllItems() => Data.items.GetValueOrDefault(CurSelectDepotPage);

    public void setChange(int page) => Gate.Send(MSG_DEPOT_LABEL_CHANGE, page);

    public void sendUnlockDepot(int index) => new RequestUnLockDepotPage((ushort)index).Send();

    public void ReceiveUnlock(int lastOpenPage)
    {
        DepotLevelNew = lastOpenPage;
        Gate.Send(MSG_DEPOT_UPDATE_UNLOCKRESULT);
        Gate.Send(MSG_DEPOT_UPDATE_BG);
    }

    /// <summary>Asks the server to sort the page. The answer lists only slots with items, so the page is emptied here first.</summary>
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

    /// <summary>Asks to move this many of the chosen stack to the other side: from the bag to the warehouse, or back.</summary>
    public void sendMsg(int count)
    {
        if (BIsMoveToBag) sendMoveToBag((byte)CurSelectDepotPage, (byte)SelectIndex, (ushort)count);
        else if (chosenInBag is { } item && ItemManager.IsStillThere(item)) sendMoveToDepot((byte)SelectIndex, (byte)CurSelectDepotPage, (ushort)count);
    }

    public void sendMoveToBag(byte depotPage, byte depotIndex, ushort count) => new MoveToBag(depotPage, depotIndex, count).Send();
    public void sendMoveToDepot(byte bagIndex, byte depotPage, ushort count) => new MoveToDepot(bagIndex, depotPage, count).Send();
    public void sendreqZhengLiDepot(int page) => new RequestZhengliDepot((ushort)page).Send();
}
