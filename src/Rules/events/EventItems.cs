namespace Rules;

public static class EventItems
{
    /// <summary>The blessings of the festival have consecutive numbers.</summary>
    public const int FirstBlessing = 34000006;
    /// <summary>Pays for a turn of the treasure wheel.</summary>
    public const int Spade = 34000013;
}
