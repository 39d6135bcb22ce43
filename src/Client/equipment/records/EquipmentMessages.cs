namespace Qinglan;

/// <summary>Brings the record of one piece of equipment that is new, has changed, or has left its place.</summary>
[ServerMessage(eG2CType.G2C_EquipmentInfo)]
sealed class NetLoginEquipmentInfo : ServerMessage
{
    const int OnLeftHand = EquipmentRules.RolePlaces + (int)eEquipPart.eRing, OnRightHand = EquipmentRules.RolePlaces + (int)eEquipPart.eRingRight;

    EquipmentStruct piece = null!;

    protected override void Read(ref FrameReader r) => piece = EquipmentStruct.Read(ref r);

    protected override void Apply()
    {
        var bag = ItemManager.GetInstance();
        piece.InitAttribute();
        var before = EquipmentManager.GetInstance().GetDataByItemId(piece.instanceId);
        if (before is not null)
        {
            piece.HasImproved = before.templateId == piece.templateId && BagManager.Instance.GetPowerCompareValueOfTwo(piece, before);
            if (piece.instanceId is >= EquipmentRules.RolePlaces and < BagManager.PET_EQUIP_BEGIN
                && BagManager.Instance.GetPowerCompareValueOfTwo(before, piece)) GuideInfoManager.Instance.ForgetSettled();
        }
        EquipmentManager.GetInstance().Change(piece);
        // A card on the screen may offer a piece that is no longer better than the worn one, so the cards are checked again.
        if (piece.instanceId >= EquipmentRules.RolePlaces) GuideInfoManager.Instance.OnPiecesChanged();
        if (piece is { templateId: not 0, instanceId: OnLeftHand or OnRightHand } && before?.templateId != piece.templateId)
            GuideInfoManager.Instance.OfferNextRing();
        EDispatcher.GetInstance().OnEquipItemChange();
        CharacterPlayer.sPlayerMe?.Node.GetOrNull<RenderProperty>()?.CalBounds();
        if (bag.IsUpOffItem) Gate.instance.sendNotification(MsgConstant.MSG_REFRLESEQUIPMENT, bag.GetAllBagItemsList());
        if (UIManager.Instance.isWindowOpen("ui_equip")) RefreshStarPage();
        if (piece is { templateId: EquipmentRules.FishingRod, u32Durability: 0, instanceId: < EquipmentRules.RolePlaces }) DiscardRod();
    }

    static void RefreshStarPage()
    {
        AsceningStarManager.Instance.RenewList();
        Gate.instance.sendNotification(MsgConstant.MSG_REFRESH_EQUIPINFO);
    }

    /// <summary>Sells a worn-out fishing rod as soon as it lies in the bag, as nothing can repair it. The record with count 0 that follows removes
    /// the rod.</summary>
    void DiscardRod()
    {
        if (piece.itemNum != 0)
        {
            SaleManager.Instance.SaleOrOpenItem([new() { instanceId = piece.instanceId, tempId = piece.templateId, num = 1 }], UseGoodsStatus.Sale);
            return;
        }
        EquipmentManager.GetInstance().Delete(piece.instanceId);
        string text = LanguageManager.GetText("SaleYuGan");
        ViewHelper.DisplayMessage(text);
        TalkManager.Instance.AddSystemLine(text);
    }
}

/// <summary>A request that moves a piece between bag and body. Once the first has been sent, the bag compares its pieces anew with every record that
/// comes.</summary>
abstract class WearRequest(eC2GType id) : ClientRequest(id)
{
    protected sealed override void Write(FrameWriter w)
    {
        ItemManager.GetInstance().IsUpOffItem = true;
        WriteFields(w);
    }

    protected abstract void WriteFields(FrameWriter w);
}

/// <param name="fashionId">The fashion to wear. It is not sent.</param>
sealed class GCAskEquipGoods(ushort instanceId, uint fashionId = 0) : WearRequest(eC2GType.C2G_EquipGoods)
{
    public ushort itemInstanceId = instanceId;
    public readonly uint fashionId = fashionId;

    protected override void WriteFields(FrameWriter w) => w.U16(itemInstanceId);
}

sealed class TakeOffEquipment(uint EquipPart) : WearRequest(eC2GType.ToGSFromGC_GCAskUnEquipGoods)
{
    public uint u32EquipPart = EquipPart;

    protected override void WriteFields(FrameWriter w) => w.U32(u32EquipPart);
}

/// <summary>A request that puts a piece on, in spite of its name. The game does not send it.</summary>
sealed class GCAskUnEquipGoods(ushort instanceId) : ClientRequest(eC2GType.C2G_EquipGoods)
{
    public ushort itemInstanceId = instanceId;

    protected override void Write(FrameWriter w) => w.U16(itemInstanceId);
}

sealed class C2S_706_GCReqFSEquip() : WearRequest(eC2GType.c2s_706_GCReqFSEquip)
{
    public ushort u16BagPos;

    protected override void WriteFields(FrameWriter w) => w.U16(u16BagPos);
}

sealed class C2S_707_GCReqFSUnEquip() : WearRequest(eC2GType.c2s_707_GCReqFSUnEquip)
{
    public ushort equipPart;

    protected override void WriteFields(FrameWriter w) => w.U16(equipPart);
}
