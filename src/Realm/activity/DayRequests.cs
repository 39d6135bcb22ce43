namespace Realm;

static class DayRequests
{
    /// <summary>How often the player can still take part in the activities of the day: there are none to count yet.</summary>
    [Performs(90190001)]
    public static Result TellActivities(Player player, uint first, uint second) => Result.Answered;
}
