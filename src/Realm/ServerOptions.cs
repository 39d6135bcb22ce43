using System.Net;

namespace Realm;

/// <summary>Port 0 takes any free one. Without a data folder the world forgets everything at its end.</summary>
public record ServerOptions(int LoginPort = 6666, int GamePort = 18200, string? Data = null, int WebPort = 8080)
{
    /// <summary>The folder of the game's built content, from which the world knows its maps and tables.</summary>
    public string? Content { get; init; }
    /// <summary>Only programs on this machine can connect unless another address is named.</summary>
    public IPAddress Host { get; init; } = IPAddress.Loopback;
    /// <summary>Follows that of the game, unless that is any free one.</summary>
    public int VoicePort => GamePort == 0 ? 0 : GamePort + 1;
    /// <summary>How late it is in the world when it opens: unless told, on a morning without events.</summary>
    public DateTime Start { get; init; } = new(2026, 1, 5, 9, 0, 0, DateTimeKind.Local);
    public Action<string> Log { get; init; } = _ => { };
    /// <summary>Reaches only the person who runs the world, and no log: the codes that reset a password go here.</summary>
    public Action<string> TellOperator { get; init; } = _ => { };

    public string Name { get; init; } = "青岚一区";
    /// <summary>Signs what clients ask the web services; both ends have the same one.</summary>
    public string SigningKey { get; init; } = "";
    /// <summary>Whoever comes when so many are there waits in the queue.</summary>
    public int MostPlayers { get; init; } = 500;
    /// <summary>Nobody may log in.</summary>
    public bool Closed { get; init; }
    /// <summary>Older clients have to be updated first.</summary>
    public uint LeastVersion { get; init; }
    /// <summary>A folder of archives that clients shall have, laid out like theirs.</summary>
    public string? Resources { get; init; }
    public int ResourceVersion { get; init; } = 1;
}
