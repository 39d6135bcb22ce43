namespace Realm;

/// <summary>A saved object that keeps numbers of <see cref="Ids"/>. If their own row is lost, they are counted on from the highest.</summary>
interface IKeepsIds
{
    IEnumerable<(string Kind, ulong Id)> KeptIds();
}

/// <summary>What is saved for the world and names roles that also know of it. If its row is lost, both sides are made to agree.</summary>
interface IKnowsRoles
{
    /// <param name="roles">Those that could be read.</param>
    /// <param name="unread">There are also these, of which nothing is known.</param>
    void Match(IReadOnlyCollection<Role> roles, IReadOnlySet<uint> unread);
}
