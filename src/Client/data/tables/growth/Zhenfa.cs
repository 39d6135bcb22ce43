/*
 * Reads the formations and keeps the player's progress in the same row objects. Table columns fill
 * the fixed data, while IsActive and Exp change during play. Because the rows are shared,
 * getZhenFa is a reset as well as a query.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The formations.</summary>
sealed class DataReadZhenFaConfig() : TableReader<ZhenFaVo>(columns)
{
    static readonly Columns<ZhenFaVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "Icon", (row, text) => row.icon = text },
        { "ActiveCost", (row, text) => AddInts(row.ActiveCost, text) },
        { "Exp", (row, text) => row.MaxExp = Int(text) },
        { "ActiveCell", (row, text) => AddInts(row.ActiveCell, text) },
        { "BuffDes", (row, text) => row.BuffDes.AddRange(Texts(text)) },
        { "Zhenfa_Book", (row, text) => AddInts(row.zhenFaBook, text) },
        { "SuppressDes", (row, text) => row.SuppressDes.AddRange(Texts(text)) },
    };

    /// <summary>
    /// Gives null for an unknown key, so callers must check the result.
    /// </summary>
    public ZhenFaVo? getDataByKey(int key) => RowOrNull(key);

    /// <summary>All formations, as if the player had none of them yet.</summary>
    public List<ZhenFaVo> getZhenFa()
    {
        // Clears the progress in the shared rows themselves: whoever already holds a formation
        // sees it become inactive with Exp 0.
        foreach (var formation in data.Values) (formation.IsActive, formation.Exp) = (false, 0);
        return [.. data.Values];
    }
}

sealed class ZhenFaVo
{
    public int id, MaxExp;
    public string name = "", icon = "";
    public List<int> ActiveCost = [], ActiveCell = [], zhenFaBook = [];
    public List<string> BuffDes = [], SuppressDes = [];

    // the player's progress with the formation
    public bool IsActive;
    /// <summary>
    /// Progress so far; the table's "Exp" column goes to MaxExp, not here.
    /// </summary>
    public int Exp;
}
