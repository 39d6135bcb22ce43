namespace Realm;

/// <summary>Limits how often something may happen: so many times at once, and then once in so many seconds.</summary>
sealed class Allowance(int most, double secondsEach)
{
    /// <summary>When all that was taken will have come back.</summary>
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
