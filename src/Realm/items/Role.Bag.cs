namespace Realm;

/// <summary>So many items of one kind.</summary>
sealed record Stack(uint Item, int Count);

// What a role owns.
sealed partial class Role
{
    public const int BagPlaces = 40;
    const uint HealthPotion = 2100001, ManaPotion = 2100011;

    /// <summary>By place, counted from 1. Nobody sets out without potions.</summary>
    public Dictionary<ushort, Stack> Bag { get; init; } = new() { [1] = new(HealthPotion, 30), [2] = new(ManaPotion, 20) };
    public Dictionary<eGoldType, int> Purse { get; init; } = [];

    public int Owns(uint item) => Bag.Values.Sum(stack => stack.Item == item ? stack.Count : 0);
    public int Owns(eGoldType money) => Purse.GetValueOrDefault(money);
}
