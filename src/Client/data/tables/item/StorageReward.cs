using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Rewards of up to four items.</summary>
sealed class DataReadStorageReward() : TableReader<StorageRewardItem>(columns)
{
    static readonly Columns<StorageRewardItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "name", (row, text) => row.name = text },
        { "Getitem_1", (row, text) => row.Getitem_1 = Int(text) },
        { "Num_1", (row, text) => row.Num_1 = Int(text) },
        { "Getitem_2", (row, text) => row.Getitem_2 = Int(text) },
        { "Num_2", (row, text) => row.Num_2 = Int(text) },
        { "Getitem_3", (row, text) => row.Getitem_3 = Int(text) },
        { "Num_3", (row, text) => row.Num_3 = Int(text) },
        { "Getitem_4", (row, text) => row.Getitem_4 = Int(text) },
        { "Num_4", (row, text) => row.Num_4 = Int(text) },
    };

    public StorageRewardItem getStorageReward(int key) => RowOrNew(key);
}

sealed class StorageRewardItem
{
    public int id, Getitem_1, Num_1, Getitem_2, Num_2, Getitem_3, Num_3, Getitem_4, Num_4;
    public string name = "";

    public (int Item, int Count)[] Pairs => [(Getitem_1, Num_1), (Getitem_2, Num_2), (Getitem_3, Num_3), (Getitem_4, Num_4)];
}
