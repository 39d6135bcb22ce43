using Engine;
using Realm;

namespace Check;

/// <summary>So many of an item or currency; a part of one where luck decides.</summary>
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

/// <summary>Something that a player can do as often as he likes in a day.</summary>
/// <param name="Place">Names it in a fault, as "file: row".</param>
sealed record Trade(string Place, Lot[] Cost, Lot[] Reward);

/// <summary>The trades of a feature. What has a limit in each day, or must grow first, is none.</summary>
abstract class Trades
{
    protected static readonly Tables tables = new(Host.Options.Content, _ => { });

    public abstract IEnumerable<Trade> All { get; }

    public static IEnumerable<T> Rows<T>() where T : class => tables.Rows<T>().Values;
    public static IReadOnlyDictionary<int, T> ById<T>() where T : class => tables.Rows<T>();

    /// <summary>What one draw gives on average.</summary>
    protected static Lot[] Average<T>(IEnumerable<T> prizes, Func<T, Lot> prize, Func<T, double> weight) =>
        [.. prizes.Select(one => prize(one) * (weight(one) / prizes.Sum(weight)))];
}
