/*
 * Adds the gains and costs of strengthening to PetDataItem rows that PetManager supplies through
 * the Row override. Column numbers run from 1 to 15 and array indexes from 0 to 14.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each level of strengthening gives to a pet, and costs.</summary>
sealed class DataReadPetIntensify() : TableReader<PetDataItem>(columns)
{
    static readonly Columns<PetDataItem> columns = new()
    {
        { "intensify#", 1, 15, (row, n, text) => row.SPNumber[n - 1] = Int(Texts(text)[1]) },
        { "wastage#", 1, 15, SetCost },
    };

    readonly PetManager pets = PetManager.Instance;

    protected override PetDataItem Row(int key) => pets.GetPetIntensifyData(key, true)!;

    /// <summary>
    /// Needs at least four numbers in the cell: 7, 100, 2, 1 for level 3 go to index 2 of the four
    /// arrays.
    /// </summary>
    static void SetCost(PetDataItem row, int level, string text)
    {
        int[] numbers = Ints(text);
        row.itemType[level - 1] = numbers[0];
        row.goldNumber[level - 1] = numbers[1];
        row.liquidNumber[level - 1] = numbers[2];
        row.starNumber[level - 1] = numbers[3];
    }
}
