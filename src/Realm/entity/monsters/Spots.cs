namespace Realm;

/// <summary>Where a monster lives, and how it is.</summary>
/// <param name="Kind">Its row of the monsters.</param>
/// <param name="Back">Seconds until another one comes in its place.</param>
/// <param name="Roams">Cells from its place.</param>
/// <param name="Specials">Skills that it uses in turn, now and then, besides its bite.</param>
sealed record Spot(uint Kind, int X, int Z, double Back, int Roams, int Hp, int Attack, int Defence, int Precise, int Dodge, int Exp,
    int Level, double Speed, uint Skill, uint[] Specials, double SpecialRest)
{
    /// <summary>Cells within which it attacks anybody; with 0 it only attacks the much weaker.</summary>
    public int Sight { get; init; }
    /// <summary>The camp of a match for which it fights; 0 for a wild one.</summary>
    public uint Faction { get; init; }
    /// <summary>Health that it lacks when it comes.</summary>
    public int Wounds { get; init; }
    /// <summary>It heals when its enemies are gone.</summary>
    public bool Recovers { get; init; } = true;
    /// <summary>Or a lord.</summary>
    public bool IsElite => Specials.Length > 0;
}

static class Spots
{
    public static void Fill(Server server, MapInstance instance)
    {
        foreach (var spot in OfMap(server, instance.Map.Id)) instance.Add(new Monster(server, instance, InSight(instance.Terrain, spot)));
    }

    public static IEnumerable<Spot> OfMap(Server server, uint map) =>
        Read(server, server.Rows<SpawnRow>().Where(row => row.MapId == map));

    /// <summary>A monster of any kind on a cell, with the skills that the kind has where the table places it.</summary>
    public static Spot At(Server server, uint kind, int x, int z)
    {
        var row = server.Rows<SpawnRow>().FirstOrDefault(row => row.Kind == kind) ?? new(kind, default, Skill: BasicAttacks.OfMonsters, Specials: []);
        return Read(server, [row]).Single() with { X = x, Z = z, Roams = 2 };
    }

    public static Spot Of(Server server, MapInstance instance, SpawnRow row) => InSight(instance.Terrain, Read(server, [row]).Single());

    /// <summary>Where the NPCs and the passages of a map are.</summary>
    public static IEnumerable<(int X, int Z)> OfPeople(Server server, Map map) =>
        server.Rows<NpcRow>().Where(row => row.MapId == map.Id).Select(row => (row.Cell.X, row.Cell.Z));

    /// <summary>The table spreads monsters over an area without looking at its trees.</summary>
    static Spot InSight(Terrain ground, Spot spot) =>
        !ground.IsOpen(spot.X, spot.Z) && ground.Find(spot.X, spot.Z, spot.Roams, (x, z) => ground.IsVacant(x, z)) is var (x, z)
            ? spot with { X = x, Z = z } : spot;

    static IEnumerable<Spot> Read(Server server, IEnumerable<SpawnRow> rows) =>
        from row in rows
        let kind = server.Row<MonsterRow>(row.Kind)
        where kind is not null
        select new Spot(row.Kind, row.Cell.X, row.Cell.Z, row.Respawn / 1000.0, row.PatrolRadius,
            kind.Hp, kind.AttackPower, kind.Defence, kind.Precise, kind.Dodge, kind.Exp, kind.Level, Math.Max(kind.MoveSpeed, 0.3),
            row.Skill, [.. row.Specials.Where(id => id != 0)], row.SpecialRest / 1000.0);
}
