using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The steps of server actions, for scripts that bring the table.</summary>
sealed class DataReadServiceLuaAction() :
    TableReader<ServiceLuaActionVo>(columns, ServiceLuaActionManager.Instance.LuaActionHashTable)
{
    static readonly Columns<ServiceLuaActionVo> columns = new()
    {
        { "ID_paixu", (row, text) => row.ID_paixu = Int(text) },
        { "ID", (row, text) => row.ActionID = Int(text) },
        { "ID_Next", (row, text) => row.ID_Next = Int(text) },
        { "ID_NextFail", (row, text) => row.ID_NextFail = Int(text) },
        { "client", (row, text) => row.client = Int(text) },
        { "Type", (row, text) => row.Type = Int(text) },
        { "Data", (row, text) => row.Data = Int(text) },
        { "param", (row, text) => row.param = text },
    };
}
