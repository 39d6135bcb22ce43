namespace Rules;

public static class RedPacketRules
{
    public const int GiverLevel = 40, LeastDiamonds = 100, MostDiamonds = 1000, LeastShares = 20, MostShares = 100, LongestBlessing = 36;

    /// <summary>A random share of up to twice the average, so that early and late takers get the same on average. Every share is at least
    /// 1.</summary>
    public static int NextShare(int diamondsLeft, int sharesLeft, Random dice) => sharesLeft == 1
        ? diamondsLeft
        : 1 + (int)Math.Round(dice.NextDouble() * 2 * (diamondsLeft - sharesLeft) / sharesLeft);
}
