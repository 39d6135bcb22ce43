using System.Globalization;

namespace Realm;

/// <summary>A skill at one level, as the table tells it. Times are seconds, sizes cells.</summary>
sealed record Skill(uint Id)
{
    public const uint Bite = 300001001;

    public string Name { get; init; } = "";
    /// <summary>Who can use it; 0 for nobody.</summary>
    public int Career { get; init; }
    /// <summary>The role's, from which on it can be learned.</summary>
    public int FromLevel { get; init; }
    /// <summary>It is learned, and lies on the shortcut bar; others come with the career.</summary>
    public bool Taught { get; init; }
    /// <summary>It rises with the level of the role instead of with points.</summary>
    public bool Exclusive { get; init; }
    /// <summary>What its next level asks for: points, or of an exclusive one the role's level.</summary>
    public int Needs { get; init; }
    /// <summary>The price of unlocking it before its level.</summary>
    public (eGoldType Money, int Amount) Price { get; init; }

    public SkillShape Shape { get; init; }
    public int Reach { get; init; }
    public int Radius { get; init; }
    public int Width { get; init; }
    public int Length { get; init; }
    /// <summary>So many are struck at most.</summary>
    public int Count { get; init; } = 1;
    /// <summary>How far it takes its caster.</summary>
    public int Moves { get; init; }

    /// <summary>The cooldown.</summary>
    public double Rest { get; init; }
    /// <summary>For how long it keeps its caster from all other skills.</summary>
    public double Holds { get; init; }
    public int Mana { get; init; }
    public int Health { get; init; }
    public int Anger { get; init; }

    /// <summary>From the cast to each blow, or to the moment in which its missile leaves.</summary>
    public IReadOnlyList<double> Blows { get; init; } = [];
    /// <summary>How long the clip of a basic attack takes by itself; 0 for all else.</summary>
    public double Swing { get; init; }
    public bool Flies { get; init; }
    /// <summary>The skill that follows it at once; 0 for none.</summary>
    public uint Next { get; init; }
    /// <summary>The effect shown where it strikes, a row of the common resources; 0 for none.</summary>
    public uint Blast { get; init; }

    public bool Physical { get; init; }
    /// <summary>Share of the attack that all its blows take together.</summary>
    public float Power { get; init; }
    public BuffRow? Buff { get; init; }
    public int BuffValue { get; init; }
    /// <summary>What it adds to its share of the attack.</summary>
    public int Plus { get; init; }

    /// <summary>Without its level.</summary>
    public uint Family => Id / 100;
    public uint Level => Id % 100;
    public bool Basic => Id is >= 100000000 and < 200000000;
    /// <summary>A step aside that everybody of its career can take.</summary>
    public bool Flash => Id is >= 400000000 and < 500000000;
    /// <summary>The ground warns of it.</summary>
    public bool Announced => Shape is SkillShape.MarkAtAim or SkillShape.MarkAtSelf or SkillShape.MarkedLane;
    public SkillSpread Spread => new(Shape, Radius, Width, Length);
}

/// <summary>All skills, read when they are first used.</summary>
sealed class Skills(Tables tables)
{
    const double Millisecond = 0.001;

    readonly Dictionary<uint, Skill> read = [];
    List<Skill>? beginnings;

    /// <summary>Null if there is no such skill.</summary>
    public Skill? this[uint id] => read.TryGetValue(id, out var skill) ? skill
        : tables["Skilldata"].TryGetValue((int)id, out var row) ? read[id] = Read(id, row) : null;

    /// <summary>The first levels of all that a career can learn.</summary>
    public IEnumerable<Skill> Beginnings(int career) => (beginnings ??= [.. tables["Skilldata"].Keys
        .Where(id => id % 100 == 1).Order().Select(id => this[(uint)id]!).Where(skill => skill.Taught)])
        .Where(skill => skill.Career == career);

    Skill Read(uint id, Dictionary<string, string> row)
    {
        double at = 0;
        return new(id)
        {
            Name = row.GetValueOrDefault("name", ""), Career = Whole("weaponType"), FromLevel = Whole("activeLevel"), Taught = Whole("isshow") != 0,
            Exclusive = Whole("SkillShowType") == 1, Needs = Whole("needpoint"), Price = ((eGoldType)Whole("jiesuo_jiage"), Whole("jiesuo_jiage", 1)),
            Shape = SkillReach.ShapeOf(Whole("SkillType")), Reach = Whole("attack_range"), Radius = Whole("Radius"),
            Width = Whole("skillWidth"), Length = Whole("skillLength"), Count = Math.Max(Whole("damageNum"), 1), Moves = Whole("moveDis"),
            Rest = Whole("cooldown") * Millisecond, Holds = Whole("action_persist_time") * Millisecond,
            Mana = Whole("Expend"), Health = Whole("Expend", 1), Anger = Whole("Expend", 2),
            Blows = [.. Numbers("skillDamageInterval").Select(time => at += time * Millisecond)], Swing = Whole("swing") * Millisecond,
            Flies = Whole("flies") != 0, Next = (uint)Whole("nextSkill"), Blast = (uint)Whole("blast"),
            Physical = Whole("attackType") == 1, Power = (float)Numbers("attackCoefficient").FirstOrDefault(),
            Buff = BuffRow.Read(tables, Whole("BuffID")), BuffValue = Whole("BuffValue"), Plus = Whole("damagePlus"),
        };

        int Whole(string column, int index = 0) => (int)Numbers(column).ElementAtOrDefault(index);
        double[] Numbers(string column) =>
            row.TryGetValue(column, out string? text) ? [.. text.Split(',').Select(t => double.Parse(t, CultureInfo.InvariantCulture))] : [];
    }
}
