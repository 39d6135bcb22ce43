namespace Realm;

/// <summary>Whether the automatic fight may use a skill, and below which share of health it heals.</summary>
sealed record AutoUse(bool On, byte Percent);

// What a role has learned, and where it lies on the shortcut bar.
sealed partial class Role
{
    public const int SlotsOfPage = 8, Pages = 3;
    const byte CuresBelow = 50;

    /// <summary>One level of each skill.</summary>
    public List<uint> Skills { get; init; } = [];
    /// <summary>One page after the other; 0 for an empty place.</summary>
    public uint[] Slots { get; init; } = new uint[SlotsOfPage * Pages];
    public string[] PageNames { get; init; } = ["", "", ""];
    public byte SkillPage { get; set; }
    [System.Text.Json.Serialization.JsonIgnore]
    public uint SkillPoints { get => (uint)Purse[eGoldType.fushi]; set => Purse[eGoldType.fushi] = (int)value; }
    /// <summary>By skills without their levels; only those that he has set.</summary>
    public Dictionary<uint, AutoUse> AutoUses { get; init; } = [];

    /// <summary>Everybody can strike with the weapon of his career, and step aside.</summary>
    public bool Knows(Skill skill) => skill.Career == Career && (skill.Basic || skill.Flash) || Skills.Contains(skill.Id);
    public bool HasAnyLevelOf(Skill skill) => Skills.Exists(id => id / 100 == skill.Family);
    public AutoUse AutoUseOf(uint skill) => AutoUses.GetValueOrDefault(skill / 100) ?? new(true, CuresBelow);

    /// <summary>Learns what its level brings.</summary>
    /// <returns>What is new.</returns>
    public List<Skill> LearnSkills(Skills all)
    {
        var due = all.Beginnings(Career).Where(skill => skill.FromLevel <= Level && !HasAnyLevelOf(skill)).ToList();
        due.ForEach(LearnSkill);
        return due;
    }

    /// <summary>It gets the first free place of the page in use.</summary>
    public void LearnSkill(Skill skill)
    {
        Skills.Add(skill.Id);
        int free = Array.IndexOf(Slots, 0u, SkillPage * SlotsOfPage, SlotsOfPage);
        if (free >= 0) Slots[free] = skill.Id;
    }

    /// <summary>The next level of a skill costs points; that of an exclusive one only asks for a level of the role. False if
    /// he cannot have it.</summary>
    public bool RaiseSkill(Skills all, uint id, bool exclusive = false)
    {
        int at = Skills.IndexOf(id);
        if (at < 0 || all[id] is not { } skill || skill.Exclusive != exclusive || all[id + 1] is not { } next || next.FromLevel > Level) return false;
        uint points = exclusive ? 0 : (uint)Math.Max(skill.Needs, 1);
        if (SkillPoints < points || exclusive && Level < skill.Needs) return false;
        SkillPoints -= points;
        Skills[at] = next.Id;
        Slots.AsSpan().Replace(id, next.Id);
        return true;
    }
}
