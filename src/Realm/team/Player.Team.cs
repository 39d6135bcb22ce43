namespace Realm;

sealed partial class Player
{
    /// <summary>How near members of a team must be to a monster to share in its death, in cells.</summary>
    const int SharingRange = 30;

    public Team? Team => Server.Service<Teams>().ByRole.GetValueOrDefault(Role.Id);
    /// <summary>True if the player was in a team when he left the world.</summary>
    public bool LeftTeam { get; set; }
    public bool LeadsTeam => Team?.Leader == this;
    /// <summary>The player himself and the members of his team who are in the same instance.</summary>
    public IEnumerable<Player> MatesNearby => Team?.Members.Where(mate => mate.Instance == Instance) ?? [this];

    public bool IsMateOf(Player other) => Team is { } team && other.Team == team;

    /// <summary>Returns the players who share in this player's kill: himself and the real players of his team who are alive and near
    /// enough.</summary>
    public List<Player> SharersOf(IBeing victim) =>
        [.. MatesNearby.Where(one => one == this || one is { Resident: null, Alive: true } && MapInstance.Distance(one, victim) <= SharingRange)];
}
