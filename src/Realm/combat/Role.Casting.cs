using System.Text.Json.Serialization;

namespace Realm;

sealed partial class Role
{
    /// <summary>The skills' cooldowns. They belong to the role and not to the player, so that logging in again does not end them.</summary>
    [JsonIgnore] public SkillRests Rests { get; } = new();
}
