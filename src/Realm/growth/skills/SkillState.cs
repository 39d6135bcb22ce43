namespace Realm;

/// <summary>Whether the automatic fight may use a skill, and below which share of health it heals.</summary>
sealed record AutoUse(bool On, byte Percent);

/// <summary>What a role has learned, and where it lies on the shortcut bar.</summary>
[Saved("skills")]
sealed class SkillState
{
    /// <summary>One level of each skill.</summary>
    public List<uint> Skills { get; } = [];
    /// <summary>One page after the other; 0 for an empty place.</summary>
    public uint[] Slots { get; } = new uint[SkillRules.SlotsOfPage * SkillRules.Pages];
    public string[] PageNames { get; } = ["", "", ""];
    public byte SkillPage { get; set; }
    /// <summary>By skills without their levels; only those that he has set.</summary>
    public Dictionary<uint, AutoUse> AutoUses { get; } = [];

    public bool HasAnyLevelOf(Skill skill) => Skills.Exists(id => id / 100 == skill.Family);

    public AutoUse AutoUseOf(uint skill) => AutoUses.GetValueOrDefault(skill / 100) ?? new(true, SkillRules.CuresBelow);

    /// <summary>It gets the first free place of the page in use.</summary>
    public void Learn(Skill skill)
    {
        Skills.Add(skill.Id);
        int free = Array.IndexOf(Slots, 0u, SkillPage * SkillRules.SlotsOfPage, SkillRules.SlotsOfPage);
        if (free >= 0) Slots[free] = skill.Id;
    }

    /// <summary>Another level takes the skill's place, also on the shortcut bar.</summary>
    public void Replace(uint skill, uint other)
    {
        Skills[Skills.IndexOf(skill)] = other;
        Slots.AsSpan().Replace(skill, other);
    }

    public void Forget(uint skill)
    {
        Skills.Remove(skill);
        Slots.AsSpan().Replace(skill, 0u);
    }
}

static class RoleSkills
{
    extension(Role role)
    {
        public SkillState Learned => role.State<SkillState>();

        /// <summary>Everybody can strike with the weapon of his career, and step aside.</summary>
        public bool Knows(Skill skill) => skill.Career == role.Career && (skill.Basic || skill.Flash) || role.Learned.Skills.Contains(skill.Id);

        /// <summary>Learns what its level brings.</summary>
        /// <returns>What is new.</returns>
        public List<Skill> LearnSkills(Skills all)
        {
            var due = all.Beginnings(role.Career).Where(skill => skill.FromLevel <= role.Level && !role.Learned.HasAnyLevelOf(skill)).ToList();
            due.ForEach(role.Learned.Learn);
            return due;
        }
    }
}
