using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Places of the bag that have changed; after the login, all that hold something.</summary>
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
        // A window that counts items follows this event: see HelperView.FollowWealth.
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

/// <summary>The player has gained something. The item itself comes with its place.</summary>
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

/// <summary>Uses or sells what lies in the bag. An entry that names its kind touches no other; a sale of 0 means the whole stack.</summary>
sealed class GCAskUseGoods(UseGoodsStatus isSale, IReadOnlyCollection<(int Place, uint Count, uint Kind)> entries)
    : ClientRequest(eC2GType.C2G_UseGoods)
{
    /// <summary>They name their kinds: while the player chose a count, something else may have come to lie at the place.</summary>
    public GCAskUseGoods(UseGoodsStatus isSale, IEnumerable<ItemStruct> items)
        : this(isSale, [.. items.Select(item => ((int)item.instanceId, item.num, item.tempId))]) { }

    public GCAskUseGoods(UseGoodsStatus isSale, ItemInfo item) : this(isSale, [(item.InstanceId, item.Num, item.Id)]) { }

    protected override void Write(FrameWriter w) => w.U8((byte)isSale).U16((ushort)entries.Count)
        .All(entries, static (w, entry) => w.U16((ushort)entry.Place).U16((ushort)entry.Count).U32(entry.Kind));
}

/// <summary>Asks how the role's day stands.</summary>
sealed class GCAskSelfOtherInfo() : ClientRequest(eC2GType.G2C_GCSelfOtherInfoReq);
