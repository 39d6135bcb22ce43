namespace Realm;

sealed partial class Player
{
    /// <summary>Cells from a monster within which mates share in its death.</summary>
    const int SharingRange = 30;

    public Team? Team => Server.Service<Teams>().ByRole.GetValueOrDefault(Role.Id);
    /// <summary>He was in a team when he left the world.</summary>
    public bool LeftTeam { get; set; }
    public bool LeadsTeam => Team?.Leader == this;
    /// <summary>He and the members of his team who are in the same instance.</summary>
    public IEnumerable<Player> MatesNearby => Team?.Members.Where(mate => mate.Instance == Instance) ?? [this];

    public bool IsMateOf(Player other) => Team is { } team && other.Team == team;

    /// <summary>He, and the real players of his team who are alive and near enough to share in his kill.</summary>
    public List<Player> SharersOf(IBeing victim) =>
        [.. MatesNearby.Where(one => one == this || one is { Resident: null, Alive: true } && MapInstance.Distance(one, victim) <= SharingRange)];
}
