namespace Realm;

/// <summary>A skill in use. Its blows follow one by one, and each strikes the fighters who stand in its area at that moment.</summary>
/// <param name="x">The x of the cell at which the skill aims; z is the other coordinate.</param>
/// <param name="target">The fighter at whom the skill is aimed. A skill for one target follows him. A skill for many aims at the cell where he stands
/// at the first blow, unless the ground has warned of it.</param>
sealed class Cast(Server server, MapInstance instance, IFighter by, Skill skill, int x, int z, IFighter? target)
{
    /// <summary>How many cells beyond the skill's reach a target who runs away is still hit.</summary>
    const int Follows = 4;
    /// <summary>The seconds for which a blast is shown, and the cells between two blasts along a lane.</summary>
    const int BlastSeconds = 2, BlastGap = 3;

    /// <summary>Where the caster stood at the beginning. A skill of which the ground warns strikes from this cell, even if the caster has
    /// moved.</summary>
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

    /// <summary>Deals the next blow. A caster who is stunned in the middle of a skill loses the rest of it.</summary>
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

    /// <summary>The fighters in the skill's area: first the one at whom it is aimed, then the nearest, since a skill strikes only a limited
    /// number.</summary>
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
