/*
 * Declares what the tables of pets and their equipment refer to. ItemLoot of Item has no single
 * target: the Where conditions send it to PetData for type 10 and to Skilldata for type 11.
 */
namespace Check;

sealed class PetReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("AI", "petSkill", "Skilldata"),
        new("PetData", "bianyi_ID", "PetData"),
        new("PetData", "PetSkill", "Skilldata"),
        new("Item", "ItemLoot", "PetData", Where: "ItemType=10"),
        new("Item", "ItemLoot", "Skilldata", Where: "ItemType=11"),
        new("Item", "ID", "petequipment", Where: "ItemType=32"),
        new("petequipment", "QualityPromote", "petequipment"),
        new("petequipment", "EquipmentUp", "petequipment"),
        .. Items("PetData", "chongsheng_need PetItemID"),
        .. Items("PetEquipmentBaoHuJuan", "DeputyEquipmentItem"),
    ];
}
