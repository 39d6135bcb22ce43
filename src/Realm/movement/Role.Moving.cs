using System.Text.Json.Serialization;

namespace Realm;

sealed partial class Role
{
    /// <summary>The time for steps that the role has left. It belongs to the role and not to the player, so that logging in again saves up no
    /// steps.</summary>
    [JsonIgnore] public Pace Pace { get; } = new();
}
