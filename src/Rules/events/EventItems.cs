namespace Rules;

public static class EventItems
{
    /// <summary>The first blessing of the festival. The other blessings have the item numbers that follow.</summary>
    public const int FirstBlessing = 34000006;
    /// <summary>The item that pays for a turn of the treasure wheel.</summary>
    public const int Spade = 34000013;
}
