/*
 * Lists the scheduled events as rows made from a template and keeps each row's button in step with
 * its event's state. MSG_EVENT_SHOW reaches the mediator, which has Show lay out the rows in the
 * order of the manager's KeyList, while MSG_EVENT_UPDATEINFO redraws a single row through
 * UpdateInfo. A click on a row's button sends MSG_EVENT_ASKJOIN with the number of the row's node,
 * which the mediator hands to AskJoinActivity.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The list of events with their hours. Each row's node is named by the ID of its event.</summary>
sealed class EventView : UIBase
{
    const int HEIGHT = -115;

    [Child("eventlist")] Node list = null!;
    [Child("eventlist/temp")] Node _temp = null!;

    DateTime shownOn;

    public override ViewMediator Register() => new EventMediator(this);

    /// <summary>Shows all events anew at midnight, as their states hold for one day only.</summary>
    public override void LateUpdate()
    {
        // Before the first Show, shownOn is default and nothing is sent. Show moves it to the new
        // date, which ends the sending until the next midnight.
        if (shownOn != default && shownOn != Global.getServetDatime().Date) Gate.Send(MSG_EVENT_SHOW);
    }

    public void Show(List<int> ids, Dictionary<int, EventVo> events)
    {
        shownOn = Global.getServetDatime().Date;
        foreach (var (index, vo) in ids.Select(id => events[id]).Index())
        {
            // Looking for the row by ID first lets a repeated Show reuse it. The third row, index
            // 2, lies at 2 * -115 = -230.
            var row = list.FindOrNull($"{vo.Id}") ?? ViewHelper.AddItemTemplateObject(_temp, list, vo.Id);
            row.LocalPosition = new(0, index * HEIGHT, 0);
            row.Get<Image>("icon").Sprite = vo.Icon;
            row.Get<Label>("name").Text = vo.Name;
            row.Get<Label>("eventaward/time").Text = vo.Award;
            row.Get<Label>("eventtime/time").Text = HoursText(vo.Schedule);
            UpdateInfo(vo);
        }
    }

    public void UpdateInfo(EventVo vo)
    {
        // A state can be reported for an event that has no row yet; Show reads the state itself
        // later.
        if (list.FindOrNull($"{vo.Id}") is not { } row) return;
        var state = vo.EventStates;
        row.Get<Label>("btn/Label").Text = state switch { EventState.Join => "加入", EventState.NotJoin => "未开启", _ => "已结束" };
        row.Get<Image>("btn").Grey = state != EventState.Join;
    }

    public static string HoursText(List<SActivityTime> schedule) => string.Join(',', schedule.Select(rule => rule.kDayTime)
        .Select(hours => $"{hours.u8BeginHour:00}:{hours.u8BeginMinute:00}-{hours.u8EndHour:00}:{hours.u8EndMinute:00}"));
}

sealed class EventMediator(EventView view) : ViewMediator<EventView>(view, MediatorName.EVENT_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_EVENT_SHOW] = _ => View.Show(EventManager.Instance.KeyList, EventManager.Instance.DictionaryEvent),
        [MSG_EVENT_UPDATEINFO] = With<EventVo>(View.UpdateInfo),
        [MSG_EVENT_ASKJOIN] = With<int>(EventManager.Instance.AskJoinActivity),
    };
}

sealed class BtnEventMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = EventManager.Instance.CloseUI,
        ["btn"] = () => Gate.Send(MSG_EVENT_ASKJOIN, Node.Parent.Number()),
    };
}
