namespace Qinglan;

/// <summary>A server of the game, as the list of servers describes it.</summary>
sealed class ServerVo
{
    public int ServerId;
    public string Name = "", ResourceAddr = "", LogUrl = "", VoiceIP = "", VoicePort = "";
    /// <summary>The number of the group in which the list shows this server.</summary>
    public int Group = 1;
    public ServerLoad State;
    /// <summary>The host of the login server that belongs to this server; the usual host if empty.</summary>
    public string Host = "";
    /// <summary>The names and levels of the player's roles on this server, as the list shows them.</summary>
    public List<string> Roles = [];
}

enum ServerLoad { Closed, Quiet, Busy, Full }
