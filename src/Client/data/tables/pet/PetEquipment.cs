/*
 * Turns table cells into EquipmentTemplate rows, with the lists of materials built by Items and
 * the attributes by DataReadEquipment. getTemplateData then looks the rows up by ID.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The equipment of pets.</summary>
sealed class DataReadPetEquipment() : TableReader<EquipmentTemplate>(columns)
{
    static readonly Columns<EquipmentTemplate> columns = new()
    {
        { "ID", (row, text) => row.id = UInt(text) },
        { "Part", (row, text) => row.petEquipPart = (ePetEquipPart)Int(text) },
        { "StateValue", (row, text) => XmlHelper.CallTry(() => DataReadEquipment.SetAttributes(row, text)) },
        { "QualityPromote", (row, text) => row.QualityPromoteID = UInt(text) },
        { "QualityPromoteMaterials", (row, text) => row.QualityPromoteMaterials = Items(text) },
        { "EquipmentUp", (row, text) => row.PetEquipmentUpID = UInt(text) },
        { "EquipmentUpItem", (row, text) => row.PetEquipmentUpItem = Items(text) },
    };

    /// <summary>
    /// One shared instance answers each failed lookup, so a caller that wrote to it would change
    /// the result of later failed lookups too.
    /// </summary>
    static readonly EquipmentTemplate none = new();

    /// <summary>Finds a piece of equipment. The result has ID 0 if there is none.</summary>
    public EquipmentTemplate getTemplateData(int key) => data.GetValueOrDefault(key, none);

    /// <summary>
    /// Builds a new list for each cell, so a cell replaces the row's list and does not add to it.
    /// </summary>
    static List<IdStruct> Items(string text)
    {
        var items = new List<IdStruct>();
        AddItems(items, text);
        return items;
    }
}
