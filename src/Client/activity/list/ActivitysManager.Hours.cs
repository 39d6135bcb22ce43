using System.Globalization;

namespace Qinglan;

// Activities with fixed hours: begins and ends them by the server's clock, and invites the player to them.
partial class ActivitysManager
{
    const uint LongestInvitation = 300;

    /// <summary>The activities that wait for their beginning, the earliest first, and those that run, the earliest end first. Both are null until the
    /// first tick.</summary>
    List<ActivitysDataItem>? _tAcWait, _tAcGoing;
    /// <summary>An activity that has begun while the player was on a map where he may not be invited. He is invited later.</summary>
    ActivitysDataItem? postponed;

    public event Action<object?, ActiveEvent>? _activeEvent;

    /// <summary>Whether the player's map lets him be invited to activities, and shows the button of the running one.</summary>
    public static bool MayInvite => SceneManager.Instance.GetCurMapData() is not { panelRestriction: 1 };

    public bool IsActivityOpen(int activeId) => _tAcGoing?.Exists(vo => vo.id == activeId) == true;
    public static bool BeginsLaterToday(ActivitysDataItem vo) => HoursOf(vo) is var (begin, _) && Global.getServetDatime().TimeOfDay < begin;
    public static bool HasEndedToday(ActivitysDataItem vo) => HoursOf(vo) is var (_, end) && Global.getServetDatime().TimeOfDay >= end;
    public void ClearActivity(int activityID) => _tAcGoing?.RemoveAll(vo => vo.id == activityID);
    public void ClearTimeLimitActiveData() => (_tAcWait, _tAcGoing, postponed) = (null, null, null);

    /// <summary>Whether the player may be invited to the activity at once. If his map forbids it, the invitation is postponed until he leaves the
    /// map.</summary>
    public bool MayInviteNow(ActivitysDataItem vo)
    {
        if (!MayInvite) postponed = vo;
        return MayInvite;
    }

    /// <summary>The seconds for which the player is invited to a running activity. An invitation ends with its activity.</summary>
    public static uint InvitationSeconds(ActivitysDataItem vo) =>
        (uint)Math.Clamp((long)vo.nextCloseTime - Global.getServetTime(), 1, LongestInvitation);

    public void prepareTimeLimitActiveData()
    {
        (_tAcWait, _tAcGoing) = ([], []);
        foreach (var vo in Table.GetAllActivitys().Where(vo => vo.isTimeActive)) Plan(vo);
    }

    public void parseNextActiveTime(ActivitysDataItem vo)
    {
        var (open, close) = NextHours(vo, Global.getServetDatime());
        (vo.nextOpenTime, vo.nextCloseTime) = (Global.ToUnixTimeStamp(open), Global.ToUnixTimeStamp(close));
    }

    /// <summary>The activity's hours of today; if they are over, or the activity is not on today, those of the next day on which it is.</summary>
    public static (DateTime Open, DateTime Close) NextHours(ActivitysDataItem vo, DateTime now)
    {
        var (begin, end) = HoursOf(vo) ?? (TimeSpan.Zero, TimeSpan.FromDays(1));
        var day = now.TimeOfDay >= end ? now.Date.AddDays(1) : now.Date;
        for (int skipped = 0; skipped < 7 && vo.openWeeks?.Contains(day.DayOfWeek) == false; skipped++) day = day.AddDays(1);
        return (day + begin, day + end);
    }

    public void TickTimeActiveOpenOrClose(uint timestamp)
    {
        if (_tAcWait is null)
        {
            prepareTimeLimitActiveData();
            _activeEvent = static (sender, change) => MainView.mainView?.OnActiveOpenOrClose(sender, change);
            _activeEvent += TaskManager.Instance.OnActiveOpenOrClose;
        }
        foreach (var vo in TakeDue(_tAcWait!, vo => vo.nextOpenTime <= timestamp))
        {
            if (timestamp >= vo.nextCloseTime) Plan(vo);
            else Begin(vo);
        }
        foreach (var vo in TakeDue(_tAcGoing!, vo => vo.nextCloseTime <= timestamp))
        {
            _activeEvent?.Invoke(vo, new("close"));
            Plan(vo);
        }
    }

    /// <summary>Offers the player the first running activity that leads to a person, a place or a window: by a button, and once by a
    /// question.</summary>
    public void OpenTimeLimite()
    {
        var main = MainView.mainView;
        if (!main.Exists) return;
        if (main.topRight._data is { } shown && ActivityCounts.IsUsedUp(shown)) main.topRight.SetXianShiData(null);
        if (!MayInvite) return;
        if (postponed is { } begun)
        {
            postponed = null;
            if (IsActivityOpen(begun.id)) main.OnActiveOpenOrClose(begun, new("open"));
        }
        var offered = _tAcGoing?.Find(vo => (vo.begin_guideNPC != 0 || vo.begin_guideMap != 0 || vo.isOpenWindows)
            && Level >= vo.level && !ActivityCounts.IsUsedUp(vo));
        if (offered is null) return;
        if (main.topRight._data?.id != offered.id) main.OfferActivity(offered, () => Join(offered));
        if (offered.isOpenTip) return;
        UIManager.Instance.ShowMessageBox(offered.begin_tips, () => Join(offered), null, InvitationSeconds(offered),
            offered.name, LanguageManager.GetText("btnlabel_join"), "取消");
        offered.isOpenTip = true;
    }

    void Join(ActivitysDataItem activity)
    {
        if (!IsActivityOpen(activity.id))
        {
            ViewHelper.DisplayMessage("活动已结束");
            return;
        }
        var tasks = TaskManager.Instance;
        if (activity.begin_guideNPC != 0) tasks.FindPathByNPC(NPCManager.Instance.getNPCByID((uint)activity.begin_guideNPC));
        if (activity.begin_guideMap != 0) tasks.PursueAIPathFinding(activity.begin_guideMap, activity.begin_guidePos);
        if (!activity.isOpenWindows) return;
        FastOpenManager.Instance.OpenWindow(FunctionName.Event, closeAllUi: true);
        Gate.Send(MsgConstant.MSG_ACTIVE_SWTICHING_TABLE, ActivitysView.TimedTab);
    }

    /// <summary>Removes the activities that are due from the list and returns them. Those above the player's level stay in it. The element after a
    /// removed one is skipped, and so tested at the next tick.</summary>
    static IEnumerable<ActivitysDataItem> TakeDue(List<ActivitysDataItem> list, Predicate<ActivitysDataItem> isDue)
    {
        for (int i = 0; i < list.Count; i++)
        {
            var vo = list[i];
            if (!isDue(vo) || vo.level > Level) continue;
            list.RemoveAt(i);
            yield return vo;
        }
    }

    void Begin(ActivitysDataItem vo)
    {
        _activeEvent?.Invoke(vo, new("open"));
        _tAcGoing!.Add(vo);
        _tAcGoing.Sort((a, b) => a.nextCloseTime.CompareTo(b.nextCloseTime));
    }

    void Plan(ActivitysDataItem vo)
    {
        parseNextActiveTime(vo);
        _tAcWait!.Add(vo);
        _tAcWait.Sort((a, b) => a.nextOpenTime.CompareTo(b.nextOpenTime));
    }

    /// <summary>The time of day at which the activity begins and ends; null if it is open all day.</summary>
    static (TimeSpan Begin, TimeSpan End)? HoursOf(ActivitysDataItem vo)
    {
        if (vo.time is "" or "0") return null;
        if (vo.time.Split('-') is [var from, var to, ..] && TimeOf(from) is { } begin && TimeOf(to) is { } end) return (begin, end);
        Log.Error($"Activity {vo.id} has unreadable hours: {vo.time}");
        return null;
    }

    static TimeSpan? TimeOf(string text) => text.Split(':') is [var h, var m, ..]
        && int.TryParse(h, CultureInfo.InvariantCulture, out int hour) && int.TryParse(m, CultureInfo.InvariantCulture, out int minute)
        ? new(hour, minute, 0) : null;
}
