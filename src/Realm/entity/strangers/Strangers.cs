namespace Realm;

/// <summary>Invents the players whom the realm plays.</summary>
static class Strangers
{
    const uint FirstId = 1 << 29;
    /// <summary>So many walk about in a town, and in other maps.</summary>
    const int InTown = 9, Elsewhere = 3;
    /// <summary>A kind of monster has a hunter if there are so many of it. The weakest are left to newcomers.</summary>
    const int Plenty = 6, NewcomersLevel = 1;
    const int Male = 1, Looks = 5, HighestInTown = 50;

    static uint ids = FirstId;

    /// <summary>The monsters are there already.</summary>
    public static void Fill(Server server, MapInstance instance)
    {
        if (server.Tables["name"].GetValueOrDefault(0) is not { } names) return;
        var ground = instance.Terrain;
        Spot[] spots = [.. instance.Beings.OfType<Monster>().Select(monster => monster.Spot)];
        foreach (var herd in spots.Where(spot => spot.Level > NewcomersLevel).GroupBy(spot => spot.Kind).Where(herd => herd.Count() >= Plenty))
            Add([((int)herd.Average(spot => spot.X), (int)herd.Average(spot => spot.Z))], herd.First().Level + Dice.Shared.Next(1, 4), herd.Key);

        // Those who walk about are a match for all that they may meet. The first is where players arrive.
        (int X, int Z)[] sights = [instance.Map.Entrance, .. ground.People];
        int lowest = spots.Select(spot => spot.Level).DefaultIfEmpty(instance.Map.Level).Max();
        bool town = spots.Length == 0 && ground.People.Count > InTown;
        for (int i = 0; i < (town ? InTown : Elsewhere); i++)
            Add([sights[i == 0 ? 0 : Dice.Shared.Next(sights.Length)], .. sights],
                Dice.Shared.Next(lowest, town ? HighestInTown : lowest + 4), 0);

        void Add((int X, int Z)[] stops, int level, uint quarry)
        {
            if (ground.Find(stops[0].X, stops[0].Z, Stranger.Strolls, (x, z) => Stranger.HasRoom(ground, x, z, null)) is not { } first) return;
            stops[0] = first;
            var role = Invent(names, Math.Max(level, 1));
            role.RecomputeAttributes(server);
            instance.Add(new Stranger(server, instance, role, stops) { Quarry = quarry });
        }
    }

    static Role Invent(Dictionary<string, string> names, int level)
    {
        bool man = Dice.Shared.Next(2) == Male;
        int career = Dice.Shared.Next(1, 4), tier = 1 + level / 10, quality = Dice.Shared.Next(1, 6);
        uint wear = (uint)(10000000 + tier * 100000 + career * 10000 + quality * 10);
        string sex = man ? "Male" : "Female";
        string middle = Dice.Shared.Next(3) > 0 ? Pick("MidName" + sex) : "";
        return new()
        {
            Id = ++ids, Name = Pick("FamilyName") + middle + Pick("LastName" + sex),
            Career = career, Sex = man ? (byte)1 : (byte)0, Level = (uint)level,
            Hair = Look(man ? 100 : 200), Face = Look(man ? 300 : 400), Looks = { Weapon = wear + 500, Coat = wear + 300 },
        };

        string Pick(string column) => names[column].Split(',') is var all ? all[Dice.Shared.Next(all.Length)] : "";
        static ushort Look(int first) => (ushort)(first + Dice.Shared.Next(1, Looks + 1));
    }
}
