/*
 * Decides which tabs the welfare hub offers, which page is in front, and what is redrawn when an
 * award changes. OpenActivity forgets which pages were filled, collects the tabs and selects the
 * monthly page. From then on SwitchTab gets an opener from OpenerOf, and the opener calls
 * ShowPage, which hides the old page and fills the new one if needed. The tabs are kept in a
 * dictionary that changes as recharge activities open and close, so lookups in it allow for a
 * missing tab.
 */
using static Qinglan.ESignInType;

namespace Qinglan;

/// <summary>
/// Values without a case in OpenerOf, such as nil and eNewRole, bring up no page when passed to
/// SwitchTab.
/// </summary>
enum ESignInType
{
    nil, eMonth, eLevelAward, eSingleRecharge, eTotalRecharge, eTotalCost, eMonthCard, eSevenDayAward, eNewRoleAward, eLuckyDail, eNewRole,
    eMagicBox, eFightPoint, eOnlineGift, eDailyBuy, eExpGetBack, eCode, eDoubleExp, eGrowUpBonus, eMonthAndseason, eTurnTableAward,
}

/// <summary>The welfare hub: a column of tabs, and a page for each. The pages are in the other files of this class.</summary>
sealed partial class SignInView : UIBase
{
    const int FirstTabY = 205, TabStep = 60;

    /// <summary>
    /// Keyed by the name of the button, which may differ from that of the page: "timeaward" opens
    /// the page "onlinegift". InitTabs ignores a button whose name is not listed.
    /// </summary>
    static readonly Dictionary<string, ESignInType> tabNames = new()
    {
        ["month"] = eMonth,
        ["levelaward"] = eLevelAward,
        ["sevendayaward"] = eSevenDayAward,
        ["magic"] = eMagicBox,
        ["luckyaward"] = eLuckyDail,
        ["fightpower"] = eFightPoint,
        ["timeaward"] = eOnlineGift,
        ["dayaward"] = eDailyBuy,
        ["growUpBonus"] = eGrowUpBonus,
        ["monthAndseason"] = eMonthAndseason,
        ["getback"] = eExpGetBack,
        ["code"] = eCode,
        ["doubleExp"] = eDoubleExp,
        ["duobaoturntable"] = eTurnTableAward,
    };

    /// <summary>
    /// Award types that can put a red dot on a tab. RefreshLeftTabNotify ignores others, and
    /// ShowReached goes through these keys to renew the dots.
    /// </summary>
    static readonly Dictionary<EAwardType, ESignInType> dottedTabs = new()
    {
        [EAwardType.eMonthAward] = eMonth,
        [EAwardType.eLevelAward] = eLevelAward,
        [EAwardType.eFightPoint] = eFightPoint,
        [EAwardType.eOnLineAward] = eOnlineGift,
        [EAwardType.eExpGetBack] = eExpGetBack,
        [EAwardType.eWhiteOrPurpuse] = eMonthAndseason,
        [EAwardType.eChengZhangJiJin] = eGrowUpBonus,
    };

    /// <summary>
    /// The tabs on offer now. InitTabs adds those of the grid, RefreshRechargeTab those of the
    /// running recharge lists, and RemoveTab takes one out.
    /// </summary>
    readonly Dictionary<ESignInType, SignInTabView> tabs = [];
    /// <summary>The pages that have been filled since the hub was opened.</summary>
    readonly HashSet<Node> openedTabs = [];
    /// <summary>
    /// ShowPage hides it at each change of page, so an opener that has something to say must set it
    /// after that call.
    /// </summary>
    [Child("msg")] Label msg = null!;
    [Child("left")] ScrollView left = null!;
    [Child("left/Grid/giftCode")] Node giftCodeButton = null!;
    ESignInType curTab;
    /// <summary>The page that is shown.</summary>
    Node? curRight;

    /// <summary>The open hub; null while it is closed.</summary>
    public static SignInView? _insatnce => UIManager.Instance.ViewOf<SignInView>(SignInManager.Window);

    static SignInManager Welfare => SignInManager.Instance;

    public override ViewMediator Register() => new SignInMediator(this);

    public override void Wake()
    {
        F<Label>("rechargeList/top/Label").Text = "[b]每日抢购[-]";
        // While this button is hidden, SortTabs leaves no gap for it.
        giftCodeButton.Active = Welfare.IsOrNotShowJiHuoButton == 1;
        InitGrowUp();
        InitMonthAndSeason();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Spending changes the player's wealth and with it the sums of the spending list, so just
        // that list is redrawn.
        FollowWealth(() => RefreshRecharge(ERechargeActivityType.eRAT_Cost));
        shown = DayState;
        Every(1, 1, FollowTime);
        FollowGrowth(ShowReached);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // Ends the repeated call that OnEnable started, so that the next opening does not add a
        // second one.
        Cancel(FollowTime);
    }

    public void OpenActivity()
    {
        // Makes each page run its build step again when it is next brought to the front.
        openedTabs.Clear();
        msg.Active = false;
        InitTabs();
        RefreshRechargeTab();
        Welfare.RefreshGiftNotify();
        SwitchTab(eMonth);
    }

    public void InitTabs()
    {
        // The buttons are collected once. Recharge tabs count here too, so this must run before
        // RefreshRechargeTab; otherwise a running activity would fill the dictionary first and the
        // grid's buttons would be left out.
        if (tabs.Count > 0) return;
        foreach (var button in F("left/Grid").Children)
        {
            if (!button.Active || !tabNames.TryGetValue(button.Name, out var type)) continue;
            // Without a seven-day award the button is hidden, and the last check of the loop then
            // keeps it out of the tabs.
            if (type == eSevenDayAward) button.Active = Welfare.IsSevenDayAwardExist();
            if (type == eLuckyDail && !Welfare.IsHaveNotify_LuckyDial()) continue;
            if (button.Active) tabs[type] = button.Get<SignInTabView>();
        }
    }

    /// <summary>Places the buttons of all tabs, one below the other.</summary>
    public void SortTabs()
    {
        // The recharge buttons hang beside the grid, not in it, so they are appended and come
        // last. Hidden buttons take no place: three visible ones stand at 205, 145 and 85.
        var buttons = F("left/Grid").Children.Concat(rechargeLists.Select(list => F($"left/{list.Name}")));
        foreach (var (i, button) in buttons.Where(button => button.Active).Index()) button.LocalPosition = new(0, FirstTabY - TabStep * i, 0);
    }

    public void SwitchTab(ESignInType type)
    {
        curTab = type;
        int level = type switch
        {
            eLuckyDail => SignInManager.LuckyDialLevel,
            eMagicBox => LotteryRules.BoxLevel,
            eExpGetBack => WelfareRules.RetrievalLevel,
            _ => 0,
        };
        // If the level is not reached, the page in front and the highlighted tab stay as they are.
        if (!Global.CheckLevelFuncitonOpen(level)) return;
        OpenerOf(type)?.Invoke();
        // Switches the old highlight off and the new one on in one pass; a type without a tab
        // leaves none highlighted.
        foreach (var (key, tab) in tabs) tab.SetState(key == type);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }

    public void RemoveTab(ESignInType type)
    {
        // Moves to the monthly page first, so that no page stays in front after its tab has gone.
        // Removing a tab that is not there does nothing, which RefreshRechargeTab relies on for
        // closed activities.
        if (type == curTab) SwitchTab(eMonth);
        tabs.Remove(type);
    }

    /// <summary>Shows the tabs of the three lists of awards for recharging and spending, each only while its activity runs.</summary>
    public void RefreshRechargeTab()
    {
        foreach (var list in rechargeLists)
        {
            var button = F($"left/{list.Name}");
            button.Active = list.Run is not null;
            // TryAdd succeeds only for a tab that was missing, so a refresh does not take the
            // highlight from a recharge tab the player has open.
            if (!button.Active) RemoveTab(list.Tab);
            else if (tabs.TryAdd(list.Tab, button.Get<SignInTabView>())) tabs[list.Tab].SetState(false);
        }
        SortTabs();
    }

    public void RefreshLeftTabNotify(EAwardType type)
    {
        if (dottedTabs.TryGetValue(type, out var tab)) tabs.GetValueOrDefault(tab)?.ShowNotify(Welfare.IsHaveNotify(type));
    }

    /// <summary>Scrolls the column of tabs to its end.</summary>
    public void RefreshLeftTables() => left.ScrollTo(new(0, 518));

    /// <summary>Redraws an award for which the server has reported a new state.</summary>
    public void RefreshAward(GiftVo record)
    {
        // A cell is missing if its page was not built or its gift was claimed before that; the
        // update is then skipped. Seven-day cells are found by the record itself, those for level,
        // fight power and online time by its day. Types not listed are ignored.
        switch (record.type)
        {
            case EAwardType.eMonthAward: RefreshMonthAward(record.day); break;
            case EAwardType.eAddupSign: RefreshAddSignMonth(); break;
            case EAwardType.eSevenDayAward: sevenDayCells.GetValueOrDefault(record)?.SetState(record.state); break;
            case EAwardType.eLevelAward: levelCells.GetValueOrDefault(record.day)?.SetState(record.state); break;
            case EAwardType.eFightPoint: powerCells.GetValueOrDefault(record.day)?.SetState(record.state); break;
            case EAwardType.eOnLineAward: onlineCells.GetValueOrDefault(record.day)?.SetState(record.state); break;
            case EAwardType.eDailyBuy: UpdateDailyBuy(); break;
        }
    }

    /// <summary>
    /// The three recharge types share one opener, and First throws unless rechargeLists has an
    /// entry for the type. Null tells SwitchTab that there is nothing to open.
    /// </summary>
    Action? OpenerOf(ESignInType type) => type switch
    {
        eMonth => OpenMonthAward,
        eLevelAward => OpenLevelAward,
        eSingleRecharge or eTotalRecharge or eTotalCost => () => OpenRechargeList(rechargeLists.First(list => list.Tab == type)),
        eMonthCard => OpenMonthCard,
        eSevenDayAward => OpenSevenDayAward,
        eLuckyDail => OpenLuckyDail,
        eMagicBox => OpenMagicBox,
        eFightPoint => OpenFightPointBox,
        eOnlineGift => OpenOnlineGift,
        eDailyBuy => showDailyBuy,
        eExpGetBack => ShowRetrieveRes,
        eCode => ShowCode,
        eDoubleExp => ShowDoubleExp,
        eGrowUpBonus => ShowGrowUpBonus,
        eMonthAndseason => ShowMonthAndSeason,
        eTurnTableAward => ShowTurnTable,
        _ => null,
    };

    /// <summary>Brings a page to the front; false if it was there already.</summary>
    /// <param name="build">Fills the page when it is shown for the first time.</param>
    bool ShowPage(string name, Action<Node>? build = null)
    {
        var page = F(name);
        // On false, openers such as OpenRechargeList skip their redraw.
        if (page == curRight) return false;
        curRight?.Active = false;
        (curRight, page.Active, msg.Active) = (page, true, false);
        // The page is recorded before it is built, so that code run by the build step, such as
        // UpdateDailyBuy, already finds it among the opened ones.
        if (openedTabs.Add(page)) build?.Invoke(page);
        return true;
    }

    /// <summary>Adds a copy of the page's template "scroll/temp". The offsets count from the template's own place.</summary>
    static Node AddCell(Node page, object name, float x = 0, float y = 0)
    {
        // The copy shares the template's parent, so both positions are measured alike: with a
        // template at y = 100, an offset of -116 puts the copy at -16.
        var template = page.Find("scroll/temp");
        return AwardCells.Copy(template, template.Parent!, $"{name}", template.LocalPosition + new Vector3(x, y, 0));
    }
}

/// <summary>
/// Adds nothing to its base but a type of its own, by which the hub gets the component from a tab's
/// button.
/// </summary>
sealed class SignInTabView : TwoStateButton;
