namespace Realm;

/// <summary>When a counter starts again at 0, by the world's local time. Weeks begin on Monday.</summary>
enum Period { Day, Week, Month, Lifetime }

/// <summary>Names something that is counted for each role; a flag counts to 1. The numbers of the client's masks convert to counters, and the client
/// is told when one of these changes.</summary>
sealed record Counter(Period Period, string Name, MaskBits? Bits = null)
{
    public static Counter Daily(string name) => new(Period.Day, name);
    public static Counter Weekly(string name) => new(Period.Week, name);
    public static Counter Monthly(string name) => new(Period.Month, name);
    public static Counter Lifetime(string name) => new(Period.Lifetime, name);

    /// <summary>One counter of a family, such as the counter for the purchases of one offer.</summary>
    public Counter For(long id) => new(Period, $"{Name}.{id}");

    public static implicit operator Counter(DayFlag flag) => InMask(Period.Day, flag);
    public static implicit operator Counter(DayCounter counter) => InMask(Period.Day, counter);
    public static implicit operator Counter(OnceFlag flag) => InMask(Period.Lifetime, flag);
    public static implicit operator Counter(OnceByte counter) => InMask(Period.Lifetime, counter);
    public static implicit operator Counter(LoginAward flag) => InMask(Period.Lifetime, flag);
    public static implicit operator Counter(LoginAwardTaken flag) => InMask(Period.Lifetime, flag);

    static Counter InMask(Period period, Enum number) => MaskBits.Of(number) is { IsInRange: true } bits
        ? new(period, $"{number.GetType().Name}.{number:D}", bits)
        : throw new ArgumentOutOfRangeException(nameof(number), number, null);
}
