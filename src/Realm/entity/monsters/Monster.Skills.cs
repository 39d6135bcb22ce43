namespace Realm;

// The special skills of elites and lords. A mark on the ground warns of them, and a player who steps out of it in time is not struck.
sealed partial class Monster
{
    /// <summary>The seconds of a fight before the first special skill, and those for which the monster stands still after each.</summary>
    const double FirstWarning = 2, Recovers = 0.9;

    double? specialRested;
    int specials;

    /// <summary>Uses a special skill. False if none is due, or if the enemy is too far away for it.</summary>
    bool TrySpecialSkill(IFighter with)
    {
        double now = server.Timers.Now;
        if (spot.Specials.Length == 0 || now < (specialRested ??= now + FirstWarning)) return false;
        if (server.Skills[spot.Specials[specials % spot.Specials.Length]] is not { } skill || MapInstance.Distance(this, with) > skill.Reach) return false;
        (int X, int Z) aim = (with.X, with.Z);
        if (skill.Announced && !skill.Spread.Covers((X, Z), aim, aim)) return false;
        specials++;
        specialRested = now + spot.SpecialRest;
        due = now + skill.Blows.LastOrDefault() + Recovers;
        Use(skill, with);
        return true;
    }

    void Use(Skill skill, IFighter at)
    {
        var (x, z) = (at.X, at.Z);
        instance.Tell(this, () => skill.Announced ? FightMessages.Announce(this, skill, at) : BeingMessages.Cast(this, skill.Id, x, z));
        new Cast(server, instance, this, skill, x, z, at).Begin();
    }
}
