using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The steps of server actions. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadServiceLuaAction() :
    TableReader<ServiceLuaActionVo>(columns, ServiceLuaActionManager.Instance.LuaActionHashTable)
{
    static readonly Columns<ServiceLuaActionVo> columns = new()
    {
        { "ID", (row, text) => row.ActionID = Int(text) },
    };
}
