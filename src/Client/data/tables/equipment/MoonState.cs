using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The attribute that players get for a number of moons.</summary>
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
