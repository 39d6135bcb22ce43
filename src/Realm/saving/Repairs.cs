namespace Realm;

/// <summary>A saved object that contains numbers from <see cref="Ids"/>. If the row of the counters is lost, they continue after the highest number
/// that is found in such objects.</summary>
interface IKeepsIds
{
    IEnumerable<(string Kind, ulong Id)> KeptIds();
}

/// <summary>World data that lists roles, while the roles also refer to it. If its row is lost, <see cref="Match"/> makes both sides agree
/// again.</summary>
interface IKnowsRoles
{
    /// <param name="roles">The roles that could be read.</param>
    /// <param name="unread">The IDs of further roles, which exist but could not be read.</param>
    void Match(IReadOnlyCollection<Role> roles, IReadOnlySet<uint> unread);
}
