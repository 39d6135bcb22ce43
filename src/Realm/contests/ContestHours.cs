namespace Realm;

/// <param name="Weekdays">Monday is 1, Sunday 7.</param>
[Table("richang")]
sealed record ContestDaysRow([Column("Week")] int[] Weekdays = null!);

static class ContestHours
{
    /// <summary>Why he cannot join an activity that is held on some weekdays only; null if he can.</summary>
    public static Result? Refusal(Player player, int activity)
    {
        int today = (int)player.Server.Clock.DayOfWeek;
        if (player.Server.Row<ContestDaysRow>(activity)?.Weekdays.Any(day => day % 7 == today) != true) return Result.NotOpen;
        return player.IsEscorting ? Escorts.IsUnderWay : Activities.Refusal(player, activity);
    }
}
