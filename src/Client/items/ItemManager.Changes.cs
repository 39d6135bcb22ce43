using static Qinglan.ItemEvent;

namespace Qinglan;

// What the server says about the places of the bag.
partial class ItemManager
{
    const float MadeSeconds = 0.8f;

    public void Change(ItemStruct item)
    {
        if (item.instanceId >= tempItemStartId) return;
        if (items.TryGetValue(item.instanceId, out var before))
        {
            if (item.IsEmpty) Remove(item);
            else Replace(before, item);
            if (item.IsEmpty || item.tempId != before.tempId) GuideInfoManager.Instance.OnPlaceChanged(item.instanceId);
        }
        else if (!item.IsEmpty)
        {
            Add(item);
            Raise(item, eItemChangeType.Add);
            TellMade(item);
        }
    }

    /// <summary>A place that is taken keeps what it holds.</summary>
    public void Add(ItemStruct item)
    {
        if (!items.TryAdd(item.instanceId, item)) return;
        item.ReadTreasureMap();
        if (item.IsQuick)
        {
            // After a change of role the guide no longer knows that the first list is no gain.
            if (IsFristGetBagItems) GuideInfoManager.Instance.PushTriggerQuickItem(new(item));
            return;
        }
        if (IsFristGetBagItems && item.Template.itemType == eItemType.eEquip && item is not { tempId: EquipmentRules.FishingRod, u32Durability: 0 })
            GuideInfoManager.Instance.AddGuideTrigger(item, item.Template);
        SDKManager.Instance.SendPlayerAction(1, USER_LOG_ACTION.USER_LOG_ACTION_GET_ITEM, (int)item.tempId, (int)item.num);
    }

    public void Delete(int instanceId) => items.Remove(instanceId);

    void Remove(ItemStruct item)
    {
        Delete(item.instanceId);
        DropRecords(item.instanceId, except: null);
        Raise(item, eItemChangeType.Delete);
    }

    void Replace(ItemStruct before, ItemStruct item)
    {
        item.ReadTreasureMap();
        if (item.IsExpired) Raise(item, eItemChangeType.Overdue);
        items[item.instanceId] = item;
        bool counted = item.tempId == before.tempId && item.num != before.num;
        Raise(item, counted ? eItemChangeType.Num : eItemChangeType.Edit);
        if (counted) TellMade(item);
        if (item.IsQuick) GuideInfoManager.Instance.UpdateQuickItem(new(item));
        DropRecords(item.instanceId, except: item.Template.itemType);
    }

    /// <summary>Equipment has a second record under its place, which must go when something else lies there.</summary>
    static void DropRecords(int place, eItemType? except)
    {
        if (except != eItemType.eEquip) EquipmentManager.GetInstance().Delete(place);
        if (except != eItemType.ePetEquip) PetManager.Instance.Delete(place);
    }

    static void Raise(ItemStruct item, eItemChangeType change) => ItemEvent.GetInstance().OnItemChange(item, change);

    static void TellMade(ItemStruct item)
    {
        if (item.changeReason == ItemChangeReason.ShengHuoSkillMake)
            ViewHelper.DisplayMessage("制作成功 获得物品 " + item.Template.name, MadeSeconds);
    }
}
