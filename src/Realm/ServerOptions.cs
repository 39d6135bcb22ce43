using System.Net;

namespace Realm;

/// <summary>The settings of a server. Port 0 stands for any free port. Without a data folder nothing is saved.</summary>
public record ServerOptions(int LoginPort = 6666, int GamePort = 18200, string? Data = null, int WebPort = 8080)
{
    /// <summary>The folder of the game's built content, from which the world knows its maps and tables.</summary>
    public string? Content { get; init; }
    /// <summary>The address on which the server listens. By default only programs on this machine can connect.</summary>
    public IPAddress Host { get; init; } = IPAddress.Loopback;
    /// <summary>The port for voice messages: the one after the game's port, or any free one if the game's port is 0.</summary>
    public int VoicePort => GamePort == 0 ? 0 : GamePort + 1;
    /// <summary>The date and time in the world when it opens. The default is a morning without events.</summary>
    public DateTime Start { get; init; } = new(2026, 1, 5, 9, 0, 0, DateTimeKind.Local);
    public Action<string> Log { get; init; } = _ => { };
    /// <summary>Takes messages that only the person who runs the server may read, such as the codes that reset a password. They are not
    /// logged.</summary>
    public Action<string> TellOperator { get; init; } = _ => { };

    public string Name { get; init; } = "青岚一区";
    /// <summary>The key that signs the clients' requests to the web services. The clients must have the same one.</summary>
    public string SigningKey { get; init; } = "";
    /// <summary>How many players may be in the world at once. Further ones wait in a queue.</summary>
    public int MostPlayers { get; init; } = 500;
    /// <summary>True if nobody may log in.</summary>
    public bool Closed { get; init; }
    /// <summary>The lowest version of the client that may log in. Older clients have to be updated first.</summary>
    public uint LeastVersion { get; init; }
    /// <summary>The folder of the archives that clients download, laid out like the clients' own content folder.</summary>
    public string? Resources { get; init; }
    public int ResourceVersion { get; init; } = 1;
}
