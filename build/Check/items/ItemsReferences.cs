/*
 * Declares the items in Loot, in daibi and in the columns Getitem_1 to Getitem_4 of StorageReward.
 */
namespace Check;

sealed class ItemsReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("Loot", "ItemID", "Item"),
        .. from n in Enumerable.Range(1, 4) select new Reference("StorageReward", $"Getitem_{n}", "Item"),
        .. Items("daibi", "ItemID"),
    ];
}
