using static Qinglan.ItemEvent.eItemChangeType;

namespace Qinglan;

// What the server says about the places of the bag.
partial class ItemManager
{
    /// <summary>The kind of treasure map whose count on the wire is what it leads to.</summary>
    const int MarkedMap = 2;
    const float MadeSeconds = 0.8f;

    /// <summary>A record without a kind or without a count empties its place.</summary>
    public void Change(ItemStruct item)
    {
        if (item.instanceId >= tempItemStartId) return;
        bool empty = item.tempId == 0 || item.num == 0;
        if (items.TryGetValue(item.instanceId, out var before))
        {
            if (empty) Remove(item);
            else Replace(before, item);
        }
        else if (!empty)
        {
            Add(item);
            ItemEvent.GetInstance().OnItemChange(item, ItemEvent.eItemChangeType.Add);
            TellMade(item);
        }
    }

    /// <summary>A place that is taken keeps what it holds.</summary>
    public void Add(ItemStruct item)
    {
        if (!items.TryAdd(item.instanceId, item)) return;
        ReadTreasureMap(item);
        SDKManager.Instance.SendPlayerAction(1, USER_LOG_ACTION.USER_LOG_ACTION_GET_ITEM, (int)item.tempId, (int)item.num);
    }

    public void Delete(int instanceId) => items.Remove(instanceId);

    void Remove(ItemStruct item)
    {
        Delete(item.instanceId);
        EquipmentManager.GetInstance().Delete(item.instanceId);
        ItemEvent.GetInstance().OnItemChange(item, ItemEvent.eItemChangeType.Delete);
    }

    void Replace(ItemStruct before, ItemStruct item)
    {
        var events = ItemEvent.GetInstance();
        ReadTreasureMap(item);
        if (item.endTime != 0 && item.endTime <= Global.getServetTime()) events.OnItemChange(item, Overdue);
        items[item.instanceId] = item;
        bool counted = item.tempId == before.tempId && item.num != before.num;
        events.OnItemChange(item, counted ? Num : Edit);
        if (counted) TellMade(item);
        if (GetTemplateByTempId(item.tempId).itemType != eItemType.eEquip) EquipmentManager.GetInstance().Delete(item.instanceId);
    }

    void ReadTreasureMap(ItemStruct item)
    {
        if (GetTemplateByTempId(item.tempId) is { itemType: eItemType.eTreasureMap, DetailedType: MarkedMap })
            (item.param, item.num) = (item.num, 1);
    }

    void TellMade(ItemStruct item)
    {
        if (item.changeReason == ItemChangeReason.ShengHuoSkillMake)
            ViewHelper.DisplayMessage("制作成功 获得物品 " + GetTemplateByTempId(item.tempId).name, MadeSeconds);
    }
}
