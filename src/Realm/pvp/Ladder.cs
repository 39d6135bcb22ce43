namespace Realm;

/// <summary>The places of the arena, the first one first. Residents hold them until players take them away.</summary>
[Saved("ladder")]
sealed class Ladder
{
    const int Places = 100, ChampionTitle = 40;

    /// <summary>Roles.</summary>
    public List<uint> Holders { get; } = [];
    /// <summary>As they stood at midnight.</summary>
    public List<uint> Yesterday { get; set; } = [];

    public static Ladder Of(Server server)
    {
        var ladder = server.State<Ladder>();
        if (ladder.Holders.Count == 0)
            ladder.Holders.AddRange(server.Residents.All.OrderByDescending(role => role.Power).Take(Places).Select(role => role.Id));
        return ladder;
    }

    /// <summary>From 1; 0 if he has none.</summary>
    public int RankOf(Role role) => Holders.IndexOf(role.Id) + 1;
    public int LastRankOf(Role role) => Yesterday.IndexOf(role.Id) + 1;

    public static IEnumerable<Role> Roles(Server server) => Of(server).Holders.Select(id => server.Roles.Find(id)).OfType<Role>();

    /// <summary>They change places, unless the winner has risen above the other meanwhile. A winner without a place leaves none.</summary>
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
