namespace Realm;

/// <summary>The apothecary, who sells potions and lets each player draw a free lot of them once a day.</summary>
static class Apothecary
{
    const int Npc = 10000004, Batch = 10;

    /// <summary>The shop's offers of potions for health and for mana, the weakest potion first.</summary>
    static readonly int[] healthOffers = [1001, 1002, 1003, 1051], manaOffers = [1004, 1005, 1006, 1054];
    static readonly ShopCounter counter =
        new(Npc, "白芷药铺", ShopActions.BuyMedicine, [.. healthOffers.Zip(manaOffers).SelectMany(pair => new[] { pair.First, pair.Second }), 1007, 1013]);
    static readonly Counter dailyLot = Counter.Daily("apothecary.lot");

    [Performs(ShopActions.OpenApothecary)]
    public static Result Offer(Player player, uint first, uint second) => counter.Open(player);

    [Performs(ShopActions.BuyMedicine)]
    public static Result Sell(Player player, uint item, uint count) => counter.Sell(player, item, count);

    [Performs(ShopActions.DealLots)]
    public static Result Deal(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        if (player.Counters.Has(dailyLot)) player.Send(ScriptMessages.Notice("今天已经领过了，明天再来吧"));
        else
        {
            player.Send(ScriptMessages.EndTalk());
            player.Send(ScriptMessages.Cards(ShopActions.DrawLot, player.Transient<DealtCards>().Prizes = Prizes(player)));
        }
        return Result.Answered;
    }

    /// <summary>Gives the player the potions under the card that he has turned. The client knows what lies under all cards, so all are worth the
    /// same. It sends this when its cards are turned, and the player may have walked away from the apothecary by then.</summary>
    [Performs(ShopActions.DrawLot)]
    public static Result Reward(Player player, uint card, uint second)
    {
        var dealt = player.Transient<DealtCards>();
        if (card < 1 || card > dealt.Prizes.Length) return Result.Invalid;
        uint prize = dealt.Prizes[card - 1];
        dealt.Prizes = [];
        return player.Claim(dailyLot, [new(prize, Batch)]);
    }

    sealed class DealtCards
    {
        public uint[] Prizes = [];
    }

    static uint[] Prizes(Player player) =>
        [.. new[] { healthOffers, manaOffers, healthOffers, manaOffers }.Select(offers => Strongest(player, offers))];

    /// <summary>Returns the strongest potion of these offers that the player's level lets him drink.</summary>
    static uint Strongest(Player player, int[] offers) =>
        offers.Select(id => Item.Of(player.Server, player.Server.Row<ShopRow>(id)!.ItemId)!).Last(potion => potion.Level <= player.Level).Id;
}
