namespace Realm;

/// <summary>All roles of the realm, real and resident, online or not.</summary>
sealed class Roles(Server server)
{
    public IEnumerable<Role> All => server.Accounts.Roles.Concat(server.Residents.All);
    /// <summary>To send something to everybody, <see cref="Server.Players"/> is enough.</summary>
    public IEnumerable<Player> Online => server.Players.Values.Concat(server.Residents.Online);

    public Role? Find(uint id) => PlayerOf(id)?.Role ?? All.FirstOrDefault(role => role.Id == id);
    public Role? Find(string name) => All.FirstOrDefault(role => role.Name == name);

    /// <summary>Null while he is offline.</summary>
    public Player? PlayerOf(uint id) => server.Players.GetValueOrDefault(id) ?? server.Residents.PlayerOf(id);
}
