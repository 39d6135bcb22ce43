namespace Qinglan;

/// <summary>A server of the game, as the list of servers tells.</summary>
sealed class ServerVo
{
    public int ServerId;
    public string Name = "", ResourceAddr = "", LogUrl = "", VoiceIP = "", VoicePort = "";
    /// <summary>Servers are listed in groups.</summary>
    public int Group = 1;
    public ServerLoad State;
    /// <summary>Where its login link is; the usual host if empty.</summary>
    public string Host = "";
    /// <summary>The player's roles there, for the list.</summary>
    public List<string> Roles = [];
}

enum ServerLoad { Closed, Quiet, Busy, Full }
