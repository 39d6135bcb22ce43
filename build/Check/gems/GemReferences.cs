/*
 * Declares where the tables of gems and the divine weapon point to items, equipment or other gems.
 * The three Artifact tables share the column need_item, so one query makes their references.
 */
namespace Check;

sealed class GemReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("Gem", "ID", "Item"),
        new("Gem", "GemUp", "Gem"),
        new("gemtransform", "ID", "Gem"),
        new("gemtransform", "Transform", "Gem"),
        .. Items("Formula", "ID materialID productID"),
        new("Artifact_avatar", "equip_id", "Equipment"),
        new("Artifact_addpower", "lucky_stone", "Item"),
        .. from table in (string[])["Artifact_addpower", "Artifact_bloodpower", "Artifact_bloodpowerEX"]
           from cost in Items(table, "need_item", of: 2) select cost,
    ];
}
