using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Settings of weddings.</summary>
sealed class DataReadMarry() : TableReader<MarryVo>(columns)
{
    const int weddingTimes = 6;

    static readonly Columns<MarryVo> columns = new() { { "ID", (row, text) => row.id = Int(text) } };

    readonly MarryManager weddings = MarryManager.Instance;

    protected override MarryVo Row(int key) => weddings.GetMarryData(key, true)!;

    /// <summary>Reads the value of a setting. The ID, which has been read before, tells what the value means.</summary>
    protected override void Other(MarryVo row, string name, string value)
    {
        base.Other(row, name, value);
        if (name != "Value") return;
        row.typeValue = value;
        if (row.id != weddingTimes) return;
        EachPair(value, (start, end) => weddings.marryTimeList.Add(new() { startTime = Int(start), endTime = Int(end) }));
    }
}

sealed class MarryVo
{
    public int id;
    public string typeValue = "";
}

/// <summary>A time at which couples can marry.</summary>
sealed class MarryTimeVo
{
    public int isReserve, startTime, endTime;
}
