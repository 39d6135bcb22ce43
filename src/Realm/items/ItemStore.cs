namespace Realm;

/// <summary>Stacks of items by their place, counted from 1: the bag, or a page of a warehouse. The client is not told of changes made here.</summary>
class ItemStore
{
    public int Size { get; set; }
    public SortedDictionary<ushort, Goods> Stacks { get; set; } = [];

    public int FreePlaces => Math.Max(Size - Stacks.Count, 0);

    /// <summary>The stack at a place; null if the place is empty.</summary>
    public Goods? this[ushort place]
    {
        get => Stacks.GetValueOrDefault(place);
        set
        {
            if (value is { Count: > 0 }) Stacks[place] = value;
            else Stacks.Remove(place);
        }
    }

    /// <summary>A copy for trying something out. If that goes well, its <see cref="Stacks"/> can be taken over.</summary>
    public ItemStore Copy() => new() { Size = Size, Stacks = new(Stacks) };

    public int CountOf(uint item) => Stacks.Values.Sum(stack => stack.Item == item ? stack.Count : 0);

    /// <summary>Puts goods into the store: onto equal stacks first, then into free places.</summary>
    /// <returns>How many did not fit, and the first place that took any.</returns>
    public (int Left, ushort Place) Put(Goods goods, int stackSize)
    {
        var equal = Stacks.Where(at => at.Value.StacksWith(goods)).Select(at => at.Key).ToList();
        var free = Enumerable.Range(1, Size).Select(place => (ushort)place).Where(place => !Stacks.ContainsKey(place));
        (int left, ushort first) = (goods.Count, 0);
        foreach (ushort place in equal.Concat(free).TakeWhile(_ => left > 0))
        {
            int there = this[place]?.Count ?? 0, added = Math.Min(left, stackSize - there);
            if (added < 1) continue;
            this[place] = goods with { Count = there + added };
            left -= added;
            if (first == 0) first = place;
        }
        return (left, first);
    }

    /// <summary>Takes a number of items from a place. Null if the place holds fewer; then nothing is taken.</summary>
    public Goods? Take(ushort place, int count)
    {
        if (count < 1 || this[place] is not { } stack || stack.Count < count) return null;
        this[place] = stack with { Count = stack.Count - count };
        return stack with { Count = count };
    }
}

[Saved("bag")]
sealed class Bag : ItemStore
{
    public const int FirstSize = 40;

    public Bag() => (Size, Stacks) = (FirstSize, new() { [1] = new(Medicines.HealthPotion, 30), [2] = new(Medicines.ManaPotion, 20) });
}
