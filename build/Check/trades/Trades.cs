using Engine;
using Realm;

namespace Check;

/// <summary>An amount of an item or currency. It can be a fraction where luck decides.</summary>
readonly record struct Lot(uint Item, double Count)
{
    public static implicit operator Lot(Goods goods) => new(goods.Item, goods.Count);
    public static Lot operator *(Lot lot, double factor) => lot with { Count = lot.Count * factor };
}

static class Lots
{
    extension(Goods)
    {
        public static Lot operator *(Goods goods, double factor) => (Lot)goods * factor;
    }
}

/// <param name="Place">The name of the trade in the text of a fault, such as "file: row".</param>
/// <param name="IsLimited">True if a player can make the trade only some times in a day, a week or a month.</param>
sealed record Trade(string Place, Lot[] Cost, Lot[] Reward, bool IsLimited = false);

/// <summary>The trades of a feature. Most trades with a daily limit are left out, and so are things that must grow first.</summary>
abstract class Trades
{
    protected static readonly Tables tables = new(Host.Options.Content, _ => { });

    public abstract IEnumerable<Trade> All { get; }

    public static IEnumerable<T> Rows<T>() where T : class => tables.Rows<T>().Values;
    public static IReadOnlyDictionary<int, T> ById<T>() where T : class => tables.Rows<T>();

    /// <summary>The average result of a draw.</summary>
    protected static Lot[] Average<T>(IEnumerable<T> prizes, Func<T, Lot> prize, Func<T, double> weight) =>
        [.. prizes.Select(one => prize(one) * (weight(one) / prizes.Sum(weight)))];
}
