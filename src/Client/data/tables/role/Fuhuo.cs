/*
 * Reads the revival costs into rows looked up by key; only ID is mapped here, and other columns go
 * to the base reader.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each further revival costs.</summary>
sealed class DataReadRelive() : TableReader<ReliveItem>(columns)
{
    static readonly Columns<ReliveItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };

    public ReliveItem GetReliveData(int key) => RowOrNew(key);
}

sealed class ReliveItem
{
    public int id, VIP, dia_price;
}
