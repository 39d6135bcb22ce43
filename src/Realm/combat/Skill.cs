using System.Globalization;

namespace Realm;

/// <summary>A skill at one level, as the table tells it.</summary>
/// <param name="Career">Who can learn it; 0 for nobody.</param>
/// <param name="FromLevel">The role's, from which on it can be learned.</param>
/// <param name="Reach">Cells, as are all sizes but those of bands.</param>
/// <param name="Count">So many are struck at most.</param>
/// <param name="Rest">Seconds until it can be used again.</param>
/// <param name="Holds">Seconds for which it keeps its caster from all other skills.</param>
/// <param name="Moves">How far it takes its caster.</param>
/// <param name="Power">Share of the attack that all its blows take together.</param>
/// <param name="Blows">Seconds from the cast to each blow.</param>
sealed record Skill(uint Id, int Career, int FromLevel, SkillShape Shape, int Reach, int Radius, int Width, int Length, int Count,
    double Rest, double Holds, int Mana, int Health, int Moves, bool Physical, float Power, IReadOnlyList<double> Blows, BuffRow? Buff, int BuffValue)
{
    public const uint Bite = 300001001;

    /// <summary>Without its level.</summary>
    public uint Family => Id / 100;
    public uint Level => Id % 100;
    public bool Basic => Id is >= 100000000 and < 200000000;
    /// <summary>The ground warns of it.</summary>
    public bool Announced => Id / 1000000 == 301;
}

/// <summary>All skills, read when they are first used.</summary>
sealed class Skills(Maps tables)
{
    readonly Dictionary<uint, Skill?> read = [];
    List<Skill>? beginnings;

    /// <summary>Null if there is no such skill.</summary>
    public Skill? this[uint id] => read.TryGetValue(id, out var skill) ? skill : read[id] = Read(id);

    /// <summary>The first levels of all that a career can learn.</summary>
    public IEnumerable<Skill> Beginnings(int career) => (beginnings ??= [.. tables.Table("Skilldata")
        .Where(row => row.Key % 100 == 1 && row.Value.GetValueOrDefault("isshow") == "1").Select(row => this[(uint)row.Key]!).OrderBy(skill => skill.Id)])
        .Where(skill => skill.Career == career);

    Skill? Read(uint id)
    {
        if (tables.Table("Skilldata").GetValueOrDefault((int)id) is not { } row) return null;
        double[] cost = Numbers("Expend");
        double at = 0;
        return new(id, (int)Number("weaponType"), (int)Number("activeLevel"), SkillReach.ShapeOf((int)Number("SkillType")), (int)Number("attack_range"), (int)Number("Radius"),
            (int)Number("skillWidth"), (int)Number("skillLength"), Math.Max((int)Number("damageNum"), 1),
            Number("cooldown") / 1000, Number("action_persist_time") / 1000, (int)cost.ElementAtOrDefault(0), (int)cost.ElementAtOrDefault(1),
            (int)Number("moveDis"), Number("attackType") == 1, (float)Number("attackCoefficient"),
            [.. Numbers("skillDamageInterval").Select(time => at += time / 1000)], BuffRow.Read(tables, (int)Number("BuffID")), (int)Number("BuffValue"));

        double Number(string column) => Numbers(column) is [var first, ..] ? first : 0;
        double[] Numbers(string column) =>
            row.TryGetValue(column, out string? text) ? [.. text.Split(',').Select(t => double.Parse(t, CultureInfo.InvariantCulture))] : [];
    }
}
