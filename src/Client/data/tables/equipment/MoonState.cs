using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What a number of moons gives.</summary>
sealed class DataReadMoonState() : TableReader<MoonStateVo>(columns, AsceningStarManager.Instance.MoonStateHashTable)
{
    static readonly Columns<MoonStateVo> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "MoonNumber", (row, text) => row.MoonNumber = Int(text) },
        { "attr", (row, text) => TwoInts(text, ref row.attrID, ref row.attrNum) },
        { "ZhanLi", (row, text) => row.ZhanLi = Int(text) },
        { "Stage", (row, text) => row.Stage = text },
        { "Desc", (row, text) => row.Desc = text },
    };
}

sealed class MoonStateVo
{
    public int ID, MoonNumber, attrID, attrNum, ZhanLi;
    public string Stage = "", Desc = "";
}
