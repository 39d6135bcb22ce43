using System.Text.Json.Serialization;

namespace Realm;

sealed partial class Role
{
    /// <summary>The role's and not the player's, so that logging in again saves up no steps.</summary>
    [JsonIgnore] public Pace Pace { get; } = new();
}
