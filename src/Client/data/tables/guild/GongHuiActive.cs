/*
 * Reads the guild's expeditions and passes each row on to GuildManager through appendOver.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The expeditions of the guild.</summary>
sealed class DataReadAnabasisiConfig() : TableReader<AnabasisiData>(columns)
{
    /// <summary>
    /// The loot list is split at "_", unlike the other lists here that use the default separator,
    /// and is created anew for each cell read.
    /// </summary>
    static readonly Columns<AnabasisiData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "MapID", (row, text) => row.mapid = Int(text) },
        { "MapName", (row, text) => row.mapName = text },
        { "MapDesc", (row, text) => row.mapDesc = text },
        { "Award", (row, text) => AddInts(row.award = [], text, '_') },
    };

    readonly GuildManager guild = GuildManager.Instance;

    /// <summary>
    /// The row must already be in data under this key, or the lookup throws. The manager receives
    /// the same object, not a copy.
    /// </summary>
    public override void appendOver(int key) => guild.insertData(data[key]);
}

sealed class AnabasisiData
{
    public int id, mapid, cost;
    public string mapName = "", icon = "", mapDesc = "";
    /// <summary>The items shown as loot.</summary>
    public List<int> award = [];
    public AnabasisiState state;
}

enum AnabasisiState { DEFAULT, OPEN, GET, AWARD }
