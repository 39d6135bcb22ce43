/*
 * Reads the token table into DaiBiVo rows, with BagManager's daiBiHashTable passed to the base
 * reader as their home.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The tokens that serve as money. The IDs have no gaps.</summary>
sealed class DataReadDaiBi() : TableReader<DaiBiVo>(columns, BagManager.Instance.daiBiHashTable)
{
    /// <summary>
    /// For "show", 1 alone gives true; 0 or 2, for example, gives false.
    /// </summary>
    static readonly Columns<DaiBiVo> columns = new()
    {
        { "file_name", (row, text) => row.iconName = text },
        { "file_name2", (row, text) => row.iconPath = text },
        { "route", (row, text) => row.atlasPath = text },
        { "show", (row, text) => row.isShow = Int(text) == 1 },
    };
}

sealed class DaiBiVo
{
    public int ID, ItemID, type, action;
    public string name = "", iconName = "", iconPath = "", atlasPath = "";
    public bool isShow;
}
