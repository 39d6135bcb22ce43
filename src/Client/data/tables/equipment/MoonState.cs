using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What a number of moons gives.</summary>
sealed class DataReadMoonState() : TableReader<MoonStateVo>(columns, AsceningStarManager.Instance.MoonStateHashTable)
{
    static readonly Columns<MoonStateVo> columns = new()
    {
        { "attr", (row, text) => TwoInts(text, ref row.attrID, ref row.attrNum) },
    };
}

sealed class MoonStateVo
{
    public int ID, MoonNumber, attrID, attrNum, ZhanLi;
    public string Stage = "", Desc = "";
}
