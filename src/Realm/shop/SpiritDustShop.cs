namespace Realm;

/// <summary>The shop for spirit dust. Each day it sells another choice of its offers, each of them once. For diamonds the player can buy them
/// again.</summary>
static class SpiritDustShop
{
    const uint Listed = 0, Bought = 1, Restocked = 2;
    const int Shelves = 8, RefreshPrice = 20;
    const Result NothingToRestock = (Result)(-99990253);

    [Performs(ShopActions.OpenDustShop)]
    public static Result Open(Player player, uint first, uint second)
    {
        var products = Stock(player).Select(offer => $"{offer.ItemId},1,0,{offer.Price},{player.Counters[offer.Taken]}");
        player.Send(ScriptMessages.Of(ScriptType.Barter, ShopActions.BuyForDust, Listed, string.Join('|', products.Prepend("每日零点"))));
        return Result.Answered;
    }

    [Performs(ShopActions.BuyForDust)]
    public static Result Buy(Player player, uint item, uint second)
    {
        if (Stock(player).Find(offer => offer.ItemId == item) is not { } offer) return Result.NoSuchItem;
        if (player.Counters.Has(offer.Taken)) return Purchases.SoldOut;
        if (player.Claim(offer.Taken, [offer.Goods], cost: [Money.Of(offer.Currency, offer.Price)]) is { Refused: true } refusal) return refusal;
        player.Send(ScriptMessages.Of(ScriptType.Barter, ShopActions.BuyForDust, Bought, $"{item}"));
        player.Finish(Deed.Purchase, (int)item);
        return Result.Answered;
    }

    [Performs(ShopActions.RestockDustShop)]
    public static Result Restock(Player player, uint first, uint second)
    {
        var sold = Stock(player).FindAll(offer => player.Counters.Has(offer.Taken));
        if (sold.Count == 0) return NothingToRestock;
        if (player.Pay(Money.Diamonds(RefreshPrice)) is { Refused: true } refusal) return refusal;
        foreach (var offer in sold) player.Counters.Add(offer.Taken, -1);
        player.Send(ScriptMessages.Of(ScriptType.Barter, ShopActions.BuyForDust, Restocked));
        return Result.Answered;
    }

    /// <summary>Returns the player's offers of today. They follow from his role and the day, so nothing needs to be saved.</summary>
    static List<TokenOffer> Stock(Player player)
    {
        TokenOffer[] offers = [.. player.Server.Rows<TokenOffer>().Where(offer => offer.Currency == eGoldType.spiritDust)];
        new Random(player.Server.Today.DayNumber + (int)player.Role.Id).Shuffle(offers);
        return [.. offers.Take(Shelves).OrderBy(offer => offer.Price)];
    }
}
