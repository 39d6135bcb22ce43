namespace Rules;

/// <summary>Numbers of the server's actions for shops, which the client can request.</summary>
public static class ShopActions
{
    public const uint OpenApothecary = 20000961, BuyMedicine = 20000962, DealLots = 20000964, DrawLot = 20000965,
        GivePrecious = 40000003, OpenDustShop = 80000006, BuyForDust = 80000007, RestockDustShop = 80000008,
        ExchangeCurrency = 90250001;
}
