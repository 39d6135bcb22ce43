namespace Realm;

/// <summary>Limits how often something may happen: so many times at once, and then once in so many seconds.</summary>
sealed class Allowance(int most, double secondsEach)
{
    /// <summary>When all that was taken will have come back.</summary>
    double fullAt;

    public bool TryTake(double now)
    {
        double next = Math.Max(fullAt, now) + secondsEach;
        if (next - now > (most + 0.001) * secondsEach) return false;
        fullAt = next;
        return true;
    }

    public void GiveBack() => fullAt -= secondsEach;
}
