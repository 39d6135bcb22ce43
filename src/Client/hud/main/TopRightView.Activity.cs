/*
 * Counts down a limited-time activity on its button and clears it when the time runs out.
 * SetXianShiData takes the activity and works out the seconds left; FixedUpdate lowers that number
 * once a second and writes it to the label. Below one second FixedUpdate passes null back to
 * SetXianShiData, which hides the button.
 */
using System.Globalization;

namespace Qinglan;

// An activity that runs for a short time, with the time that is left.
partial class TopRightView
{
    [Child("allFunPanel/allFunction/XianShiHuoDong")] Node activity = null!;
    [Child("allFunPanel/allFunction/XianShiHuoDong/Label")] Label activityTime = null!;

    /// <summary>The one that is shown.</summary>
    public ActivitysDataItem? _data;
    public Action? GoToActive;

    int ShengYuTime;
    float loop = 1;

    public void OnTimeActivityBtn(bool show, Action? action)
    {
        activity.Events.Click = ClickXianShiBtn;
        activity.Active = show;
        GoToActive = action;
    }

    public void SetXianShiData(ActivitysDataItem? em)
    {
        if (ReferenceEquals(em, _data)) return;
        _data = em;
        if (em is null)
        {
            (ShengYuTime, GoToActive, activityTime.Text) = (0, null, "");
            activity.Active = false;
        }
        else if (SecondsLeft(em.time) is { } left) ShengYuTime = left;
        Gate.instance.sendNotification(MsgConstant.MAG_FUNCTION_REFRESH);
    }

    public override void FixedUpdate()
    {
        if (_data is null) return;
        if (ShengYuTime < 1)
        {
            SetXianShiData(null);
            return;
        }
        loop -= Time.Delta;
        if (loop > 0) return;
        loop = 1;
        ShengYuTime--;
        // With 3725 seconds left, the count drops to 3724 and the label reads 01:02:04.
        activityTime.Text = $"{ShengYuTime / 3600:D2}:{ShengYuTime / 60 % 60:D2}:{ShengYuTime % 60:D2}";
    }

    /// <summary>Until the end of a time such as "20:00-20:30".</summary>
    static int? SecondsLeft(string time)
    {
        if (time.Split('-') is not [_, var end, ..] || !TimeSpan.TryParse(end, CultureInfo.InvariantCulture, out var until)) return null;
        // At 20:00:00 on the server's clock, "20:00-20:30" gives 1800. After 20:30 the result is
        // negative, which FixedUpdate treats as over.
        return (int)(until - Global.getServetDatime().TimeOfDay).TotalSeconds;
    }

    void ClickXianShiBtn(Node clicked) => FastOpenManager.Open("ui_XianShiQuickActive");
}
