namespace Realm;

/// <summary>Whether the automatic fight may use a skill, and below which share of health it heals.</summary>
sealed record AutoUse(bool On, byte Percent);

/// <summary>The skills that a role has learned, and their places on the shortcut bar.</summary>
[Saved("skills")]
sealed class SkillState
{
    /// <summary>The ids of the learned skills, with one level of each.</summary>
    public List<uint> Skills { get; } = [];
    /// <summary>The skills on the shortcut bar, one page after the other; 0 for an empty place.</summary>
    public uint[] Slots { get; } = new uint[SkillRules.SlotsOfPage * SkillRules.Pages];
    public string[] PageNames { get; } = ["", "", ""];
    public byte SkillPage { get; set; }
    /// <summary>How the automatic fight uses each skill, by the skill's id without its level. Only skills that the player has set are
    /// listed.</summary>
    public Dictionary<uint, AutoUse> AutoUses { get; } = [];

    public bool HasAnyLevelOf(Skill skill) => Skills.Exists(id => id / 100 == skill.Family);

    public AutoUse AutoUseOf(uint skill) => AutoUses.GetValueOrDefault(skill / 100) ?? new(true, SkillRules.CuresBelow);

    /// <summary>Adds a skill, which gets the first free place on the current page of the shortcut bar.</summary>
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

        /// <summary>Whether the role can use a skill. Every role can strike with the weapon of its career, and step aside.</summary>
        public bool Knows(Skill skill) => skill.Career == role.Career && (skill.Basic || skill.Flash) || role.Learned.Skills.Contains(skill.Id);

        /// <summary>Teaches the role the skills that its level brings.</summary>
        /// <returns>The skills that are new.</returns>
        public List<Skill> LearnSkills(Skills all)
        {
            var due = all.Beginnings(role.Career).Where(skill => skill.FromLevel <= role.Level && !role.Learned.HasAnyLevelOf(skill)).ToList();
            due.ForEach(role.Learned.Learn);
            return due;
        }
    }
}
