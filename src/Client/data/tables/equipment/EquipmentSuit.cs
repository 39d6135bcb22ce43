/*
 * Reads suits of equipment and works out which attributes a number of worn pieces brings. The
 * column map fills the general values of an EquipSuitVo, while EffectOf compares its NeedCount
 * fields with the pieces and parses the matching StateValue texts on demand.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What wearing several pieces of a suit gives. The ID is the suit that the items name.</summary>
sealed class DataReadEquipSuit() : TableReader<EquipSuitVo>(columns)
{
    static readonly Columns<EquipSuitVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "BuffDescribe", (row, text) => row.desc = text },
        { "StateValue", (row, text) => AddAttributes(row.strengThenValue, text) },
        { "Type", (row, text) => row.SuitType = Int(text) },
        { "Seal", (row, text) => row.SuitSpriteName = text },
        { "Name", (row, text) => row.SuitName = text },
    };

    public EquipSuitVo getEquipSuitData(int key) => RowOrNew(key);
    /// <summary>
    /// Tells a missing suit from a present one, which the result of getEquipSuitData doesn't show
    /// directly.
    /// </summary>
    public bool CurrentItemIsSuitChildren(int key) => data.ContainsKey(key);
}

sealed class EquipSuitVo
{
    public int Id, SuitType, NeedCount0, NeedCount1, NeedCount2, NeedCount3, NeedCount4, SPSkillNeedCount;
    public List<AttributeValue> strengThenValue = [];
    public string desc = "", SuitSpriteName = "", SuitName = "", StateValue0 = "", StateValue1 = "", StateValue2 = "",
        StateValue3 = "", StateValue4 = "", SpescialSkillDescribe = "";

    public int SpecialSkillID;

    /// <summary>The attributes that belong to exactly this number of pieces, without those of smaller numbers.</summary>
    public List<AttributeValue> EffectOf(int pieces)
    {
        List<AttributeValue> gains = [];
        (int Needed, string Gives)[] effects =
            [(NeedCount0, StateValue0), (NeedCount1, StateValue1), (NeedCount2, StateValue2), (NeedCount3, StateValue3), (NeedCount4, StateValue4)];
        // With NeedCount0 = 2 and NeedCount1 = 4, four pieces give only StateValue1 and three give
        // an empty list. Steps with equal counts add up. Unused steps keep a count of 0 and an
        // empty text, which the length check skips.
        foreach (var (needed, gives) in effects)
            if (needed == pieces && gives.Length > 0) AddAttributes(gains, gives);
        return gains;
    }
}
