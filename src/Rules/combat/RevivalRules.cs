namespace Rules;

/// <summary>Where a defeated player can revive on the spot, and how much it costs.</summary>
public static class RevivalRules
{
    /// <summary>The price of reviving on the spot outside of levels, in crystals.</summary>
    public const int PriceInField = 10;
    const uint Instances = 100_000_000;

    /// <summary>Whether the number of revivals on the spot is limited. This is so in levels and dungeons, where the VIP level decides the
    /// number.</summary>
    public static bool AreCounted(uint map) => map / Instances == 2;
}
