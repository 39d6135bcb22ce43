namespace Realm;

/// <summary>Where a monster lives, and what its attributes and skills are.</summary>
/// <param name="Kind">The monster's row in the table of monsters.</param>
/// <param name="Back">Seconds after the monster's death until another one takes its place.</param>
/// <param name="Roams">How many cells from its place the monster wanders.</param>
/// <param name="Specials">The skills that the monster uses in turn, now and then, besides its bite.</param>
sealed record Spot(uint Kind, int X, int Z, double Back, int Roams, int Hp, int Attack, int Defence, int Precise, int Dodge, int Exp,
    int Level, double Speed, uint Skill, uint[] Specials, double SpecialRest)
{
    /// <summary>Cells within which the monster attacks everybody; with 0 it only attacks much weaker players.</summary>
    public int Sight { get; init; }
    /// <summary>The camp of a match for which the monster fights; 0 for a wild one.</summary>
    public uint Faction { get; init; }
    /// <summary>The health that the monster lacks when it appears.</summary>
    public int Wounds { get; init; }
    /// <summary>Whether the monster heals when its enemies are gone.</summary>
    public bool Recovers { get; init; } = true;
    /// <summary>Whether the monster is an elite or a lord.</summary>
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

    /// <summary>The place of a monster of any kind on any cell. The skills are those that the kind has where the table places it.</summary>
    public static Spot At(Server server, uint kind, int x, int z)
    {
        var row = server.Rows<SpawnRow>().FirstOrDefault(row => row.Kind == kind) ?? new(kind, default, Skill: BasicAttacks.OfMonsters, Specials: []);
        return Read(server, [row]).Single() with { X = x, Z = z, Roams = 2 };
    }

    public static Spot Of(Server server, MapInstance instance, SpawnRow row) => InSight(instance.Terrain, Read(server, [row]).Single());

    /// <summary>The cells of a map's NPCs and passages.</summary>
    public static IEnumerable<(int X, int Z)> OfPeople(Server server, Map map) =>
        server.Rows<NpcRow>().Where(row => row.MapId == map.Id).Select(row => (row.Cell.X, row.Cell.Z));

    /// <summary>Moves the place of a monster out of the trees, since the table spreads monsters over an area without looking at these.</summary>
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
