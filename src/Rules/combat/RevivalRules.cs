namespace Rules;

/// <summary>Where the defeated may rise on the spot, and for how much.</summary>
public static class RevivalRules
{
    /// <summary>Crystals for rising on the spot, outside of levels.</summary>
    public const int PriceInField = 10;
    const uint Instances = 100_000_000;

    /// <summary>In levels and dungeons the VIP level says how often.</summary>
    public static bool AreCounted(uint map) => map / Instances == 2;
}
