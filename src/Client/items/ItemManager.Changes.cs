using static Qinglan.ItemEvent;

namespace Qinglan;

// Handles the server's messages about the places of the bag.
partial class ItemManager
{
    const float MadeSeconds = 0.8f;

    public void Change(ItemStruct item) => ChangeAll([item]);

    /// <summary>Updates all places before it offers any item for use: an item that has only moved would otherwise seem lost, and then newly
    /// gained.</summary>
    public void ChangeAll(List<ItemStruct> changes)
    {
        var owned = changes.Select(item => item.tempId).Distinct().ToDictionary(kind => kind, GetItemNumById);
        var before = items.ToDictionary(at => at.Key, at => at.Value.tempId);
        changes.ForEach(Place);
        if (!IsFristGetBagItems) return;
        // Sorting changes several places at once, and may put a stronger piece of the same kind at one of them.
        bool isImproved = changes is [var only] && RecordAt(only.instanceId) is { HasImproved: true };
        foreach (var item in changes)
            if (items.GetValueOrDefault(item.instanceId) == item)
                Offer(item, isGain: GetItemNumById(item.tempId) > owned[item.tempId], before.GetValueOrDefault(item.instanceId) != item.tempId, isImproved);
        if (changes.Exists(item => IsPiece(item.tempId) || IsPiece(before.GetValueOrDefault(item.instanceId)))) GuideInfoManager.Instance.OnPiecesChanged();
        GuideInfoManager.Instance.OnWealthChanged();
    }

    bool IsPiece(uint kind) => kind != 0 && GetTemplateByTempId(kind).itemType == eItemType.eEquip;

    void Place(ItemStruct item)
    {
        if (item.instanceId >= tempItemStartId) return;
        if (items.TryGetValue(item.instanceId, out var before))
        {
            if (item.IsEmpty) Remove(item);
            else Replace(before, item);
        }
        else if (!item.IsEmpty)
        {
            Add(item);
            Raise(item, eItemChangeType.Add);
            TellMade(item);
        }
    }

    /// <summary>Stores an item at its place, unless the place is taken.</summary>
    public void Add(ItemStruct item)
    {
        if (!items.TryAdd(item.instanceId, item)) return;
        item.ReadTreasureMap();
        if (!item.IsQuick) SDKManager.Instance.SendPlayerAction(1, USER_LOG_ACTION.USER_LOG_ACTION_GET_ITEM, (int)item.tempId, (int)item.num);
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
        DropRecords(item.instanceId, except: item.Template.itemType);
    }

    static void Offer(ItemStruct item, bool isGain, bool isNewStack, bool isImproved)
    {
        var guide = GuideInfoManager.Instance;
        // An item for a higher level is offered later, when the player reaches that level.
        if (CharacterPlayer.character_property.getLevel() < item.Template.usedLevel) return;
        if (item.IsQuick && isGain && isNewStack) guide.PushTriggerQuickItem(new(item));
        else if (item.IsQuick) guide.UpdateQuickItem(new(item), isGain);
        else if ((isGain && isNewStack || isImproved) && item.Template.itemType == eItemType.eEquip
            && item is not { tempId: EquipmentRules.FishingRod, u32Durability: 0 })
            guide.AddGuideTrigger(item, item.Template);
    }

    /// <summary>Equipment has a second record under its place. This deletes the record when something else lies there.</summary>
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
