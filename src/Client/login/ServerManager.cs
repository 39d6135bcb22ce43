namespace Qinglan;

/// <summary>Knows the servers of the game and which one the player has chosen, to be written.</summary>
sealed partial class ServerManager
{
    public static ServerManager Instance => One<ServerManager>.Instance;

    /// <summary>Null until one is chosen.</summary>
    public ServerVo? CurrentVo;
}

/// <summary>A server of the game, as the list of servers tells.</summary>
sealed partial class ServerVo
{
    public int ServerId;
    public string Name = "", ResourceAddr = "", LogUrl = "";
}
