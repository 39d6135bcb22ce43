namespace Realm;

[Table("Skillexpression")]
sealed record SkillTrapRow([Column("JiguanID")] int Trap = 0);

/// <summary>Times are seconds from the cast.</summary>
[Table("Jiguan")]
sealed record TrapRow([Column("Jiguan_type")] int Moment, double Delay = 0, double LifeTime = 0);

/// <summary>Some skills leave a trap where their caster stood. It strikes the first enemies who touch it, and is gone.</summary>
static class Traps
{
    const int AtSkillBegin = 2;
    const double CheckInterval = 0.1, Radius = 2.5;

    public static void Lay(MapInstance instance, IFighter by, Skill skill)
    {
        var server = instance.Server;
        if (server.Row<TrapRow>(server.Row<SkillTrapRow>(skill.Family)?.Trap ?? 0) is not { Moment: AtSkillBegin } trap) return;
        var (cell, laid) = ((by.X, by.Z), server.Timers.Now);
        instance.Every(CheckInterval, () =>
        {
            double age = server.Timers.Now - laid;
            if (age > trap.LifeTime || !instance.Beings.Contains(by)) return false;
            if (age < trap.Delay) return true;
            var caught = instance.Beings.OfType<IFighter>()
                .Where(one => one.Alive && SkillReach.OnStage(cell, (one.X, one.Z)) <= Radius && Sides.MayStrike(by, one)).ToList();
            if (caught.Count > 0) server.Hits.Strike(instance, by, skill, cell.X, cell.Z, caught.Take(skill.Count));
            return caught.Count == 0;
        });
    }
}
