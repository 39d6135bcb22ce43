namespace Realm;

/// <param name="Week">1 for Monday to 7 for Sunday.</param>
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
        var looked = player.Server.Clock;
        player.Every(SecondsBetweenLooks, () =>
        {
            var now = player.Server.Clock;
            // In a match it would cover the bars of both sides, and a tap on it leads nowhere.
            if (now.Minute != looked.Minute && player.Instance is not Match) Tell(player, row => row.RunsAt(now) && !row.RunsAt(now.AddMinutes(-1)));
            looked = now;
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
