namespace Realm;

/// <summary>Limits how often something may happen: a number of times at once, and then once in each interval.</summary>
sealed class Allowance(int most, double secondsEach)
{
    /// <summary>The time at which the full allowance is available again.</summary>
    double fullAt;

    public bool Allows(double now) => After(now) - now <= (most + 0.001) * secondsEach;

    public bool TryTake(double now)
    {
        if (!Allows(now)) return false;
        fullAt = After(now);
        return true;
    }

    public void GiveBack() => fullAt -= secondsEach;

    double After(double now) => Math.Max(fullAt, now) + secondsEach;
}
