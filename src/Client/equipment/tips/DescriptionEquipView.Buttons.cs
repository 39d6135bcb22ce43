namespace Qinglan;

// The buttons below the tips of equipment. Which ones show depends on the window from which the tips were opened.
partial class DescriptionEquipView
{
    const string PetWindow = "ui_petEquip";
    const string Sell = TipsManager.BTN_CHU_SHOU, Consign = TipsManager.BTN_PAI_MAI, Decompose = TipsManager.BTN_FENG_JIE;
    const string Inlay = TipsManager.BTN_XIANG_QIAN;

    [Child("BtnsBottom")] Node bar = null!;
    [Child("BtnsBottom/btn_left_response")] Node itemButtons = null!;
    [Child("BtnsBottom/right_left")] Node wearButton = null!;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton(wearButton, _ => ClickRightBtn());
    }

    public void ShowBtns()
    {
        var window = Tips.TipsOpenWindow;
        var depot = DepotManager.Instance;
        // The kind of window stays set after the window has closed, so it is not enough: in the tips of a prize or a link this button would move the
        // item that was last chosen in the warehouse.
        bool movable = window == TipsOpenWindowType.DepotWindow && depot.BISInDepotPanel && Tips.OwnedStack is not null;
        // Only what the player owns can be worn or sold.
        var owned = window == TipsOpenWindowType.BagWindow && _EquipmentStruct is { instanceId: not 0 } ? Tips.Iteminfo : null;
        foreach (var button in itemButtons.Children)
        {
            button.Active = owned is not null && Offers(owned, button.Name);
            button.Get<Label>("Label").Text = Tips.GetButtonNameByIndex(button.Name);
        }
        itemButtons.Active = itemButtons.Children.Any(button => button.Active);
        wearButton.Active = owned is not null;
        if (owned is not null) wearButton.Get<Label>("Label").Text = LanguageManager.GetText(IsWorn(owned) ? "ui_tips_unequipBtn" : "ui_tips_equipBtn");
        bar.Find("btnmoveToBag").Active = movable && depot.BIsMoveToBag;
        bar.Find("btnmoveTodepot").Active = movable && !depot.BIsMoveToBag;
        bar.Find("btnHSToBag").Active = window == TipsOpenWindowType.HuiShouWindow && HuiShouManager.Instance.HStoBag;
        bar.Active = bar.Children.Any(button => button.Active);
    }

    /// <summary>Puts the piece on, or takes it off.</summary>
    public void ClickRightBtn()
    {
        if (Tips.Iteminfo is not { } info) return;
        if (info.Item.itemType == eItemType.ePetEquip) ChangeOnPet(info);
        else if (ItemManager.IsStillThere(info)) ChangeOnRole(info);
        Tips.CloseEquipTipsUI();
        Tips.CloseEquipDuiBiTips();
    }

    void ChangeOnRole(ItemInfo info)
    {
        var (bag, part) = (ItemManager.GetInstance(), _EquipmentStruct?.equipPart ?? eEquipPart.eNone);
        if (info.InstanceId >= BagManager.FEN_SHEN_EQUIP_BEGIN) bag.RequestFenShenTakeOffEquip((int)part);
        else if (info.InstanceId >= BagManager.EQUIP_BEGIN) bag.NetTakeOffEquip((uint)part);
        else if (bag.CheckCanNetPutEquip(info, true)) PutOn();
    }

    static void PutOn()
    {
        if (FenShenManager.Instance.isFenShen) Tips.NetRequestFenShenTakeUpEquip();
        else Tips.NetPutEquip();
    }

    static void ChangeOnPet(ItemInfo info)
    {
        var pets = PetManager.Instance;
        if (!UIManager.Instance.isWindowOpen(PetWindow))
        {
            if (pets.DictionaryPetData.Count > 0) pets.OpenPetEquipWnd(0);
            else ViewHelper.DisplayMessageLanguage("pet_not_have_to_use");
        }
        else if (info.bEquipBody) pets.RequestTakeOffEquip();
        else if (info.isBind) pets.RequestTakeUpEquip();
        else UIManager.Instance.ShowDialog(eDialogSureType.eTakeUpPetEquipWillBind, LanguageManager.GetText("pet_Equip_eFPC_Take_Up_Will_Bind"));
    }

    static bool IsWorn(ItemInfo info) => info.Item.itemType == eItemType.ePetEquip ? info.bEquipBody : info.InstanceId > BagManager.EQUIP_BEGIN;

    /// <summary>True if the item's table row lists the button, and the button makes sense where the piece is.</summary>
    static bool Offers(ItemInfo info, string button)
    {
        bool forPets = info.Item.itemType == eItemType.ePetEquip;
        if (info.Item.Btns_Left?.Contains(button) != true) return false;
        if (IsWorn(info)) return button is not (Sell or Consign or Decompose) && !(forPets && button == Inlay);
        return !(forPets && button == Sell && UIManager.Instance.isWindowOpen(PetWindow));
    }
}
