using System.Text.Json;
using System.Text.Json.Serialization;

namespace Qinglan;

/// <summary>What is decided outside the game: where its servers are, and the key that it shares with them. Whoever starts
/// the game sets it; the player's file of the same name goes before the defaults, which lead to a server on this machine.</summary>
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
    /// <summary>Where changed resources are downloaded from; nowhere if empty.</summary>
    public string ResourceAddress { get; init; } = "";
    /// <summary>Where the log is sent when the server asks for it; nowhere if empty.</summary>
    public string LogAddress { get; init; } = "";
    /// <summary>Signs requests to the web services.</summary>
    public string SigningKey { get; init; } = "";

    /// <summary>The server runs inside this program, on other ports at each start.</summary>
    [JsonIgnore] public bool IsOwnWorld { get; init; }

    /// <summary>Where the accounts and updates of this server lie in the data folder; empty, or with a "/" at its end.</summary>
    [JsonIgnore] public string ServerFolder => IsOwnWorld ? "" : $"servers/{Uri.EscapeDataString($"{WebHost}+{AccountHost}")}/";

    /// <summary>The player's file, or the defaults if there is none.</summary>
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

    /// <summary>Keeps the key out of logs.</summary>
    public override string ToString() => $"{nameof(ClientSettings)} ({WebHost})";
}
