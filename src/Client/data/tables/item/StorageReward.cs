/*
 * Reads rewards by ID, and lets callers treat the numbered item and count fields of a record as
 * one array through Pairs.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Rewards of up to four items.</summary>
sealed class DataReadStorageReward() : TableReader<StorageRewardItem>(columns)
{
    static readonly Columns<StorageRewardItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };

    public StorageRewardItem getStorageReward(int key) => RowOrNew(key);
}

sealed class StorageRewardItem
{
    public int id, Getitem_1, Num_1, Getitem_2, Num_2, Getitem_3, Num_3, Getitem_4, Num_4;
    public string name = "";

    /// <summary>
    /// Built anew on each access and always four long; a slot without values appears as (0, 0).
    /// </summary>
    public (int Item, int Count)[] Pairs => [(Getitem_1, Num_1), (Getitem_2, Num_2), (Getitem_3, Num_3), (Getitem_4, Num_4)];
}
