using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The items that protect equipment of pets while it is promoted, by its quality. The IDs have no gaps.</summary>
sealed class DataReadPetEquipmentBaoHuQuan() : TableReader<PetEquipmentBaoHuQuanTemplate>(columns)
{
    static readonly Columns<PetEquipmentBaoHuQuanTemplate> columns = new()
    {
        { "ID", (row, text) => row.Quality = Int(text) },
        { "DeputyEquipment#", 1, 4, (row, n, text) => row.DeputyEquipmentItemNum.Add(n, Int(text)) },
    };

    /// <summary>0 if there is none.</summary>
    public int getNeedDeputyEquipmentItemId(int id) => Protection(id)?.DeputyEquipmentItem ?? 0;

    /// <summary>How many items it takes with so many pieces of fodder.</summary>
    public int getNeedDeputyEquipmentItemNum(int id, int num) =>
        Protection(id)?.DeputyEquipmentItemNum.GetValueOrDefault(num) ?? 0;

    PetEquipmentBaoHuQuanTemplate? Protection(int id) => id >= 1 && id <= data.Count ? RowOrNull(id) : null;
}

sealed class PetEquipmentBaoHuQuanTemplate
{
    public int Quality, DeputyEquipmentItem;
    /// <summary>How many of the items go with one to four pieces of fodder.</summary>
    public readonly Dictionary<int, int> DeputyEquipmentItemNum = [];
}
