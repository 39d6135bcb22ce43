namespace Realm;

/// <summary>A skill at one level, as the table of skills has it. Times are in seconds, sizes in cells.</summary>
sealed record Skill(uint Id)
{
    public string Name { get; init; } = "";
    /// <summary>The career that can use the skill; 0 for none.</summary>
    public int Career { get; init; }
    /// <summary>The level of the role from which on the skill can be learned.</summary>
    public int FromLevel { get; init; }
    /// <summary>Whether the skill must be learned and lies on the shortcut bar. Other skills come with the career.</summary>
    public bool Taught { get; init; }
    /// <summary>Whether the skill rises with the role's level and with items instead of with points.</summary>
    public bool Exclusive { get; init; }
    /// <summary>What the skill's next level requires: points, or the role's level if the skill is exclusive.</summary>
    public int Needs { get; init; }
    /// <summary>The items that the next level of an exclusive skill costs.</summary>
    public Goods[] Materials { get; init; } = [];
    /// <summary>The points that the earlier layers of the skill's tree must hold before the skill can be learned.</summary>
    public int PointsBefore { get; init; }
    public bool Passive { get; init; }
    /// <summary>What a passive skill adds to its owner's attributes: kind and value.</summary>
    public int[] Attribute { get; init; } = [];
    /// <summary>What the skill adds to the combat power.</summary>
    public int Worth { get; init; }
    /// <summary>The price of unlocking the skill before the role has the level for it.</summary>
    public (eGoldType Money, int Amount) Price { get; init; }

    public SkillShape Shape { get; init; }
    public int Reach { get; init; }
    public int Radius { get; init; }
    public int Width { get; init; }
    public int Length { get; init; }
    /// <summary>The highest number of fighters whom the skill strikes.</summary>
    public int Count { get; init; } = 1;
    /// <summary>How many cells the skill carries its caster.</summary>
    public int Moves { get; init; }

    /// <summary>The skill's cooldown.</summary>
    public double Rest { get; init; }
    /// <summary>How long the caster cannot use any other skill.</summary>
    public double Holds { get; init; }
    public int Mana { get; init; }
    public int Health { get; init; }
    public int Anger { get; init; }

    /// <summary>The time from the cast to each blow, or to the launch of the skill's missile.</summary>
    public IReadOnlyList<double> Blows { get; init; } = [];
    /// <summary>The length of a basic attack's animation before the attack speed changes it; 0 for all other skills.</summary>
    public double Swing { get; init; }
    public bool Flies { get; init; }
    /// <summary>The next skill of the chain, which may follow this one at once; 0 for none.</summary>
    public uint Next { get; init; }
    /// <summary>The effect shown where the skill strikes: a row of the common resources; 0 for none.</summary>
    public uint Blast { get; init; }

    public bool Physical { get; init; }
    /// <summary>The share of the caster's attack that all blows of the skill deal together.</summary>
    public float Power { get; init; }
    public BuffRow? Buff { get; init; }
    public int BuffValue { get; init; }
    /// <summary>The damage that the skill adds to its share of the attack.</summary>
    public int Plus { get; init; }

    /// <summary>The skill's id without its level.</summary>
    public uint Family => Id / 100;
    public uint Level => Id % 100;
    /// <summary>The number of the skill's tree. The skills of tree 0 come with the role's level, and the player chooses those of the other
    /// trees.</summary>
    public uint Tree => Id / 100000 % 10;
    public uint Layer => Id / 1000 % 100;
    public bool Basic => Id is >= 100000000 and < 200000000;
    /// <summary>Whether the skill is the step aside that everybody of its career can take.</summary>
    public bool Flash => Id is >= 400000000 and < 500000000;
    /// <summary>Whether a warning is shown on the ground before the skill strikes.</summary>
    public bool Announced => Shape is SkillShape.MarkAtAim or SkillShape.MarkAtSelf or SkillShape.MarkedLane;
    public SkillSpread Spread => new(Shape, Radius, Width, Length);
}

/// <summary>All skills. Each is read from the tables when it is first used.</summary>
sealed class Skills(Tables tables)
{
    const double Millisecond = 0.001;

    readonly Dictionary<uint, Skill> read = [];
    List<Skill>? taught;

    /// <summary>The skill with this id; null if there is none.</summary>
    public Skill? this[uint id] => read.TryGetValue(id, out var skill) ? skill
        : tables.Row<SkillRow>(id) is { } row ? read[id] = Read(id, row) : null;

    /// <summary>The first levels of all skills that a career learns by rising in level.</summary>
    public IEnumerable<Skill> Beginnings(int career) => FirstLevels(career, tree: 0);

    /// <summary>The first levels of a career's passive skills, which the player buys with points.</summary>
    public IEnumerable<Skill> Talents(int career) => FirstLevels(career, tree: 1);

    IEnumerable<Skill> FirstLevels(int career, uint tree) => (taught ??= [.. tables.Rows<SkillRow>().Keys
        .Where(id => id % 100 == 1).Order().Select(id => this[(uint)id]!).Where(skill => skill.Taught)])
        .Where(skill => skill.Career == career && skill.Tree == tree);

    Skill Read(uint id, SkillRow row)
    {
        double at = 0;
        return new(id)
        {
            Name = row.Name, Career = row.Career, FromLevel = row.ActiveLevel, Taught = row.IsShow, Exclusive = row.SkillShowType == 1,
            Needs = row.NeedPoint, Price = ((eGoldType)row.Price.ElementAtOrDefault(0), row.Price.ElementAtOrDefault(1)),
            Materials = row.Materials, PointsBefore = row.Point, Passive = row.AddStateType != 0 && row.SkillType == 0, Worth = row.Worth,
            Attribute = row.DamagePlus is [var kind, var value] ? [(int)kind, (int)value] : [],
            Shape = SkillReach.ShapeOf(row.SkillType), Reach = row.AttackRange, Radius = row.Radius,
            Width = row.SkillWidth, Length = row.SkillLength, Count = Math.Max(row.DamageNum, 1), Moves = row.MoveDis,
            Rest = row.Cooldown * Millisecond, Holds = row.ActionPersistTime * Millisecond,
            Mana = row.Expend.ElementAtOrDefault(0), Health = row.Expend.ElementAtOrDefault(1), Anger = row.Expend.ElementAtOrDefault(2),
            Blows = [.. row.SkillDamageInterval.Select(time => at += time * Millisecond)], Swing = row.Swing * Millisecond,
            Flies = row.Flies, Next = row.NextSkill, Blast = row.Blast, Physical = row.AttackType == 1,
            Power = row.AttackCoefficient.FirstOrDefault(), Plus = (int)row.DamagePlus.FirstOrDefault(),
            Buff = BuffRow.Read(tables, row.BuffId), BuffValue = row.BuffValue,
        };
    }
}

[Table("Skilldata")]
sealed record SkillRow(
    string Name = "", [Column("weaponType")] int Career = 0, int ActiveLevel = 0, bool IsShow = false, int SkillShowType = 0,
    int NeedPoint = 0, [Column("jiesuo_jiage")] int[] Price = null!,
    [Column("shengji_item")] Goods[] Materials = null!, int Point = 0, [Column("zhandouli")] int Worth = 0, int AddStateType = 0,
    int SkillType = 0, int AttackRange = 0, int Radius = 0, int SkillWidth = 0, int SkillLength = 0, int DamageNum = 0, int MoveDis = 0,
    int Cooldown = 0, int ActionPersistTime = 0, int[] Expend = null!, double[] SkillDamageInterval = null!, int Swing = 0,
    bool Flies = false, uint NextSkill = 0, uint Blast = 0,
    int AttackType = 0, float[] AttackCoefficient = null!, double[] DamagePlus = null!, int BuffId = 0, int BuffValue = 0);
