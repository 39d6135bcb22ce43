namespace Realm;

/// <summary>All teams of the world, and the events that their members are told.</summary>
sealed class Teams
{
    public List<Team> All { get; } = [];
    public Dictionary<uint, Team> ByRole { get; } = [];

    [OnEnter]
    public static void Return(Player player)
    {
        if (player.Team is { } team) team.NoteLogin(team.SeatOf(player.Role.Id)!, player);
        else if (DungeonOf(player.Server, player.Role) is { } dungeon) Reunite(player, dungeon);
    }

    [OnLeave]
    public static void Absent(Player player)
    {
        if (player.Team is not { } team) return;
        player.LeftTeam = true;
        team.NoteLogout(team.SeatOf(player.Role.Id)!);
    }

    /// <summary>Returns the dungeon of the role's team that keeps its place; null if none does.</summary>
    public static PrivateInstance? DungeonOf(Server server, Role role) =>
        server.Instances.KeepingPlaceOf(role) is { } kept && kept.KeepsPlaceInTeamOf(role) ? kept : null;

    [OnLevelUp]
    public static void TellLevel(Player player, int before) => player.Team?.Tell(() => TeamMessages.Level(player), but: player);

    [OnRoleDeleted]
    public static void Forget(Server server, Role role)
    {
        if (server.Service<Teams>().ByRole.GetValueOrDefault(role.Id) is { } team) team.Remove(team.SeatOf(role.Id)!);
    }

    /// <summary>Forms a player's team again when he comes back into its dungeon. The team had ended because he was its last real player. The
    /// residents who are still in the dungeon join it, and so does a friend who comes back after him.</summary>
    static void Reunite(Player player, PrivateInstance dungeon)
    {
        if (dungeon.Players.Select(mate => mate.Team).FirstOrDefault(team => team is not null)?.Admit(player) == true) return;
        var team = new Team(player);
        team.SendWhole(player);
        foreach (var resident in dungeon.Residents.Where(resident => resident.Player.Team is null).ToList()) team.Admit(resident.Player);
    }

    [Hears(ChatChannel.Team)]
    public static IEnumerable<Player>? Listeners(Player speaker) => speaker.Team?.Members;
}
