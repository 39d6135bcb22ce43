/*
 * Maps the names of the buttons in an item's tips to what a tap does. Most entries are wrapped by
 * OnItem, which closes the tips and then hands the item from TipsManager to the action.
 * Strengthening and refining only open their window and pass no item. Nodes that name a source of
 * the item are handled by NodeClick instead of the table.
 */
using static Qinglan.TipsManager;

namespace Qinglan;

/// <summary>The buttons in the tips of an item. The left buttons that the item table lists are named by their ID.</summary>
sealed class BtnCommonTipsMsg : Buttons
{
    const int SynthesisLevel = 25, SynthesisPage = 4;

    static TipsManager Tips => Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close_tips"] = Tips.CloseAllTipsUI,
        ["open"] = OnItem(ItemManager.GetInstance().UseItem),
        [BTN_SHI_YONG] = OnItem(ItemManager.GetInstance().UseItem),
        [QUICK_USE] = OnItem(UseSeveral),
        ["sale"] = OnItem(Sell),
        [BTN_CHU_SHOU] = OnItem(Sell),
        ["equip"] = OnItem(Wear),
        ["active"] = OnItem(ItemUses.ActivateFashion),
        [JiHuo] = OnItem(Activate),
        [BTN_KUA_IJIE] = OnItem(item => ShortcutManager.Instance.SetShortUseMedicineByItemId(item.Id)),
        [BTN_PAI_MAI] = OnItem(Consign),
        [BTN_HE_CHENG] = OnItem(Synthesise),
        [BTN_XIANG_QIAN] = OnItem(_ => FastOpenManager.Instance.OpenWindow(FunctionName.Inlay)),
        ["strengThen"] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Strengthen, closeAllUi: true),
        ["refine"] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Refine, closeAllUi: true),
        // No row of the item table lists these as left buttons. The right button is "open", whatever the row calls it.
        [BTN_ZHUANG_BEI] = Nothing, [BTN_DIU_QI] = Nothing, [BTN_FENG_JIE] = Nothing,
        [BTN_XIU_LI] = Nothing, [BTN_ZENG_SONG] = Nothing, [BTN_GENG_DUO] = Nothing,
    };

    /// <summary>
    /// An entry of the source list leads to that source for the shown item. For other nodes, or
    /// while no item is set, the base class decides.
    /// </summary>
    protected override Action? NodeClick =>
        ItemSources.IsEntry(Node.Name) && Tips.Iteminfo is { } item ? () => ItemSources.Follow(Node.Name, item.Item) : base.NodeClick;

    /// <summary>Closes the tips, and acts on the item that they were about.</summary>
    static Action OnItem(Action<ItemInfo> act) => () =>
    {
        // Iteminfo is read after this call, so CloseAllTipsUI must leave it set, or no action
        // would run.
        Tips.CloseAllTipsUI();
        // Must come before the action, as several actions open a window.
        UIManager.canOpenWindow = true;
        if (Tips.Iteminfo is { } item) act(item);
    };

    static void Sell(ItemInfo item) => SaleManager.Instance.ShowSaleInfo();

    static void UseSeveral(ItemInfo item)
    {
        if (ItemManager.CheckUseLevel(item.Item)) SaleManager.Instance.ShowUseItemInfo();
    }

    /// <summary>
    /// The first check that fails decides the message: career, then level. A bound piece of a
    /// quality above orange opens a dialog, and nothing is sent from here; an unbound one of that
    /// quality is put on at once.
    /// </summary>
    static void Wear(ItemInfo piece)
    {
        var (me, kind) = (CharacterPlayer.character_property, piece.Item);
        if (!Careers.Admits(kind.career, me.getCareer())) ViewHelper.DisplayMessageLanguage("msg_equip_not_equal_career");
        else if (me.getLevel() < kind.usedLevel) ViewHelper.DisplayMessageLanguage("msg_equip_not_enough_level");
        else if (kind.quality > eItemQuality.eOrange && piece.isBind)
            UIManager.Instance.ShowDialog(eDialogSureType.eEquipChange, "eChange_Equip_Make_Sure");
        else Tips.NetPutEquip();
    }

    static void Activate(ItemInfo item)
    {
        if (item.Item.itemType == eItemType.eZhuangBan) ItemUses.ActivateDecoration(item);
        else ItemUses.ActivateFashion(item);
    }

    static void Consign(ItemInfo item)
    {
        // The window is opened first, and only then told by message to show its sale tab.
        Tips.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        FastOpenManager.Instance.OpenWindow(FunctionName.Trade);
        Gate.Send(MsgConstant.MSG_TRADE_SWTICHING_TABLE, ConSaleView.Tab.sale);
    }

    static void Synthesise(ItemInfo item)
    {
        // Furniture has its own window and no level check here. For other items, level 24 gets the
        // message and level 25 passes.
        if (item.Item.itemType == eItemType.eJiaJu)
        {
            if (FastOpenManager.Open("ui_NewHomeZhiZuo", closeOthers: true))
                NewHomeZhiZuo.instance?.ShowHeChengItem(ItemManager.GetInstance().FindJiaJuById(item.Id));
        }
        else if (CharacterPlayer.character_property.getLevel() < SynthesisLevel) ViewHelper.DisplayMessageLanguage("gem_merge_at_jeweller", SynthesisLevel);
        else UIManager.Instance.OpenAlone(() => HomeSteadManager.Instance.openWindowHomeHeChengWindow(SynthesisPage));
    }
}
