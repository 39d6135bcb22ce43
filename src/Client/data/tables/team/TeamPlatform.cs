using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The aims for which teams can be found. The IDs have no gaps.</summary>
sealed class DataReadPlatformConfig() : TableReader<PlatformData>(columns)
{
    static readonly Columns<PlatformData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "dailyID", (row, text) => row.dailyId = Int(text) },
        { "times", (row, text) => row.time = text },
        { "degree", (row, text) => row.num = Int(text) },
    };

    public IEnumerable<PlatformData> Targets => data.Values;

    public PlatformData? getPlatformData(int key) => RowOrNull(key);

    /// <summary>Finds the aim that belongs to a daily activity; null if there is none.</summary>
    public PlatformData? getPlatformByType(int type)
    {
        for (int id = 1; id <= data.Count; id++)
            if (data.TryGetValue(id, out var row) && row.dailyId == type) return row;
        return null;
    }
}

sealed class PlatformData
{
    public int id, type, minLevel, label, dailyId, num;
    public string name = "", label_name = "", time = "";
    public uint preRefreshTime, roleNum, teamNum;
    /// <summary>The mates that the player looks for, if he chooses this aim.</summary>
    public ChangeTypeData _changeTypeData = new();
}
