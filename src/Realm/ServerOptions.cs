using System.Net;

namespace Realm;

/// <summary>Port 0 takes any free one. Without a data folder the world forgets everything at its end.</summary>
public record ServerOptions(int LoginPort = 6666, int GamePort = 18200, string? Data = null)
{
    /// <summary>The folder of the game's built content, from which the world knows its maps and tables.</summary>
    public string? Content { get; init; }
    /// <summary>Only programs on this machine can connect unless another address is named.</summary>
    public IPAddress Host { get; init; } = IPAddress.Loopback;
    public DateTime Start { get; init; } = DateTime.UtcNow;
    public Action<string> Log { get; init; } = _ => { };
}
