namespace Realm;

/// <summary>All roles of the realm, real and resident, online or not.</summary>
sealed class Roles(Server server)
{
    public IEnumerable<Role> All => server.Accounts.Roles.Concat(server.Residents.All);
    /// <summary>All players in the world, residents included. To send everybody a message, <see cref="Server.Players"/> is enough.</summary>
    public IEnumerable<Player> Online => server.Players.Values.Concat(server.Residents.Online);

    public Role? Find(uint id) => PlayerOf(id)?.Role ?? All.FirstOrDefault(role => role.Id == id);
    public Role? Find(string name) => All.FirstOrDefault(role => role.Name == name);

    /// <summary>The player of a role; null while it is offline.</summary>
    public Player? PlayerOf(uint id) => server.Players.GetValueOrDefault(id) ?? server.Residents.PlayerOf(id);
}
