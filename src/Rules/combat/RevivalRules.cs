namespace Rules;

public static class RevivalRules
{
    /// <summary>Crystals for rising on the spot, outside of levels.</summary>
    public const int PriceInField = 10;
}
