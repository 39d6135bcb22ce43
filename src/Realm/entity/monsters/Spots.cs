using System.Globalization;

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
}

static class Spots
{
    public static void Fill(Server server, MapInstance instance)
    {
        foreach (var spot in OfMap(server, instance.Map.Id)) instance.Add(new Monster(server, instance, InSight(instance.Terrain, spot)));
    }

    public static IEnumerable<Spot> OfMap(Server server, uint map) =>
        Read(server, server.Tables["monsterspawn"].Values.Where(row => Number(row, "MapID") == map));

    /// <summary>A monster of any kind on a cell, with the skills that the kind has where the table places it.</summary>
    public static Spot At(Server server, uint kind, int x, int z)
    {
        var placed = server.Tables["monsterspawn"].Values.FirstOrDefault(row => Number(row, "MonsterDataID") == kind);
        var row = placed ?? new() { ["MonsterDataID"] = $"{kind}", ["MonsterSpawnPos"] = "0,0", ["SkillID0"] = $"{Skill.Bite}" };
        return Read(server, [row]).Single() with { X = x, Z = z, Roams = 2 };
    }

    /// <param name="row">With the columns of the monsters' places.</param>
    public static Spot Of(Server server, MapInstance instance, Dictionary<string, string> row) => InSight(instance.Terrain, Read(server, [row]).Single());

    /// <summary>Where the NPCs and the passages of a map are.</summary>
    public static IEnumerable<(int X, int Z)> OfPeople(Server server, Map map) =>
        server.Tables["NPC"].Values.Where(row => Number(row, "MapID") == map.Id).Select(row => Cell(row["PosXZ"]));

    /// <summary>The table spreads monsters over an area without looking at its trees.</summary>
    static Spot InSight(Terrain ground, Spot spot) =>
        !ground.IsOpen(spot.X, spot.Z) && ground.Find(spot.X, spot.Z, spot.Roams, (x, z) => ground.IsVacant(x, z)) is var (x, z)
            ? spot with { X = x, Z = z } : spot;

    static IEnumerable<Spot> Read(Server server, IEnumerable<Dictionary<string, string>> rows) =>
        from row in rows
        let kind = server.Tables["Monsterdata"].GetValueOrDefault((int)Number(row, "MonsterDataID"))
        where kind is not null
        let cell = Cell(row["MonsterSpawnPos"])
        select new Spot((uint)Number(row, "MonsterDataID"), cell.X, cell.Z, Number(row, "MonsterSpawnCD") / 1000,
            (int)Number(row, "PatrolRadius"), (int)Number(kind, "hp"), (int)Number(kind, "attack_power"), (int)Number(kind, "defence"),
            (int)Number(kind, "eFPC_Precise"), (int)Number(kind, "eFPC_Dodge"), (int)Number(kind, "exp"), (int)Number(kind, "level"),
            Math.Max(Number(kind, "move_speed"), 0.3), (uint)Number(row, "SkillID0"),
            [.. ((uint[])[(uint)Number(row, "SkillID1"), (uint)Number(row, "SkillID2")]).Where(id => id != 0)], Number(row, "SkillCD1") / 1000);

    /// <summary>"x,height,z"</summary>
    public static (int X, int Z) Cell(string text) => text.Split(',') is var numbers ? ((int)Parse(numbers[0]), (int)Parse(numbers[^1])) : default;
    static double Number(Dictionary<string, string> row, string column) => row.TryGetValue(column, out string? text) ? Parse(text) : 0;
    static double Parse(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
