namespace Realm;

/// <summary>
/// Marks the method that is called when a player uses an item, or any item of a type. Place, count, level and expiry have been checked
/// by then. The method itself takes the item from the bag, and only if the use succeeds:
/// <code>
/// [Uses(eItemType.eItemCate_DecPKValue)]
/// public static Result Atone(Player player, ItemUse use)
/// {
///     if (player.Pay(use.Cost) is { Refused: true } refusal) return refusal;
///     …
/// }
/// </code>
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class UsesAttribute : Attribute
{
    public UsesAttribute(uint item) => Item = item;
    public UsesAttribute(eItemType type) => Type = type;

    public uint Item { get; }
    public eItemType Type { get; }
}

/// <summary>The use of a number of items at one place of the bag.</summary>
sealed record ItemUse(Item Item, ushort Place, int Count)
{
    public Goods Cost => Goods.At(Place, Count);
}

/// <summary>Finds the method that uses an item. The client has three different requests for using items, and all of them lead here.</summary>
static class ItemUses
{
    static readonly Dictionary<(uint Item, eItemType Type), Func<Player, ItemUse, Result>> effects = Marked.Methods<UsesAttribute>()
        .ToDictionary(found => (found.Mark.Item, found.Mark.Type), found => Marked.Bind<Func<Player, ItemUse, Result>>(found.Method));

    [Performs(ItemActions.Use)]
    public static Result UseOne(Player player, uint place, uint unused) => Use(player, ushort.CreateSaturating(place), 1);

    public static Result Use(Player player, ushort place, int count)
    {
        if (player.Role.Bag[place] is not { } stack || player.ItemAt(place) is not { } item) return Result.NoSuchItem;
        if (count < 1) return Result.Invalid;
        if (count > stack.Count) return Result.NotEnoughItems;
        if (stack.HasExpired(player.Server.UnixTime)) return Result.ItemExpired;
        if (player.Level < item.Level) return Result.LevelTooLow;
        return EffectOf(item)?.Invoke(player, new(item, place, count)) ?? Result.NotOpen;
    }

    public static Func<Player, ItemUse, Result>? EffectOf(Item item) =>
        effects.GetValueOrDefault((item.Id, default(eItemType))) ?? effects.GetValueOrDefault((0u, item.Type));
}
