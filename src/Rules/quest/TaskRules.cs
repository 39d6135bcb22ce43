namespace Rules;

public static class TaskRules
{
    /// <summary>Tasks of the daily line in one day.</summary>
    public const int DailyTasks = 20;

    /// <summary>A task that wants a piece of equipment takes any whose id differs only in the last digit.</summary>
    public static bool SameFamily(uint item, uint wanted) => item / 10 == wanted / 10;
}
