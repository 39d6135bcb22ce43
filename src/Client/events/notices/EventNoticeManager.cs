using static Qinglan.MsgConstant;

namespace Qinglan;

/// <param name="Time">When it goes away, by the server's clock.</param>
sealed record eventNotice(int Id, uint Time, ActivitysDataItem Data);

/// <summary>Activities that have just begun. Each stands on the main screen for a minute.</summary>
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
        bool isUsedUp = activity.MaxNum != 0 && ActivityCounts.LeftForRow(activity) == 0;
        if (ActivitysManager.Level < activity.level || isThere || isUsedUp) return;
        EventNoticeList[id] = new(id, Global.getServetTime() + Seconds, activity);
    }

    public void ClearEventNotice(int id)
    {
        if (EventNoticeList.Remove(id)) Gate.Send(MSG_EVENTNOTICE_DISPLAY_VIEW);
    }

    public void OpenWindow()
    {
        if (EventNoticeList.Count == 0) return;
        // The strip is part of the main screen: it does not take the permit from the next window.
        if (!UIManager.Instance.isWindowOpen(Window) && UIManager.canOpenWindow)
        {
            UIManager.Instance.openWindowUI(Window, null);
            Gate.Send(MSG_MAIN_UPDATE_FAST);
        }
        Gate.Send(MSG_EVENTNOTICE_DISPLAY_VIEW);
    }

    /// <summary>For scripts.</summary>
    public void SendLuaAskEventNotice() => LuaAction.sendAction(LuaAction.ACTION_GET_EVENT_NOTICES, 0, 0);
}
