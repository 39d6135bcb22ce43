namespace Realm;

/// <summary>The diamonds that a role has bought and spent, by day. Bound diamonds do not count.</summary>
[Saved("diamonds")]
sealed class DiamondLedger
{
    public readonly record struct Sums(int Bought, int Spent)
    {
        public static Sums operator +(Sums a, Sums b) =>
            new(int.CreateSaturating((long)a.Bought + b.Bought), int.CreateSaturating((long)a.Spent + b.Spent));
    }

    public Dictionary<DateOnly, Sums> Days { get; } = [];

    public Sums Total => Between(DateOnly.MinValue, DateOnly.MaxValue);

    public Sums On(DateOnly day) => Days.GetValueOrDefault(day);

    /// <summary>The sums of a span of days, including its first and its last day.</summary>
    public Sums Between(DateOnly first, DateOnly last) =>
        Days.Where(day => day.Key >= first && day.Key <= last).Aggregate(default(Sums), (sum, day) => sum + day.Value);

    public void Add(DateOnly day, int bought = 0, int spent = 0) => Days[day] = On(day) + new Sums(bought, spent);

    /// <summary>Gives diamonds and notes them as bought. Spending is noted by every exchange.</summary>
    public static void Buy(Player player, int diamonds)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(diamonds);
        player.Role.State<DiamondLedger>().Add(player.Server.Today, bought: diamonds);
        player.Grant(Money.Diamonds(diamonds));
    }
}
