/*
 * Checks two calculations against fixed moments: NextHours, which finds when an activity next
 * opens and closes, and CheckEventState, which tells whether an event is over. The rows give
 * hours, weekdays and moments as text, and At turns the moments into dates.
 */
using System.Globalization;

namespace Client.Tests;

public class ActivityHoursTests
{
    // All dates are in a January whose fifth day is a Monday.
    [Theory]
    [InlineData("20:00-24:00", "", "05 10:00", "05 20:00", "06 00:00")]
    [InlineData("12:00-13:00", "1,3", "07 14:00", "12 12:00", "12 13:00")]
    [InlineData("12:00-13:00", "1,3", "06 09:00", "07 12:00", "07 13:00")]
    [InlineData("12:00-13:00", "0", "11 13:00", "18 12:00", "18 13:00")]
    [InlineData("12:00-13:00", "", "05 12:59", "05 12:00", "05 13:00")]
    [InlineData("0", "2", "05 10:00", "06 00:00", "07 00:00")]
    public void The_next_hours_are_those_that_have_not_ended(string hours, string days, string now, string open, string close)
    {
        // An empty text becomes null, which means no limit to certain weekdays. The numbers are
        // those of DayOfWeek, with 0 for Sunday: at 13:00 on Sunday the 11th the hours are just
        // over, so the 18th follows.
        var activity = new ActivitysDataItem { time = hours, openWeeks = days == "" ? null : [.. Cells.Ints(days).Select(day => (DayOfWeek)day)] };
        Assert.Equal((At(open), At(close)), ActivitysManager.NextHours(activity, At(now)));
    }

    [Theory]
    [InlineData("[*][*][*][*][12:20-12:50]", "05 12:10", false)]
    [InlineData("[*][*][*][*][12:00-12:30]", "05 13:05", true)]
    [InlineData("[*][*][*][*][12:00-12:30];[*][*][*][*][20:00-20:30]", "05 14:00", false)]
    [InlineData("[*][*][*][*][12:00-12:30]", "05 12:30", true)]
    [InlineData("[*][*][*][1,3,5][12:00-12:30]", "05 23:00", true)]
    [InlineData("[*][*][*][1,3,5][12:00-12:30]", "06 23:00", false)]
    [InlineData("[2015][*][*][*][12:00-12:30]", "05 10:00", true)]
    public void An_event_has_ended_or_not_begun_until_the_server_opens_it(string schedule, string now, bool ended)
    {
        var vo = new EventVo();
        DataReadEvent.SplitStringByColon(schedule, vo.Schedule);
        // The end no longer belongs to the event: at 12:30 the hours 12:00-12:30 are over. On
        // Tuesday the 6th a schedule for days 1, 3 and 5 gives NotJoin even at 23:00.
        Assert.Equal(ended ? EventState.Finish : EventState.NotJoin, vo.CheckEventState(At(now)));
    }

    static DateTime At(string dayAndTime) => DateTime.Parse($"2026-01-{dayAndTime}", CultureInfo.InvariantCulture);
}
