namespace Rules;

/// <summary>When a fighter may use which skill again, by a clock in seconds.</summary>
public sealed class SkillRests
{
    /// <summary>What the network has delayed comes sooner after the last one than it was sent.</summary>
    public const double Patience = 0.2;

    readonly Dictionary<uint, double> rested = [];
    double free;

    /// <param name="family">All levels of a skill rest together.</param>
    /// <param name="chained">It follows another one at once, as a part of it.</param>
    public bool Allows(uint family, double now, bool chained = false) =>
        (chained || now + Patience >= free) && now + Patience >= rested.GetValueOrDefault(family);

    /// <summary>Whoever comes early gains nothing: his rest counts from when he was due.</summary>
    /// <param name="rest">Until this skill can be used again.</param>
    /// <param name="holds">Until any other can.</param>
    public void Begin(uint family, double now, double rest, double holds) =>
        (rested[family], free) = (Math.Max(now, rested.GetValueOrDefault(family)) + rest, Math.Max(free, now + holds));

    /// <summary>The families that still rest, and for how many seconds.</summary>
    public IEnumerable<(uint Family, double Seconds)> Left(double now) =>
        rested.Where(rest => rest.Value > now).Select(rest => (rest.Key, rest.Value - now));

    public void Clear() => rested.Clear();
}
