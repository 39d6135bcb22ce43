using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What potions cost.</summary>
sealed class DataReadHPMP() : TableReader<HPMPItem>(columns)
{
    static readonly Columns<HPMPItem> columns = new()
    {
        { "id", (row, text) => row.id = Int(text) },
        { "VIP", (row, text) => row.VIP = Int(text) },
        { "dia_price", (row, text) => row.dia_price = Int(text) },
    };

    public HPMPItem getHPMPData(int key) => RowOrNew(key);
}

sealed class HPMPItem
{
    public int id, VIP, dia_price;
}
