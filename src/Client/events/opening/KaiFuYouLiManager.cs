using static Qinglan.MsgConstant;

namespace Qinglan;

enum KaiFuYouLiPageType { None, YouHuiLiBao, LingYuXiaoFei, ChongJiKuangRen, ZhanLiZhiWang, ChongWuBiPin, TianCiLiangYuan }

/// <summary>The events of a new server, which run in the first week of each role: packs, awards for spending, and four competitions. The server
/// defines all of their contents.</summary>
sealed class KaiFuYouLiManager
{
    public static KaiFuYouLiManager Instance => One<KaiFuYouLiManager>.Instance;

    public uint requestOpenKaiFuYouLiWndActionID, requestChangePageActionID, requestBuyItemActionID;
    /// <summary>For how many days the events run after the day on which the server has announced them.</summary>
    public int kaiFuYouLiLeftTime = 5;
    /// <summary>The midnight after the server has announced the events.</summary>
    public DateTime kaiFuYouLiEndDate;
    public bool isTimeEnd, checkLeftTime = true;
    public KaiFuYouLiPageType actionPageType = KaiFuYouLiPageType.YouHuiLiBao;

    /// <summary>The first element holds the page buttons. Its text reads "caption,page|caption,page".</summary>
    public readonly List<StringStruct> kaiFuYouLiStruct = [];
    public readonly List<StringStruct> youHuiLiBaoStruct = [], lingYuXiaoFeiStruct = [], chongJiKuangRenStruct = [],
        zhanLiZhiWangStruct = [], chongWuBiPinStruct = [], tianCiLiangYuanStruct = [];

    /// <summary>The days that the events still run; 0 on the last day.</summary>
    public int DaysLeft => kaiFuYouLiLeftTime - 1 + (kaiFuYouLiEndDate - Global.getServetDatime().Date).Days;

    List<StringStruct>[] Pages =>
        [youHuiLiBaoStruct, lingYuXiaoFeiStruct, chongJiKuangRenStruct, zhanLiZhiWangStruct, chongWuBiPinStruct, tianCiLiangYuanStruct];

    public List<StringStruct>? LinesOf(KaiFuYouLiPageType page) => Pages.ElementAtOrDefault((int)page - 1);

    public void clearKaiFuYouLi()
    {
        foreach (var lines in Pages.Append(kaiFuYouLiStruct)) lines.Clear();
        isTimeEnd = false;
        checkLeftTime = true;
    }

    public void openWindow() => FastOpenManager.Open(UiNameConst.ui_kaiFuYouLi, closeOthers: true);

    public void ReceiveKaiFuYouLiData(uint number, uint state, uint secondState, uint key, string text)
    {
        if (LinesOf((KaiFuYouLiPageType)EventLines.PageOf(number)) is not { } lines) return;
        var line = new StringStruct((int)number, text) { intValue = (int)key, intValue2 = (int)state, Value2 = $"{secondState}" };
        var merge = lines.MergeByKey(line, comparesValue2: false);
        if (!UIManager.Instance.isWindowOpen(UiNameConst.ui_kaiFuYouLi)) return;
        if (merge != LineMerge.Unchanged) Gate.Send(merge == LineMerge.Added ? MSG_SHOW_KAIFUYOULI_WND : MSG_KAIFUYOULI_REFRESH);
        Gate.Send(MSG_KAIFUYOULI_NOTIFY);
        Gate.Send(MSG_REFRESH_PAGE_BUTTON);
    }

    public void CheckTimeIsEnd()
    {
        if (!checkLeftTime || kaiFuYouLiEndDate == default || Global.getServetDatime() < kaiFuYouLiEndDate) return;
        isTimeEnd = true;
        Gate.Send(MSG_KAIFUYOULI_NOTIFY);
        Gate.Send(MSG_REFRESH_TIME);
    }

    public bool CheckNotifyState() => Enum.GetValues<KaiFuYouLiPageType>().Any(HasNotify);

    public bool HasNotify(KaiFuYouLiPageType page) => page switch
    {
        KaiFuYouLiPageType.LingYuXiaoFei => CheckNotifyLingYuXiaoFei(),
        KaiFuYouLiPageType.ChongJiKuangRen => CheckNotifyChongJiKuangRen(),
        KaiFuYouLiPageType.ZhanLiZhiWang => CheckNotifyZhanLiZhiWang(),
        KaiFuYouLiPageType.ChongWuBiPin => CheckNotifyChongWuBiPin(),
        KaiFuYouLiPageType.TianCiLiangYuan => CheckNotifyTianCiLiangYuan(),
        _ => false,
    };

    public bool CheckNotifyLingYuXiaoFei() => lingYuXiaoFeiStruct.Exists(line => line.intValue2 == 0 && HasSpentEnough(line));
    public bool CheckNotifyChongJiKuangRen() => chongJiKuangRenStruct.Exists(line => WinnerState(line) == 0);
    public bool CheckNotifyZhanLiZhiWang() => zhanLiZhiWangStruct.Exists(line => WinnerState(line) == 0);
    public bool CheckNotifyChongWuBiPin() => chongWuBiPinStruct.Exists(line => WinnerState(line) == 0);
    public bool CheckNotifyTianCiLiangYuan() => tianCiLiangYuanStruct.Exists(line => PairState(line) == 0);

    public static bool HasSpentEnough(StringStruct line) => RechargeManager.Instance.SumCostDiamond >= line.Parts[0].Split(',').NumberAt(0);

    /// <summary>The state of a competition's award: 0 until the winner has claimed it; null if the player is not the winner.</summary>
    public static int? WinnerState(StringStruct line) => IsPlayer(line.Fields.NumberAt(1)) ? line.intValue2 : null;
    public static int? PairState(StringStruct line) =>
        WinnerState(line) ?? (IsPlayer(line.Fields.NumberAt(3)) ? EventLines.Number(line.Value2) : null);

    static bool IsPlayer(int role) => role == CharacterPlayer.character_property.GetInstanceID();
}
