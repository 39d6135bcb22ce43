using System.Text.Json.Serialization;
using static System.Text.Json.Serialization.JsonIgnoreCondition;

namespace Realm;

/// <summary>A number of one item or currency: a cost, a reward, or a stack in a bag, a warehouse, a mail or the market.</summary>
sealed record Goods(uint Item, int Count = 1)
{
    /// <summary>Whether the goods are bound, and so cannot be traded.</summary>
    [JsonIgnore(Condition = WhenWritingDefault)] public bool Bound { get; init; }
    /// <summary>When the goods expire, by <see cref="Server.UnixTime"/>; 0 for never.</summary>
    [JsonIgnore(Condition = WhenWritingDefault)] public uint Expires { get; init; }
    /// <summary>The spot of an opened treasure map. The client gets it in place of the count.</summary>
    [JsonIgnore(Condition = WhenWritingDefault)] public ushort Param { get; init; }
    /// <summary>What distinguishes a piece of equipment from others of its kind. The record is made when the piece first comes into a bag.</summary>
    [JsonIgnore(Condition = WhenWritingDefault)] public EquipmentRecord? Equipment { get; init; }
    /// <summary>Only in a cost: the place of the bag from which the item is taken.</summary>
    [JsonIgnore] public ushort? Place { get; private init; }

    /// <summary>The currency that these goods are; none for an item.</summary>
    public eGoldType Currency => Money.CurrencyOf(this);

    /// <summary>A cost that takes a number of items from this place of the bag, whatever lies there.</summary>
    public static Goods At(ushort place, int count = 1) => new(0, count) { Place = place };

    /// <summary>A product that is negative or too large gives a count that every exchange refuses.</summary>
    public Goods Times(long factor) => this with { Count = (Int128)Count * factor is var all && all >= 0 && all <= int.MaxValue ? (int)all : -1 };

    public bool HasExpired(uint now) => Expires != 0 && Expires <= now;

    public bool StacksWith(Goods other) => Equipment is null && Param == 0 && this with { Count = other.Count } == other;
}

/// <summary>Currencies as goods. Currency k is item 1000000 + k. Only the salary has another number, because an item of pets has that one.</summary>
static class Money
{
    const uint SalaryItem = 1_000_099;

    public static Goods Of(eGoldType currency, long amount) =>
        new Goods(currency == eGoldType.salary ? SalaryItem : CurrencyItems.First + (uint)currency).Times(amount);
    public static Goods Gold(long amount) => Of(eGoldType.gold, amount);
    public static Goods Diamonds(long amount) => Of(eGoldType.zuanshi, amount);
    public static Goods BoundDiamonds(long amount) => Of(eGoldType.bindDiamond, amount);
    public static Goods Crystals(long amount) => Of(eGoldType.shuijing, amount);
    public static Goods Experience(long amount) => Of(eGoldType.exp, amount);

    public static eGoldType CurrencyOf(Goods goods) => (eGoldType)(goods.Item - CurrencyItems.First) switch
    {
        eGoldType.zuanshi when goods.Bound => eGoldType.bindDiamond,
        _ when goods.Item == SalaryItem => eGoldType.salary,
        not (eGoldType.num or eGoldType.salary) and var currency when Enum.IsDefined(currency) => Purse.Kept(currency),
        _ => eGoldType.none,
    };
}
