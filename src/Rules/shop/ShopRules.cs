namespace Rules;

public static class ShopRules
{
    /// <summary>Pieces in one purchase, in any shop.</summary>
    public const int MostAtOnce = 99;
    /// <summary>Told as the number that can be bought, where only <see cref="MostAtOnce"/> limits it.</summary>
    public const int NoLimit = 999;
}
