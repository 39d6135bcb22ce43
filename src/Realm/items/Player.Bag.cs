namespace Realm;

// How other features give to the player and take from him. His client hears of every change.
sealed partial class Player
{
    /// <summary>Null if the place is empty.</summary>
    public Item? ItemAt(ushort place) => Role.Bag.TryGetValue(place, out var stack) ? Item.Of(Server, stack.Item) : null;

    public bool HasRoomFor(Item item, int count) => item.Currency != eGoldType.none || PlacesFor(item).Sum(at => RoomAt(at, item)) >= count;

    /// <summary>All of them, or none and false if they don't fit. Money goes into the purse.</summary>
    public bool Give(uint id, int count)
    {
        if (count < 1 || Item.Of(Server, id) is not { } item || !HasRoomFor(item, count)) return false;
        if (item.Currency == eGoldType.exp) GainExperience(count);
        else if (item.Currency != eGoldType.none) Earn(item.Currency, count);
        else Stow(item, count);
        return true;
    }

    /// <summary>From one place; false if it holds fewer.</summary>
    public bool TakeAt(ushort place, int count = 1)
    {
        if (count < 1 || !Role.Bag.TryGetValue(place, out var stack) || stack.Count < count) return false;
        if (stack.Count == count) Role.Bag.Remove(place);
        else Role.Bag[place] = stack with { Count = stack.Count - count };
        Send(ItemMessages.Places(Role, [place]));
        return true;
    }

    /// <summary>From wherever they lie, the small stacks first; false if he has fewer.</summary>
    public bool Take(uint item, int count = 1)
    {
        if (count < 1 || Role.Owns(item) < count) return false;
        foreach (var (place, stack) in Role.Bag.Where(at => at.Value.Item == item).OrderBy(at => at.Value.Count).ToList())
        {
            int taken = Math.Min(count, stack.Count);
            if (TakeAt(place, taken)) count -= taken;
        }
        return true;
    }

    public void Earn(eGoldType money, long amount)
    {
        Role.Purse[money] = (int)Math.Min(Role.Owns(money) + amount, int.MaxValue);
        Send(ItemMessages.Purse(Role));
    }

    /// <summary>False if he has less.</summary>
    public bool Pay(eGoldType money, long amount)
    {
        if (amount < 0 || Role.Owns(money) < amount) return false;
        if (amount > 0) Earn(money, -amount);
        return true;
    }

    void Stow(Item item, int count)
    {
        var changed = new List<ushort>();
        int left = count;
        foreach (ushort place in PlacesFor(item).ToList())
        {
            int put = Math.Min(left, RoomAt(place, item));
            if (put < 1) continue;
            Role.Bag[place] = new(item.Id, put + (Role.Bag.GetValueOrDefault(place)?.Count ?? 0));
            changed.Add(place);
            left -= put;
        }
        ItemMessages.Tell(this, changed);
        Send(ItemMessages.Gained(item.Id, count, changed[0]));
        if (Role.Bag.Count >= Role.BagPlaces) Pedlar.Call(this);
    }

    /// <summary>Stacks of its kind are filled before a free place is taken.</summary>
    IEnumerable<ushort> PlacesFor(Item item) => Role.Bag.Where(at => at.Value.Item == item.Id).Select(at => at.Key)
        .Concat(Enumerable.Range(1, Role.BagPlaces).Select(place => (ushort)place).Where(place => !Role.Bag.ContainsKey(place)));

    int RoomAt(ushort place, Item item) => Math.Max(item.StackSize - (Role.Bag.GetValueOrDefault(place)?.Count ?? 0), 0);
}
