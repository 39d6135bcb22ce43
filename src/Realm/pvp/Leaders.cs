namespace Realm;

/// <summary>The rankings of what every role has, such as power, wealth and pets, and the names on the city's statues.</summary>
static class Leaders
{
    const int Wuxuan = 1, Jianxian = 2, Momei = 3, WingIdStep = 1000;
    const double StatueSeconds = 600;

    /// <summary>The career and the sex that each statue stands for, in the order of the statues.</summary>
    static readonly (int Career, byte Sex)[] statues = [(Jianxian, 1), (Jianxian, 0), (Momei, 1), (Momei, 0), (Wuxuan, 1), (Wuxuan, 0)];

    [Ranks(1)] public static IEnumerable<RankLine> Wuxuans(Server server) => OfCareer(server, Wuxuan);
    [Ranks(2)] public static IEnumerable<RankLine> Jianxians(Server server) => OfCareer(server, Jianxian);
    [Ranks(3)] public static IEnumerable<RankLine> Momeis(Server server) => OfCareer(server, Momei);
    [Ranks(4)] public static IEnumerable<RankLine> Wings(Server server) => server.BestBy(role => role.State<WingState>().Level * WingIdStep);
    [Ranks(5)] public static IEnumerable<RankLine> Medals(Server server) => server.BestBy(role => Realm.Medals.MedalOf(role));
    [Ranks(8)] public static IEnumerable<RankLine> Power(Server server) => server.BestBy(role => role.Power);
    [Ranks(9)] public static IEnumerable<RankLine> Level(Server server) => server.BestBy(role => role.Level);
    [Ranks(10)] public static IEnumerable<RankLine> Wealth(Server server) => server.BestBy(role => role.Owns(eGoldType.gold));

    /// <summary>The ranking of pets. Each role takes part with its best one.</summary>
    [Ranks(11)]
    public static IEnumerable<RankLine> Pets(Server server)
    {
        var residents = server.Service<KeptAnswers>().Get("pets of residents", () => BestPets(server, server.Residents.All).ToArray());
        return
            from line in BestPets(server, server.Accounts.Roles).Concat(residents)
            orderby line.Value descending, line.Pet!.Level descending, line.Role.Id
            select line;
    }

    [OnEnter]
    public static void KeepStatuesNamed(Player player)
    {
        if (player.Resident is not null) return;
        NameStatues(player);
        player.Every(StatueSeconds, () => NameStatues(player));
    }

    /// <summary>Gives a resident savings that suit his level, so that players have rivals in the ranking of wealth.</summary>
    [FurnishesResidents]
    public static void GiveSavings(Server server, Role role, Random dice)
    {
        const int leastByLevel = 40, mostByLevel = 120;
        role.Purse[eGoldType.gold] = Math.Max(role.Owns(eGoldType.gold), (int)(role.Level * role.Level) * dice.Next(leastByLevel, mostByLevel));
    }

    static IEnumerable<RankLine> BestPets(Server server, IEnumerable<Role> roles) =>
        from role in roles
        let best = role.State<PetState>().Pets.MaxBy(pet => pet.Score(server))
        where best is not null
        select new RankLine(role, best.Score(server)) { Pet = best };

    static IEnumerable<RankLine> OfCareer(Server server, int career) => Power(server).Where(line => line.Role.Career == career);

    static void NameStatues(Player player)
    {
        var best = Power(player.Server).Select(line => line.Role).ToList();
        var names = statues.Select(statue => best.Find(role => (role.Career, role.Sex) == statue)?.Name ?? "");
        player.Send(new FrameWriter(eG2CType.s2c_458).All(names, (w, name) => w.Text(name, Role.NameLength)));
    }
}
