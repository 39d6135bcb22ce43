using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The bag as a whole: its size, its sorting, the list on show. <see cref="ItemManager"/> holds the items.</summary>
sealed partial class BagManager
{
    public const string Window = PersonaeView.BagWindow;

    public const byte ITEM_BLIND = 1, ITEM_UNBLIND = 0;
    /// <summary>The least number of seconds between two sorts by the server.</summary>
    public const uint _nextBagZLTime = 15;

    public static BagManager Instance => One<BagManager>.Instance;

    /// <summary>The list on show: all items, equipment or task items.</summary>
    public Table TitleTabel = Table.Table1;

    /// <summary>When the bag may be sorted again, by the server's clock.</summary>
    uint _nextCanZhengli;

    public Dictionary<int, DaiBiVo> daiBiHashTable { get; } = [];

    public void OpenBag()
    {
        var windows = UIManager.Instance;
        TitleTabel = Table.Table1;
        HuiShouManager.Instance.isShowHS = false;
        UIManager.currentBagOpenVindowName = BtnBagMsg.Btn_Bag;
        windows.OpenUIView(Window, false, null);
        if (windows.getUIFromMemory(Window) is { } window && window.GetOrNull<PersonaeView>() is null)
        {
            var view = window.Add<PersonaeView>(view => view.IsOpenBagPanel = true);
            view.Load(closeTouchStick: false, window);
            view.OnOpneUI(window);
        }
        InitCareerModel();
        ShowCareerModel();
        Gate.Send(MSG_BAG_TOGGLE_OPEN_BAG);
        Gate.Send(MSG_ROLE_SHOWEQUIPDATA);
        Gate.Send(MSG_OPENHSK, false);
    }

    /// <summary>Opens the bag beside the player's own warehouse.</summary>
    public void OpenDepot()
    {
        OpenBag();
        UIManager.Instance.getUIFromMemory(Window)?.GetOrNull<Toggle>($"tab/{BtnBagMsg.Btn_Depot}")?.On = true;
        BtnBagMsg.OnclickBtnDeport();
    }

    /// <summary>Asks the server to sort the bag, unless that was done a moment ago.</summary>
    public void Sort()
    {
        if (TakeSortTurn(ref _nextCanZhengli)) SendAskRankBag();
    }

    /// <summary>True if sorting is allowed again; the next allowed time is then set. Before <paramref name="nextTurn"/> the player is told to
    /// wait.</summary>
    public static bool TakeSortTurn(ref uint nextTurn)
    {
        uint now = Global.getServetTime();
        if (now < nextTurn)
        {
            ViewHelper.DisplayMessageLanguage("eBag_LaterToZhengLi");
            return false;
        }
        nextTurn = now + _nextBagZLTime;
        return true;
    }

    public void SendAskRankBag()
    {
        if (ItemManager.GetInstance().items.Count > 1) new C2G_AskRankBagItems().Send();
    }

    public void ReceiveRankBagResult(uint typeIndex) =>
        ViewHelper.DisplayMessageLanguage(typeIndex == 1 ? "eBag_ZhengLiOk" : "eBag_ZhengLishibai");

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets the worn equipment and
    /// any sale that waits for an answer.</summary>
    public void Reset()
    {
        ForgetWorn();
        ResetSaleStatus();
    }
}
