namespace Qinglan;

/// <summary>Knows what is in the bag, and the table of all items. Only the server changes what is in the bag.</summary>
sealed partial class ItemManager
{
    /// <summary>Places from the first number on lie outside the bag. Those of worn equipment begin at the second.</summary>
    public const int tempItemStartId = 30000, tempEquipStartId = 50000;

    public static ItemManager GetInstance() => One<ItemManager>.Instance;

    /// <summary>What the player owns, by the place in the bag.</summary>
    public readonly Dictionary<int, ItemStruct> items = [];
    /// <summary>True once the server has sent the items with which the role has logged in. Items that come later are gains.</summary>
    public bool IsFristGetBagItems;

    public void Init() => items.Clear();

    /// <summary>The table row of an item. For an unknown item it has ID 0.</summary>
    public ItemTemplate GetTemplateByTempId(uint templateId) => ItemTemplate.Of(templateId);

    public ItemStruct? GetItemByInstanceId(int instanceId) => items.GetValueOrDefault(instanceId);
    public List<ItemStruct> GetAllBagItemsList() => [.. items.Values];
    public List<ItemStruct> GetItemsByIempId(int tempId) => [.. items.Values.Where(item => item.tempId == tempId)];

    public uint GetItemNumById(uint tempId) => Count(tempId, null);
    public uint GetBindItemById(uint tempId) => Count(tempId, BagManager.ITEM_BLIND);
    public uint GetNotBindItemById(uint tempId) => Count(tempId, BagManager.ITEM_UNBLIND);

    public ItemStruct? GetItemByTempId(int tempId) => FindItemInBagByTempId(tempId, 0);

    /// <summary>The first stack of this kind that does not lie at the given place.</summary>
    public ItemStruct? FindItemInBagByTempId(int tempId, int instanceId)
    {
        foreach (var item in items.Values)
            if (item.tempId == tempId && item.instanceId != instanceId) return item;
        return null;
    }

    /// <summary>The place of the first stack with at least this many items; 0 if there is none.</summary>
    public int GetBagIndexByIdAndCount(int id, int count) =>
        items.Values.FirstOrDefault(item => item.tempId == id && item.num >= count)?.instanceId ?? 0;

    public ItemStruct? GetItemStructByType(eItemType type) => items.Values.FirstOrDefault(item => item.Template.itemType == type);

    public void UseItem(ItemInfo info)
    {
        if (CheckUseLevel(info.Item)) SaleManager.Instance.ShowOpenInfo(info, GetItemByInstanceId(info.InstanceId)?.endTime ?? 0);
    }

    /// <summary>True if the player's level is high enough for the item. If not, he is told.</summary>
    public static bool CheckUseLevel(ItemTemplate item)
    {
        bool reached = CharacterPlayer.character_property.getLevel() >= item.usedLevel;
        if (!reached) ViewHelper.DisplayMessageLanguage("msg_use_not_enough_level");
        return reached;
    }

    public void NetSelfOtherInfo() => new GCAskSelfOtherInfo().Send();

    uint Count(uint tempId, byte? bind)
    {
        uint count = 0;
        foreach (var item in items.Values)
            if (item.tempId == tempId && (bind is null || item.bind == bind)) count += item.num;
        return count;
    }
}
