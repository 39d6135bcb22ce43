namespace Realm;

/// <param name="Week">The weekdays of the activity, from 1 for Monday to 7 for Sunday.</param>
[Table("richang")]
sealed record ActivityHoursRow(uint Id, string Time, int[] Week)
{
    public bool RunsAt(DateTime time) =>
        Time != "0" && Week.Contains(((int)time.DayOfWeek + 6) % 7 + 1) && Schedule.Covers($"[*][*][*][*][{Time}]", time);
}

/// <summary>Puts a notice on the main screen when an activity with fixed hours begins.</summary>
static class ActivityNotices
{
    const double SecondsBetweenLooks = 5;

    [OnEnter]
    public static void Watch(Player player)
    {
        if (player.Resident is not null) return;
        var (told, wasAway) = (player.Server.Clock, false);
        player.Every(SecondsBetweenLooks, () =>
        {
            // In a match or a duel the notice would cover the bars of both sides, and a tap on it would lead nowhere. A player who has just left one
            // is still on his way, so he is told at the next look what has begun in the meantime.
            bool isAway = player.Instance is Match or Duel;
            var now = player.Server.Clock;
            if (!isAway && !wasAway && now.Minute != told.Minute)
            {
                Tell(player, row => row.RunsAt(now) && !row.RunsAt(told));
                told = now;
            }
            wasAway = isAway;
        });
    }

    [Performs(EventActions.AskNotices)]
    public static Result TellWhatRuns(Player player, uint first, uint second)
    {
        Tell(player, row => row.RunsAt(player.Server.Clock));
        return Result.Answered;
    }

    static void Tell(Player player, Func<ActivityHoursRow, bool> isNews)
    {
        foreach (var row in player.Server.Rows<ActivityHoursRow>().Where(isNews)) player.Send(ScriptMessages.Of(ScriptType.NoticeActivity, row.Id));
    }
}
