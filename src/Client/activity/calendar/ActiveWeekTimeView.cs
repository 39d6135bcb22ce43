/*
 * Fills the calendar when its window opens: one row for each hour of the config table, in order of
 * ID, with seven cells. ShowHour stores in each cell the activity whose details a click shows.
 * MarkToday, handed to FollowDay, highlights the column of the server's current day.
 */
namespace Qinglan;

/// <summary>The week's calendar: which activity is on at which hour of each day.</summary>
sealed class ActiveWeekTimeView : UIBase
{
    public const string Window = "ui_weekTime";
    const int WEEKDAY = 7;

    [Child("Grid")] Node grid = null!;
    [Child("temp")] Node template = null!;

    public override void OnOpneUI(object? args)
    {
        List<WeekTimeData> hours = [.. ConfigDataManager.GetInstance().GetActiveWeekTime().GetAllActivitysWeek().OrderBy(row => row.id)];
        ViewHelper.FormatTemplate(template, grid, hours, (WeekTimeData hour, Node row) => ShowHour(hour, row));
        FollowDay(MarkToday);
    }

    void MarkToday()
    {
        for (int day = 0; day < WEEKDAY; day++)
        {
            // DayOfWeek counts from Sunday as 0 to Saturday as 6, so the nodes week_top/0 and
            // selectEffect/0 stand for Sunday.
            bool today = day == (int)Global.getServetDatime().DayOfWeek;
            F<Image>($"week_top/{day}").Sprite = "BTN_beibaolanxuanzeqiehuananniu_" + (today ? "xuanzhong" : "ZC");
            F($"selectEffect/{day}").Active = today;
        }
    }

    static void ShowHour(WeekTimeData hour, Node row)
    {
        row.Get<Label>("time/Label").Text = hour.time;
        for (int day = 1; day <= WEEKDAY; day++)
        {
            // The cells are named 1 to 7 but the list counts from 0: cell 3 takes the third entry,
            // index 2. A list that is too short gives the default ID instead of an exception.
            var activity = ActivitysManager.Table.getActivitysData(hour.activity_id.ElementAtOrDefault(day - 1));
            var cell = row.Find($"{day}");
            (cell.Get<Label>().Text, cell.Get<ActiveWeekItem>().Activity) = (activity.name, activity);
        }
    }
}

/// <summary>A cell of the week's calendar.</summary>
sealed class ActiveWeekItem : Component
{
    public ActivitysDataItem? Activity { get; set; }

    public override void OnClick()
    {
        UIManager.canOpenWindow = true;
        // A cell that ShowHour has not filled has no activity, and a click on it shows no details.
        if (Activity is not null) ActivitysManager.ShowDetails(Activity);
    }
}
