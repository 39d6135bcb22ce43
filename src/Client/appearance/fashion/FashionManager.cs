using static Qinglan.FashionType;

namespace Qinglan;

/// <summary>The player's fashions: activating, wearing and dyeing them, and what the window tries on.</summary>
sealed partial class FashionManager
{
    public const string Window = "ui_fashion";
    public const byte TakeOff = 0, PutOn = 1;
    const int EitherSex = 2;

    public static FashionManager Instance => One<FashionManager>.Instance;

    /// <summary>The item by which the player last wanted to activate a fashion, or 0 once he has changed fashion or closed the window.</summary>
    public uint _activeFashionId;
    /// <summary>The fashions that the player has last chosen in the window, or asked to wear. The shop offers these.</summary>
    public uint fashionId, hairId;
    /// <summary>The highlighted entries of the window.</summary>
    public uint curSelectClothID, curSelectHairID;
    /// <summary>Whether the server has just told what the player wears, and whether the window's own button had asked for that.</summary>
    public bool isReceiveDressNet, isInTheFashionModel;

    /// <summary>The fashion that the player has last asked to activate, or 0 once it is active. A refusal leaves it set.</summary>
    uint awaited;

    /// <summary>The fashions that the window's figure wears.</summary>
    public uint fashionClothId { get; set; }
    public uint fashionHairId { get; set; }

    public bool IsClothIdOnBody => fashionClothId == WornId(FashionType_Cloth);
    public bool IsHairIdOnBody => fashionHairId == WornId(FashionType_Hair);

    public static bool IsClothColorOnBody(ulong color) => color == WornColor(FashionType_Cloth);
    public static bool IsHairColorOnBody(ulong color) => color == WornColor(FashionType_Hair);

    static CharacterProperty Me => CharacterPlayer.character_property;

    public static uint WornId(FashionType type) => type == FashionType_Hair ? Me.getFashionHairId() : Me.getFashionClothId();
    public static ulong WornColor(FashionType type) => type == FashionType_Hair ? Me.getFashionHairColor() : Me.getFashionClothColor();
    public static string TabOf(FashionType type) => type == FashionType_Hair ? FashionView.FASHION_HAIR : FashionView.FASHION_CLOTH;

    public uint Previewed(FashionType type) => type == FashionType_Hair ? fashionHairId : fashionClothId;

    public void Preview(FashionType type, uint id)
    {
        if (type == FashionType_Hair) fashionHairId = id;
        else fashionClothId = id;
    }

    public void ResetFashionId()
    {
        fashionClothId = WornId(FashionType_Cloth);
        fashionHairId = WornId(FashionType_Hair);
    }

    public bool IsColorable(uint id) => TemplateOf(id).coloration_name.Length > 0 && !noclothIDList.Contains(id) && !nohairIDList.Contains(id);

    public void OpenWindow()
    {
        if (FastOpenManager.Open(Window, closeOthers: true)) Gate.Send(MsgConstant.MSG_FASHION_SHOWCAREERMODEL);
    }

    // ---- requests

    public void requesActive()
    {
        uint item = _activeFashionId;
        if (item % 10 != Me.sex && item % 10 != EitherSex) ViewHelper.DisplayMessageLanguage("zhuangban_sex_is_not_equal");
        else if (ItemManager.GetInstance().GetItemNumById(item) == 0) ViewHelper.DisplayMessage("道具不足，请到家园合成或商店购买");
        else
        {
            awaited = (uint)Global.fashionIdGetitemId(item, getActiveIndex(item));
            if (TemplateOf(awaited).part == eEquipPart.EquipPart_Fashion) new GCActiveFashionReq(awaited, item).Send();
            else new GCActiveHairReq(awaited, item).Send();
            SDKManager.Instance.SendPlayerAction(2, USER_LOG_ACTION.USER_LOG_ACTION_ACTIVE_FASHION, (int)awaited, 1);
        }
    }

    public void requestDress(FashionType type, uint id, byte op) =>
        requestDress(type == FashionType_Cloth ? id : 0, type == FashionType_Hair ? id : 0, op);

    /// <summary>Asks to put a fashion on or to take it off. If the player may not wear it, he is offered to activate it from his bag or to buy
    /// it.</summary>
    public void requestDress(uint cloth, uint hair, byte op)
    {
        fashionId = cloth;
        hairId = hair;
        if ((getHairData(hair) ?? getFashionData(cloth)) is not { } vo) return;
        UIManager._lastFHclickName = TabOf(vo.type);
        if (vo.IsUsable && op == PutOn && vo.equip) ViewHelper.DisplayMessageLanguage(vo.type == FashionType_Hair ? "发型已穿戴" : "时装已穿戴");
        else if (vo.IsUsable) new GCUnEquipFashionReq(cloth, hair, op).Send();
        else if (getSameFashionInBag(vo.id) is not 0 and var item)
            UIManager.Instance.ShowDialog(eDialogSureType.eGoToActive, LanguageManager.GetText("eIsGoTo_Bag"), item);
        else UIManager.Instance.ShowDialog(eDialogSureType.eGoToShop,
            ViewHelper.FormatLanguage(vo.isActive ? "eIsGoTo_Shop" : "eIsGoTo_ShopBuy", vo.name));
    }

    public void requestColoration(uint clothColorId, uint hairColorId) => new GCColorationReq(clothColorId, hairColorId).Send();

    // ---- answers

    public void updateFashion(uint id, int duration, ulong color)
    {
        if (Find(id) is not { } vo) return;
        (vo.RemainTime, vo.color, vo.isActive) = (duration, color, true);
        FashionView.UpdateFashionInfo();
    }

    /// <summary>Called when the server tells the state of a fashion. A fashion that was just activated is put on at once.</summary>
    public void OnFashionState(FashionType type, uint id, int duration, ulong color, bool offerRenewal)
    {
        // A fashion that the player owns for good cannot be activated again. So his request was refused, and this message is about a dye.
        if (id == awaited && Find(id) is { RemainTime: < 0 })
        {
            awaited = 0;
            _activeFashionId = 0;
        }
        updateFashion(id, duration, color);
        if (duration == 0)
        {
            // Expired hair is taken off here and not by OnWearStatus, which would also open the window.
            if (type == FashionType_Hair && id == WornId(type)) WearHair(0, 0);
            if (!offerRenewal) return;
            // The dialog that follows can only ask about one fashion, so each expired one is also announced here. Its item would not do, as its name
            // contains a term of one day.
            ViewHelper.DisplayMessage($"{TemplateOf(id).name}已到期");
            requestDress(type, id, PutOn);
        }
        else if (id == awaited)
        {
            awaited = 0;
            if (_activeFashionId != 0) ViewHelper.DisplayMessage("已成功激活" + ItemTemplate.Of(_activeFashionId).name);
            Preview(type, id);
            requestDress(type, id, PutOn);
        }
    }

    public void OnWearStatus(FashionType type, uint id, ulong color)
    {
        if (!UIManager.Instance.isWindowOpen(Window))
        {
            UIManager._lastClickName = "FashionShow";
            OpenWindow();
        }
        isReceiveDressNet = true;
        if (!isInTheFashionModel)
        {
            Gate.Send(MsgConstant.MSG_FASHION_CHANGELABEL, type);
            UIManager._lastFHclickName = TabOf(type);
        }
        if (type == FashionType_Hair) respondDressHair(id, color);
        else respondDressCloth(id, color);
    }

    public void respondDressCloth(uint id, ulong color)
    {
        Me.fashionClothId = id;
        Me.fashionclothColor = color;
        CharacterPlayer.sPlayerMe?.setArmorTexture();
        FashionView.UpdateCloth(id, color);
    }

    public void respondDressHair(uint id, ulong color)
    {
        WearHair(id, color);
        FashionView.UpdateHair(id, color);
    }

    public void respondColoration(int clothResult, int hairResult) => FashionView._view?.Dyes.OnColorationResultFromServer(clothResult, hairResult);

    static void WearHair(uint id, ulong color)
    {
        Me.fashionHairId = id;
        Me.fashionhairColor = color;
        if (Me.BianShenStatus == 0) CharacterPlayer.sPlayerMe?.setHairTexture();
    }
}

sealed class FashionAnswers : Entries<DialogAnswer>
{
    static FashionManager Fashions => FashionManager.Instance;

    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eGoToActive, Activate), new(eDialogSureType.eGoToShop, Offer)];

    static void Activate()
    {
        Fashions._activeFashionId = (uint)DialogManager.Instance.SureParam!;
        Fashions.requesActive();
    }

    /// <summary>Offers the fashion in the shop, with the shortest term that the shop sells.</summary>
    static void Offer()
    {
        const int Terms = 4;
        if (UIManager._lastFHclickName is not (FashionView.FASHION_CLOTH or FashionView.FASHION_HAIR))
        {
            ViewHelper.DisplayMessageLanguage("该时装在专属活动中获得");
            return;
        }
        int id = (int)(UIManager._lastFHclickName == FashionView.FASHION_HAIR ? Fashions.hairId : Fashions.fashionId);
        var offers = Enumerable.Range(0, Terms).Select(term => ShopManager.Instance.FindShopVoByItemId(id + term * 10));
        if (offers.FirstOrDefault(offer => offer is not null) is { } found) UIManager.Instance.openWindow(UiNameConst.ui_buypanel, false, found);
        else ViewHelper.DisplayMessageLanguage("通过活动获得");
    }
}
