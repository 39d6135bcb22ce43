using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class NoticeMsgVo
{
    /// <summary>The name of the sender; empty for notices of the server. The name "1" puts the word for "system" before the text, but the server does
    /// not send it.</summary>
    public string From { get; set; } = "";
    public string Message { get; set; } = "";
    /// <summary>The priority. Notices with a higher one are shown earlier.</summary>
    public byte Order { get; set; }
    /// <summary>How often the notice will still be shown.</summary>
    public int Num { get; set; }
}

/// <summary>Queues the notices for the three strips on the screen. A strip shows the first notice of its queue, and closes when the queue is
/// empty.</summary>
sealed class CommonNoticeManager
{
    public const string CommonWindow = "ui_common_notice", LoudWindow = "ui_loud_notice", TopWindow = "ui_top_notice";

    public static CommonNoticeManager Instance => One<CommonNoticeManager>.Instance;

    public List<NoticeMsgVo> CommonMsgList { get; } = [];
    public List<NoticeMsgVo> LoudMsgList { get; } = [];
    public List<NoticeMsgVo> TopMsgList { get; } = [];

    public bool IsShowCommonNotice { get; set; }
    public bool IsShowLoudNotice { get; set; }

    public void Queue(EChatChanel channel, string from, int order, int num, string message)
    {
        var notice = new NoticeMsgVo { From = from, Order = (byte)order, Num = num, Message = message };
        switch (channel)
        {
            case EChatChanel.eChatChannel_top:
                TopMsgList.Add(notice);
                ShowTopInfo();
                break;
            case EChatChanel.eChatChannel_Lound:
                InsertByOrder(LoudMsgList, notice);
                ShowLoudInfo();
                break;
            default:
                InsertByOrder(CommonMsgList, notice);
                ShowCommonInfo();
                break;
        }
    }

    /// <summary>Inserts a notice by its priority. The first notice keeps its place, as it is being shown.</summary>
    public static void InsertByOrder(List<NoticeMsgVo> queue, NoticeMsgVo notice)
    {
        int lower = queue.Count == 0 ? -1 : queue.FindIndex(1, waiting => waiting.Order < notice.Order);
        queue.Insert(lower < 0 ? queue.Count : lower, notice);
    }

    public void ShowCommonInfo() => Open<CommonNoticeView>(CommonWindow, CommonMsgList.Count > 0);
    public void ShowLoudInfo() => Open<CommonNoticeView>(LoudWindow, LoudMsgList.Count > 0, view => view._isLoudNotice = true);
    public void ShowTopInfo() => Open<TopNoticeView>(TopWindow, TopMsgList.Count > 0);

    public void WhenSwitchClear()
    {
        CommonMsgList.Clear();
        LoudMsgList.Clear();
        TopMsgList.Clear();
        IsInit = IsShowNotice = IsShowCommonNotice = IsShowLoudNotice = false;
    }

    // ---- for scripts

    /// <summary>True if <see cref="ShowInfo"/> has opened the common strip.</summary>
    public bool IsInit { get; set; }
    public bool IsShowNotice { get; set; }

    public void ShowInfo()
    {
        Open<CommonNoticeView>(CommonWindow, !IsInit);
        IsInit = true;
    }

    public void StopTween() => Gate.Send(MSG_COMMON_NOTICE_STOPTWEEN);
    public void ResumeTween() => Gate.Send(MSG_COMMON_NOTICE_RESUMETWEEN);
    public void HideUI() => Gate.Send(MSG_COMMON_NOTICE_HIDEUI);
    public void HideCommonUI() => UIManager.Instance.closeWindow(CommonWindow);
    public void HideLoudUI() => UIManager.Instance.closeWindow(LoudWindow);

    /// <summary>Opens a strip, even if windows may not open by themselves at the moment. The permit to do so is then set for the next
    /// window.</summary>
    static void Open<TView>(string window, bool wanted, Action<TView>? prepare = null) where TView : Component
    {
        UIManager.canOpenWindow = true;
        if (wanted && !UIManager.Instance.isWindowOpen(window)) UIManager.Instance.openWindowAsy(window, complete: prepare);
        UIManager.canOpenWindow = true;
    }
}
