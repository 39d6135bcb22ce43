namespace Realm;

/// <summary>Tries an exchange on copies of a role's bag and purse. The role itself is not changed.</summary>
sealed class ExchangePlan(Server server, Role role)
{
    ItemStore? bag;

    /// <summary>The bag as it would be after the exchange; null if no item is involved.</summary>
    public ItemStore? ChangedBag => bag;
    /// <summary>By how much each currency would change. Gained experience is only in <see cref="Gained"/>.</summary>
    public Dictionary<eGoldType, long> Amounts { get; } = [];
    public List<Goods> Paid { get; } = [];
    public List<(Goods Goods, ushort Place)> Gained { get; } = [];
    /// <summary>The part of the reward that does not fit into the bag.</summary>
    public List<Goods> Overflow { get; } = [];

    ItemStore Bag => bag ??= role.Bag.Copy();

    /// <summary>Tries the exchange. The costs are taken first, so that the places that they free can hold the reward.</summary>
    public Outcome Try(List<Goods> cost, List<Goods> reward, WhenFull whenFull)
    {
        if (cost.Exists(goods => goods.Count < 0) || !reward.TrueForAll(goods => CanBeGiven(server, goods))) return new(Result.Invalid);
        foreach (var goods in cost.Where(goods => goods.Place is not null))
            if (TakeFromPlace(goods.Place!.Value, goods.Count) is { } refusal) return refusal;
        foreach (var kind in cost.Where(goods => goods is { Place: null, Count: > 0 }).GroupBy(goods => (goods.Item, goods.Currency)))
        {
            var ((item, currency), count) = (kind.Key, kind.Sum(goods => (long)goods.Count));
            if (count > int.MaxValue) return new(Result.Invalid);
            if ((currency == eGoldType.none ? TakeItems(item, (int)count) : TakeCurrency(currency, (int)count)) is { } refusal) return refusal;
        }
        foreach (var goods in reward.Where(goods => goods.Count > 0)) Add(goods);
        if (Overflow is [var first, ..] && whenFull == WhenFull.Refuse)
            return new(first.Currency == eGoldType.none ? Result.BagFull : Result.PurseFull);
        return new(Result.Done) { Paid = Paid };
    }

    public static bool CanBeGiven(Server server, Goods goods) =>
        goods.Count == 0 || goods.Count > 0 && (goods.Currency != eGoldType.none || Item.Of(server, goods.Item) is not null);

    long Holding(eGoldType currency) => role.Owns(currency) + Amounts.GetValueOrDefault(currency);

    Outcome? TakeFromPlace(ushort place, int count)
    {
        if (count == 0) return new(Result.Invalid);
        if (Bag[place] is not { } stack) return new(Result.NoSuchItem);
        if (stack.HasExpired(server.UnixTime)) return new(Result.ItemExpired);
        if (Bag.Take(place, count) is not { } taken) return Outcome.Lacking(new(stack.Item, count - stack.Count));
        Paid.Add(taken);
        return null;
    }

    /// <summary>Takes items from the bag: those that expire soonest first, then bound stacks, then small ones.</summary>
    Outcome? TakeItems(uint item, int count)
    {
        var stacks = Bag.Stacks.Where(at => at.Value.Item == item && !at.Value.HasExpired(server.UnixTime))
            .OrderBy(at => (at.Value.Expires == 0, at.Value.Expires, !at.Value.Bound, at.Value.Count)).ToList();
        foreach (var (place, stack) in stacks)
        {
            if (Bag.Take(place, Math.Min(count, stack.Count)) is not { } taken) break;
            Paid.Add(taken);
            count -= taken.Count;
        }
        return count > 0 ? Outcome.Lacking(new(item, count)) : null;
    }

    Outcome? TakeCurrency(eGoldType currency, int amount)
    {
        if (Holding(currency) < amount) return Outcome.Lacking(Money.Of(currency, amount - Holding(currency)));
        Amounts[currency] = Amounts.GetValueOrDefault(currency) - amount;
        Paid.Add(Money.Of(currency, amount));
        return null;
    }

    void Add(Goods goods)
    {
        var currency = goods.Currency;
        if (currency == eGoldType.none) AddItems(goods, Item.Of(server, goods.Item)!);
        else if (currency != eGoldType.exp && Holding(currency) + goods.Count > int.MaxValue) Overflow.Add(goods);
        else
        {
            if (currency != eGoldType.exp) Amounts[currency] = Amounts.GetValueOrDefault(currency) + goods.Count;
            Gained.Add((Money.Of(currency, goods.Count), 0));
        }
    }

    void AddItems(Goods goods, Item item)
    {
        if (item.Type == eItemType.eEquip && goods.Equipment is null) goods = Refining.WithAllRows(server, goods);
        if (item.Lifetime > 0 && goods.Expires == 0) goods = goods with { Expires = server.UnixTime + (uint)item.Lifetime };
        var (left, place) = Bag.Put(goods, item.StackSize);
        if (left < goods.Count) Gained.Add((goods with { Count = goods.Count - left }, place));
        if (left > 0) Overflow.Add(goods with { Count = left });
    }
}
