using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The fighting properties that refining can give, with their amounts in five qualities. The ID is the property.</summary>
sealed class DataReadRefine() : TableReader<RefineTemplate>(columns, RefineEquipManager.Instance.AddAttributeData)
{
    static readonly Columns<RefineTemplate> columns = new()
    {
        { "ID", (row, text) => row.Type = (eFighintPropertyCate)Int(text) },
        { "Part", (row, text) => row.Part.AddRange(Ints(text).Select(part => (eEquipPart)part)) },
        { "Lv_1", (row, text) => row.MinValue = (row.Lv_1 = Ints(text)[..RefineTemplate.COUNT])[0] },
        { "Lv_2", (row, text) => row.Lv_2 = Ints(text)[..RefineTemplate.COUNT] },
        { "Lv_3", (row, text) => row.Lv_3 = Ints(text)[..RefineTemplate.COUNT] },
        { "Lv_4", (row, text) => row.Lv_4 = Ints(text)[..RefineTemplate.COUNT] },
        { "Lv_5", (row, text) => row.MaxValue = (row.Lv_5 = Ints(text)[..RefineTemplate.COUNT])[1] },
    };
}

sealed class RefineTemplate
{
    public List<eEquipPart> Part = [];
    public int MinValue, MaxValue;
    public eFighintPropertyCate Type;

    /// <summary>The lowest and the highest amount of a quality.</summary>
    public const int COUNT = 2;

    public int[] Lv_1 = new int[COUNT], Lv_2 = new int[COUNT], Lv_3 = new int[COUNT], Lv_4 = new int[COUNT],
        Lv_5 = new int[COUNT];
}
