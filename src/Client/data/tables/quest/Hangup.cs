/*
 * Reads map icons and positions into HookTaskVo rows, with HookTaskManager's HookTaskHash passed
 * to the base reader. The position is what CellCenter makes of the Posxz cell.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Places for automatic fighting.</summary>
sealed class DataReadHookTask() : TableReader<HookTaskVo>(columns, HookTaskManager.Instance.HookTaskHash)
{
    static readonly Columns<HookTaskVo> columns = new()
    {
        { "smallmap", (row, text) => row.smallmapIcon = text },
        { "Posxz", (row, text) => row._vecPos = CellCenter(text) },
    };
}

sealed class HookTaskVo
{
    public uint ID;
    public Vector3 _vecPos;
    public int mapid, level;
    public string smallmapIcon = "", name = "";
}
