namespace Realm;

static class ContestHours
{
    /// <summary>Why the player cannot join an activity that is held on some weekdays only; null if he can.</summary>
    public static Result? Refusal(Player player, int activity)
    {
        if (player.Server.Row<ActivityRow>(activity)?.IsOn(player.Server.Clock.DayOfWeek) != true) return Result.NotOpen;
        return player.Duty ?? Activities.Refusal(player, activity);
    }
}
