namespace Rules;

/// <summary>What worshipping the castellan costs and brings.</summary>
public static class WorshipRules
{
    public const int Statue = 1000038, LeastLevel = 43;
    /// <summary>The price of the paid worship in crystals, and the prestige that it gives.</summary>
    public const int Price = 100, Prestige = 100;
    const int DaysThatCount = 5, PercentOfDay = 10;

    public static int Experience(int level) => level * 607 + 17944;
    public static int PaidExperience(int level) => 2 * Experience(level);

    /// <param name="day">How many days in a row the player has worshipped, today included.</param>
    public static int BonusPercent(int day) => Math.Min(day, DaysThatCount) * PercentOfDay;
    public static int BoostedExperience(int level, int day) => (int)(Experience(level) * (1 + Math.Min(day, DaysThatCount) * 0.1));
}
