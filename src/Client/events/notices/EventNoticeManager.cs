using static Qinglan.MsgConstant;

namespace Qinglan;

/// <param name="Time">The server time at which the notice disappears.</param>
sealed record eventNotice(int Id, uint Time, ActivitysDataItem Data);

/// <summary>Notices of activities that have just begun. Each is shown on the main screen for a minute, unless its activity ends before.</summary>
sealed class EventNoticeManager
{
    public const string Window = "ui_main_event";
    const uint Seconds = 60;

    public static EventNoticeManager Instance => One<EventNoticeManager>.Instance;

    public OrderedDictionary<int, eventNotice> EventNoticeList { get; } = [];

    public void AddEventNotice(int id)
    {
        if (ActivitysManager.Table.GetAllActivitys().FirstOrDefault(row => row.id == id) is not { } activity) return;
        bool isThere = activity.mapId != 0 && activity.mapId == CharacterPlayer.character_property.getServerMapID();
        if (ActivitysManager.Level < activity.level || isThere || ActivityCounts.IsUsedUp(activity)) return;
        EventNoticeList[id] = new(id, Global.getServetTime() + Seconds, activity);
    }

    public void ClearEventNotice(int id)
    {
        if (EventNoticeList.Remove(id)) Gate.Send(MSG_EVENTNOTICE_DISPLAY_VIEW);
    }

    public void OpenWindow()
    {
        if (EventNoticeList.Count == 0) return;
        // The strip of notices is part of the main screen, so it opens only while no window covers the world. Opening it in this way does not use up
        // the permission to open a window, which the player's next window needs.
        if (!UIManager.Instance.isWindowOpen(Window) && UIManager.canOpenWindow && UIManager.Instance.WorldInSight)
        {
            UIManager.Instance.openWindowUI(Window, null);
            Gate.Send(MSG_MAIN_UPDATE_FAST);
        }
        Gate.Send(MSG_EVENTNOTICE_DISPLAY_VIEW);
    }

    /// <summary>Called each second. While the strip of notices is closed, their remaining time stands still. They are shown again as soon as the
    /// player is in a city or a field, and no window covers the world.</summary>
    public void ShowHeld()
    {
        if (EventNoticeList.Count == 0 || UIManager.Instance.isWindowOpen(Window)) return;
        foreach (var notice in EventNoticeList.Values.ToArray())
            if (ActivitysManager.HasEndedToday(notice.Data) || ActivityCounts.IsUsedUp(notice.Data)) EventNoticeList.Remove(notice.Id);
            else EventNoticeList[notice.Id] = notice with { Time = notice.Time + 1 };
        if (Global.InMapType(MapCate.City, MapCate.Field, MapCate.Active_Field)) OpenWindow();
    }

    /// <summary>Used by scripts: asks the server for the notices.</summary>
    public void SendLuaAskEventNotice() => LuaAction.sendAction(LuaAction.ACTION_GET_EVENT_NOTICES, 0, 0);
}
