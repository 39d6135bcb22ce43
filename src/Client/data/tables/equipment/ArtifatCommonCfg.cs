using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Lists for the divine weapon: row 1 has its materials, rows 3 to 5 the properties shown for each way to raise it.</summary>
sealed class DataReadArtifatCommon() : TableReader<ShenbingHechenVo>(columns)
{
    static readonly Columns<ShenbingHechenVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Value", SetValue },
    };

    static void SetValue(ShenbingHechenVo row, string text)
    {
        FillPairs(row.Value, row.num, text);
        if (Ints(text) is var all && all.Length <= row.att_name.Length) all.CopyTo(row.att_name, 0);
    }
}

sealed class ShenbingHechenVo
{
    public int id;
    public int[] Value = new int[5], num = new int[5], att_name = new int[6];
    public string beizhu = "";
}
