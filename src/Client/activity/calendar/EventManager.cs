using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The events with a schedule, such as the bosses of the world.</summary>
sealed class EventManager
{
    public const string Window = "ui_event";

    public static EventManager Instance => One<EventManager>.Instance;

    public Dictionary<int, EventVo> DictionaryEvent { get; } = [];
    /// <summary>The IDs of the events, in the order in which they are shown.</summary>
    public List<int> KeyList { get; } = [];
    /// <summary>The event that the player has last asked to join.</summary>
    public EventVo? curActiveVo;

    public void OpenWindow()
    {
        KeyList.Sort();
        FastOpenManager.Open(Window);
        Gate.Send(MSG_EVENT_SHOW);
    }

    public void CloseUI() => UIManager.Instance.closeWindow(Window);

    /// <summary>Stores the state that the server reports for an event.</summary>
    public void SetState(int id, int instance, EventState state)
    {
        if (DictionaryEvent.TryGetValue(id, out var vo))
        {
            (vo.InstanceId, vo.IsServerUpdate, vo.EventStates) = (instance, true, state);
            Gate.Send(MSG_EVENT_UPDATEINFO, vo);
            if (state == EventState.Finish && vo.Type == ActivityType.Boss) BossManager.Instance.UpdateBuffInfo(0);
        }
        EDispatcher.GetInstance().onEventInfo();
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets the reported states, as
    /// an event may have ended meanwhile.</summary>
    public void ForgetStates()
    {
        foreach (var vo in DictionaryEvent.Values) vo.IsServerUpdate = false;
    }

    public void AskJoinActivity(int id)
    {
        if (!DictionaryEvent.TryGetValue(id, out var vo)) ViewHelper.DisplayMessageLanguage("msg_event_not_info");
        else if (vo.EventStates == EventState.NotJoin) ViewHelper.DisplayMessageLanguage("msg_event_not_join");
        else if (vo.EventStates == EventState.Finish) ViewHelper.DisplayMessageLanguage("msg_event_finish");
        // A player who follows his leader may only join events with a boss, as no leader fetches him back from a boss's map.
        else if (vo.Type == ActivityType.Boss || !TeamManager.Instance.BFollowState(true))
        {
            curActiveVo = vo;
            new GCAskJoinActivity(vo.InstanceId).Send();
        }
    }
}

sealed class GCAskJoinActivity(int ActivityID) : ClientRequest(eC2GType.C2G_AskJoinActivity)
{
    protected override void Write(FrameWriter w) => w.I32(ActivityID);
}

abstract class EventStateMessage(EventState state) : ServerMessage
{
    int eventId, instanceId;

    protected override void Read(ref FrameReader r) => (eventId, instanceId) = (r.I32(), r.I32());
    protected override void Apply() => EventManager.Instance.SetState(eventId, instanceId, state);
}

[ServerMessage(eG2CType.GSNotifyWorldBossOpen)]
sealed class GSNotifyWorldBossOpen() : EventStateMessage(EventState.Join);

[ServerMessage(eG2CType.GSNotifyActivityClose)]
sealed class GSNotifyActivityClose() : EventStateMessage(EventState.Finish);
