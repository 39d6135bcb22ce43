using System.Globalization;

namespace Realm;

/// <summary>Where a monster lives, and how it is.</summary>
/// <param name="Kind">Its row of the monsters.</param>
/// <param name="Back">Seconds until another one comes in its place.</param>
/// <param name="Roams">Cells from its place.</param>
/// <param name="Special">A skill that it uses now and then besides its bite; 0 for none.</param>
sealed record Spot(uint Kind, int X, int Z, double Back, int Roams, int Hp, int Attack, int Defence, int Precise, int Dodge, int Exp,
    int Level, double Speed, uint Skill, uint Special, double SpecialRest);

static class Spots
{
    public static void Fill(Server server, Crowd crowd)
    {
        foreach (var spot in In(server, crowd.Map)) crowd.Add(new Monster(server, crowd, spot));
    }

    static IEnumerable<Spot> In(Server server, Map map) =>
        from row in server.Maps.Table("monsterspawn").Values
        where Number(row, "MapID") == map.Id
        let kind = server.Maps.Table("Monsterdata").GetValueOrDefault((int)Number(row, "MonsterDataID"))
        where kind is not null
        let cell = row["MonsterSpawnPos"].Split(',')
        select new Spot((uint)Number(row, "MonsterDataID"), (int)Parse(cell[0]), (int)Parse(cell[^1]), Number(row, "MonsterSpawnCD") / 1000,
            (int)Number(row, "PatrolRadius"), (int)Number(kind, "hp"), (int)Number(kind, "attack_power"), (int)Number(kind, "defence"),
            (int)Number(kind, "eFPC_Precise"), (int)Number(kind, "eFPC_Dodge"), (int)Number(kind, "exp"), (int)Number(kind, "level"),
            Math.Max(Number(kind, "move_speed"), 0.3), (uint)Number(row, "SkillID0"), (uint)Number(row, "SkillID1"), Number(row, "SkillCD1") / 1000);

    static double Number(Dictionary<string, string> row, string column) => row.TryGetValue(column, out string? text) ? Parse(text) : 0;
    static double Parse(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
