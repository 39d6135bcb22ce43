/*
 * Shows the war for the royal city and lets a guild sign up for it. CityWarMediator calls the view
 * by message: OpenUI and CloseUI pick a panel by name, and the refresh methods redraw what the
 * server has sent. Data flows one way: the view asks through CityWarManager, the answer is stored
 * there, and a message or event then makes the view read it. Wake has to run first, as it sets the
 * least bid and the buttons; OnEnable then subscribes to the history and draws the castellan.
 */
using System.Globalization;

namespace Qinglan;

/// <summary>The war for the royal city. This view is a page of the window of activities, where it also shows the castellan, and a panel in the window
/// of the five cities, which shows the castellan itself. Both have pages for signing up and for the history.</summary>
sealed class CityWarView : UIBase
{
    public const string Window = "ui_king_sign", Activities = "ui_active";
    /// <summary>
    /// PAGENUM is the number of history rows on a page, RowsInFrame the most bids shown without
    /// stripes, and LeastBidSetting the key of the setting that holds the least bid.
    /// </summary>
    const int PAGENUM = 8, RowsInFrame = 6, MostDigits = 10, LeastBidSetting = 5000002;
    const string DarkRow = "IMG_bangpai_hengtiao_shen", PlainRow = "IMG_jichuxuxingshujudikuang";

    /// <summary>
    /// The view that woke last, through which GSNotifyBidSucc updates the funds. Two windows have
    /// such a view, so a later Wake replaces the earlier one.
    /// </summary>
    public static CityWarView? _Instance;

    [Child("bid")] Node bidObj = null!;
    [Child("bid/priceInput")] Node bidInputObj = null!;
    [Child("bid/priceInput/price/bgInput/input")] Label appInputMoney = null!;
    [Child("bid/guildMoney/Label")] Label guildMoney = null!;
    [Child("kingStele")] Node kingStele = null!;
    [Child("rule")] Node warDescribeObj = null!;
    /// <summary>
    /// This node and the three below may be null, as the two windows differ in their panels, so
    /// each use has to allow for that.
    /// </summary>
    [Child("award")] Node? kingAward = null;
    [Child("castellan")] Node? castellan = null;
    [Child("castellan/modelPos")] FigureStand? stand = null;
    [Child("castellan/time")] Label? time = null;
    /// <summary>
    /// The current page counts from 1.
    /// </summary>
    int limitBidNum, _curPage = 1;

    static CityWarManager War => CityWarManager.Instance;
    static uint Funds => GuildManager.Instance.InfoGuildGold;

    public override ViewMediator Register() => new CityWarMediator(this);

    public override void Wake()
    {
        One.AtEnd(static () => _Instance = null);
        _Instance = this;
        warDescribeObj.SetLabel("content", LanguageManager.GetText("cityWarRules"));
        limitBidNum = DeathManager.Setting(LeastBidSetting).type2Data;
        RegistUIButton("kingStele/close", () => CloseUI("kingStele"));
        // The page buttons need no test for the first or last page, because turnPage ignores a
        // page that does not exist.
        RegistUIButton("kingStele/bottom/upPage", () => turnPage(_curPage - 1));
        RegistUIButton("kingStele/bottom/downPage", () => turnPage(_curPage + 1));
        RegistUIButton("rule/close", () => warDescribeObj.Active = false);
        RegistUIButton(kingAward?.Find("close"), _ => CloseUI("award"));
        // Has to follow the reading of limitBidNum, which becomes part of the text.
        BidInitInput();
        RefreshAwardWeek();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.updateCityWarHistory += kingStele_Update, () => Dispatcher.updateCityWarHistory -= kingStele_Update);
        RefreshView();
        if (time is not null) Run(StartTime(time));
    }

    public void OpenUI(string name)
    {
        switch (name)
        {
            case "bid": ShowBidInfo(); break;
            case "priceInput": ShowBidInput(); break;
            case "award":
                // Filled anew at each opening, because the awards depend on the city chosen in
                // WuChengView.
                initAwardPanel();
                kingAward?.Active = true;
                break;
            case "kingStele":
                War.SendReqityHistoryReq();
                kingStele.Active = true;
                // Draws the history that is known already. The request above is skipped if the last one was sent a moment ago, and then no answer
                // arrives.
                kingStele_Update();
                break;
            case "kingPower":
                UIManager.Instance.closeWindow(Activities);
                ActivitysManager.Instance.CloseOtherUI("");
                // The edict window is opened with an action that opens this view's own window, not
                // the window of activities closed above.
                CityWarManager.OpenWindow(KingPowerView.Window, static () => CityWarManager.OpenWindow(Window, null));
                break;
        }
    }

    public void CloseUI(string name)
    {
        if (name is "bid" or "priceInput") HideBid();
        else if (name == "award") kingAward?.Active = false;
        else if (name == "kingStele") kingStele.Active = false;
    }

    // ---- the castellan

    public void RefreshView()
    {
        if (castellan is null) return;
        var lord = War.CurCastellanVo;
        // An ID of 0 means that the city has no lord. The labels about him then show ABSENCE,
        // while the time of the next war is shown in either case.
        bool rules = lord.ID > 0;
        castellan.SetLabel("townOwnManName/Label", rules ? lord.name : CityWarManager.ABSENCE);
        castellan.SetLabel("townOccupyTime/Label", rules ? Global.GetDataTime(lord.occupyTime) : CityWarManager.ABSENCE);
        castellan.SetLabel("curTownOwnName/Label", rules ? lord.guildName : CityWarManager.ABSENCE);
        castellan.SetLabel("nextWarTime/Label", CityWarManager.NextWarTime());
        if (rules) stand?.ShowHero(lord.WingedLook);
    }

    /// <summary>
    /// The setting is a flat list of items and counts, cut into pairs: 11, 5, 12, 3 gives (11, 5)
    /// and (12, 3). Its length must be even, or reading the last pair fails.
    /// </summary>
    public void RefreshAwardWeek() => castellan?.Get<AwardRow>("weekAwards")
        .Show(DeathManager.Setting(GuildRules.CityPaySetting).type1List.Chunk(2).Select(pair => (pair[0], pair[1])));

    public void ShowWarDescribe() => warDescribeObj.Active = true;

    static IEnumerator StartTime(Label label)
    {
        // Has no end of its own; it sets the label at once and then every second.
        while (true)
        {
            label.Text = Global.ToNearSaturday();
            yield return Wait.Seconds(1);
        }
    }

    // ---- signing up

    public void ShowBidInfo()
    {
        // Works as a switch: opening the panel while it is shown hides it, or first the pad if
        // that is open.
        if (bidObj.Active)
        {
            HideBid();
            return;
        }
        // The bids are not drawn here. The answer, GSNotifyCityBattleBidInfo, stores them and
        // leads to RefreshBidList.
        War.SendReqBidInfo();
        bidObj.SetLabel("left/limiteTime/time", CityWarManager.LatestBidTime());
        (bidObj.Active, bidInputObj.Active) = (true, false);
        RefrashGuildMoney();
    }

    /// <summary>
    /// Closes one layer at a time: with the pad open, the first call hides the pad and the second
    /// the panel.
    /// </summary>
    public void HideBid() => (bidInputObj.Active ? bidInputObj : bidObj).Active = false;
    public void RefrashGuildMoney() => guildMoney.Text = $"{Funds}";

    public void RefreshBidList()
    {
        var list = bidObj.Find("right/matchPanel");
        // Up to six bids lie on the common frame; from the seventh on the frame is hidden and each
        // row shows its own background.
        bool striped = War.ContestList.Count > RowsInFrame;
        list.Find("dikuang").Active = !striped;
        ViewHelper.FormatTemplate(list.Find("item"), list.Find("Grid"), War.ContestList, (bid, rank, row) => SetShowInfo(row, bid, rank, striped));
        bidObj.SetLabel("right/top/name", War.CurCastellanVo.guildName is { Length: > 0 } owner ? owner : CityWarManager.ABSENCE);
    }

    public void ShowBidInput()
    {
        // Only the leader may sign up, and the guild's funds must cover the fee; funds equal to
        // the fee suffice. The request then goes out at once, without the pad.
        if (GuildManager.Instance.InfoOwnType != GuildOffice.Leader) ViewHelper.DisplayMessageLanguage("only_guild_offcer_1_can");
        else if (Funds < GuildWarRules.SiegeFee) ViewHelper.DisplayMessageLanguage("eGuild_lv_up_NotEnough");
        else War.SendCompeteAsset();
    }

    static void SetShowInfo(Node row, GuildBid bid, int rank, bool isShow)
    {
        // The rank counts from 0, so the first row shows 1 and is plain, and the second shows 2
        // and is dark.
        row.SetLabel("rank", rank + 1);
        row.SetLabel("guildName", bid.GuildName);
        row.SetLabel("price", bid.Bankroll);
        var ground = row.Get<Image>("bg");
        (ground.Active, ground.Sprite) = (isShow, rank % 2 == 1 ? DarkRow : PlainRow);
    }

    // ---- the pad for an amount, which only scripts show

    int? Amount => int.TryParse(appInputMoney.Text, CultureInfo.InvariantCulture, out int amount) ? amount : null;

    /// <summary>
    /// This hint is not a number, so the first digit entered replaces it instead of being appended.
    /// </summary>
    public void BidInitInput() => appInputMoney.Text = $"不少于{limitBidNum}";

    public void BidAddNum(string digit)
    {
        // Parsed as long because ten digits can exceed an int: 9999999999 still counts as a number
        // here, so a further digit is ignored rather than starting the amount over.
        if (!long.TryParse(appInputMoney.Text, CultureInfo.InvariantCulture, out _)) appInputMoney.Text = digit;
        else if (appInputMoney.Text.Length < MostDigits) appInputMoney.Text += digit;
        bidColorflush();
    }

    public void BidSubNum()
    {
        if (appInputMoney.Text.Length > 0) appInputMoney.Text = appInputMoney.Text[..^1];
        bidColorflush();
    }

    public void BidRequest()
    {
        // Amount is null for text that is no number and also for one beyond the range of int, so
        // both get this notice. An amount equal to the least bid or to the funds passes.
        if (Amount is not { } amount) ViewHelper.DisplayMessage("存在非法字符");
        else if (amount < limitBidNum) ViewHelper.DisplayMessage("每次竞标不得少于1000");
        else if (Funds < amount) ViewHelper.DisplayMessage("帮派资金不足");
        else
        {
            War.SendCompeteAsset();
            HideBid();
        }
    }

    void bidColorflush()
    {
        // Red marks an amount above the least bid that the funds do not cover. With a least bid of
        // 1000 and funds of 5000, 6000 is red, while 5000 and 800 are green. Text that is no
        // amount keeps its colour.
        if (Amount is { } amount)
            appInputMoney.Color = amount > limitBidNum && Funds < amount ? ColorConst.Color_Red_Color : ColorConst.Color_Green_Color;
    }

    // ---- the history

    public void kingStele_Update() => turnPage(_curPage);

    public void turnPage(int page)
    {
        var pages = War.HistoryOwnerList.Chunk(PAGENUM).ToList();
        // A page out of range changes nothing, neither the rows nor _curPage; with an empty
        // history this holds for every page. With 17 owners there are three pages, the last with
        // one row.
        if (page < 1 || page > pages.Count) return;
        _curPage = page;
        ViewHelper.FormatTemplate(kingStele.Find("kingList/temp"), kingStele.Find("kingList/Grid"), pages[page - 1], (CityHistoryOwner owner, Node row) =>
        {
            row.SetLabel("ladderName", owner.ChairmanName);
            row.SetLabel("time", owner.OccupyDays);
            row.SetLabel("guild", owner.GuildName);
        });
        kingStele.SetLabel("bottom/page/numPage", $"{page}/{pages.Count}");
    }

    // ---- the award of occupation

    public void ShowWarAward()
    {
        // The award panel opens only for members of the guild whose lord holds the city.
        if (War.CurCastellanVo is { ID: > 0 } lord && CityWarManager.IsOwnGuild(lord.guildID)) kingAward?.Active = true;
        else ViewHelper.DisplayMessageLanguage("cant_get_townwar_gift");
    }

    public void initAwardPanel()
    {
        // The chosen city is known only to WuChengView, so without it the panel stays unfilled.
        if (WuChengView.Instance is not { } cities || kingAward is null) return;
        string[] steps = ["first", "second", "third"];
        foreach (var (index, step) in steps.Index())
        {
            // Each city has three consecutive rewards, numbered from 1: city 0 has 1 to 3, and the
            // second step of city 2 is 2 * 3 + 1 + 1 = 8.
            var award = ConfigDataManager.GetInstance().getCityWarReward().getStorageReward(cities.GetCityIndex() * steps.Length + index + 1);
            // The first step shows at most one item, the second two and the third three, in cells
            // named from 1.
            foreach (var (place, (item, count)) in award.Pairs.Take(index + 1).Index())
                kingAward.Get<ItemCell>($"right/{step}/{place + 1}").Show(item, count);
        }
        // Assigned rather than added, so opening the panel again does not claim twice on one
        // click.
        kingAward.Find("btn/bg").Events.Click = static _ => WuChengView.Instance?.GetSucAward();
        SetTipContant(kingAward.Find("left/btnTip"));
    }

    static void SetTipContant(Node button)
    {
        var tip = button.Find("content");
        // The text marks its line breaks with a vertical bar. The tip starts hidden each time the
        // panel is filled.
        tip.SetLabel("Label", LanguageManager.GetText("wangChengJiangLiInfo").Replace('|', '\n'));
        tip.Active = false;
        button.Events.Click = _ => tip.Active = Input.Switched(tip.Active);
    }
}
