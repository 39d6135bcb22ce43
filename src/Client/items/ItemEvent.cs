namespace Qinglan;

/// <summary>Tells whoever shows items what has become of each.</summary>
sealed class ItemEvent
{
    public enum eItemChangeType { None, Add, Delete, Edit, Overdue, Num }

    public delegate void HandleItemChange(ItemStruct itemStruct, eItemChangeType type);

    public delegate void DepotItemChange(ItemStruct itemStruct, eItemChangeType type);

    public static ItemEvent GetInstance() => One<ItemEvent>.Instance;

    public event HandleItemChange? EventItemchange;
    public event DepotItemChange? EventDepotItemchange;

    public void OnItemChange(ItemStruct item, eItemChangeType type) => EventItemchange?.Invoke(item, type);
    public void OnDepotItemChange(ItemStruct item, eItemChangeType type) => EventDepotItemchange?.Invoke(item, type);
}
