/*
 * Reads three tables about skills: their appearance, their cards and their points. Each reader
 * gives TableReader a static map from column names to setters, which fill a row of the reader's
 * own item class cell by cell. Callers fetch a row by key through the reader's getter, and the
 * three readers share no fields with each other.
 */
using static Qinglan.Cells;

namespace Qinglan;

// Readers for scripts that bring tables of their own.

sealed class DataReadSkillAppear() : TableReader<SkillAppearDataItem>(columns)
{
    static readonly Columns<SkillAppearDataItem> columns = new() { { "ID", (row, text) => row.id = Int(text) } };

    public SkillAppearDataItem getSkillAppearData(int key) => RowOrNew(key);
}

sealed class DataReadSkillCard() : TableReader<SkillCardDataItem>(columns)
{
    /// <summary>
    /// Column and field names differ, so renaming a field leaves the table's format alone, while a
    /// key here must match the table. nCardCate fills cate, a float that gets a whole number from
    /// Int.
    /// </summary>
    static readonly Columns<SkillCardDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "szCardName", (row, text) => row.name = text },
        { "skillDescribe", (row, text) => row.describe = text },
        { "nCardCate", (row, text) => row.cate = Int(text) },
        { "nSkillPointConsume", (row, text) => row.point_consume = Int(text) },
        { "skillIcon", (row, text) => row.icon = text },
    };

    public SkillCardDataItem getSkillCardData(int key) => RowOrNew(key);
}

sealed class DataReadSkillPoint() : TableReader<SkillPointItem>(columns)
{
    static readonly Columns<SkillPointItem> columns = new()
    {
        { "ID", (row, text) => row.nID = Int(text) },
        { "pointType", (row, text) => row.nPointType = Int(text) },
        { "preSkillPoint", (row, text) => row.nPreSkillPointID = Int(text) },
        { "skillPointCost", (row, text) => row.nCostPoint = Int(text) },
        { "skillLevelUp", (row, text) => row.nLevelUpSkillID = Int(text) },
        { "bStateType", (row, text) => row.nStateType = (eFighintPropertyCate)Int(text) },
        { "bStateValue", (row, text) => row.nStateValue = Int(text) },
    };

    public SkillPointItem getSkillPointData(int key) => RowOrNew(key);
}

sealed class SkillAppearDataItem
{
    public int id;
}

sealed class SkillCardDataItem
{
    public int id, point_consume;
    public string name = "", describe = "", icon = "";
    public float cate;
}

sealed class SkillPointItem
{
    public int nID, nPointType, nPreSkillPointID, nCostPoint, nLevelUpSkillID, nStateValue;
    public eFighintPropertyCate nStateType;
}
