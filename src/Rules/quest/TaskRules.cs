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

    /// <summary>Whether a task of this line is one of the day's from the moment in which it is taken, also if it is given up.</summary>
    public static bool CountsWhenTaken(TaskType line) => line is TaskType.TaskType_Daily or TaskType.TaskType_Remain or TaskType.TaskType_Merry
        or TaskType.TaskType_SelkaBonfire or TaskType.TaskType27_HuangBang;

    /// <summary>A task that wants a piece of equipment takes any whose id differs only in the last digit.</summary>
    public static bool SameFamily(uint item, uint wanted) => item / 10 == wanted / 10;
}
