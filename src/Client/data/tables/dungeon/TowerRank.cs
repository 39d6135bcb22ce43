using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The daily rewards of the tower, by the floor that the player has reached.</summary>
sealed class DataReadRankReward() : TableReader<RankXmlVo>(columns, DemonManager.Instance.RankRewardHash)
{
    static readonly Columns<RankXmlVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "name", (row, text) => row.Name = text },
        { "rankLeft", (row, text) => row.MinRank = Int(text) },
        { "rankRight", (row, text) => row.MaxRank = Int(text) },
        { "RewardItem", (row, text) => AddBoundItems(row.Items, text) },
    };
}

sealed class RankXmlVo
{
    public int Id, towerType, MinRank, MaxRank;
    public string Name = "";
    public List<ItemInfo> Items = [];
}
