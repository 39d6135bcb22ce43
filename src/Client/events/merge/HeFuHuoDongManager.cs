/*
 * Holds what the server has sent about the events of merged servers, for the window and the
 * notification marks to read. ReceivePageButtonNameAndDesc stores the page buttons, the action
 * numbers and the descriptions; ReceivePageInfo sends each later line to the list of its page,
 * where GetPageInfo merges it and announces the change. The window opens by itself once the last
 * line has come and both permission flags are set. Views are told through Gate messages and read
 * the public lists and fields directly.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// The value minus one is the index into Pages here and into the array of panels in the view, so
/// all three must keep the same order.
/// </summary>
enum HeFuHuoDongPageType { QianDaoPanel = 1, JingYanJiaBeiPanel, JuLiHuoDongPanel, TeHuiLiBaoPanel, ChongZhiPanel }

enum HeFuQianDaoType { FirstDay, SecondDay, ThirdDay, FourthDay, FifthDay, SixthDay, SeventhDay }

/// <summary>The events named after a merge of servers, which run every other week: signing in, double experience, gathering, packs and
/// recharging.</summary>
sealed class HeFuHuoDongManager
{
    public const string Window = "ui_hefuhuodong";
    /// <summary>The number of the last line in the server's answer. When it arrives, the window can open.</summary>
    const uint LastLine = 502;
    /// <summary>
    /// Claimable is the state of a line whose award can be fetched. FewPurchases is the highest
    /// purchase count at which a pack still raises a mark.
    /// </summary>
    const int Claimable = 1, FewPurchases = 2;

    public static HeFuHuoDongManager Instance => One<HeFuHuoDongManager>.Instance;

    public HeFuHuoDongPageType CurrentPageButtonIndex = HeFuHuoDongPageType.QianDaoPanel;
    public int CurrentHadJuLiZhi, CurrentHadChongZhiNum, juLiMaxValue, liBaoMaxValue;
    public uint requestOpenHeFuHuoDongWnd, requestChangeHeFuHuoDongPanel, requestBuyOrReceiveActionID;
    public bool isJingYanJiaBeiNotify, IsLogin_HeFuHuoDong;
    /// <summary>True if the player has asked for the window, and true if the server allows it to open.</summary>
    public bool isCanOpenHeFuHuoDongWnd, isHeFuHuoDongHadOutTime;
    public string heFuShiJian = "", qianDaoDesc = "", juLiDesc = "", liBaoDesc = "";

    public readonly List<StringStruct> AllPageButtonsNameAndDesc = [], AllQianDaoInfo = [], AllJingYanJiaBeiInfo = [],
        AllJuLiHuoDongInfo = [], AllTeHuiLiBaoInfo = [], AllChongZhiInfo = [];

    /// <summary>
    /// The array is built anew on each access, but it holds the same list objects, so clearing or
    /// merging through it changes the fields themselves.
    /// </summary>
    List<StringStruct>[] Pages => [AllQianDaoInfo, AllJingYanJiaBeiInfo, AllJuLiHuoDongInfo, AllTeHuiLiBaoInfo, AllChongZhiInfo];

    static bool IsOpen => UIManager.Instance.isWindowOpen(Window);

    public void Clear()
    {
        foreach (var lines in Pages.Append(AllPageButtonsNameAndDesc)) lines.Clear();
        CurrentPageButtonIndex = HeFuHuoDongPageType.QianDaoPanel;
        CurrentHadJuLiZhi = CurrentHadChongZhiNum = juLiMaxValue = liBaoMaxValue = 0;
        requestOpenHeFuHuoDongWnd = requestChangeHeFuHuoDongPanel = requestBuyOrReceiveActionID = 0;
        isJingYanJiaBeiNotify = IsLogin_HeFuHuoDong = isCanOpenHeFuHuoDongWnd = isHeFuHuoDongHadOutTime = false;
        heFuShiJian = qianDaoDesc = juLiDesc = liBaoDesc = "";
    }

    /// <param name="text">The page buttons as "page;name|…", followed by six values, also separated by "|".</param>
    public void ReceivePageButtonNameAndDesc(uint changePage, uint claim, uint mayOpen, uint buttons, string text)
    {
        requestChangeHeFuHuoDongPanel = changePage;
        requestBuyOrReceiveActionID = claim;
        isHeFuHuoDongHadOutTime = mayOpen == 1;
        string[] parts = text.Split('|');
        AllPageButtonsNameAndDesc.Clear();
        // The first parts, as many as the server counts, are buttons. A part without exactly one
        // ";" still gets an entry, made from 0, so the others keep their positions.
        foreach (string part in parts.Take((int)buttons))
            AllPageButtonsNameAndDesc.Add(part.Split(';') is [var id, var name] ? new(EventLines.Number(id), name) : new(0));
        // The six values are matched from the end, whatever the number of buttons. With two
        // buttons, "1;A|2;B|t|s|100|p|5|k" gives the time t, the maximum 100 for points and 5 for
        // packs. With fewer than six parts, the earlier values stay.
        if (parts is [.., var time, var signIn, var mostPoints, var points, var mostPacks, var packs])
        {
            heFuShiJian = time;
            qianDaoDesc = signIn;
            juLiDesc = points;
            liBaoDesc = packs;
            juLiMaxValue = EventLines.Number(mostPoints);
            liBaoMaxValue = EventLines.Number(mostPacks);
        }
        if (IsOpen) Gate.Send(MSG_REFRESH_HEFUHUODONG_SWITCH_PAGE_BUTTON_STATE);
    }

    public void ReceivePageInfo(uint number, uint id, uint state, uint value, string text)
    {
        int page = EventLines.PageOf(number);
        // A page outside 1 to 5 has no list, and its line is dropped: page 0 would be index -1,
        // which gives null.
        if (Pages.ElementAtOrDefault(page - 1) is not { } lines) return;
        GetPageInfo(lines, id, state, value, text, (HeFuHuoDongPageType)page);
        // Tested after the merge, so the last line is already in its list when the window draws.
        // openWindow resets isCanOpenHeFuHuoDongWnd, so a repeated last line does not open the
        // window again.
        if (number == LastLine && isHeFuHuoDongHadOutTime && isCanOpenHeFuHuoDongWnd) openWindow();
    }

    /// <summary>Adds a line to its page. A line with the same ID is replaced.</summary>
    public void GetPageInfo(List<StringStruct> lines, uint id, uint state, uint value, string text, HeFuHuoDongPageType type)
    {
        var line = new StringStruct((int)id, text) { intValue = (int)state, intValue2 = (int)value };
        // The player's total comes with each line of the page, so the latest line sets it, even if
        // the merge then finds nothing changed.
        if (type == HeFuHuoDongPageType.ChongZhiPanel) CurrentHadChongZhiNum = line.intValue2;
        if (type == HeFuHuoDongPageType.JuLiHuoDongPanel) CurrentHadJuLiZhi = line.intValue2;
        var merge = lines.MergeById(line);
        // Sent before the early return, so listeners hear of each line even when the window is
        // closed or the line is unchanged.
        Gate.Send(MSG_HEFUHUODONG_NOTIFY);
        if (merge == LineMerge.Unchanged || !IsOpen) return;
        Gate.Send(MSG_REFRESH_HEFUHUODONG_SWITCH_PANEL);
        Gate.Send(MSG_REFRESH_HEFUHUODONG_SWITCH_PAGE_BUTTON_STATE);
    }

    public void openWindow()
    {
        FastOpenManager.Open(Window, closeOthers: true);
        Gate.Send(MSG_REFRESH_HEFUHUODONG_SWITCH_PAGE_BUTTON_STATE);
        Gate.Send(MSG_REFRESH_HEFUHUODONG_SWITCH_PANEL);
        // Opening also counts as having seen the mark for double experience, which has no
        // claimable lines to clear it.
        isCanOpenHeFuHuoDongWnd = isJingYanJiaBeiNotify = false;
    }

    /// <summary>
    /// Double experience depends on a flag and packs on their purchase count: 2 bought still raises
    /// the mark, 3 does not. The other pages need a line in state 1. An empty list or an unknown
    /// page gives false.
    /// </summary>
    public bool CheckIsNotify(HeFuHuoDongPageType page) => page switch
    {
        HeFuHuoDongPageType.JingYanJiaBeiPanel => isJingYanJiaBeiNotify,
        HeFuHuoDongPageType.TeHuiLiBaoPanel => AllTeHuiLiBaoInfo.Exists(pack => pack.intValue <= FewPurchases),
        _ => Pages.ElementAtOrDefault((int)page - 1)?.Exists(line => line.intValue == Claimable) == true,
    };

    public bool CheckMainViewHeFuButtonNotify() => Enum.GetValues<HeFuHuoDongPageType>().Any(CheckIsNotify);

    /// <summary>Used by scripts: whether the list has a line with this ID.</summary>
    public static bool CheckIsHadThisInfo(List<StringStruct>? lines, uint id) => lines?.Exists(line => line.Id == (int)id) == true;

    public static StringStruct? GetStringStructByID(List<StringStruct> lines, int id) => lines.Find(line => line.Id == id);

    /// <summary>The day that is selected when the page opens.</summary>
    public int SetQianDaoButtonIndex() => AllQianDaoInfo.Find(day => day.intValue2 == 1)?.Id ?? 0;

    /// <summary>
    /// The name of the enum member is part of the text key: day 0 looks up "hefu_qiandao_FirstDay".
    /// Numbers outside 0 to 6 give an empty caption.
    /// </summary>
    public static string SetQianDaoButtonName(int day) =>
        Enum.IsDefined((HeFuQianDaoType)day) ? LanguageManager.GetText($"hefu_qiandao_{(HeFuQianDaoType)day}") : "";
}
