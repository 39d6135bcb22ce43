using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each further visit to the goblins costs. The ID counts the purchases from 1.</summary>
sealed class DataReadGBL() : TableReader<GBLDataItem>(columns)
{
    static readonly Columns<GBLDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "VIP", (row, text) => row.vip = Int(text) },
    };

    public GBLDataItem getGBLData(int key) => RowOrNew(key);
}

sealed class GBLDataItem
{
    public int id, vip, time;
    public uint dia_price;
}
