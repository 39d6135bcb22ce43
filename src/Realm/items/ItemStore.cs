namespace Realm;

/// <summary>Stacks by place, counted from 1: the bag, or a page of a warehouse. It tells no client.</summary>
class ItemStore
{
    public int Size { get; set; }
    public SortedDictionary<ushort, Goods> Stacks { get; set; } = [];

    public int FreePlaces => Math.Max(Size - Stacks.Count, 0);

    /// <summary>Null for an empty place.</summary>
    public Goods? this[ushort place]
    {
        get => Stacks.GetValueOrDefault(place);
        set
        {
            if (value is { Count: > 0 }) Stacks[place] = value;
            else Stacks.Remove(place);
        }
    }

    /// <summary>For trying something out; <see cref="Stacks"/> can be taken from it afterwards.</summary>
    public ItemStore Copy() => new() { Size = Size, Stacks = new(Stacks) };

    public int CountOf(uint item) => Stacks.Values.Sum(stack => stack.Item == item ? stack.Count : 0);

    /// <summary>Fills equal stacks first, then free places.</summary>
    /// <returns>How many did not fit, and the first place that got any.</returns>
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

    /// <summary>Null, and nothing is taken, if the place holds fewer.</summary>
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
