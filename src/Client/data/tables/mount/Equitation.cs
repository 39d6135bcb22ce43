using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the art of riding. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadMountSkill() : TableReader<MountSkillVo>(columns)
{
    static readonly Columns<MountSkillVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "next", (row, text) => row.des = text },
        { "at_zhanshi", (row, text) => SetPair(row.careerAttr, 0, text) },
        { "at_cike", (row, text) => SetPair(row.careerAttr, 1, text) },
        { "at_fashi", (row, text) => SetPair(row.careerAttr, 2, text) },
        { "attr1", (row, text) => SetPair(row.baseAttr, 0, text) },
        { "attr2", (row, text) => SetPair(row.baseAttr, 1, text) },
        { "attr3", (row, text) => SetPair(row.baseAttr, 2, text) },
    };

    readonly MountManager mounts = MountManager.Instance;

    protected override MountSkillVo Row(int key) => mounts.GetMountSkilData(key, true)!;

    static void SetPair(IdStruct?[] attributes, int index, string text)
    {
        if (Texts(text) is [_, _]) attributes[index] = Pair(text);
    }
}

sealed class MountSkillVo
{
    public int id, equitLevel, roleLevel, allNeed, oneNeed, oneGrow, attrGrow, Uplimit;
    public string des = "";

    /// <summary>The attributes for each career, and those that everybody gets.</summary>
    public IdStruct?[] careerAttr = new IdStruct?[6], baseAttr = new IdStruct?[3];

    /// <summary>An attribute of this level. Index 0 is that of the player's career, 1 to 3 are those that everybody gets.</summary>
    public IdStruct? getAttribe(int index) =>
        index == 0 ? careerAttr[(int)CharacterPlayer.character_property.getCareer() - 1] : baseAttr[index - 1];
}
