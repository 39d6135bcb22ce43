namespace Realm;

[Saved("tournament")]
sealed class TournamentState
{
    /// <summary>The role's points in its last tournament of each mode.</summary>
    public int[] Points { get; set; } = [0, 0];
    /// <summary>The place that the role reached in the knock-out rounds of its last tournament for teams; 0 if it did not get that far.</summary>
    public int KnockOutPlace { get; set; }
}

/// <summary>The rankings of the tournaments: for each mode three groups of levels. The place reached there decides the award.</summary>
static class TournamentRanks
{
    const int FirstList = 13, Groups = 3, Lines = 20;
    /// <summary>The lowest level of each group.</summary>
    static readonly int[] groupLevels = [30, 50, 70];
    /// <summary>The points of the three best residents in the teams' ranking. The first has fewer than a champion, the second fewer than a player who
    /// loses the final, and the third more than a player who only reaches the semifinal.</summary>
    static readonly int[] knockOutPoints = [55, 32, 31];

    public static bool Has(int list) => list is >= FirstList and < FirstList + 2 * Groups;

    public static Result Send(Player player, byte list)
    {
        var places = Ranking(player.Server, (TournamentMode)((list - FirstList) / Groups), (list - FirstList) % Groups).Take(Lines).ToList();
        player.Send(new FrameWriter(eG2CType.s2c_475_receiveWudaohuiRankData).U8(list).U8((byte)places.Count).All(places, (w, line) =>
            w.U32(line.Role.Id).U32(line.Role.Level).Text(line.Role.Name, Role.NameLength).U8(line.Role.Sex).U8((byte)line.Role.Career)
                .U32(line.Role.Looks.PortraitFrame).U32(line.Role.Looks.Portrait).U8((byte)(line.Place - 1))));
        return Result.Answered;
    }

    public static void Settle(Player player, TournamentMode mode, Entrant entrant)
    {
        var (role, points) = (player.Role, entrant.Points);
        var state = role.State<TournamentState>();
        state.Points[(int)mode] = points;
        if (mode == TournamentMode.Teams) state.KnockOutPlace = entrant.Place;
        int place = Ranking(player.Server, mode, GroupOf(role)).First(line => line.Role == role).Place;
        var award = new Goods((uint)TournamentRules.Award(place, (int)mode)) { Bound = true };
        string name = mode == TournamentMode.Teams ? "武道会" : "指尖江湖";
        player.Server.SendMail(role, $"{name}奖励", $"本届{name}，你共得{points}分，位列同组第{place}名。", [award]);
    }

    static int GroupOf(Role role) => Array.FindLastIndex(groupLevels, level => role.Level >= level);

    /// <summary>The best roles of a group with their places. Roles with equal points share a place, as team mates do who have won together. Nobody is
    /// ranked lower than the place that he has reached in the knock-out rounds.</summary>
    static IEnumerable<(Role Role, int Place)> Ranking(Server server, TournamentMode mode, int group)
    {
        var simulated = SimulatedPoints(server, mode, group);
        var lines = server.BestBy(role => GroupOf(role) != group ? 0
            : simulated.TryGetValue(role, out int points) ? points : role.State<TournamentState>().Points[(int)mode]).ToList();
        var places = lines.Index().DistinctBy(line => line.Item.Value).ToDictionary(line => line.Item.Value, line => line.Index + 1);
        return lines.Select(line => (line.Role, Place: Math.Min(places[line.Value], KnockOutPlaceOf(line.Role)))).OrderBy(line => line.Place);

        int KnockOutPlaceOf(Role role) =>
            mode == TournamentMode.Teams && role.State<TournamentState>().KnockOutPlace is > 0 and var place ? place : int.MaxValue;
    }

    /// <summary>The points of the residents. They change from day to day, and stay below those of a champion.</summary>
    static Dictionary<Role, int> SimulatedPoints(Server server, TournamentMode mode, int group)
    {
        const int leastOfTeams = 9, spreadOfTeams = 14, leastOfRace = 70, spreadOfRace = 83;
        var ofGroup = server.Residents.All.Where(role => GroupOf(role) == group)
            .Select(role => (Role: role, Form: (int)((role.Id * 31L + server.Clock.DayOfYear * 17) % spreadOfRace)));
        return mode == TournamentMode.Race ? ofGroup.ToDictionary(one => one.Role, one => leastOfRace + one.Form)
            : ofGroup.OrderByDescending(one => one.Form).Index().ToDictionary(one => one.Item.Role,
                one => one.Index < knockOutPoints.Length ? knockOutPoints[one.Index] : leastOfTeams + one.Item.Form % spreadOfTeams);
    }
}
