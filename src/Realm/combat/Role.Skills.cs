namespace Realm;

// What a role has learned, and where it lies on the shortcut bar.
sealed partial class Role
{
    public const int SlotsOfPage = 8, Pages = 3;

    /// <summary>One level of each skill.</summary>
    public List<uint> Skills { get; init; } = [];
    /// <summary>One page after the other; 0 for an empty place.</summary>
    public uint[] Slots { get; init; } = new uint[SlotsOfPage * Pages];
    public byte SkillPage { get; set; }
    public uint SkillPoints { get; set; }

    /// <summary>Everybody can strike with the weapon of his career.</summary>
    public bool Knows(Skill skill) => skill.Career == Career && (skill.Basic || Skills.Contains(skill.Id));

    /// <summary>Learns what its level brings.</summary>
    /// <returns>Whether there was anything new.</returns>
    public bool LearnSkills(Skills all)
    {
        int known = Skills.Count;
        foreach (var skill in all.Beginnings(Career))
        {
            if (skill.FromLevel > Level || Skills.Exists(id => id / 100 == skill.Family)) continue;
            Skills.Add(skill.Id);
            int free = Array.IndexOf(Slots, 0u, 0, SlotsOfPage);
            if (free >= 0) Slots[free] = skill.Id;
        }
        return Skills.Count > known;
    }

    /// <summary>The next level of a skill costs a point. False if there is none, or no next level yet.</summary>
    public bool RaiseSkill(Skills all, uint id)
    {
        int at = Skills.IndexOf(id);
        if (at < 0 || SkillPoints == 0 || all[id + 1] is not { } next || next.FromLevel > Level) return false;
        SkillPoints--;
        Skills[at] = id + 1;
        for (int i = 0; i < Slots.Length; i++)
            if (Slots[i] == id) Slots[i] = id + 1;
        return true;
    }
}
