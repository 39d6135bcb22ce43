namespace Rules;

public static class BagRules
{
    public const int MostPlaces = 70, PlacesOfDepotPage = 75;
    /// <summary>Sales that can be bought back, and by how much dearer than they were sold.</summary>
    public const int KeptSales = 75, BuyBackFactor = 10;
}
