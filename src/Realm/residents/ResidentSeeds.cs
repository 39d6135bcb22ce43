namespace Realm;

/// <summary>
/// Marks a method that gives a resident what a player of his level would have of a feature. It is called for each resident
/// at every start and after his level has risen, so it must only add what is missing. The dice give each resident the same
/// numbers every time.
/// <code>
/// [FurnishesResidents]
/// public static void GiveMount(Server server, Role role, Random dice) { … }
/// </code>
/// </summary>
sealed class FurnishesResidentsAttribute : ListenerAttribute;

[Table("WorldMap")]
sealed record WorldMapRow(uint Id);

[Table("name")]
sealed record NameRow(string[] FamilyName, string[] MidNameMale, string[] LastNameMale, string[] MidNameFemale, string[] LastNameFemale);

/// <summary>Creates the residents of each map of the world map, with levels that suit its monsters. The same tables always give the same
/// residents.</summary>
sealed class ResidentSeeds(Server server)
{
    /// <summary>The lowest ID of a resident's role. The IDs of real roles are lower, those of monsters higher.</summary>
    public const uint FirstId = 1 << 29;
    const int InTown = 24, InField = 16, MostHunters = 10;
    /// <summary>How many monsters of a kind a map must have for residents to hunt it, and the level of the weakest monsters, which are left to new
    /// players.</summary>
    const int Plenty = 6, NewcomersLevel = 1;
    const int LevelsGained = 8, Looks = 5, NameTries = 30;

    static readonly Action<Server, Role, Random>[] furnishers = Marked.Methods<FurnishesResidentsAttribute, Action<Server, Role, Random>>();

    IEnumerable<uint> WorldMaps => server.Tables.Rows<WorldMapRow>().Values.Select(row => row.Id).Where(id => server.Maps[id] is not null);

    /// <summary>The town: the first map without monsters.</summary>
    public uint? Town => field ??= WorldMaps.Cast<uint?>().FirstOrDefault(map => !Spots.OfMap(server, map!.Value).Any());
    /// <summary>The next resident's ID. No ID is given twice, as the newest resident is still there when another one is created.</summary>
    uint NextId => server.Accounts.Residents.Select(role => role.Id).Append(FirstId).Max() + 1;
    public int HighestLevel => field > 0 ? field : field = server.Tables.Rows<LevelRow>().Keys.Select(id => id % 10000).DefaultIfEmpty(100).Max();

    /// <summary>Creates residents for each map that has none yet, also for maps that are new to a saved world.</summary>
    public void AddMissing()
    {
        if (server.Row<NameRow>(0) is not { } names) return;
        var settled = server.Accounts.Residents.Select(role => role.State<ResidentLife>().Map).ToHashSet();
        foreach (uint map in WorldMaps.Where(map => !settled.Contains(map)))
        {
            var dice = new Random((int)map);
            foreach (var (index, (level, quarry)) in Plan(map, dice).Index())
                if (NewRole(names, dice, male: index % 2 == 0, NextId) is { } role) Settle(role, map, index, Math.Clamp(level, 1, HighestLevel), quarry);
        }
    }

    /// <summary>Puts a newcomer in the place of a resident, who leaves the world for ever. The newcomer begins at the level at which the other one began,
    /// and is just as sociable.</summary>
    public void Replace(Role former)
    {
        var life = former.State<ResidentLife>();
        uint id = NextId;
        while (id % Resident.UnsociableOneIn != former.Id % Resident.UnsociableOneIn) id++;
        if (server.Row<NameRow>(0) is not { } names || NewRole(names, new((int)id), male: former.Sex == 1, id) is not { } role) return;
        Settle(role, life.Map, 0, life.FirstLevel, life.Quarry);
        role.State<ResidentLife>().LoginHour = life.LoginHour;
        Furnish(role);
        Events.RoleDeleted(server, former);
        server.Accounts.Residents.Remove(former);
        server.Store.Delete(former);
    }

    public void Furnish(Role role)
    {
        role.LearnSkills(server.Skills);
        Events.Raise(server, furnishers, furnish => furnish(server, role, new((int)role.Id)));
        role.RecomputeAttributes(server);
    }

    /// <summary>Plans the levels of a map's residents and what they hunt. In a town there are residents of all levels. A map with monsters has
    /// hunters, whose level is a little above that of their monsters, and others who are a match for all its monsters.</summary>
    IEnumerable<(int Level, uint Quarry)> Plan(uint map, Random dice)
    {
        var spots = Spots.OfMap(server, map).ToList();
        if (spots.Count == 0) return Enumerable.Range(0, InTown).Select(i => (1 + i * (HighestLevel - 1) / (InTown - 1), 0u));
        var herds = spots.Where(spot => spot.Level > NewcomersLevel).GroupBy(spot => spot.Kind)
            .Where(herd => herd.Count() >= Plenty).Select(herd => herd.First()).ToList();
        int hunters = Math.Min(herds.Count * 3 / 2, MostHunters), strongest = spots.Max(spot => spot.Level);
        return Enumerable.Range(0, InField).Select(i => i < hunters && herds[i % herds.Count] is var herd
            ? (herd.Level + dice.Next(1, 4), herd.Kind)
            : (strongest + dice.Next(4), 0u));
    }

    void Settle(Role role, uint map, int index, int level, uint quarry)
    {
        // Residents who follow each other in the plan log in hours apart, so that at each hour there are some of every level.
        const double firstLogin = 7, betweenLogins = 9.17;
        var life = role.State<ResidentLife>();
        (life.Map, life.Quarry, life.Since) = (map, quarry, server.UnixTime);
        (life.FirstLevel, life.LastLevel) = (level, level + LevelsGained);
        life.LoginHour = (firstLogin + index * betweenLogins) % 24;
        role.Level = (uint)level;
        role.Place = server.Maps.EntranceOf(map)!;
        server.Accounts.Residents.Add(role);
    }

    /// <summary>Creates a role with a new name; null if the table has no name left.</summary>
    Role? NewRole(NameRow names, Random dice, bool male, uint id)
    {
        var (middle, last) = male ? (names.MidNameMale, names.LastNameMale) : (names.MidNameFemale, names.LastNameFemale);
        string? name = Enumerable.Range(0, NameTries)
            .Select(_ => Pick(names.FamilyName) + (dice.Next(3) > 0 ? Pick(middle) : "") + Pick(last))
            .FirstOrDefault(name => server.Roles.Find(name) is null);
        return name is null ? null : new()
        {
            Id = id, Name = name, Created = server.UnixTime,
            Career = dice.Next(1, 4), Sex = male ? (byte)1 : (byte)0, Hair = Look(male ? 100 : 200), Face = Look(male ? 300 : 400),
        };

        string Pick(string[] parts) => parts[dice.Next(parts.Length)];
        ushort Look(int first) => (ushort)(first + dice.Next(1, Looks + 1));
    }
}
