namespace Realm;

/// <summary>An NPC who sells a few offers of the shop in a small window. The feature that owns the counter answers two actions with it: opening the
/// window and buying.</summary>
/// <param name="Action">The action that the window sends for a purchase, with the item and the count.</param>
/// <param name="Offers">The IDs of the shop's offers. A limited offer is sold one at a time.</param>
sealed record ShopCounter(int Npc, string Title, uint Action, int[] Offers)
{
    public Result Open(Player player)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        var rows = RowsOf(player.Server).Select(offer => $"{offer.ItemId},{(int)offer.Currency},{offer.Price},{Math.Min(offer.Limit, 1)}");
        player.Send(ScriptMessages.EndTalk());
        player.Send(ScriptMessages.Of(ScriptType.OfferQuickly, Action, ShopRules.NoLimit, $"<{Title}>{string.Join('|', rows)}"));
        return Result.Answered;
    }

    public Result Sell(Player player, uint item, uint count)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        if (RowsOf(player.Server).FirstOrDefault(offer => offer.ItemId == item) is not { } offer) return Result.Invalid;
        if (Purchases.Buy(player, offer, (int)count) is not Result.Done and var refusal) return refusal;
        player.Send(ScriptMessages.Of(ScriptType.OfferQuickly, Action, ShopRules.NoLimit, third: 1));
        return Result.Answered;
    }

    IEnumerable<ShopRow> RowsOf(Server server) => Offers.Select(id => server.Row<ShopRow>(id)).OfType<ShopRow>();
}
