namespace Rules;

public static class TaskRules
{
    public const int Exorcist = 1000040;
    /// <summary>Tasks of the daily line in one day, and its row in the list of activities.</summary>
    public const int DailyTasks = 20, DailyActivity = 27;
    /// <summary>Ingots for finishing a kill task at once.</summary>
    public const int InstantPrice = 500;
    /// <summary>Words of 32 bits in which the states of the kill tasks are told.</summary>
    public const int KillTaskWords = 8;

    /// <summary>A task that wants a piece of equipment takes any whose id differs only in the last digit.</summary>
    public static bool SameFamily(uint item, uint wanted) => item / 10 == wanted / 10;
}
