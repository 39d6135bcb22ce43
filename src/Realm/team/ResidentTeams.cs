namespace Realm;

/// <summary>Teams of residents, formed when a player looks for one, so that the list is never empty.</summary>
static class ResidentTeams
{
    const int TeamsPerTarget = 3, LevelSpread = 15;
    /// <summary>Seconds after which a team that no player has joined is dissolved, and seconds after which a team invites a player who has only
    /// looked at the list.</summary>
    const double Patience = 240, InvitesAfter = 45;

    /// <summary>Notes that a player was invited without having asked. This happens only once between his log-in and his log-out.</summary>
    sealed class Invited
    {
        public bool Once { get; set; }
    }

    public static void Offer(Player player, byte target)
    {
        var server = player.Server;
        if (Matching.RowOf(server, target) is not { } row || player.Level < row.MinLevel) return;
        int listed = Matching.Open(server, target).Count(team => team.Target == target && team.Wish!.Fits(player.Role));
        for (int i = listed; i < TeamsPerTarget; i++) Form(server, row, player.Level, size: 1 + i, shouts: i == listed);
        if (!player.Transient<Invited>().Once) server.Timers.After(InvitesAfter, () => Invite(player, target));
    }

    static void Form(Server server, TeamTargetRow row, int level, int size, bool shouts)
    {
        int lowest = Matching.LevelOfCompanions(server, (byte)row.Target, level);
        if (server.Residents.Pick(size, level, role => role.Level >= lowest) is not [var leader, .. var others]) return;
        var wish = new TeamWish((byte)Math.Max(row.MinLevel, level - LevelSpread), (byte)(level + LevelSpread), [true, true, true]);
        var team = new Team(leader) { Target = (byte)row.Target, Wish = wish };
        others.ForEach(other => team.Admit(other));
        string link = ChatLink.Team(leader.Role.Id, "申请入队");
        if (shouts) leader.Say(ChatChannel.Recruiting, $"{row.Name}  等级：{wish.LowestLevel}-{wish.HighestLevel}来人 {link}");
        server.Timers.After(Patience, () =>
        {
            if (!team.HasRealPlayer) team.Disband();
        });
    }

    /// <summary>Invites a player into a team of residents. This is done by chat, as a window with a question would cover what he is doing.</summary>
    static void Invite(Player player, byte target)
    {
        var invited = player.Transient<Invited>();
        if (invited.Once || player.Team is not null || player.Instance is null or PrivateInstance) return;
        if (Matching.Open(player.Server, target)
            .Find(team => !team.HasRealPlayer && team.Wish!.Fits(player.Role) && !player.Role.Ignores(team.Leader.Role)) is not { } team) return;
        invited.Once = true;
        team.Leader.Whisper(player, $"我们队里还有空位，一起走吧！{ChatLink.Team(team.Leader.Role.Id, "申请入队")}");
    }
}

/// <summary>A resident who leads real players. Once one of them follows him, he walks to monsters that suit the team and hunts there.</summary>
sealed class ResidentLeader(Player leader)
{
    /// <summary>How far from the chosen place the leader hunts, in cells.</summary>
    const int HuntingRange = 10;

    Team? led;
    Place? ground;
    bool arrived;

    public void Lead(Team team)
    {
        var resident = leader.Resident!;
        // If the resident has followed another leader in between, he must choose a hunting ground anew.
        if (led != team || resident.Leader is not null) (led, ground) = (team, null);
        if (leader.Instance is PrivateInstance)
        {
            ground = null;
            if (resident.HasOrder) resident.Dismiss();
        }
        else if (!team.Seats.Any(seat => seat is { Follows: true, Player.Resident: null }))
        {
            if (ground is not null || !resident.HasOrder) resident.Stay();
            ground = null;
        }
        else if (ground is null || arrived && leader.Role.Place.Map != ground.Map) SetOut(team);
        else if (arrived && !resident.Fights && Prey(ground) is { } prey) resident.Attack(prey);
    }

    Monster? Prey(Place at) => leader.Instance?.Monsters
        .Where(monster => monster is { Alive: true, IsElite: false } && Terrain.Distance(monster, at.X, at.Z) <= HuntingRange)
        .MinBy(monster => MapInstance.Distance(leader, monster));

    /// <summary>Leads the team to the monsters whose level is nearest to that of its weakest member.</summary>
    void SetOut(Team team)
    {
        var server = leader.Server;
        int level = team.Members.Min(member => member.Level);
        var spots = from id in server.Residents.All.Select(role => role.State<ResidentLife>().Map).Distinct()
                    let map = server.Maps[id]
                    where map is not null && map.Level <= level
                    from spot in Spots.OfMap(server, id)
                    where !spot.IsElite
                    orderby Math.Abs(server.Row<MonsterRow>(spot.Kind)!.Level - level)
                    select new Place(id, map.Client, spot.X, spot.Z);
        (ground, arrived) = (spots.FirstOrDefault() ?? leader.Role.Place, false);
        leader.Say(ChatChannel.Team, "跟紧我，出发！");
        leader.Resident!.GoTo(ground, () => arrived = true);
    }
}
