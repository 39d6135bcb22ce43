namespace Qinglan;

/// <summary>Places of the bag that have changed; after the login, all that hold something.</summary>
[ServerMessage(eG2CType.G2C_BagInfo)]
sealed class NetLoginItems : ServerMessage
{
    List<ItemStruct> items = [];

    protected override void Read(ref FrameReader r) => items = r.List(r.U16(), static (ref r) => new ItemStruct
    {
        instanceId = r.U16(),
        tempId = r.U32(),
        num = r.U16(),
        changeReason = (ItemChangeReason)r.U8(),
        bind = r.U8(),
        endTime = r.U32(),
    });

    protected override void Apply()
    {
        if (items.Count == 0) return;
        var (bag, gate) = (ItemManager.GetInstance(), Gate.instance);
        items.ForEach(bag.Change);
        EDispatcher.GetInstance().OnBagItemChange();
        gate.sendNotification(MsgConstant.MSG_UPDATE_BLOOD_NUM);
        gate.sendNotification(MsgConstant.MSG_MAIN_UPDATE_BAG_FULL_NOTIFY);
        gate.sendNotification(MsgConstant.MSG_HOME_EQUIP_PRODUCE_UPDATE_ITEM_COST, true);
        if (UIManager.Instance.isWindowOpen("ui_pet")) gate.sendNotification(MsgConstant.MSG_PET_REFRESH_ITEM_NUMBER);
        bag.IsFristGetBagItems = true;
        if (!UIManager.Instance.isWindowOpen("ui_petEquip")) return;
        gate.sendNotification(MsgConstant.MSG_PET_EQUIP_PET_EXP_REFRESH);
        gate.sendNotification(MsgConstant.MSG_PET_EQUIP_REFRESH_PANEL);
    }
}

/// <summary>The player has gained something. The item itself comes with its place.</summary>
[ServerMessage(eG2CType.G2C_NotifyItemChange)]
sealed class NotifyItemChange : ServerMessage
{
    const string Green = "37E532";

    uint tempId;
    ushort count;

    protected override void Read(ref FrameReader r)
    {
        (tempId, count) = (r.U32(), r.U16());
        r.Skip(2);   // its place
    }

    protected override void Apply()
    {
        if (count == 0) return;
        string name = ItemManager.GetInstance().GetTemplateByTempId(tempId).name;
        ViewHelper.DisplayRoutine($"获得了{name}*{count}");
        TalkManager.Instance.AddSystemLine($"获得了[{Green}]{name}[-]*{count}");
    }
}

enum UseGoodsStatus : byte { Use, Sale }

/// <summary>Uses or sells what lies in the bag: several stacks, or one that is named with its kind.</summary>
sealed class GCAskUseGoods(UseGoodsStatus isSale, ushort saleNum)
{
    public byte[] ToBytes(List<ItemStruct> items) =>
        Begin().All(items, static (w, item) => w.U16(item.instanceId).U16((ushort)item.num).U32(0)).ToFrame();

    public byte[] ToQuickUseOrSale(ItemInfo item) => Begin().U16((ushort)item.InstanceId).U16((ushort)item.Num).U32(item.Id).ToFrame();

    FrameWriter Begin() => new FrameWriter(eC2GType.C2G_UseGoods).U8((byte)isSale).U16(saleNum);
}

/// <summary>Asks how the role's day stands.</summary>
sealed class GCAskSelfOtherInfo() : ClientRequest(eC2GType.G2C_GCSelfOtherInfoReq);
