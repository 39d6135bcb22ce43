namespace Qinglan;

/// <summary>The table of server actions. Only scripts read and use it.</summary>
sealed class ServiceLuaActionManager
{
    public static ServiceLuaActionManager Instance => One<ServiceLuaActionManager>.Instance;

    public Dictionary<int, ServiceLuaActionVo> LuaActionHashTable { get; set; } = [];
    public bool isCanClick = true;
}

sealed class ServiceLuaActionVo
{
    public int ID_paixu;
    public int ActionID;
    /// <summary>The IDs of the actions that follow after a success and after a failure.</summary>
    public int ID_Next, ID_NextFail;
    public int client;
    public int Type;
    public int Data;
    public string param = "";
}
