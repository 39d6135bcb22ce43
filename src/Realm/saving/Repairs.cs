namespace Realm;

/// <summary>A saved object that keeps numbers of <see cref="Ids"/>. If their own row is lost, they are counted on from the highest.</summary>
interface IKeepsIds
{
    IEnumerable<(string Kind, ulong Id)> KeptIds();
}

/// <summary>What is saved for the world and names roles that also know of it. If its row is lost, both sides are made to agree.</summary>
interface IKnowsRoles
{
    void Match(IReadOnlyCollection<Role> roles);
}
