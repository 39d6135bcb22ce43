namespace Qinglan;

/// <summary>What is reported to the game's makers: a finished task, a new look, a new item, or a change of the purse.</summary>
enum USER_LOG_ACTION
{
    USER_LOG_ACTION_MAIN_TASK = 1,
    USER_LOG_ACTION_Other_TASK,
    USER_LOG_ACTION_DAILY_TASK,
    USER_LOG_ACTION_GUILD_TASK,
    USER_LOG_ACTION_ACTIVE_WING = 7,
    USER_LOG_ACTION_ACTIVE_FASHION,
    USER_LOG_ACTION_GET_ITEM = 12,
    USER_LOG_ACTION_COST_D = 91,
    USER_LOG_ACTION_COST_C,
    USER_LOG_ACTION_COST_G,
}

// Reports to the game's makers. They are sent only if an address is set, and by default there is none.
partial class SDKManager
{
    /// <summary>The address to which the reports are sent; if it is empty, none are sent.</summary>
    public static string AnalyticsAddress { get; set; } = "";

    /// <param name="loginType">2 if the player leaves the game.</param>
    public void SendLogin(uint loginTime, int loginType, int gameCoin, int rmb, int crystal) => Report("UserLoginAction.action",
        ("type", loginType), ("loginTime", loginTime), ("rmb", rmb), ("gameCoin", gameCoin), ("crystal", crystal));

    public void SendPlayerAction(int consumeType, USER_LOG_ACTION funcId, int analysisId, int num) => Report("UserProcessAction.action",
        ("consumeType", consumeType), ("funcId", (int)funcId), ("analysisId", analysisId), ("num", num));

    public void SendRegister() => Report("UserRegisterAction.action");

    static void Report(string action, params ReadOnlySpan<(string Name, object Value)> fields)
    {
        if (AnalyticsAddress.Length == 0) return;
        var player = MessageManager.Instance.my_property;
        var form = new List<string>
        {
            $"roleName={Uri.EscapeDataString(RoleListManager.Instance.SelectedName)}",
            $"roleId={player.getRoleID()}",
            $"lv={player.getLevel()}",
        };
        foreach (var (name, value) in fields) form.Add($"{name}={value}");
        _ = HttpRequest.PostForm(AnalyticsAddress + action, string.Join('&', form));
    }
}
