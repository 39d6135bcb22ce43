/*
 * Lists the cells of the equipment tables that must name an item, a suit or another piece. Param1
 * of Item counts as a suit only where ItemType is 1.
 */
namespace Check;

sealed class EquipmentReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("Equipment", "ID", "Item"),
        new("Equipment", "EquipmentUp", "Equipment"),
        new("Equipment", "EquipmentUpItem", "Item", Of: 2),
        new("Equipment", "LuckStone", "Item", Of: 2),
        new("Item", "Param1", "EquipmentSuit", Where: "ItemType=1"),
        .. Items("smith", "normalSmith_production advancedSmith_production", of: 2),
        .. Items("smith", "specialmaterial1 material1 material2 material3 material4", of: 3),
    ];
}
