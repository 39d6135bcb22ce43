using System.Text.Json.Serialization;

namespace Realm;

sealed class Account
{
    public const int MostRoles = 4;

    public required int Id { get; init; }
    /// <summary>What the player logs in with. A guest gets another one on becoming a member.</summary>
    public required string Name { get; set; }
    public PasswordHash? Password { get; set; }
    /// <summary>A telephone number or an address for mail, to which codes go.</summary>
    public string? Contact { get; set; }
    /// <summary>The device to which a guest's account belongs.</summary>
    public string? Device { get; set; }
    public bool Banned { get; set; }
    /// <summary>Each has rows of its own.</summary>
    [JsonIgnore] public List<Role> Roles { get; } = [];
    [JsonIgnore] public States States { get; } = new();

    /// <summary>Stands for the password once the web login has seen it.</summary>
    [JsonIgnore] public string? Token { get; set; }
    /// <summary>What the web services hand to a client for the login link; it opens it once.</summary>
    [JsonIgnore] public string? Sign { get; set; }
    /// <summary>What the login link hands to a client so that the game link knows it again.</summary>
    [JsonIgnore] public string? Ticket { get; set; }
    [JsonIgnore] public Session? Session { get; set; }
}
