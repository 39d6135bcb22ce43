/*
 * Builds and updates the sign-in calendar, today's awards, the awards for cumulative sign-ins, the
 * make-up dialog and the page of the first seven days. OpenMonthAward builds the calendar's cells
 * and then ShowToday fills the parts that depend on the current day. After that, FollowTime
 * compares a snapshot of date and server values each second and redraws only on a difference.
 * Cells are kept in dictionaries so that later updates can change them in place.
 */
namespace Qinglan;

// The pages of the month's calendar and of the first seven days.
partial class SignInView
{
    const int DaysPerRow = 6, RowHeight = 100, CumulativeAwards = 5;

    /// <summary>The cells of the calendar, by the day of the month.</summary>
    readonly Dictionary<int, MonthAwardItemView> dayCells = [];
    readonly Dictionary<GiftVo, SevenDayAwardItemView> sevenDayCells = [];
    /// <summary>
    /// The row nodes that hold the calendar's cells, kept so that ShowMonth can destroy them before
    /// it builds new ones.
    /// </summary>
    List<Node> weeks = [];
    (DateTime Date, bool Signed, uint Days, uint Month, uint Sums, uint Packs) shown;
    [Child("monthaward/resigntip")] Node _reSign = null!;
    [Child("monthaward/resigntip/Label1/value")] Label _reSignCount = null!;
    [Child("monthaward/resigntip/Label2/value")] Label _reSignCost = null!;

    /// <summary>The number of days in this month.</summary>
    public static int GetDay() => DateTime.DaysInMonth(Global.Today.Year, Global.Today.Month);

    /// <summary>All values on which these pages depend. They are compared each second, as the server's masks may arrive a moment after
    /// midnight.</summary>
    static (DateTime Date, bool, uint, uint, uint, uint) DayState => (Global.Today, SignInManager.IsSignedToday,
        Welfare.havedSignDay, Welfare.lastMonthGift, Welfare.lastAddupSignGift, Welfare.lastDayPBuy);

    public void OpenMonthAward() => ShowPage("monthaward", page =>
    {
        ShowMonth(page);
        ShowToday();
    });

    void ShowMonth(Node page)
    {
        foreach (var week in weeks) week.Destroy();
        // Rounds up to whole rows: 30 days give 35 / 6 = 5 rows, 31 days give 36 / 6 = 6.
        weeks = [.. Enumerable.Range(0, (GetDay() + DaysPerRow - 1) / DaysPerRow).Select(k => AddCell(page, $"row{k}", y: -RowHeight * k))];
        // The old cells went with their rows, so they must leave the dictionary too, or FollowTime
        // would update destroyed nodes.
        dayCells.Clear();
        for (int j = 0; j < GetDay(); j++)
        {
            // The index j counts from 0 and days from 1: j = 7 is day 8, in the second row and
            // second column, at x = 92 - 210 = -118.
            var place = new Vector3(j % DaysPerRow * 92 - 210, 0, 0);
            var cell = AwardCells.Copy(page.Find("scroll/item"), weeks[j / DaysPerRow], $"{j}", place).Get<MonthAwardItemView>();
            // A day without a gift keeps its bare cell but stays out of dayCells. FollowTime
            // relies on this when it looks up the gift of each entry without a null check.
            if (Welfare.FindGiftVoByDayInMonthHash(j + 1) is not { } gift) continue;
            cell.Init(gift);
            cell.SetState(Welfare.GetMonthAwardState(gift));
            dayCells[j + 1] = cell;
        }
        // Leaves up to two earlier rows above today's. Days 1 to 18 give 0; day 20 gives 19 / 6 -
        // 2 = 1 row, or 100.
        page.Get<ScrollView>("scroll").ScrollTo(new(0, RowHeight * Math.Max((Welfare.GetDateTime() - 1) / DaysPerRow - 2, 0)));
    }

    public void RefreshAddSignMonth()
    {
        for (int key = 1; key <= CumulativeAwards; key++)
        {
            if (Welfare.FindGiftVoByKeyInAddMonthHash(key) is not { } gift) continue;
            F<AddmonthAwardItemView>($"monthaward/bottom/{key}").Init(gift);
            // Assigned, not added, so repeated refreshes leave one handler.
            F($"monthaward/bottom/{key}/icon").Events.Click = AddMonthAward;
        }
        F<Label>("monthaward/bottom/count").Text = $"{Welfare.havedSignDay}天";
    }

    public static void AddMonthAward(Node icon)
    {
        // The icon lies directly in the cell, whose name is the key. The state is checked on each
        // click because the handler is attached whatever the state is.
        int key = Cells.Int(icon.Parent!.Name);
        if (Welfare.FindGiftVoByKeyInAddMonthHash(key) is { } gift && Welfare.GetAddMonthAwardState(gift) == EGiftState.eGiftState_CanReceive)
            Welfare.AskAwardByType(key, EAwardType.eAddupSign);
    }

    /// <summary>Shows the button for signing in. Once the player has signed in today, the button for making up a missed day replaces it, if he has
    /// missed one.</summary>
    public void ProcessSignedDayCount()
    {
        // On the 10th with 8 days signed, today included, the make-up button appears. With all 10
        // signed, the normal button stays visible but its hit box is off.
        bool signed = SignInManager.IsSignedToday, missing = signed && Welfare.havedSignDay < Welfare.GetDateTime();
        var button = F("monthaward/btnGetMonthAward");
        (button.Active, F("monthaward/btnResign").Active) = (!missing, missing);
        button.Get<HitBox>().Enabled = !signed;
        button.Get<Label>("title").Text = signed ? "补签" : "签到";
        button.Get<Image>().Sprite = signed ? "BTN_tongyonganniu_4_dianjihousuoxiao" : "btn";
    }

    public void ShowReSignView()
    {
        // Today does not count as missed until it is signed, as it can still be signed normally:
        // on the 10th, unsigned and with 7 month records held, 10 - 1 - 7 = 2. If the price
        // setting is not found, the cost is left empty.
        int missed = Welfare.GetDateTime() - (SignInManager.IsSignedToday ? 0 : 1) - Welfare.GetGiftVoSizeByType(EAwardType.eMonthAward);
        (_reSign.Active, _reSignCount.Text, _reSignCost.Text) = (true, $"{missed}", $"{ViewHelper.FindPublicById(WelfareRules.MakeUpPriceSetting)?.type2Data}");
    }

    public void CloseReSignView() => _reSign.Active = false;

    public void OpenSevenDayAward() => ShowPage("sevendayaward", page =>
    {
        foreach (var (i, record) in Welfare.FindGiftVosByType(EAwardType.eSevenDayAward).Index())
        {
            // Four cells to a row: i = 5 goes to column 1 of row 1, at x = 170 + 93 = 263 and y =
            // -195 + 30 = -165.
            var place = new Vector3(i % 4 * 170 + 93, i / 4 * -195 + 30, 0);
            sevenDayCells[record] = AwardCells.Copy(page.Find("sevendayitem"), page, $"{i}", place).Get<SevenDayAwardItemView>();
            sevenDayCells[record].Init(record);
        }
    });

    /// <summary>Called each second: updates the red dot of the gifts for time online, and redraws the pages if one of their values has
    /// changed.</summary>
    void FollowTime()
    {
        // Done before the comparison, because time online is not part of DayState and grows
        // without changing it.
        RefreshLeftTabNotify(EAwardType.eOnLineAward);
        if (shown == DayState) return;
        // Must be worked out before the snapshot is replaced. A new month may have another number
        // of days, so its cells are rebuilt and not just updated.
        bool newMonth = shown.Date.Month != DayState.Date.Month;
        shown = DayState;
        // Without calendar cells there is nothing to redraw on that page, but daily purchases and
        // red dots are still updated.
        if (dayCells.Count > 0)
        {
            if (newMonth) ShowMonth(F("monthaward"));
            foreach (var (day, cell) in dayCells) cell.SetState(Welfare.GetMonthAwardState(Welfare.FindGiftVoByDayInMonthHash(day)!));
            ShowToday();
        }
        UpdateDailyBuy();
        Welfare.RefreshGiftNotify();
    }

    void RefreshMonthAward(int day)
    {
        // A day without a cell, for example when the calendar has not been built, changes nothing,
        // and the make-up dialog is not closed either.
        if (!dayCells.TryGetValue(day, out var cell)) return;
        cell.SetState(EGiftState.eGiftState_HaveReceived);
        CloseReSignView();
        ShowToday();
    }

    void ShowToday()
    {
        var today = Welfare.FindGiftVoByDayInMonthHash(Welfare.GetDateTime());
        foreach (var (i, node) in F("monthaward/award/temp").Children.Index())
        {
            // With no gift for today the comparison with null is false, so all nodes are hidden.
            // Past the check below, today is therefore not null.
            node.Active = i < today?.award_item.Count;
            if (!node.Active) continue;
            node.Get<MonthAwardItemView>().InitShowAllAward(today!);
            node.Get<MonthAwardItemView>().SetState(Welfare.GetMonthAwardState(today!));
        }
        RefreshAddSignMonth();
        ProcessSignedDayCount();
    }
}
