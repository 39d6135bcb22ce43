using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The points for a victory and for a defeat in the tournament.</summary>
sealed class DataReadCompeteInstanceConfig() : TableReader<CompeteInstanceVo>(columns)
{
    static readonly Columns<CompeteInstanceVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
    };
}

sealed class CompeteInstanceVo
{
    public int Id;
    public string Value = "";
}
