/*
 * Reads the lines and their crowd limits into the ChannelHash of ChannelManager, which GetData
 * then searches by map.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>How many lines each map has. These are copies of the map, among which players choose.</summary>
sealed class DataReadChannel() : TableReader<ChannelVo>(columns, ChannelManager.Instance.ChannelHash)
{
    /// <summary>
    /// The three crowd columns use only the second piece of their cell, so each needs at least two.
    /// </summary>
    static readonly Columns<ChannelVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "MapID", (row, text) => row.MapId = Int(text) },
        { "HotNum", (row, text) => row.MaxPeople = Int(Texts(text)[1]) },
        { "LiuChangNum", (row, text) => row.NormalPeople = Int(Texts(text)[1]) },
        { "FreeNum", (row, text) => row.FreePeople = Int(Texts(text)[1]) },
    };

    /// <summary>
    /// Of several lines on a map, the lowest ID wins; null if the map has none.
    /// </summary>
    public ChannelVo? GetData(int mapId) =>
        ChannelManager.Instance.ChannelHash.Values.Where(line => line.MapId == mapId).MinBy(line => line.Id);
}

sealed class ChannelVo
{
    public int Id, MapId, MaxPeople, InitLine, NormalPeople, FreePeople;
    public string Name = "";
}
