/*
 * Draws the notices held by EventNoticeManager as a strip of icons with a countdown. DisplayView
 * rebuilds the strip whenever the manager's message arrives, and a timer lets each EventNoticItem
 * update its time. An item that has run out, or that the player clicks, removes its notice through
 * the manager, whose message then redraws the strip or closes it if it is empty.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The strip of notices on the main screen.</summary>
sealed class EventNoticeView : UIBase
{
    /// <summary>The distance from one notice to the next, which is placed to its left.</summary>
    const float Step = -68;

    [Child("list/grid")] Node grid = null!;

    public override ViewMediator Register() => new EventNoticeMediator(this);

    public override void OnOpneUI(object? args) => Every(1, 1, CountDown);

    public void DisplayView()
    {
        List<eventNotice> notices = [.. EventNoticeManager.Instance.EventNoticeList.Values];
        if (notices.Count == 0)
        {
            CloseUI();
            return;
        }
        ViewHelper.FormatTemplate(F("list/item"), grid, notices, (notice, position, row) =>
        {
            // The third notice, at position 2, stands at -136.
            row.LocalPosition = new(position * Step, 0, 0);
            row.Get<EventNoticItem>().DisplayItem(notice);
        });
    }

    public void CloseUI() => UIManager.Instance.closeWindow(EventNoticeManager.Window);

    void CountDown()
    {
        // Counts by index and rereads the list's size, because showRMTime may remove a notice
        // during the loop, which would break an enumeration.
        for (int i = 0; i < EventNoticeManager.Instance.EventNoticeList.Count; i++) grid.GetOrNull<EventNoticItem>($"{i}")?.showRMTime();
    }
}

sealed class EventNoticItem : Component
{
    eventNotice _notice = null!;

    /// <summary>
    /// Widened to long before subtracting: a notice for 100 at server time 105 gives -5 and so 0,
    /// where unsigned numbers would wrap round.
    /// </summary>
    int SecondsLeft => ActivitysManager.HasEndedToday(_notice.Data) ? 0 : (int)Math.Max((long)_notice.Time - Global.getServetTime(), 0);

    public void DisplayItem(eventNotice notice)
    {
        _notice = notice;
        Node.Get<Image>("icon").Sprite = notice.Data.icon;
        Node.Get<Label>("name").Text = notice.Data.name;
        // An expired notice is left to the timer, since clearing it here would start another
        // redraw in the middle of DisplayView.
        if (SecondsLeft > 0) showRMTime();
    }

    public void showRMTime()
    {
        if (SecondsLeft > 0) Node.Get<Label>("time").Text = Global.TimeFormat(SecondsLeft, 1);
        else EventNoticeManager.Instance.ClearEventNotice(_notice.Id);
    }

    public override void OnClick()
    {
        // Outside a city or field the notice is kept, so the player can still use it after
        // leaving.
        if (!Global.InMapType(MapCate.City, MapCate.Field, MapCate.Active_Field))
        {
            ViewHelper.DisplayMessageLanguage("eAcitve_Not_In_Right_Screen");
            return;
        }
        var activity = _notice.Data;
        EventNoticeManager.Instance.ClearEventNotice(activity.id);
        ActivitysManager.Instance.OpenWindow(activity);
    }
}

sealed class EventNoticeMediator(EventNoticeView view) : ViewMediator<EventNoticeView>(view, MediatorName.EVENT_NOTICE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_EVENTNOTICE_DISPLAY_VIEW] = _ => View.DisplayView(),
        [MSG_EVENTNOTICE_CLOSE_UI] = _ => View.CloseUI(),
    };
}
