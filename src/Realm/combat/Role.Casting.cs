using System.Text.Json.Serialization;

namespace Realm;

sealed partial class Role
{
    /// <summary>The role's and not the player's, so that logging in again does not end them.</summary>
    [JsonIgnore] public SkillRests Rests { get; } = new();
}
