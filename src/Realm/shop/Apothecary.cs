namespace Realm;

/// <summary>Sells potions across her counter, and lets everybody draw one lot of them a day.</summary>
static class Apothecary
{
    const int Npc = 10000004, Reach = 8, Batch = 10;
    const uint Counter = 20000961, Health = 20000962, Mana = 20000963, Lots = 20000964, Drawn = 20000965;

    /// <summary>Rows of the shop, the weakest potion first.</summary>
    static readonly int[] healthOffers = [1001, 1002, 1003], manaOffers = [1004, 1005, 1006];

    [Performs(Counter)]
    public static Result Offer(Player player, uint first, uint second)
    {
        if (!IsNear(player)) return Result.Failed;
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
        if (!IsNear(player)) return Result.Failed;
        if (player.Role.LastLot == Today(player)) return Tell(player, "今天已经领过了，明天再来吧");
        player.Send(ScriptMessages.EndTalk());
        player.Send(ScriptMessages.Cards(Drawn, Prizes(player)));
        return Result.Answered;
    }

    /// <summary>The client knows what lies under the cards, so all are worth the same.</summary>
    [Performs(Drawn)]
    public static Result Reward(Player player, uint card, uint second)
    {
        uint[] prizes = Prizes(player);
        if (player.Role.LastLot == Today(player) || card < 1 || card > prizes.Length) return Result.Failed;
        if (!player.Give(prizes[card - 1], Batch)) return Tell(player, "背包已满");
        player.Role.LastLot = Today(player);
        return Result.Answered;
    }

    static Result Sell(Player player, int[] offers)
    {
        if (!IsNear(player)) return Result.Failed;
        var (potion, price) = Best(player, offers);
        if (!player.HasRoomFor(potion, Batch)) return Tell(player, "背包已满");
        if (!player.Pay(eGoldType.gold, price)) return Tell(player, "金币不足");
        player.Give(potion.Id, Batch);
        return Result.Answered;
    }

    static uint[] Prizes(Player player) => [.. new[] { healthOffers, manaOffers, healthOffers, manaOffers }.Select(offers => Best(player, offers).Potion.Id)];

    /// <summary>The strongest that the player may drink, and what a batch of it costs.</summary>
    static (Item Potion, int Price) Best(Player player, int[] offers) =>
        offers.Select(id => player.Server.Tables["Shop"][id])
            .Select(offer => (Potion: Item.Of(player.Server, (uint)offer.Whole("itemID"))!, Price: offer.Whole("ResourceNum") * Batch))
            .Last(offer => offer.Potion.Level <= player.Level);

    static bool IsNear(Player player) => player.Server.Tables["NPC"].TryGetValue(Npc, out var row)
        && row.Whole("MapID") == player.Role.Place.Map && Spots.Cell(row["PosXZ"]) is var (x, z)
        && Math.Max(Math.Abs(player.X - x), Math.Abs(player.Z - z)) <= Reach;

    static DateOnly Today(Player player) => DateOnly.FromDateTime(player.Server.Clock);

    static Result Tell(Player player, string text)
    {
        player.Send(ScriptMessages.Notice(text));
        return Result.Answered;
    }
}

partial class Role
{
    /// <summary>The day on which it has drawn the apothecary's lot last.</summary>
    public DateOnly LastLot { get; set; }
}
