using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The items that protect a pet's equipment while it is promoted, by the equipment's quality. The IDs have no gaps.</summary>
sealed class DataReadPetEquipmentBaoHuQuan() : TableReader<PetEquipmentBaoHuQuanTemplate>(columns)
{
    static readonly Columns<PetEquipmentBaoHuQuanTemplate> columns = new()
    {
        { "ID", (row, text) => row.Quality = Int(text) },
        { "DeputyEquipment#", 1, 4, (row, n, text) => row.DeputyEquipmentItemNum.Add(n, Int(text)) },
    };

    /// <summary>The item that protects equipment of this quality; 0 if there is none.</summary>
    public int getNeedDeputyEquipmentItemId(int id) => Protection(id)?.DeputyEquipmentItem ?? 0;

    /// <summary>How many protecting items are needed for a number of pieces of fodder.</summary>
    public int getNeedDeputyEquipmentItemNum(int id, int num) =>
        Protection(id)?.DeputyEquipmentItemNum.GetValueOrDefault(num) ?? 0;

    PetEquipmentBaoHuQuanTemplate? Protection(int id) => id >= 1 && id <= data.Count ? RowOrNull(id) : null;
}

sealed class PetEquipmentBaoHuQuanTemplate
{
    public int Quality, DeputyEquipmentItem;
    /// <summary>How many protecting items are needed for one to four pieces of fodder.</summary>
    public readonly Dictionary<int, int> DeputyEquipmentItemNum = [];
}
