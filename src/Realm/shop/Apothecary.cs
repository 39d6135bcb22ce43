namespace Realm;

/// <summary>Sells potions across her counter, and lets everybody draw one lot of them a day.</summary>
static class Apothecary
{
    const int Npc = 10000004, Batch = 10;
    const uint Menu = 20000961, Health = 20000962, Mana = 20000963, Lots = 20000964, Drawn = 20000965;

    /// <summary>Rows of the shop, the weakest potion first.</summary>
    static readonly int[] healthOffers = [1001, 1002, 1003], manaOffers = [1004, 1005, 1006];
    static readonly Counter dailyLot = Counter.Daily("apothecary.lot");

    [Performs(Menu)]
    public static Result Offer(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        player.Send(ScriptMessages.Menu([(Words(healthOffers), Health), (Words(manaOffers), Mana), ("每日赠药", Lots)]));
        return Result.Answered;

        string Words(int[] offers) => Best(player, offers) is var (potion, price) ? $"{potion.Name}×{Batch} {price}金" : "";
    }

    [Performs(Health)]
    public static Result SellHealth(Player player, uint first, uint second) => Sell(player, healthOffers);

    [Performs(Mana)]
    public static Result SellMana(Player player, uint first, uint second) => Sell(player, manaOffers);

    [Performs(Lots)]
    public static Result Deal(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        if (player.Counters.Has(dailyLot)) return Tell(player, "今天已经领过了，明天再来吧");
        player.Send(ScriptMessages.EndTalk());
        player.Send(ScriptMessages.Cards(Drawn, Prizes(player)));
        return Result.Answered;
    }

    /// <summary>The client knows what lies under the cards, so all are worth the same.</summary>
    [Performs(Drawn)]
    public static Result Reward(Player player, uint card, uint second)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        uint[] prizes = Prizes(player);
        if (card < 1 || card > prizes.Length) return Result.Invalid;
        return player.Claim(dailyLot, [new(prizes[card - 1], Batch)]);
    }

    static Result Sell(Player player, int[] offers)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        var (potion, price) = Best(player, offers);
        return player.Exchange([Money.Gold(price)], [new(potion.Id, Batch)]);
    }

    static uint[] Prizes(Player player) => [.. new[] { healthOffers, manaOffers, healthOffers, manaOffers }.Select(offers => Best(player, offers).Potion.Id)];

    /// <summary>The strongest that the player may drink, and what a batch of it costs.</summary>
    static (Item Potion, int Price) Best(Player player, int[] offers) =>
        offers.Select(id => player.Server.Row<ShopRow>(id)!)
            .Select(offer => (Potion: Item.Of(player.Server, offer.ItemId)!, Price: offer.Price * Batch))
            .Last(offer => offer.Potion.Level <= player.Level);

    static Result Tell(Player player, string text)
    {
        player.Send(ScriptMessages.Notice(text));
        return Result.Answered;
    }
}
