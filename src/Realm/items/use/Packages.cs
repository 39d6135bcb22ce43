namespace Realm;

/// <param name="Choices">The items of which the player picks one for each chest. If there are none, the chest gives its row of the loot
/// table.</param>
[Table("Item")]
sealed record ChestRow(Goods[] Choices = null!, int MaxUseNum = 0);

/// <summary>The chest whose choices the player was shown last.</summary>
sealed class ChestOffer
{
    public uint Chest;
}

/// <summary>Items that hold other items.</summary>
static class Packages
{
    const int MostChests = 99;
    const Result NothingChosen = (Result)(-99990164);

    [Uses(eItemType.ePacks), Uses(eItemType.eProduce)]
    public static Result Open(Player player, ItemUse use)
    {
        if (player.Server.Row<ChestRow>(use.Item.Id) is { Choices.Length: > 0 } chest) return OfferChoice(player, use.Item.Id, chest);
        if (player.Server.Row<LootRow>(use.Item.Loot) is not { } loot) return Result.Invalid;
        bool bound = player.Role.Bag[use.Place]!.Bound;
        return player.Exchange([use.Cost], loot.Goods.Select(goods => (bound ? goods with { Bound = true } : goods).Times(use.Count)));
    }

    [Performs(ItemActions.Choose)]
    public static Result Choose(Player player, uint item, uint count)
    {
        uint offered = player.Transient<ChestOffer>().Chest;
        if (player.Server.Row<ChestRow>(offered) is not { } chest || count < 1 || count > MostAtOnce(chest)) return Result.Invalid;
        if (Array.Find(chest.Choices, choice => choice.Item == item) is not { } chosen) return NothingChosen;
        Goods[] cost = [new(offered, (int)count)];
        int bound = player.CanExchange(cost, []).BoundOf(offered);
        // Bound and unbound items need a place each. If the bag has room for only one stack, the other one comes by mail.
        var whenFull = player.CanExchange(cost, [chosen.Times(count) with { Bound = bound > 0 }]).Done ? WhenFull.Mail : WhenFull.Refuse;
        var outcome = player.Exchange(cost, [chosen.Times(bound) with { Bound = true }, chosen.Times(count - bound)], whenFull);
        if (outcome.Done && Item.Of(player.Server, item) is { Type: eItemType.eEquip or eItemType.eProduce })
            player.Send(ItemScriptMessages.Offer(player.Role.Bag.Stacks.Last(at => at.Value.Item == item).Key));
        return outcome;
    }

    static Result OfferChoice(Player player, uint id, ChestRow chest)
    {
        player.Transient<ChestOffer>().Chest = id;
        player.Send(ItemScriptMessages.Choice(ItemActions.Choose, id, MostAtOnce(chest), chest.Choices.Select(choice => choice.Item)));
        return Result.Answered;
    }

    static int MostAtOnce(ChestRow chest) => chest.MaxUseNum > 0 ? chest.MaxUseNum : MostChests;
}
