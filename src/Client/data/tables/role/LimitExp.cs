using static Qinglan.Cells;

namespace Qinglan;

/// <summary>How much experience, in percent, a kill gives within a band of level differences. The IDs have no gaps.</summary>
sealed class DataReadLimitExp() : TableReader<LimitExpVo>(columns)
{
    static readonly Columns<LimitExpVo> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "L_level", (row, text) => row.L_level = Int(text) },
        { "H_level", (row, text) => row.H_level = Int(text) },
        { "GetExp", (row, text) => row.GetExp = Int(text) },
    };
}

sealed class LimitExpVo
{
    public int ID, L_level, H_level, GetExp;
}
