namespace Rules;

public static class TaskRules
{
    public const int Exorcist = 1000040;
    /// <summary>How many tasks of the daily line there are in a day, and the row of this line in the list of activities.</summary>
    public const int DailyTasks = 20, DailyActivity = 27;
    /// <summary>The price in crystals for finishing a kill task at once.</summary>
    public const int InstantPrice = 500;
    /// <summary>How many words of 32 bits a message has for the states of the kill tasks.</summary>
    public const int KillTaskWords = 8;

    /// <summary>Whether a task of this line counts as one of the day's tasks as soon as the player accepts it, even if he gives it up.</summary>
    public static bool CountsWhenTaken(TaskType line) => line is TaskType.TaskType_Daily or TaskType.TaskType_Remain or TaskType.TaskType_Merry
        or TaskType.TaskType_SelkaBonfire or TaskType.TaskType27_HuangBang;

    /// <summary>Whether an item is good enough for a task. A task that wants a piece of equipment accepts every piece whose id differs only in the
    /// last digit.</summary>
    public static bool SameFamily(uint item, uint wanted) => item / 10 == wanted / 10;
}
