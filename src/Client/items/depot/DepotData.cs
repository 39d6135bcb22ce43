using static Qinglan.ItemEvent;

namespace Qinglan;

/// <summary>The items on the pages of the warehouse that the server has already sent. Pages and slots count from 0.</summary>
sealed class DepotData
{
    public static DepotData depotDataInstanced => One<DepotData>.Instance;

    /// <summary>The items, by page and then by slot.</summary>
    public readonly Dictionary<int, Dictionary<int, ItemStruct>> items = [];

    public ItemStruct? GetItemByItemId(int instanceId, int page) => items.GetValueOrDefault(page)?.GetValueOrDefault(instanceId);

    /// <summary>Stores the server's record of a slot.</summary>
    public void change(ItemStruct item, int page)
    {
        var before = GetItemByItemId(item.instanceId, page);
        if (item.IsEmpty) Delete(item.instanceId, page);
        else Store(item, page);
        var change = item.IsEmpty ? before is null ? eItemChangeType.None : eItemChangeType.Delete
            : before is null ? eItemChangeType.Add
            : before.tempId != item.tempId ? eItemChangeType.Edit
            : before.num != item.num ? eItemChangeType.Num
            : eItemChangeType.None;
        if (change != eItemChangeType.None) GetInstance().OnDepotItemChange(item, change);
    }

    public void Delete(int itemId, int page) => items.GetValueOrDefault(page)?.Remove(itemId);

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets all pages.</summary>
    public void Clear() => items.Clear();

    void Store(ItemStruct item, int page)
    {
        item.ReadTreasureMap();
        items.TryAdd(page, []);
        items[page][item.instanceId] = item;
    }
}
