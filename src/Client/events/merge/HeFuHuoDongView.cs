/*
 * Draws the window for the events of merged servers from the data in HeFuHuoDongManager. Wake
 * fills the fixed texts once; after that the mediator's two messages redraw the page buttons and
 * the current panel separately. Which page is open is kept in the manager, while the selected
 * sign-in day is kept here. The list pages share ShowRows, which reuses rows by ID, and their
 * claim buttons end in RequestGetAward, which sends the current page and the line's ID to the
 * server.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The events of merged servers: a column of page buttons, and one of five panels.</summary>
sealed class HeFuHuoDongView : UIBase
{
    const string SignIn = "CenterWnd/heFuQianDao", Experience = "CenterWnd/heFuJingYan", Gathering = "CenterWnd/heFuJuLiHuoDong",
        Packs = "CenterWnd/heFuTeHuiLiBao", Recharge = "CenterWnd/heFuChongZhi", Progress = "hefu_chongzhi_my_chongzhi_zhi";

    /// <summary>
    /// The order follows HeFuHuoDongPageType: the panel at index 0 belongs to page 1.
    /// </summary>
    static readonly string[] panels = [SignIn, Experience, Gathering, Packs, Recharge];

    [Child("tradeSure")] PackConfirmation tradeSure = null!;
    /// <summary>
    /// The ID of the selected sign-in day, not its position in the list.
    /// </summary>
    int currentQianDaoButtonIndex;

    static HeFuHuoDongManager Manager => HeFuHuoDongManager.Instance;

    public override ViewMediator Register() => new HeFuHuoDongMediator(this);

    /// <summary>
    /// The refresh methods do not set these texts again, so the manager must have received its
    /// descriptions before the window wakes.
    /// </summary>
    public override void Wake()
    {
        foreach (string panel in panels) F<Label>($"{panel}/descTime").Text = Manager.heFuShiJian;
        F<Label>($"{SignIn}/desc").Text = Manager.qianDaoDesc;
        F<Label>($"{Gathering}/rightScroll/descCenter").Text = Manager.juLiDesc;
        F<Label>($"{Packs}/rightScroll/descCenter").Text = Manager.liBaoDesc;
        Translate(Node, "Background/label_title", "hefu_title_name");
        Translate(Node, $"{Experience}/rightScroll/descCenter", "hefu_jingyan_desc_center");
        Translate(Node, $"{Experience}/rightScroll/descBottom", "hefu_jingyan_desc_bottom");
        Translate(Node, $"{Gathering}/rightScroll/nameLabel", "hefu_juli_my_juli_name");
        Translate(Node, $"{Recharge}/rightScroll/descCenter", "hefu_chongzhi_desc_center");
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowDay(BeginDay);
    }

    /// <summary>
    /// Drops the day the player had picked and selects the manager's choice again, before the panel
    /// is drawn with it.
    /// </summary>
    void BeginDay()
    {
        currentQianDaoButtonIndex = Manager.SetQianDaoButtonIndex();
        RefreshAndSwitchPanel();
    }

    public void RefreshPageButton() => ShowRows(F("left/pageButton"), F("left/Grid"), Manager.AllPageButtonsNameAndDesc, (entry, button) =>
    {
        var page = (HeFuHuoDongPageType)entry.Id;
        button.Get<Label>("title").Text = entry.Value;
        button.Get<TwoStateButton>().SetState(page == Manager.CurrentPageButtonIndex);
        button.Get<TwoStateButton>().ShowNotify(Manager.CheckIsNotify(page));
        // The handler is assigned anew on each refresh, so a reused button acts on the entry it
        // shows now.
        button.Events.Click = _ => OnClickSwitchPage(page);
    });

    void OnClickSwitchPage(HeFuHuoDongPageType page)
    {
        if (page == Manager.CurrentPageButtonIndex) return;
        // Must be set before the refreshes below, since both read the current page from the
        // manager.
        Manager.CurrentPageButtonIndex = page;
        if (page == HeFuHuoDongPageType.QianDaoPanel) currentQianDaoButtonIndex = Manager.SetQianDaoButtonIndex();
        RefreshPageButton();
        // The server is told of the new page, but the panel is drawn at once from the lines
        // already held. Lines that arrive later and differ cause a redraw through the mediator.
        LuaAction.sendAction(Manager.requestChangeHeFuHuoDongPanel, (uint)page, 0);
        RefreshAndSwitchPanel();
        // The list is scrolled back only on a change of page, so a refresh caused by new data does
        // not move it under the player.
        if (page == HeFuHuoDongPageType.ChongZhiPanel) F<ScrollView>($"{Recharge}/rightScroll/chongZhiScroll").Reset();
    }

    public void RefreshAndSwitchPanel()
    {
        var page = Manager.CurrentPageButtonIndex;
        // Page 3 shows the panel at index 2, Gathering, and hides the others. Double experience
        // has no branch below, because its texts were all set in Wake.
        foreach (var (index, panel) in panels.Index()) F(panel).Active = index + 1 == (int)page;
        if (page == HeFuHuoDongPageType.QianDaoPanel) RefreshQianDaoPanel();
        else if (page == HeFuHuoDongPageType.JuLiHuoDongPanel) RefreshJuLiHuoDongPanel();
        else if (page == HeFuHuoDongPageType.TeHuiLiBaoPanel) RefreshTeHuiPanel();
        else if (page == HeFuHuoDongPageType.ChongZhiPanel) RefreshChongZhiPanel();
    }

    public void RefreshQianDaoPanel()
    {
        ShowRows(F($"{SignIn}/qianDaoButton"), F($"{SignIn}/leftScroll/Grid"), Manager.AllQianDaoInfo, (day, button) =>
        {
            button.Get<Label>("title").Text = HeFuHuoDongManager.SetQianDaoButtonName(day.Id);
            button.Get<TwoStateButton>().SetState(day.Id == currentQianDaoButtonIndex);
            (button.Find("notify").Active, button.Find("titlePic").Active) = (day.intValue == 1, day.intValue == 2);
            button.Events.Click = _ => OnClickSwitchQianDaoDay(day);
        });
        // Without a line for the selected day, for instance while the list is empty, the button
        // and awards on the right stay as they were.
        if (HeFuHuoDongManager.GetStringStructByID(Manager.AllQianDaoInfo, currentQianDaoButtonIndex) is not { } selected) return;
        RefreshReceiveButton(F($"{SignIn}/btnGet"), selected);
        RefreshQianDaoAward(F($"{SignIn}/item"), F($"{SignIn}/rightScroll/Grid"), selected.Parts);
    }

    void OnClickSwitchQianDaoDay(StringStruct day)
    {
        if (day.Id == currentQianDaoButtonIndex) return;
        // A day in state 0 cannot be selected: the player gets a message, and the former selection
        // stays.
        if (day.intValue == 0) ViewHelper.DisplayMessageLanguage("hefu_qiandao_button_can_not_receive");
        else currentQianDaoButtonIndex = day.Id;
        RefreshQianDaoPanel();
    }

    /// <summary>Draws the page of gathering, whose lines read "award|…|label".</summary>
    public void RefreshJuLiHuoDongPanel()
    {
        var page = F($"{Gathering}/rightScroll");
        // The player's points come from the manager, as one total for the whole page, and not from
        // the single rows.
        Translate(page, "slider/currentLabel", "hefu_juli_my_juli_zhi", Manager.CurrentHadJuLiZhi, Manager.juLiMaxValue);
        page.Get<Slider>("slider").Value = ClaimMarks.Share(Manager.CurrentHadJuLiZhi, Manager.juLiMaxValue);
        ShowRows(page.Find("hefujuliItem"), page.Find("ScrollPanel/Grid"), Manager.AllJuLiHuoDongInfo, (line, row) =>
        {
            // The last field is the caption; ShowClaimRow takes the fields before it as awards.
            row.Get<Label>("Label").Text = line.Parts[^1];
            ShowClaimRow(line, row);
        });
    }

    /// <summary>Draws the page of packs, whose lines read "award|…|full price,price".</summary>
    public void RefreshTeHuiPanel() =>
        ShowRows(F($"{Packs}/rightScroll/award"), F($"{Packs}/rightScroll/ScrollPanel/Grid"), Manager.AllTeHuiLiBaoInfo, (pack, row) =>
        {
            // A line with the fields "a", "b" and "100,60" shows the awards a and b, the full
            // price 100 and the reduced price 60.
            string[] prices = pack.Parts[^1].Split(',');
            row.Find("zhongfeng").Active = pack.Id != 0;
            Translate(row, "Price/num (1)", "hefu_tehui_yuanjia");
            Translate(row, "daZhePrice/num (1)", "hefu_tehui_dazhejia");
            Translate(row, "buyCount/num (1)", "hefu_tehui_had_buy");
            // Here intValue is the number already bought, not a claim state as on the other pages.
            // It is shown against the maximum that all packs share.
            Translate(row, "buyCount/num", Progress, pack.intValue, Manager.liBaoMaxValue);
            (row.Get<Label>("Price/num").Text, row.Get<Label>("daZhePrice/num").Text) = (prices[0], prices.Field(1));
            row.Get<TwoStateButton>("BuyAward").SetState(pack.intValue < Manager.liBaoMaxValue);
            // The click sends nothing itself. It hands the cost, the price text and the request to
            // the confirmation, which gets the request as a callback.
            row.Find("BuyAward").Events.Click = _ => tradeSure.Ask(pack.intValue2, prices.Field(1), () => RequestGetAward(pack));
            RefreshQianDaoAward(row.Find("itemPre"), row.Find("Grid"), pack.Parts[..^1]);
        });

    /// <summary>Draws the page of recharging, whose lines read "award|…|total,target".</summary>
    public void RefreshChongZhiPanel()
    {
        var list = F($"{Recharge}/rightScroll/chongZhiScroll");
        ShowRows(list.Find("hefuchongzhiItem"), list.Find("Grid"), Manager.AllChongZhiInfo, (line, row) =>
        {
            // Each row carries its own total and target: "30,100" shows 30 against 100 and fills
            // the bar by the share of the two.
            string[] sums = line.Parts[^1].Split(',');
            Translate(row, "Label", "hefu_chongzhi_my_chongzhi_name");
            Translate(row, "numBar/Num", Progress, sums.NumberAt(0), sums.NumberAt(1));
            row.Get<Slider>("numBar").Value = ClaimMarks.Share(sums.NumberAt(0), sums.NumberAt(1));
            ShowClaimRow(line, row);
        });
    }

    /// <summary>
    /// Serves the pages whose last field is not an award, hence the cut. The sign-in page passes
    /// all of its fields to RefreshQianDaoAward instead.
    /// </summary>
    static void ShowClaimRow(StringStruct line, Node row)
    {
        RefreshReceiveButton(row, line);
        RefreshQianDaoAward(row.Find("award/item"), row.Find("award/Grid"), line.Parts[..^1]);
    }

    /// <summary>
    /// The state decides how ClaimMarks draws the button. The claim reads the current page only
    /// when it runs, so a line must be claimed while its own page is open.
    /// </summary>
    static void RefreshReceiveButton(Node parent, StringStruct line) => ClaimMarks.Show(parent, line.intValue, () => RequestGetAward(line));

    static void RefreshQianDaoAward(Node template, Node grid, string[] parts) =>
        EventAwardCell.ShowAll(template, grid, parts.Select(EventLines.AwardOf), (cell, award) => cell.ShowAward(award));

    /// <summary>Claims the award of a line. On the page of packs, it buys the pack.</summary>
    static void RequestGetAward(StringStruct line) =>
        LuaAction.sendAction(Manager.requestBuyOrReceiveActionID, (uint)Manager.CurrentPageButtonIndex, (uint)line.Id);

    /// <summary>Shows a row for each line. The row's node is named by the ID of the line. Rows whose line no longer exists are hidden.</summary>
    static void ShowRows(Node template, Node grid, List<StringStruct> lines, Action<StringStruct, Node> show)
    {
        foreach (var row in grid.Children) row.Active = lines.Exists(line => line.Id == row.Number());
        foreach (var line in lines) show(line, grid.FindOrNull($"{line.Id}") ?? AwardCells.Copy(template, grid, $"{line.Id}", default));
        // Arranged last, when the hidden rows and the new copies are settled.
        grid.Get<Grid>().Arrange();
    }

    static void Translate(Node parent, string label, string key, params object[] values) =>
        parent.Get<Label>(label).Text = ViewHelper.FormatLanguage(key, values);
}

sealed class HeFuHuoDongMediator(HeFuHuoDongView view) : ViewMediator<HeFuHuoDongView>(view, MediatorName.HEFUHUODONG)
{
    /// <summary>
    /// The manager's MSG_HEFUHUODONG_NOTIFY has no handler here, so the marks on the page buttons
    /// change only with the first of these messages.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_REFRESH_HEFUHUODONG_SWITCH_PAGE_BUTTON_STATE] = _ => View.RefreshPageButton(),
        [MSG_REFRESH_HEFUHUODONG_SWITCH_PANEL] = _ => View.RefreshAndSwitchPanel(),
    };
}
