namespace Realm;

[Saved("tournament")]
sealed class TournamentState
{
    /// <summary>Of his last tournament of each mode.</summary>
    public int[] Points { get; set; } = [0, 0];
}

/// <summary>The rankings of the tournaments: for each mode three groups of levels. The place reached there decides the award.</summary>
static class TournamentRanks
{
    const int FirstList = 13, Groups = 3, Lines = 20;
    /// <summary>Where each group of levels begins.</summary>
    static readonly int[] groupLevels = [30, 50, 70];

    public static bool Has(int list) => list is >= FirstList and < FirstList + 2 * Groups;

    public static Result Send(Player player, byte list)
    {
        var roles = Ranking(player.Server, (TournamentMode)((list - FirstList) / Groups), (list - FirstList) % Groups).Take(Lines).ToList();
        player.Send(new FrameWriter(eG2CType.s2c_475_receiveWudaohuiRankData).U8(list).U8((byte)roles.Count).All(roles.Index(), (w, line) =>
            w.U32(line.Item.Id).U32(line.Item.Level).Text(line.Item.Name, Role.NameLength).U8(line.Item.Sex).U8((byte)line.Item.Career)
                .U32(line.Item.Looks.PortraitFrame).U32(line.Item.Looks.Portrait).U8((byte)line.Index)));
        return Result.Answered;
    }

    public static void Settle(Player player, TournamentMode mode, int points)
    {
        var role = player.Role;
        role.State<TournamentState>().Points[(int)mode] = points;
        int place = Ranking(player.Server, mode, GroupOf(role)).TakeWhile(other => other != role).Count() + 1;
        var award = new Goods((uint)TournamentRules.Award(place, (int)mode)) { Bound = true };
        string name = mode == TournamentMode.Teams ? "武道会" : "指尖江湖";
        player.Server.SendMail(role, $"{name}奖励", $"本届{name}，你共得{points}分，位列同组第{place}名。", [award]);
    }

    static int GroupOf(Role role) => Array.FindLastIndex(groupLevels, level => role.Level >= level);

    static IEnumerable<Role> Ranking(Server server, TournamentMode mode, int group)
    {
        var residents = server.Residents.All.ToHashSet();
        return server.BestBy(role => GroupOf(role) != group ? 0
            : residents.Contains(role) ? SimulatedPoints(server, role, mode) : role.State<TournamentState>().Points[(int)mode])
            .Select(line => line.Role);
    }

    /// <summary>They change from day to day, and stay below those of a champion.</summary>
    static long SimulatedPoints(Server server, Role role, TournamentMode mode)
    {
        var (least, spread) = mode == TournamentMode.Teams ? (9, 47) : (70, 83);
        return least + (role.Id * 31L + server.Clock.DayOfYear * 17) % spread;
    }
}
