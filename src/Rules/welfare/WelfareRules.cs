namespace Rules;

public static class WelfareRules
{
    /// <summary>A row of the public data: the price of signing in for a day that was missed.</summary>
    public const int MakeUpPriceSetting = 3600002;
    /// <summary>From this level on, missed activities can be retrieved.</summary>
    public const int RetrievalLevel = 40;
    /// <summary>The ticket that pays for making up for a missed activity in full.</summary>
    public const int RetrievalTicket = 10001201;
}
