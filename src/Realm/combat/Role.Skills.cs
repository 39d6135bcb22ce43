namespace Realm;

// What a role has learned.
sealed partial class Role
{
    /// <summary>Everybody can strike with the weapon of his career.</summary>
    public bool Knows(Skill skill) => skill.Career == Career && skill.Basic;
}
