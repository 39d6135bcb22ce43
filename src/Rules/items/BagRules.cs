namespace Rules;

public static class BagRules
{
    public const int MostPlaces = 70, PlacesOfDepotPage = 75;
    /// <summary>How many sold items can be bought back, and how many times their selling price this costs.</summary>
    public const int KeptSales = 75, BuyBackFactor = 10;
}
