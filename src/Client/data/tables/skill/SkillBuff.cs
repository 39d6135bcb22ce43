/*
 * Turns the buff table into SkillBuffItem rows, which getSkillBuffData looks up by key. Most
 * columns fill one field straight from the column map. SetDescription and SetTypes handle the two
 * that need more: the first also derives a flag from the text, the second spreads a list over an
 * array.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What a buff does to its carrier.</summary>
sealed class DataReadSkillBuff() : TableReader<SkillBuffItem>(columns)
{
    static readonly Columns<SkillBuffItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "BuffName", (row, text) => row.name = text },
        { "Buff_Describe", SetDescription },
        { "distortion", (row, text) => row.modelName = text },
        { "Buff_Effect_Type", SetTypes },
        { "Buff_AllTime", (row, text) => row.time = Int(text) },
        { "Buff_SingleTime", (row, text) => row.lastTime = Int(text) },
        { "Buff_Icon", (row, text) => row.icon = text },
        { "Buff_Effect", (row, text) => row.effectPre = text },
        { "PropertyValue", (row, text) => row.propertyValue = Float(text) },
        { "Buff_Type", (row, text) => row.BuffType = Int(text) },
        { "Show", (row, text) => row.show = Int(text) },
    };

    public SkillBuffItem getSkillBuffData(int key) => RowOrNew(key);

    static void SetDescription(SkillBuffItem row, string text)
    {
        row.dec = text;
        // Only the presence of a brace counts, not the number of places: "{0} of {1}" gives 1,
        // plain text gives 0.
        row.decParamNum = text.Contains('{') ? 1 : 0;
    }

    /// <summary>
    /// Fills the slots from 0 in the order of the cell: two types take slots 0 and 1, and slots 2
    /// to 9 keep the value 0. A cell may list at most ten types, the length of buffType.
    /// </summary>
    static void SetTypes(SkillBuffItem row, string text)
    {
        int i = 0;
        foreach (string piece in Texts(text)) row.buffType[i++] = (BUFF_TYPE)Int(piece);
    }
}

sealed class SkillBuffItem
{
    public int id, time, BuffType, show;
    public string name = "", dec = "", modelName = "", icon = "", effectPre = "", effPos = "";
    public float propertyValue;
    /// <summary>For scripts: 1 if the description has a place for a value.</summary>
    public int decParamNum;
    /// <summary>How long the buff lasts, in milliseconds.</summary>
    public int lastTime;

    public BUFF_TYPE[] buffType = new BUFF_TYPE[10];
}
