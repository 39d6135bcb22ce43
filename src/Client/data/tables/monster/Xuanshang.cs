/*
 * Reads bounty rows and hands them to MonsterRewardManager, which owns the collections. The base
 * class is given the manager's dictionary to work on, and the Added override also puts the row
 * into the manager's list. Both collections therefore refer to the same row objects, and a change
 * to a row shows in both.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Bounties on monsters.</summary>
sealed class DataReadMonsterReward() :
    TableReader<MonsterRewardVo>(columns, MonsterRewardManager.Instance.DicMonsterReward)
{
    static readonly Columns<MonsterRewardVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "paixuID", (row, text) => row.Order = Int(text) },
        { "zhuiji_type", (row, text) => row.Type = (MonsterRewardType)Int(text) },
        { "value", (row, text) => row.TypeValue = UInt(text) },
        { "zhuiji_item", (row, text) => row.ItemId = UInt(text) },
        { "zhuiji_num", (row, text) => AddInts(row.NumList, text) },
        { "zhuiji_resources", (row, text) => row.ResourceType = (eGoldType)Int(text) },
        { "zhuiji_resources_num", (row, text) => AddInts(row.ResourceNumList, text) },
        { "monster_dec", (row, text) => row.Des = text },
        { "Award", (row, text) => AddInts(row.Awards, text) },
        { "map_ID", (row, text) => row.MapId = UInt(text) },
    };

    /// <summary>
    /// Appends without looking for the row first, so the list keeps the order in which rows are
    /// added, not the order given by paixuID.
    /// </summary>
    protected override void Added(MonsterRewardVo row) => MonsterRewardManager.Instance.MonsterRewardList.Add(row);
}

sealed partial class MonsterRewardVo
{
    public int Id;
    /// <summary>
    /// These start as empty lists because the setters add numbers to them instead of assigning a
    /// new list.
    /// </summary>
    public List<int> NumList = [], ResourceNumList = [];
    /// <summary>The awards, as pairs of an item and its count.</summary>
    public List<int> Awards = [];
    public MonsterRewardType Type;
    public uint TypeValue, ItemId, MapId;
    public eGoldType ResourceType;
    public string Des = "";
    /// <summary>The bounty's place in the window.</summary>
    public int Order;
}

/// <summary>
/// The zhuiji_type column is cast straight to this enum, so the order of the names is part of the
/// table format: 1 is Level, 2 is Vip, 3 is Raid. Inserting a name before the end would change what
/// existing rows mean.
/// </summary>
enum MonsterRewardType { None, Level, Vip, Raid }
