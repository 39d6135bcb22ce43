namespace Rules;

public static class RechargeRules
{
    public const int DiamondsPerYuan = 10;
    /// <summary>Products that do more than give items.</summary>
    public const int MonthCard = 1, LifetimeCard = 2, GrowthFund = 6, WhiteMember = 16, PurpleMember = 17;
    /// <summary>The first row of the growth fund that pays.</summary>
    public const int FirstFundStep = 2;
}
