namespace Rules;

public static class ShopRules
{
    /// <summary>How many pieces can be bought at once, in any shop.</summary>
    public const int MostAtOnce = 99;
    /// <summary>Sent as the number of pieces that can be bought, if only <see cref="MostAtOnce"/> limits it.</summary>
    public const int NoLimit = 999;
}
