/*
 * Holds what the server has sent of a festival, and tells which pages deserve a red dot. A row
 * comes in through ReceiveKaiFuYouLiData, which finds the page's list from the row's number and
 * merges the row by its key. Notifications then make the window redraw itself from these lists.
 * The window and its page buttons share actionPageType, the page being shown, which outlasts both
 * the window and a clearing of the lists.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

enum JieRiHuoDongType { None, JieRiLiBao, DengLuYouLi, JieRiHuoDong, JieRiChongZhi, JieRiXiaoFei }

/// <summary>Keeps the contents of a festival: packs, login gifts, places to go to, and awards for recharging and spending.</summary>
sealed class JieRiHuoDongManager
{
    public const string Window = "ui_jierihuodong";

    public static JieRiHuoDongManager Instance => One<JieRiHuoDongManager>.Instance;

    public uint requestOpenJieRiHuoDongWndActionID, requestChangePageActionID, requestBuyLiBaoActionID;
    /// <summary>True until the player has tapped a page button of the festival's window. The festival has a red dot until then.</summary>
    public bool isNotifyHuoDong;
    public JieRiHuoDongType actionPageType = JieRiHuoDongType.JieRiLiBao;

    /// <summary>The first element holds the page buttons. Its text reads "caption,page|caption,page".</summary>
    public readonly List<StringStruct> jieRiHuoDongPageButtons = [];
    public readonly List<StringStruct> jieRiHuoDongJieRiLiBao = [], jieRiHuoDongDengLuYouLI = [], jieRiHuoDongJieRiHuoDong = [],
        jieRiHuoDongJieRiChongZhi = [], jieRiHuoDongJieRiXiaoFei = [];

    /// <summary>
    /// The order must match JieRiHuoDongType from 1 on, since LinesOf takes the page's number less
    /// one as the index.
    /// </summary>
    List<StringStruct>[] Pages =>
        [jieRiHuoDongJieRiLiBao, jieRiHuoDongDengLuYouLI, jieRiHuoDongJieRiHuoDong, jieRiHuoDongJieRiChongZhi, jieRiHuoDongJieRiXiaoFei];

    static bool IsOpen => UIManager.Instance.isWindowOpen(Window);

    /// <summary>
    /// Null for None and for numbers past the last page. Row 203 belongs to page 2, index 1, the
    /// login gifts; row 57 gives page 0, index -1, and so null.
    /// </summary>
    public List<StringStruct>? LinesOf(JieRiHuoDongType page) => Pages.ElementAtOrDefault((int)page - 1);

    public void GetJieRiHuoDongPageButtonsData(List<StringStruct> list, uint id, uint state, uint number, uint key, string text)
    {
        // The number in Value2 is left out of the comparison, so a message that differs in nothing
        // else changes nothing and causes no redraw.
        var buttons = new StringStruct((int)id, text) { intValue = (int)key, intValue2 = (int)state, Value2 = $"{number}" };
        if (list.MergeByKey(buttons, comparesValue2: false) != LineMerge.Unchanged && IsOpen) Gate.Send(MSG_FRESH_PAGEBUTTONS);
    }

    public void ReceiveKaiFuYouLiData(uint number, uint state, uint key, uint pack, string text)
    {
        if (LinesOf((JieRiHuoDongType)EventLines.PageOf(number)) is { } lines)
            GetJieRiHuoDongPageData(lines, new((int)number, text) { intValue = (int)key, intValue2 = (int)state, Value2 = $"{pack}" });
        // Sent even if no line changed or the row had no page; only MSG_FRESH_PAGE depends on a
        // change.
        Gate.Send(MSG_JIERIHUODONG_NOTIFY);
        Gate.Send(MSG_FRESH_PAGEBUTTONS);
    }

    static void GetJieRiHuoDongPageData(List<StringStruct> lines, StringStruct line)
    {
        if (lines.MergeByKey(line, comparesValue2: true) != LineMerge.Unchanged && IsOpen) Gate.Send(MSG_FRESH_PAGE);
    }

    public void clearJieRiHuoDong()
    {
        foreach (var lines in Pages.Append(jieRiHuoDongPageButtons)) lines.Clear();
        isNotifyHuoDong = false;
    }

    public void openWindow() => FastOpenManager.Open(Window, closeOthers: true);

    public bool CheckJieRiHuoDongDengLuYouLi() => jieRiHuoDongDengLuYouLI.Exists(line => line.intValue2 == 0);
    public bool CheckJieRiHuoDongJieRiHuoDong() => jieRiHuoDongJieRiHuoDong.Exists(line => line.intValue2 == 0);
    /// <summary>
    /// On the pages of recharging and spending, state 1 raises the dot, while the two methods above
    /// look for 0.
    /// </summary>
    public bool CheckJieRiHuoDongJieRiChongZhi() => jieRiHuoDongJieRiChongZhi.Exists(line => line.intValue2 == 1);
    public bool CheckJieRiHuoDongJieRiXiaoFei() => jieRiHuoDongJieRiXiaoFei.Exists(line => line.intValue2 == 1);
    public bool CheckMainViewNotify() => Enum.GetValues<JieRiHuoDongType>().Any(HasNotify);

    public bool HasNotify(JieRiHuoDongType page) => page switch
    {
        JieRiHuoDongType.JieRiLiBao => isNotifyHuoDong,
        JieRiHuoDongType.DengLuYouLi => CheckJieRiHuoDongDengLuYouLi(),
        JieRiHuoDongType.JieRiHuoDong => CheckJieRiHuoDongJieRiHuoDong(),
        JieRiHuoDongType.JieRiChongZhi => CheckJieRiHuoDongJieRiChongZhi(),
        JieRiHuoDongType.JieRiXiaoFei => CheckJieRiHuoDongJieRiXiaoFei(),
        _ => false,
    };
}
