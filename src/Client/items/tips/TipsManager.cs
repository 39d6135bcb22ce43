using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Opens the tips of everything that the player taps, and remembers what they are about, as their buttons act on it.</summary>
sealed partial class TipsManager
{
    public const string Window = "ui_tips", ContrastWindow = "ui_tips_contrast";
    /// <summary>The window for money and points, whose tips only explain them.</summary>
    const string CurrencyWindow = "ui_common_tips";
    const string SkillWindow = "ui_skillTips", FashionWindow = FashionTipsView.Window;

    static readonly string[] allWindows =
    [
        Window, CurrencyWindow, FashionWindow, SkillWindow, ItemInfoTipsView.Window, EquipInfoTipsView.Window, ItemGetPathTipsView.Window,
        BuffTipsView.Window, ContrastWindow, EquipTipsView.Window,
    ];

    public static TipsManager Instance => One<TipsManager>.Instance;

    public ItemInfo? Iteminfo { get; set; }
    /// <summary>The icon that was tapped.</summary>
    public Node? IconTrans;
    /// <summary>The kind of window from which tips are opened, which decides on their buttons. Set it before you open tips.</summary>
    public TipsOpenWindowType TipsOpenWindow { get; set; } = TipsOpenWindowType.DisplayInfo;

    /// <summary>Whether the worn piece is shown beside the tips, and the place of the piece with which it is compared.</summary>
    public bool _showTipsDuibi;
    public uint _instanced;
    /// <summary>True after the player has opened the tips of another player's equipment, until he closes the window of that player.</summary>
    public bool _showOtherEquipTips;
    /// <summary>Whether a link in the chat has ever opened tips, and whether the player has just tapped a line of another player or an own one. Only
    /// after such a tap does a link to equipment open.</summary>
    public bool _talkSend, _hitOtherEquip, _hitSelfEquip;
    /// <summary>The offer of the market, and the sold item, whose tips were opened last.</summary>
    public ConSaleVo? vo;
    public HuiShouVo? hsvo;

    // ---- items

    /// <summary>Opens the tips of an item in the bag or of a worn piece. An empty place has no tips.</summary>
    /// <param name="compares">True if the worn piece will be shown beside the tips.</param>
    public void ShowCommonInfo(int instanceId, Node? icon, bool compares = false)
    {
        if (ItemManager.GetInstance().GetItemByInstanceId(instanceId) is { } item) ShowCommonInfo(new ItemInfo(item), icon, compares);
        else if (instanceId >= BagManager.EQUIP_BEGIN && EquipmentManager.GetInstance().GetDataByItemId(instanceId) is { } worn)
            ShowCommonInfo(new ItemInfo(worn.templateId, instanceId, 1, BagManager.ITEM_BLIND), icon);
    }

    public void ShowCommonInfo(ItemInfo iteminfo, Node? icon, bool compares = false)
    {
        if (iteminfo.Id == 0)
        {
            Log.Warn("模板id为0");
            return;
        }
        Iteminfo = iteminfo;
        IconTrans = icon;
        _showTipsDuibi = compares;
        if (iteminfo.Item.itemType == eItemType.eFashionCloth && TipsOpenWindow == TipsOpenWindowType.BagWindow && iteminfo.InstanceId != 0)
        {
            OpenAlone(FashionWindow, MSG_FASHION_TIPSSHOW, iteminfo.Id, $"{FashionTipsView.OwnItem}");
            return;
        }
        if (iteminfo.Item.itemType == eItemType.eEquip) PrepareEquipInfo(iteminfo);
        CloseCommonTipsUI();
        UIManager.Instance.openWindowUI(iteminfo.Item.itemType == eItemType.eCurrency ? CurrencyWindow : Window, iteminfo);
        Gate.Send(MSG_COMMON_TIPS_SHOWINFO);
    }

    /// <summary>Opens tips that tell where to get an item that the player lacks.</summary>
    public void ShowSources(uint itemId, Node icon)
    {
        var window = TipsOpenWindow;
        TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
        ShowCommonInfo(new ItemInfo(itemId, 0, 0, 0), icon);
        // The kind of window is set back, as the window behind the tips still needs it.
        TipsOpenWindow = window;
    }

    /// <summary>Opens the tips of an item from a link in the chat.</summary>
    public void ShowOtherPlayerUrlInfo(ItemInfo iteminfo) => ShowCommonInfo(iteminfo, null);

    /// <summary>The stack in the bag or the warehouse that the tips are about; null for any other item, such as an award or a worn piece.</summary>
    public ItemStruct? OwnedStack => DepotManager.Instance is { bIsDepotGrid: true } depot
        ? depot.Selected
        : ItemManager.GetInstance().GetItemByInstanceId(Iteminfo?.InstanceId ?? 0);

    // ---- skills and buffs

    public void ShowSkillTips(SkillVo vo, string type) => OpenAlone(SkillWindow, MSG_SKILL_TIPS_SHOWINFO, vo, type);
    public void ShowSkillTips(SkillDataItem data, string type) => OpenAlone(SkillWindow, MSG_SKILL_TIPS_SHOWINFO_DATA, data, type);
    public void ShowSkillActiveLabel(bool isActive) => Gate.Send(MSG_SKILL_TIPS_SHOWSKILLACTIVE_LABEL, isActive);

    /// <param name="whose">Whose buffs to show: 0 the player's, 1 the pet's, 2 the clone's.</param>
    public void ShowBuffTips(int whose) => OpenAlone(BuffTipsView.Window, MSG_BUFF_TIPS_SHOW_LIST, whose);

    // ---- closing

    public void CloseAllTipsUI()
    {
        Global.isJiaoyihang = false;
        Array.ForEach(allWindows, Close);
    }

    public void CloseCommonTipsUI()
    {
        Close(Window);
        Close(CurrencyWindow);
    }

    public void CloseEquipTipsUI() => Close(Window);
    public void CloseEquipDuiBiTips() => Close(ContrastWindow);
    public void CloseEquipInfoTipWindow() => Close(EquipInfoTipsView.Window);
    public void CloseItemInfoTipWindow() => Close(ItemInfoTipsView.Window);
    public void CloseGetPathTipWindow() => Close(ItemGetPathTipsView.Window);
    public void CloseFashionTipWindow() => Close(FashionWindow);
    public void CloseSkillTipWindow() => Close(SkillWindow);
    public void CloseBuffTips() => Close(BuffTipsView.Window);
    public void CloseUserMsgWindow() => Close("ui_userMsg");

    void OpenAlone(string window, int notification, object body, string? type = null)
    {
        CloseAllTipsUI();
        UIManager.Instance.openWindowUI(window, null);
        Gate.Send(notification, body, type);
    }

    static void Close(string window)
    {
        if (UIManager.Instance.isWindowOpen(window)) UIManager.Instance.closeWindow(window);
    }
}
