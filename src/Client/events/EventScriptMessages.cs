/*
 * Passes the server's script messages to the managers of three kinds of event: that of a new
 * server, festivals, and that of merged servers. The table in All pairs a script type with its
 * handler, and the meaning of param2 to param5 depends on the handler. A Begin message clears its
 * manager first, so the messages with pages and rows must follow it, or what they brought is lost.
 * EndEvent then drops the event and closes its window.
 */
namespace Qinglan;

/// <summary>What the server tells of the events of a new server, of festivals and of merged servers.</summary>
sealed class EventScriptMessages : Entries<ScriptMessage>
{
    static KaiFuYouLiManager Opening => KaiFuYouLiManager.Instance;
    static JieRiHuoDongManager Festival => JieRiHuoDongManager.Instance;
    static HeFuHuoDongManager Merge => HeFuHuoDongManager.Instance;

    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.NoticeActivity, Notice),
        new(ScriptType.BeginOpening, BeginOpening),
        new(ScriptType.AddOpeningPage, AddOpeningPage),
        new(ScriptType.AddOpeningRow, m => Opening.ReceiveKaiFuYouLiData(m.param2, m.param3, m.param4, m.param5, m.text)),
        new(ScriptType.BeginFestival, BeginFestival),
        new(ScriptType.AddFestivalPage, AddFestivalPage),
        new(ScriptType.AddFestivalRow, m => Festival.ReceiveKaiFuYouLiData(m.param2, m.param3, m.param4, m.param5, m.text)),
        new(ScriptType.BeginMerge, BeginMerge),
        new(ScriptType.AddMergePage, m => Merge.ReceivePageButtonNameAndDesc(m.param2, m.param3, m.param4, m.param5, m.text)),
        new(ScriptType.AddMergeRow, m => Merge.ReceivePageInfo(m.param2, m.param3, m.param4, m.param5, m.text)),
        new(ScriptType.EndEvent, End),
        new(ScriptType.PlayFestival, _ => Gate.Send(MsgConstant.MSG_PLAYHECHEFFECT)),
    ];

    /// <summary>Ends an event: 1 is that of the new server, 2 the festival, 3 that of the merged servers.</summary>
    static void End(NotifyClientLuaMsg m)
    {
        // The festival loses just its login flag here: its lines stay in the manager until the
        // next BeginFestival clears them. Numbers other than 1 and 2 count as merged servers, both
        // here and in the switch below, so a new kind of event needs a case in both.
        if (m.param2 == 1) FastOpenManager.Instance.IsLogin_KaiFuYouLi = false;
        else if (m.param2 == 2) FastOpenManager.Instance.IsLogin_JieRiHuoDong = false;
        else Merge.Clear();
        UIManager.Instance.closeWindow(m.param2 switch
        {
            1 => UiNameConst.ui_kaiFuYouLi,
            2 => JieRiHuoDongManager.Window,
            _ => HeFuHuoDongManager.Window,
        });
        Gate.Send(MsgConstant.MAG_FUNCTION_REFRESH);
    }

    static void Notice(NotifyClientLuaMsg m)
    {
        // A notice that comes at such a time is dropped, not queued.
        if (Scenes.Current == "Loading" || Global.InMapType(MapCate.Arena)) return;
        EventNoticeManager.Instance.AddEventNotice((int)m.param2);
        EventNoticeManager.Instance.OpenWindow();
    }

    static void BeginOpening(NotifyClientLuaMsg m)
    {
        var today = Global.getServetDatime().Date;
        Opening.clearKaiFuYouLi();
        FastOpenManager.Instance.IsLogin_KaiFuYouLi = true;
        Opening.requestOpenKaiFuYouLiWndActionID = m.param3;
        Opening.kaiFuYouLiLeftTime = (int)m.param4 - 1;
        // The date has its time cut off, so this is the next midnight: 14:30 on the 5th gives
        // 00:00 on the 6th.
        Opening.kaiFuYouLiEndDate = today.AddDays(1);
        Gate.instance.sendNotification(MsgConstant.MAG_FUNCTION_REFRESH);
    }

    static void AddOpeningPage(NotifyClientLuaMsg m)
    {
        var page = new StringStruct((int)m.param5, m.text);
        // StringStruct is a record and compares by value, so a page sent twice is kept once, while
        // the same id with another text is added as a further page.
        if (!Opening.kaiFuYouLiStruct.Contains(page)) Opening.kaiFuYouLiStruct.Add(page);
        Opening.requestChangePageActionID = m.param2;
        Opening.requestBuyItemActionID = m.param3;
    }

    static void BeginFestival(NotifyClientLuaMsg m)
    {
        Festival.clearJieRiHuoDong();
        // Has to follow the clearing, which sets isNotifyHuoDong to false.
        Festival.isNotifyHuoDong = FastOpenManager.Instance.IsLogin_JieRiHuoDong = true;
        Festival.requestOpenJieRiHuoDongWndActionID = m.param2;
        Announce(MsgConstant.MSG_JIERIHUODONG_NOTIFY);
    }

    static void AddFestivalPage(NotifyClientLuaMsg m)
    {
        Festival.GetJieRiHuoDongPageButtonsData(Festival.jieRiHuoDongPageButtons, m.param2, m.param3, m.param4, m.param5, m.text);
        Festival.requestChangePageActionID = m.param2;
        Festival.requestBuyLiBaoActionID = m.param3;
    }

    static void BeginMerge(NotifyClientLuaMsg m)
    {
        Merge.Clear();
        Merge.requestOpenHeFuHuoDongWnd = m.param2;
        Merge.isJingYanJiaBeiNotify = Merge.IsLogin_HeFuHuoDong = true;
        Announce(MsgConstant.MSG_HEFUHUODONG_NOTIFY);
    }

    static void Announce(int notification)
    {
        // The callers set their flags before they call this, so that listeners find the new state.
        Gate.instance.sendNotification(MsgConstant.MAG_FUNCTION_REFRESH);
        Gate.instance.sendNotification(notification);
    }
}
