using System.Text.Json.Serialization;

namespace Realm;

sealed class Account
{
    public const int MostRoles = 4;

    public required int Id { get; init; }
    public required string Name { get; init; }
    public List<Role> Roles { get; init; } = [];

    /// <summary>What the login link hands to a client so that the game link knows it again.</summary>
    [JsonIgnore] public string? Ticket { get; set; }
    [JsonIgnore] public Session? Session { get; set; }
}
