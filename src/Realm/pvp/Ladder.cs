namespace Realm;

/// <summary>The places of the arena, the first one first. Residents hold them until players take them away.</summary>
[Saved("ladder")]
sealed class Ladder
{
    const int Places = 100, ChampionTitle = 40;

    /// <summary>The roles that hold the places, beginning with the first place.</summary>
    public List<uint> Holders { get; } = [];
    /// <summary>The holders of the places at the last midnight.</summary>
    public List<uint> Yesterday { get; set; } = [];

    public static Ladder Of(Server server)
    {
        var ladder = server.State<Ladder>();
        if (ladder.Holders.Count == 0)
            ladder.Holders.AddRange(server.Residents.All.OrderByDescending(role => role.Power).Take(Places).Select(role => role.Id));
        return ladder;
    }

    /// <summary>Returns the role's place, counted from 1; 0 if it has none.</summary>
    public int RankOf(Role role) => Holders.IndexOf(role.Id) + 1;
    public int LastRankOf(Role role) => Yesterday.IndexOf(role.Id) + 1;

    public static IEnumerable<Role> Roles(Server server) => Of(server).Holders.Select(id => server.Roles.Find(id)).OfType<Role>();

    /// <summary>Lets the winner and the loser of a duel change places, unless the winner has risen above the loser meanwhile. If the winner had no
    /// place, the loser has none afterwards.</summary>
    public void Promote(Role winner, Role loser)
    {
        int own = RankOf(winner), taken = RankOf(loser);
        if (taken == 0 || own != 0 && own < taken) return;
        Holders[taken - 1] = winner.Id;
        if (own != 0) Holders[own - 1] = loser.Id;
    }

    [Ranks(12)]
    public static IEnumerable<RankLine> Ranking(Server server) => Roles(server).Select(role => new RankLine(role, (int)role.Power));

    [OnNewDay]
    public static void CloseDay(Server server)
    {
        Of(server).Yesterday = [.. Of(server).Holders];
        server.HandTitleTo(ChampionTitle, [.. Roles(server).Take(1)]);
    }

    [OnRoleDeleted]
    public static void Strike(Server server, Role role) => server.State<Ladder>().Holders.Remove(role.Id);
}
