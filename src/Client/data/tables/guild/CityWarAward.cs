using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the members of a guild that holds a city get after each war: a row for each city and each of three ranks in the guild.</summary>
sealed class DataReadCityWarReward() : TableReader<StorageRewardItem>(columns)
{
    static readonly Columns<StorageRewardItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "step", (row, text) => row.name = text },
        { "reward", SetRewards },
    };

    public StorageRewardItem getStorageReward(int key) => RowOrNew(key);

    /// <summary>Reads up to three rewards: "item,count|item,count|item,count". If one is faulty, none is read.</summary>
    static void SetRewards(StorageRewardItem row, string text)
    {
        IdStruct[] rewards = [.. Texts(text, '|').Take(3).Select(Pair)];
        if (rewards.Length > 0) (row.Getitem_1, row.Num_1) = (rewards[0].Id, rewards[0].Value);
        if (rewards.Length > 1) (row.Getitem_2, row.Num_2) = (rewards[1].Id, rewards[1].Value);
        if (rewards.Length > 2) (row.Getitem_3, row.Num_3) = (rewards[2].Id, rewards[2].Value);
    }
}
