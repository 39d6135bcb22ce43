using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Goes on the icon of an item: a tap opens the item's tips. The window sets beforehand which item that is. In the bag window the icon's
/// name tells where the item lies, and a tap also chooses it for the warehouse or ticks it for sale.</summary>
sealed class BtnTipsMsg : Component
{
    const string BANKICON = "bankIcon", EQUIPICON = "equipIcon", TickBox = "HSicon", SoldIcon = "HuiShouIcon";
    /// <summary>How many seconds a tick box must be held to show tips, and how long a tap waits for a second one.</summary>
    const float LongPress = 1, DoubleClick = 0.3f;

    /// <summary>The item's place in the bag or on the body. If <see cref="Iteminfo"/> is set, that is used instead.</summary>
    public int InstanceId { get; set; }
    public ItemInfo? Iteminfo { get; set; }
    public ConSaleVo? ConsaleVo { get; set; }
    public HuiShouVo? huishuoVo { get; set; }

    /// <summary>True if the press has opened the tips, so that the click at its end ticks nothing.</summary>
    bool _isClick;

    static TipsManager Tips => TipsManager.Instance;
    static DepotManager Depot => DepotManager.Instance;
    static HuiShouManager Recycling => HuiShouManager.Instance;

    /// <summary>Makes the icon answer taps, if it does not yet.</summary>
    public static BtnTipsMsg On(Node icon)
    {
        icon.GetOrAdd<HitBox>();
        return icon.GetOrAdd<BtnTipsMsg>();
    }

    public void Hold(int instanceId) => (InstanceId, Iteminfo) = (instanceId, null);
    public void Hold(ItemInfo item) => (InstanceId, Iteminfo) = (0, item);

    public override void Wake() => Node.Events.DoubleClick += _ => MoveWholeStack();

    public override void OnDisable()
    {
        Cancel(ShowHeldTips);
        Cancel(ShowStoredTips);
        _isClick = false;
    }

    public override void OnPress(bool down)
    {
        Cancel(ShowHeldTips);
        if (!down || Node.Name != TickBox) return;
        _isClick = false;
        After(LongPress, ShowHeldTips);
    }

    public override void OnClick()
    {
        Recycling.HStoBag = Depot.bIsDepotGrid = false;
        if (Node.Name == TickBox) ToggleTick();
        else if (Node.Name == SoldIcon) ShowSoldTips();
        else if (Recycling.isShowHS) return;
        else if (Depot.BISInDepotPanel && Iteminfo is null) SelectForMove();
        else ShowTips();
    }

    void ShowTips()
    {
        var bag = BagManager.Instance;
        bool worn = Node.Name == EQUIPICON;
        bag.eEquipPartPos = worn ? Math.Max(Node.Parent.Number(), 0) : 0;
        bool compares = !worn && TipsDuiBi();
        if (Iteminfo is null)
        {
            bag.IconName = Node.Name;
            Tips.ShowCommonInfo(InstanceId, Node, compares);
            return;
        }
        if (Node.Name.StartsWith("salePet", StringComparison.Ordinal) || Node.Name.StartsWith("child", StringComparison.Ordinal))
        {
            Global.isJiaoyihang = true;
            Tips.vo = ConsaleVo;
        }
        Tips.ShowCommonInfo(Iteminfo, Node, compares);
    }

    // ---- comparing with what is worn

    /// <summary>Shows the worn piece that the tapped one would replace. False if there is none.</summary>
    bool TipsDuiBi()
    {
        if (WornCounterpart() is not { } worn) return false;
        Tips._instanced = (uint)InstanceId;
        Run(ShowContrast(new(worn.templateId, worn.instanceId, 1, 0) { petEquipPart = worn.petEquipPart, bEquipBody = true }));
        return true;
    }

    EquipmentStruct? WornCounterpart()
    {
        var item = Iteminfo?.Item ?? ItemManager.GetInstance().GetItemByInstanceId(InstanceId)?.Template;
        if (item?.itemType == eItemType.ePetEquip)
        {
            var part = ConfigDataManager.GetInstance().getPetEquipTemplate().getTemplateData((int)item.id).petEquipPart;
            var worn = PetManager.Instance.currentSelectPetEquipPDV?.petEquipments.GetValueOrDefault(part);
            return worn is { templateId: not 0 } ? worn : null;
        }
        if (InstanceId >= BagManager.EQUIP_BEGIN || EquipmentManager.GetInstance().GetDataByItemId(InstanceId) is not { } own) return null;
        return TipsPieces.WornInstead(own);
    }

    /// <summary>Opens the tips of the worn piece a frame later, so that they lie above the other tips.</summary>
    static IEnumerator ShowContrast(ItemInfo worn)
    {
        yield return null;
        if (UIManager.Instance.isWindowOpen(TipsManager.Window)) UIManager.Instance.openWindowUI(TipsManager.ContrastWindow, worn);
    }

    // ---- beside the warehouse

    void SelectForMove()
    {
        bool stored = Node.Name == BANKICON;
        Depot.Select(stored, stored ? Node.Parent.Number() : InstanceId - 1);
        Gate.Send(MSG_BANK_TRANS_SHOW, Depot.Selected, $"{stored}");
        Cancel(ShowStoredTips);
        After(DoubleClick, ShowStoredTips);
    }

    void ShowStoredTips()
    {
        if (!Depot.BISInDepotPanel || Depot.Selected is not { } item) return;
        // Selects the slot anew, as another item may lie there by now: the tips show that item, and their button moves it.
        Depot.Select(Depot.BIsMoveToBag, Depot.SelectIndex);
        Depot.bIsDepotGrid = Node.Name == BANKICON;
        Tips.ShowCommonInfo(new ItemInfo(item), Node);
    }

    void MoveWholeStack()
    {
        if (!Depot.BISInDepotPanel || !Depot.IsClick || Iteminfo is not null || Depot.Selected is not { } item) return;
        Cancel(ShowStoredTips);
        Depot.IsClick = false;
        Depot.sendMsg((int)item.num);
        Gate.Send(MSG_BANK_TRANS_CLOSE);
    }

    // ---- beside the recycling list

    void ToggleTick()
    {
        if (_isClick) return;
        Input.MeantOnce();
        if (Recycling.IsTicked(InstanceId)) Gate.Send(MSG_REFREITEMSELECT, false, $"{InstanceId}");
        else Recycling.Tick(InstanceId);
    }

    void ShowHeldTips()
    {
        if (Input.NoClick) return;
        _isClick = true;
        Recycling.HStoBag = false;
        Tips.ShowCommonInfo(InstanceId, Node);
    }

    void ShowSoldTips()
    {
        if (Iteminfo is null) return;
        Tips.hsvo = huishuoVo;
        Recycling.HStoBag = true;
        Tips.ShowCommonInfo(Iteminfo, Node);
    }
}
