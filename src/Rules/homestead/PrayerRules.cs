namespace Rules;

public static class PrayerRules
{
    /// <summary>The omens are buffs of consecutive numbers.</summary>
    public const int FirstOmen = 160101;
}
