using System.Globalization;

namespace Qinglan;

// An activity that runs for a short time, with the time that is left.
partial class TopRightView
{
    [Child("allFunPanel/allFunction/ XianShiHuoDong")] Node activity = null!;
    [Child("allFunPanel/allFunction/ XianShiHuoDong/Label")] Label activityTime = null!;

    /// <summary>The activity whose button is shown; null for none.</summary>
    public ActivitysDataItem? _data;
    public Action? GoToActive;

    /// <summary>When the activity ends, in Unix seconds of the server's clock.</summary>
    long end;
    /// <summary>The seconds until then, as the label shows them.</summary>
    int ShengYuTime;

    public void OnTimeActivityBtn(bool show, Action? action)
    {
        activity.Active = show;
        GoToActive = action;
    }

    public void SetXianShiData(ActivitysDataItem? em)
    {
        if (ReferenceEquals(em, _data)) return;
        _data = em;
        if (em is null)
        {
            (end, ShengYuTime, GoToActive, activityTime.Text) = (0, 0, null, "");
            activity.Active = false;
        }
        else
        {
            if (em.icon.Length > 0) activity.Get<Image>().Sprite = em.icon;
            ShengYuTime = SecondsLeft(em.time) ?? ShengYuTime;
            end = Global.getServetTime() + ShengYuTime;
        }
        Gate.instance.sendNotification(MsgConstant.MAG_FUNCTION_REFRESH);
    }

    public override void FixedUpdate() => UpdateLabel();

    public void UpdateLabel()
    {
        if (_data is null) return;
        int left = (int)(end - Global.getServetTime());
        if (left < 1)
        {
            SetXianShiData(null);
            return;
        }
        if (left == ShengYuTime) return;
        ShengYuTime = left;
        activityTime.Text = $"{ShengYuTime / 3600:D2}:{ShengYuTime / 60 % 60:D2}:{ShengYuTime % 60:D2}";
    }

    /// <summary>The seconds until the end of a period such as "20:00-20:30".</summary>
    static int? SecondsLeft(string time)
    {
        if (time.Split('-') is not [_, var end, ..] || end.Split(':') is not [var h, var m, ..]
            || !int.TryParse(h, CultureInfo.InvariantCulture, out int hour) || !int.TryParse(m, CultureInfo.InvariantCulture, out int minute)) return null;
        var now = Global.getServetDatime();
        return (hour - now.Hour) * 3600 + (minute - now.Minute) * 60 - now.Second;
    }

    static void ClickXianShiBtn(Node clicked) => FastOpenManager.Open(UiNameConst.ui_XianShiQuickActive, closeOthers: true);
}
