using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Brings the places of the bag that have changed, or after the login all that hold an item.</summary>
[ServerMessage(eG2CType.G2C_BagInfo)]
sealed class NetLoginItems : ServerMessage
{
    List<ItemStruct> items = [];

    protected override void Read(ref FrameReader r) => items = r.List(r.U16(), ItemStruct.Read);

    protected override void Apply()
    {
        if (items.Count == 0) return;
        var bag = ItemManager.GetInstance();
        bag.ChangeAll(items);
        // Windows that count items listen to this event: see HelperView.FollowWealth.
        EDispatcher.GetInstance().OnBagItemChange();
        Gate.Send(MSG_UPDATE_BLOOD_NUM);
        Gate.Send(MSG_MAIN_UPDATE_BAG_FULL_NOTIFY);
        Gate.Send(MSG_HOME_EQUIP_PRODUCE_UPDATE_ITEM_COST, true);
        if (UIManager.Instance.isWindowOpen("ui_pet")) Gate.Send(MSG_PET_REFRESH_ITEM_NUMBER);
        if (bag.IsFristGetBagItems) TaskFollowListView.Instance?.updateGetItemTask();
        else
        {
            bag.IsFristGetBagItems = true;
            GuideInfoManager.Instance.ShowWaiting();
        }
        TaskManager.Instance.GoOnTheTask();
        if (!UIManager.Instance.isWindowOpen("ui_petEquip")) return;
        Gate.Send(MSG_PET_EQUIP_PET_EXP_REFRESH);
        Gate.Send(MSG_PET_EQUIP_REFRESH_PANEL);
    }
}

/// <summary>Tells the player what he has gained. The item itself comes with the message about the places of the bag.</summary>
[ServerMessage(eG2CType.G2C_NotifyItemChange)]
sealed class NotifyItemChange : ServerMessage
{
    uint tempId;
    ushort count, instanceId;

    protected override void Read(ref FrameReader r) => (tempId, count, instanceId) = (r.U32(), r.U16(), r.U16());

    protected override void Apply()
    {
        if (count == 0) return;
        var item = new ItemInfo(tempId, instanceId, count, 0);
        NewitemManager.Instance.NewItemShow(item);
        ViewHelper.DisplayRoutine($"获得了{item.Item.name}*{count}");
        TalkManager.Instance.AddSystemLine($"获得了{ColorConst.Format(ColorConst.Color_Green, item.Item.name)}*{count}");
    }
}

enum UseGoodsStatus : byte { Use, Sale }

/// <summary>Uses or sells items in the bag. If an entry names the kind of item, the server leaves any other kind at that place alone. A sale of 0
/// means the whole stack.</summary>
sealed class GCAskUseGoods(UseGoodsStatus isSale, IReadOnlyCollection<(int Place, uint Count, uint Kind)> entries)
    : ClientRequest(eC2GType.C2G_UseGoods)
{
    /// <summary>The entries name the kind of item, as another item may lie at the place by the time the player has chosen a count.</summary>
    public GCAskUseGoods(UseGoodsStatus isSale, IEnumerable<ItemStruct> items)
        : this(isSale, [.. items.Select(item => ((int)item.instanceId, item.num, item.tempId))]) { }

    public GCAskUseGoods(UseGoodsStatus isSale, ItemInfo item) : this(isSale, [(item.InstanceId, item.Num, item.Id)]) { }

    protected override void Write(FrameWriter w) => w.U8((byte)isSale).U16((ushort)entries.Count)
        .All(entries, static (w, entry) => w.U16((ushort)entry.Place).U16((ushort)entry.Count).U32(entry.Kind));
}

/// <summary>Asks for the player's flags, and for his daily counts in many features.</summary>
sealed class GCAskSelfOtherInfo() : ClientRequest(eC2GType.G2C_GCSelfOtherInfoReq);
