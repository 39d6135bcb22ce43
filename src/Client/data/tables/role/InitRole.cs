/*
 * Reads the animation paths for each pairing of career and sex into rows that are looked up by the
 * combined key.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Where the animations of a role lie. The ID is career * 10 + sex.</summary>
sealed class DataReadInitRole() : TableReader<InitRoleDataItem>(columns)
{
    static readonly Columns<InitRoleDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Anim_Path", (row, text) => row.anim_path = text },
        { "Anim_KongShou", (row, text) => row.anim_kongshou = text },
        { "Anim_Other", (row, text) => row.anim_other = text },
    };

    /// <summary>
    /// Callers build the key themselves: career 2 with sex 1 is 21.
    /// </summary>
    public InitRoleDataItem getInitRoleData(int key) => RowOrNew(key);
}

sealed class InitRoleDataItem
{
    public int id;
    public string anim_path = "", anim_kongshou = "", anim_other = "", Anim_Weap = "";
}
