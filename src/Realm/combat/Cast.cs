namespace Realm;

/// <summary>A skill in use: its blows come after it, one by one, and strike whoever stands there then.</summary>
/// <param name="x">The cell at which it aims; z beside it.</param>
/// <param name="target">Followed wherever he goes, if the skill is for one only.</param>
sealed class Cast(Server server, Crowd crowd, IFighter by, Skill skill, int x, int z, IFighter? target)
{
    /// <summary>Whoever runs away from a blow is still hit for so many cells.</summary>
    const int Follows = 4;

    public void Begin()
    {
        foreach (double time in skill.Blows) server.Timers.After(time, Strike);
    }

    void Strike()
    {
        if (!by.Alive || !crowd.Beings.Contains(by)) return;
        if (skill.Buff is { OnCaster: true } own) by.Buffs.Add(own, skill.BuffValue, by);
        server.Hits.Strike(crowd, by, skill, x, z, Struck().Take(skill.Count));
    }

    IEnumerable<IFighter> Struck()
    {
        var enemies = crowd.Beings.OfType<IFighter>().Where(other => other.Alive && AreEnemies(by, other));
        return skill.Shape switch
        {
            SkillShape.Target => enemies.Where(other => other == target && Crowd.Distance(by, other) <= skill.Reach + Follows),
            SkillShape.AroundAim => Near(enemies, x, z),
            SkillShape.AroundSelf => Near(enemies, by.X, by.Z),
            SkillShape.Line => enemies.Where(other => SkillReach.InLine(by.X, by.Z, x, z, skill.Width, skill.Length, other.X, other.Z)),
            _ => [],
        };
    }

    /// <summary>The nearest first, so that they are struck if not all can be.</summary>
    IEnumerable<IFighter> Near(IEnumerable<IFighter> all, int x, int z) => all
        .Select(one => (One: one, Distance: SkillReach.Distance(one.X, one.Z, x, z)))
        .Where(one => one.Distance <= skill.Radius).OrderBy(one => one.Distance).Select(one => one.One);

    public static bool AreEnemies(IFighter one, IFighter other) => Sides.MayStrike(one, other);
}
