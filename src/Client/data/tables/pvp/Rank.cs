/*
 * Reads the rankings, each naming its parent through ownerId, and passes each key given to
 * appendOver on to RankManager.initRankTable. A rankShow cell is split at '|' into an array.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The rankings, as a tree.</summary>
sealed class DataReadRankConfig() : TableReader<RankData>(columns)
{
    static readonly Columns<RankData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "owner", (row, text) => row.ownerId = Int(text) },
        { "operation", (row, text) => row.operatorType = Int(text) },
        { "rankShow", (row, text) => row.rankShow = Texts(text, '|') },
    };

    readonly RankManager rankings = RankManager.Instance;

    public override void appendOver(int key) => rankings.initRankTable(key);
}

sealed class RankData
{
    public int id, rankShowType, operatorType, serverIndex;
    public string name = "";
    public string[] rankShow = [];
    /// <summary>The ranking above this one in the tree; -1 for none.</summary>
    public int ownerId;
    /// <summary>
    /// No entry of the columns fills this list; the table gives the link only from child to parent,
    /// in ownerId.
    /// </summary>
    public List<int> childIds = [];
}
