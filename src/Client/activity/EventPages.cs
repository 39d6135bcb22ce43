namespace Qinglan;

// The events that the server's scripts run. Until their windows are there, they only keep what they are told.

/// <summary>A numbered text, such as the name of a page.</summary>
sealed record StringStruct(int Id, string Value);

/// <summary>The feast of a new server.</summary>
[Unbuilt]
sealed class KaiFuYouLiManager
{
    public static KaiFuYouLiManager Instance => One<KaiFuYouLiManager>.Instance;

    public readonly List<StringStruct> kaiFuYouLiStruct = [];
    public readonly List<ScriptPage> Pages = [];
    public uint requestOpenKaiFuYouLiWndActionID, requestChangePageActionID, requestBuyItemActionID;
    /// <summary>Days after today, and the last day counted from the first of this month.</summary>
    public int kaiFuYouLiLeftTime, kaiFuYouLiEndTime;
    public DateTime kaiFuYouLiEndDate;

    public void ReceiveKaiFuYouLiData(uint p2, uint p3, uint p4, uint p5, string text) => Pages.Add(new(p2, p3, p4, p5, text));

    public void clearKaiFuYouLi()
    {
        kaiFuYouLiStruct.Clear();
        Pages.Clear();
    }

    public bool isTimeEnd, checkLeftTime;
    public int actionPageType;

    [Unbuilt] public bool CheckNotifyState() => false;
    [Unbuilt] public void openWindow() => FastOpenManager.Open(UiNameConst.ui_kaiFuYouLi);
}

/// <summary>A festival.</summary>
[Unbuilt]
sealed class JieRiHuoDongManager
{
    public static JieRiHuoDongManager Instance => One<JieRiHuoDongManager>.Instance;

    public readonly List<ScriptPage> jieRiHuoDongPageButtons = [], Pages = [];
    public uint requestOpenJieRiHuoDongWndActionID, requestChangePageActionID, requestBuyLiBaoActionID;
    public bool isNotifyHuoDong;

    public void GetJieRiHuoDongPageButtonsData(List<ScriptPage> list, uint p2, uint p3, uint p4, uint p5, string text) =>
        list.Add(new(p2, p3, p4, p5, text));

    public void ReceiveKaiFuYouLiData(uint p2, uint p3, uint p4, uint p5, string text) => Pages.Add(new(p2, p3, p4, p5, text));

    public void clearJieRiHuoDong()
    {
        jieRiHuoDongPageButtons.Clear();
        Pages.Clear();
    }

    public int actionPageType;

    [Unbuilt] public bool CheckMainViewNotify() => false;
    [Unbuilt] public void openWindow() => FastOpenManager.Open("ui_jierihuodong");
}

/// <summary>The feast of two servers that have become one.</summary>
[Unbuilt]
sealed class HeFuHuoDongManager
{
    public static HeFuHuoDongManager Instance => One<HeFuHuoDongManager>.Instance;

    public readonly List<ScriptPage> PageButtons = [], Pages = [];
    public uint requestOpenHeFuHuoDongWnd;
    public bool isJingYanJiaBeiNotify, IsLogin_HeFuHuoDong;

    public void ReceivePageButtonNameAndDesc(uint p2, uint p3, uint p4, uint p5, string text) => PageButtons.Add(new(p2, p3, p4, p5, text));
    public void ReceivePageInfo(uint p2, uint p3, uint p4, uint p5, string text) => Pages.Add(new(p2, p3, p4, p5, text));

    public void Clear()
    {
        PageButtons.Clear();
        Pages.Clear();
        requestOpenHeFuHuoDongWnd = 0;
        isJingYanJiaBeiNotify = IsLogin_HeFuHuoDong = false;
    }

    public bool isCanOpenHeFuHuoDongWnd;
    public int CurrentPageButtonIndex;

    [Unbuilt] public bool CheckMainViewHeFuButtonNotify() => false;
}

/// <summary>Activities that begin now, and of which the player is told.</summary>
[Unbuilt]
sealed class EventNoticeManager
{
    public static EventNoticeManager Instance => One<EventNoticeManager>.Instance;

    public HashSet<int> EventNoticeList { get; } = [];

    public void AddEventNotice(int activityId) => EventNoticeList.Add(activityId);

    public void OpenWindow()
    {
        if (EventNoticeList.Count > 0) UIManager.Instance.openWindow("ui_main_event");
    }
}
