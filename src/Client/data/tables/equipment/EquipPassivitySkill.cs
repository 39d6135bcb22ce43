/*
 * Reads refining skills into RefineSkillTemplate records, with the SkillRefineData of
 * RefineEquipManager as the dictionary given to the base reader.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The passive skills that refining can give. The IDs have no gaps.</summary>
sealed class DataReadRefineSkill() :
    TableReader<RefineSkillTemplate>(columns, RefineEquipManager.Instance.SkillRefineData)
{
    /// <summary>
    /// Part can hold several numbers; each is cast to eEquipPart and appended to the row's existing
    /// list.
    /// </summary>
    static readonly Columns<RefineSkillTemplate> columns = new()
    {
        { "Part", (row, text) => row.Part.AddRange(Ints(text).Select(part => (eEquipPart)part)) },
        { "SkillName", (row, text) => row.NameSkill = text },
        { "skillDescribe", (row, text) => row.SkillDescribe = text },
    };
}

sealed class RefineSkillTemplate
{
    public List<eEquipPart> Part = [];
    public string NameSkill = "", SkillDescribe = "";
}
