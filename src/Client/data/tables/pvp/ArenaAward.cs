/*
 * Reads a range of ranks and its awards into each AwardMsg, then passes the row to ArenaManager in
 * appendOver. Gold and items come from separate columns but end up in the same award list, told
 * apart by their ConsumeType.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The awards for the ranks of the arena.</summary>
sealed class DataReadArenaAward() : TableReader<AwardMsg>(columns)
{
    static readonly Columns<AwardMsg> columns = new()
    {
        { "ID", (row, text) => row.id = UInt(text) },
        { "rankLeft", (row, text) => row.minRank = Int(text) },
        { "rankRight", (row, text) => row.maxRank = Int(text) },
        { "StorageReward", (row, text) => row.rewardId = Int(text) },
        { "RewardResource", (row, text) => AddAwards(row, ConsumeType.Gold, text) },
        { "Item", (row, text) => AddAwards(row, ConsumeType.Item, text) },
    };

    readonly ArenaManager arena = ArenaManager.Instance;

    /// <summary>
    /// The row must already be in data under this key when this runs.
    /// </summary>
    public override void appendOver(int key) => arena.AddAward(data[key]);

    /// <summary>Reads awards: "id,amount,id,amount", or "0" for none.</summary>
    static void AddAwards(AwardMsg row, ConsumeType type, string text)
    {
        // A gold cell "5,100,6,20" adds two Gold entries, ID 5 with amount 100 and ID 6 with
        // amount 20.
        if (text != "0") EachPair(text, (id, amount) => row.award.Add(new(Int(id), type, Int(amount))));
    }
}

sealed class AwardMsg
{
    public uint id;
    public int minRank, maxRank, rewardId;
    public string name = "";
    public List<TypeStruct> award = [];
}

// The client has no use for the rows of these tables.

sealed class DataReadHonorLevel : DataReadBase;

sealed class DataReadHonorShop : DataReadBase;

sealed class DataReadWorldBoss : DataReadBase;
