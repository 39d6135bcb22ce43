using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The attribute that players get if each piece of their equipment has a number of full moons.</summary>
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
