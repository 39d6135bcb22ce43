namespace Rules;

/// <summary>The cooldowns of a fighter's skills, by a clock in seconds.</summary>
public sealed class SkillRests
{
    /// <summary>How many seconds before the end of a cooldown a request is accepted. After a delay in the network, requests arrive closer together
    /// than they were sent.</summary>
    public const double Patience = 0.2;

    readonly Dictionary<uint, double> rested = [];
    double free;

    /// <param name="family">The number that all levels of a skill have in common, as they share one cooldown.</param>
    /// <param name="chained">True if the skill directly follows another one, as a part of it.</param>
    public bool Allows(uint family, double now, bool chained = false) =>
        (chained || now + Patience >= free) && now + Patience >= rested.GetValueOrDefault(family);

    /// <summary>Starts the cooldown of a skill. If the skill was used a little too early, the new cooldown starts only at the end of the old
    /// one.</summary>
    /// <param name="rest">Seconds until this skill can be used again.</param>
    /// <param name="holds">Seconds until any other skill can be used.</param>
    public void Begin(uint family, double now, double rest, double holds) =>
        (rested[family], free) = (Math.Max(now, rested.GetValueOrDefault(family)) + rest, Math.Max(free, now + holds));

    /// <summary>The skills that are still on cooldown, and the seconds that are left.</summary>
    public IEnumerable<(uint Family, double Seconds)> Left(double now) =>
        rested.Where(rest => rest.Value > now).Select(rest => (rest.Key, rest.Value - now));

    public void Clear() => rested.Clear();
}
