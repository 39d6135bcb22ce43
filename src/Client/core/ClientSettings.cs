using System.Text.Json;
using System.Text.Json.Serialization;

namespace Qinglan;

/// <summary>The addresses of the servers, and the key that the client shares with them. The program that starts the game may set them; else they come
/// from the player's file settings.json, and by default they lead to a server on this machine.</summary>
sealed record ClientSettings
{
    const string FileName = "settings.json";

    static readonly JsonSerializerOptions format = new() { RespectNullableAnnotations = true };

    public static ClientSettings Current { get; set; } = new() { IsOwnWorld = true };

    /// <summary>Host and port of the web services for accounts, versions and lists of servers.</summary>
    public string WebHost { get; init; } = "127.0.0.1:8080";
    /// <summary>Host and port of the service that keeps the accounts.</summary>
    public string AccountHost { get; init; } = "127.0.0.1:8080";
    public string LoginHost { get; init; } = "127.0.0.1";
    public int LoginPort { get; init; } = 6666;
    public string GameHost { get; init; } = "127.0.0.1";
    public int GamePort { get; init; } = 18200;
    /// <summary>The address from which changed resources are downloaded; empty to use the one that the server names.</summary>
    public string ResourceAddress { get; init; } = "";
    /// <summary>An address for Lua scripts that send the log. The game itself sends it to the address that the chosen server names.</summary>
    public string LogAddress { get; init; } = "";
    /// <summary>The key that signs requests to the web services.</summary>
    public string SigningKey { get; init; } = "";

    /// <summary>True if the server runs inside this program, on other ports at each start.</summary>
    [JsonIgnore] public bool IsOwnWorld { get; init; }

    /// <summary>Where the accounts and updates of this server lie in the data folder; empty, or with a "/" at its end.</summary>
    [JsonIgnore] public string ServerFolder => IsOwnWorld ? "" : $"servers/{Uri.EscapeDataString($"{WebHost}+{AccountHost}")}/";

    /// <summary>Reads the player's settings file. The defaults hold if the file is missing or damaged.</summary>
    public static ClientSettings Load()
    {
        if (Files.Read(FileName) is not { } bytes) return new();
        try
        {
            return JsonSerializer.Deserialize<ClientSettings>(bytes, format) ?? new();
        }
        catch (JsonException)
        {
            Files.SetAside(FileName);
            return new();
        }
    }

    /// <summary>Leaves out the signing key, so that it never gets into a log.</summary>
    public override string ToString() => $"{nameof(ClientSettings)} ({WebHost})";
}
