using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the life skills of the guild yield.</summary>
sealed class DataReadShengHuoGet() : TableReader<SkillLifeItem>(columns)
{
    static readonly Columns<SkillLifeItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Skilltype", (row, text) => row.skilltype = (SkillLifeType)Int(text) },
        { "Name", (row, text) => row.name = text },
        { "Tips", (row, text) => row.tips = text },
    };

    /// <summary>The rows of each skill, by rising level.</summary>
    public readonly Dictionary<SkillLifeType, SkillLifeItemList> _SkillLifeDics = [];

    public SkillLifeItemList? getLifeItemListBySkillType(SkillLifeType type) => _SkillLifeDics.GetValueOrDefault(type);
    public SkillLifeItem getSkillLifeData(int key) => RowOrNew(key);

    public override void readOver()
    {
        foreach (var rows in data.Values.GroupBy(row => row.skilltype))
            _SkillLifeDics[rows.Key] = new(rows.First(), [.. rows.OrderBy(row => row.Needlv)]);
    }
}

/// <summary>What the levels of the life skills cost. The ID is the level.</summary>
sealed class DataReadShengHuoLV() : TableReader<SkillLifeLV>(columns)
{
    static readonly Columns<SkillLifeLV> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };

    /// <summary>The row of a level. After the last level, the result has ID 0.</summary>
    public SkillLifeLV getSkillLifeData(int key) => RowOrNew(key);
}

sealed class SkillLifeItem
{
    public int id, NeedVitality;
    public string name = "", tips = "", Icon = "";
    public SkillLifeType skilltype;
    /// <summary>The level of the life skill that is needed for the item.</summary>
    public int Needlv;
    /// <summary>The item that the life skill yields.</summary>
    public int GetitemID;
}

sealed class SkillLifeLV
{
    public int id, Skilllv, Needgold;
    /// <summary>The contribution to the guild that this level takes.</summary>
    public int Needbanggong;
}

/// <summary>The yields of a skill by rising level.</summary>
sealed class SkillLifeItemList(SkillLifeItem first, SkillLifeItem[] rows)
{
    public string name = first.name, tips = first.tips, Icon = first.Icon;
    public List<int> Needlv = [.. rows.Select(row => row.Needlv)], GetitemIDs = [.. rows.Select(row => row.GetitemID)],
        NeedVitality = [.. rows.Select(row => row.NeedVitality)];
}

enum SkillLifeType
{
    SKILL_LIFE_NONE,
    SKILL_LIFE_PENGREN,
    SKILL_LIFE_NIANGJIU,
    SKILL_LIFE_DIAOYU,
    SKILL_LIFE_WAKUANG,
    SKILL_LIFE_CAIJI,
}
