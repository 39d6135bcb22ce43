namespace Realm;

/// <summary>A skill in use: its blows come after it, one by one, and strike whoever stands there then.</summary>
/// <param name="x">The cell at which it aims; z beside it.</param>
/// <param name="target">Whom it means. A skill for one follows him; one for many settles where he stands at its first blow,
/// unless the ground has warned of it.</param>
sealed class Cast(Server server, MapInstance instance, IFighter by, Skill skill, int x, int z, IFighter? target)
{
    /// <summary>Whoever runs away from a blow is still hit for so many cells.</summary>
    const int Follows = 4;
    /// <summary>Seconds for which a blast is shown, and cells between those along a lane.</summary>
    const int BlastSeconds = 2, BlastGap = 3;

    /// <summary>Ground warnings stay where the cast began.</summary>
    readonly (int X, int Z) start = (by.X, by.Z);
    (int X, int Z) aim = (x, z);
    bool begun, broken;

    (int X, int Z) From => skill.Announced ? start : (by.X, by.Z);

    public void Begin()
    {
        Traps.Lay(instance, by, skill);
        int speed = by.Value(eFighintPropertyCate.eFPC_AttackSpeed);
        foreach (double time in skill.Blows) server.Timers.After(SkillReach.InSwing(time, skill.Swing, speed), Release);
    }

    /// <summary>Whoever is stunned in the middle of a skill loses the rest of it.</summary>
    void Release()
    {
        if (broken |= !by.Alive || by.Buffs.Holds || !instance.Beings.Contains(by)) return;
        bool near = target is not null && MapInstance.Distance(by, target) <= skill.Reach + Follows;
        if (!begun) FixAim(near);
        if (skill.Shape == SkillShape.Target && !near) return;
        if (skill.Flies && near) server.Timers.After(SkillReach.Flight(From, (target!.X, target.Z)), Strike);
        else Strike();
    }

    void FixAim(bool targetIsNear)
    {
        begun = true;
        if (targetIsNear && !skill.Announced) aim = (target!.X, target.Z);
        if (skill.Buff is not { OnCaster: true } buff) return;
        var helped = skill is { Shape: SkillShape.Friends, Count: > 1 } ? Covered().Where(one => Sides.MayHelp(by, one)).Take(skill.Count)
            : [skill.Shape == SkillShape.Friends && targetIsNear ? target! : by];
        foreach (var one in helped.ToList()) one.Buffs.Add(buff, skill.BuffValue, by);
    }

    void Strike()
    {
        if (skill.Shape == SkillShape.Friends || !instance.Beings.Contains(by)) return;
        if (skill.Blast != 0) ShowBlasts();
        var reached = skill.Shape == SkillShape.Target ? instance.Beings.OfType<IFighter>().Where(one => one == target) : Covered();
        server.Hits.Strike(instance, by, skill, aim.X, aim.Z, reached.Where(one => Sides.MayStrike(by, one)).Take(skill.Count));
    }

    /// <summary>The one who is meant comes first, then the nearest: they are struck if not all can be.</summary>
    IEnumerable<IFighter> Covered()
    {
        var middle = skill.Shape is SkillShape.AroundAim or SkillShape.MarkAtAim ? aim : From;
        return instance.Beings.OfType<IFighter>().Where(one => one.Alive && skill.Spread.Covers(From, aim, (one.X, one.Z)))
            .OrderBy(one => one == target ? -1 : SkillReach.OnStage(middle, (one.X, one.Z)));
    }

    void ShowBlasts()
    {
        if (skill.Shape != SkillShape.MarkedLane)
        {
            ShowBlast(skill.Shape == SkillShape.MarkAtAim ? aim : From);
            return;
        }
        double way = Math.Max(SkillReach.OnStage(start, aim), 1);
        for (int along = BlastGap / 2 + 1; along <= skill.Length; along += BlastGap)
            ShowBlast(((int)Math.Round(start.X + (aim.X - start.X) * along / way), (int)Math.Round(start.Z + (aim.Z - start.Z) * along / way)));
    }

    void ShowBlast((int X, int Z) cell) =>
        instance.Tell(by, () => new FrameWriter(eG2CType.GS_GSNotifyCreatEffect).I32(cell.X).I32(cell.Z).I32(BlastSeconds).U32(skill.Blast));
}
