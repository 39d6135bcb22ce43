using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of intensified equipment. No table is registered for this reader: the code that creates it must also fill it.</summary>
sealed class DataReadIntensify() : TableReader<IntensifyData>(columns)
{
    static readonly Columns<IntensifyData> columns = new()
    {
        { "ID", (row, text) => row.level = Int(text) },
        { "intensifyBlastRate", (row, text) => row.blastRate = Int(text) },
        { "propertyAddRate", (row, text) => row.addRate = Int(text) },
        { "silverConsumeRate", (row, text) => row.goldRate = Int(text) },
        { "intensifyName", (row, text) => row.name = text },
    };

    public IntensifyData getIntensifyData(int key) => RowOrNew(key);
}

sealed class IntensifyData
{
    public int level, blastRate, addRate, goldRate;
    public string? name;
}
