/*
 * Passes item changes to all current subscribers through one shared instance. The bag and the
 * warehouse have separate events, so a listener to one hears nothing of the other.
 */
namespace Qinglan;

/// <summary>Tells the windows that show items which items were added, changed or removed.</summary>
sealed class ItemEvent
{
    public enum eItemChangeType { None, Add, Delete, Edit, Overdue, Num }

    public delegate void HandleItemChange(ItemStruct itemStruct, eItemChangeType type);

    public delegate void DepotItemChange(ItemStruct itemStruct, eItemChangeType type);

    public static ItemEvent GetInstance() => One<ItemEvent>.Instance;

    public event HandleItemChange? EventItemchange;
    public event DepotItemChange? EventDepotItemchange;

    /// <summary>
    /// Handlers run before this call returns. Without subscribers nothing happens.
    /// </summary>
    public void OnItemChange(ItemStruct item, eItemChangeType type) => EventItemchange?.Invoke(item, type);
    public void OnDepotItemChange(ItemStruct item, eItemChangeType type) => EventDepotItemchange?.Invoke(item, type);
}
