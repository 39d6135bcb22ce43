/*
 * Looks up potion rows by key, without a column map of its own.
 */
namespace Qinglan;

/// <summary>What potions cost.</summary>
sealed class DataReadHPMP : TableReader<HPMPItem>
{
    public HPMPItem getHPMPData(int key) => RowOrNew(key);
}

sealed class HPMPItem
{
    public int id, VIP, dia_price;
}
