/*
 * Runs two pages that share TreasureTurnTableDialManager: the wheel and the exchange of tokens. A
 * start button checks spades and bag space and sends the draw. StartTurnTable then takes the
 * result from the manager and spins to each won item in turn, Land and GiveUp both lead to GoOn,
 * and GoOn either spins again or shows the awards and clears the result. The exchange page lists
 * the rows that fit the player's career and sends a request once a purchase is confirmed.
 */
namespace Qinglan;

/// <summary>The page of the treasure turntable in the welfare hub: the player digs for fourteen prizes with spades, and exchanges tokens for
/// items.</summary>
sealed class TreasureTurnTableView : PrizeWheel
{
    const uint singleID = 34000014;
    const int Five = LotteryRules.ManyTurns, MostLuck = 999;
    const string BaoShiPath = "Effect/Prefab/UI/ui_duobao_baoshi/baoshi", Center = "treasureWnd/center";

    static readonly string[] digits = ["unit", "decade", "hundred"];
    static readonly Vector2[] cells =
    [
        new(-415, 190), new(-255, 190), new(-95, 190), new(65, 190), new(225, 190), new(225, 62), new(225, -66),
        new(225, -194), new(65, -194), new(-95, -194), new(-255, -194), new(-415, -194), new(-415, -66), new(-415, 62),
    ];

    [Child("treasureWnd/showAward")] Node showAward = null!;
    [Child("turnTableWnd/tradeSure")] PackConfirmation tradeSure = null!;
    /// <summary>The items that the player has won in this draw, in the order in which the highlight stops on them, and the number of stops so
    /// far.</summary>
    List<int> won = [];
    int _treasureNum;

    static TreasureTurnTableDialManager Table => TreasureTurnTableDialManager.Instance;

    protected override Node Highlight => F("treasureWnd/select");
    /// <summary>
    /// Only the first four steps of a single draw, with nIndex 0 to 3, are slower. A fivefold draw
    /// runs at full speed throughout.
    /// </summary>
    protected override float StepSeconds => won.Count == 1 && nIndex <= 3 ? 0.05f : 0.02f;
    /// <summary>
    /// The first item of a draw gets 42, three laps of the fourteen cells. Later items get 0, so
    /// the long run-up happens once per draw.
    /// </summary>
    protected override int FirstLanding => _treasureNum == 0 ? 42 : 0;
    /// <summary>
    /// Needs a won list that is not empty, so StartTurnTable fills it before it calls Spin.
    /// </summary>
    protected override int Prize => won[_treasureNum];
    protected override uint Landed => EventActions.TurntableLanded;

    public override void Wake()
    {
        // The same two buttons exist beside the wheel and on the panel of awards, where the player
        // can draw again without closing it first.
        foreach (string buttons in (string[])[Center, "treasureWnd/showAward/center"])
        {
            RegistUIButton($"{buttons}/startOne", () => StartTreasureTurnTable(1));
            RegistUIButton($"{buttons}/startFive", () => StartTreasureTurnTable(Five));
        }
        RegistUIButton("treasureWnd/showAward/center/btnSure", CloseShowAward);
        RegistUIButton("top/treasure", () =>
        {
            InitTreasureTurnTableButtons();
            ShowTreasureTurnTable();
        });
        RegistUIButton("top/exchange", () =>
        {
            SwitchPage(exchange: true);
            ShowTurnTableWnd();
            // With the list empty, going back to the wheel makes ShowTreasureTurnTable ask for the
            // prizes anew.
            Table.treasureTurnTableDial.Clear();
        });
    }

    public override void OnEnable()
    {
        FollowWealth(RefreshExchangeItemNum);
        SetSpinning(false);
        CloseShowAward();
        InitBaoShi();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // The flag lives in the manager and outlasts this page, so it must be reset here, or the
        // exchange would still count as open.
        Table.isOpenDuoBaoDuiHuan = false;
        Table.treasureTurnTableDial.Clear();
    }

    public void InitTreasureTurnTableButtons() => SwitchPage(exchange: false);

    void SwitchPage(bool exchange)
    {
        F<SignInTabView>("top/treasure").SetState(!exchange);
        F<SignInTabView>("top/exchange").SetState(exchange);
        F("treasureWnd").Active = !exchange;
        F("turnTableWnd").Active = exchange;
        Table.isOpenDuoBaoDuiHuan = exchange;
    }

    public void ShowTreasureTurnTable()
    {
        // An empty list means that the prizes have yet to be fetched. This call then only sends
        // the request, and the wheel is laid out by a later call that finds the list filled.
        if (Table.treasureTurnTableDial.Count == 0)
        {
            LuaAction.sendAction(EventActions.AskTurntable, 0, 0);
            return;
        }
        LayOut(F("item"), F("treasureWnd/grid"), Table.treasureTurnTableDial, cells);
        RefreshLuckyValue();
    }

    protected override void ShowPrize(IdStruct prize, Node cell)
    {
        base.ShowPrize(prize, cell);
        cell.Get<Label>("num").Text = $"{prize.Value}";
        cell.Find("singleSpr").Active = prize.Value2 == 1;
    }

    public void RefreshLuckyValue()
    {
        // There are three digit images, so a value outside 0 to 999 leaves both the number and the
        // gem as they were.
        if (Table.LuckyValue is < 0 or > MostLuck) return;
        string luck = $"{Table.LuckyValue}";
        // The characters are taken from the left of the text, and images beyond its length are
        // hidden: 57 fills the first two images and hides the third.
        foreach (var (place, name) in digits.Index())
        {
            var digit = F<Image>($"{Center}/discWnd/LabelValue/{name}");
            digit.Active = place < luck.Length;
            if (digit.Active) digit.Sprite = $"number_{luck[place]}";
        }
        SetBaoShiMask();
    }

    /// <summary>Shows how many tokens and spades the player has. Each draw takes spades, so he can see how often he can still dig.</summary>
    public void RefreshExchangeItemNum()
    {
        F<Label>("top/singleItem/num").Text = $"{ItemManager.GetInstance().GetItemNumById(singleID)}";
        F<Label>("top/spades/num").Text = $"{ItemManager.GetInstance().GetItemNumById(EventItems.Spade)}";
    }

    public void InitBaoShi() => F<ResultEffect>($"{Center}/BaoShiPar").Play(BaoShiPath);

    /// <summary>Shows the lucky value as the filling of the gem.</summary>
    public void SetBaoShiMask() => F<Slider>($"{Center}/discWnd/luck").Value = ClaimMarks.Share(Table.LuckyValue, LotteryRules.FullLuck);

    void StartTreasureTurnTable(int draws)
    {
        // Each draw costs one spade and may need one free place in the bag, so a fivefold draw
        // requires five of both. The spades are checked first, and only their lack opens the
        // dialog that offers to buy more.
        if (ItemManager.GetInstance().GetItemNumById(EventItems.Spade) < draws)
            UIManager.Instance.ShowDialog(eDialogSureType.eTreasureTurnTable, "洛阳铲不足，是否前往商城购买？");
        else if (BagManager.Instance.getBagUnUseSize() < draws) ViewHelper.DisplayMessage("背包已满！");
        else
        {
            CloseShowAward();
            Draw(draws == 1 ? EventActions.TurnOnce : EventActions.TurnFiveTimes);
        }
    }

    /// <param name="isOneOrFive">True for a single draw, false for a fivefold one.</param>
    public void StartTurnTable(bool isOneOrFive)
    {
        // Routines of an earlier draw are stopped before won and _treasureNum change, since GoOn
        // works on both. The list is copied because GoOn clears awardIDs while won is still
        // needed.
        StopRoutines();
        (won, _treasureNum) = (isOneOrFive ? [Table.awardID] : [.. Table.awardIDs], 0);
        SetSpinning(true);
        Spin();
    }

    protected override void Land() => Run(Blink(2, GoOn));

    /// <summary>
    /// A spin that is given up counts as a stop, so the remaining items still get their turn and
    /// the awards are shown in the end.
    /// </summary>
    protected override void GiveUp() => GoOn();

    void GoOn()
    {
        // With five items, _treasureNum runs from 0 to 4. After the fifth stop, 4 + 1 is no longer
        // below 5 and the draw ends.
        if (_treasureNum + 1 < won.Count)
        {
            _treasureNum++;
            Spin();
            return;
        }
        if (won.Count == 1) nCurAwardIndex = 0;
        ShowOneOrFiveAwards(won.Count);
        SetSpinning(false);
        Table.awardID = 0;
        Table.awardIDs.Clear();
        TellLanded();
        RefreshLuckyValue();
    }

    /// <summary>
    /// The highlight is hidden in both cases, at the start as well as at the end of a draw. Only
    /// the buttons beside the wheel are switched here, as the panel with the other pair is closed
    /// when a draw is requested.
    /// </summary>
    void SetSpinning(bool spins)
    {
        (F("treasureWnd/mask").Active, Highlight.Active) = (spins, false);
        F<HitBox>($"{Center}/startOne").Enabled = F<HitBox>($"{Center}/startFive").Enabled = !spins;
    }

    public void ShowOneOrFiveAwards(int draws)
    {
        var (panel, grid) = (showAward.Find("center"), showAward.Find("center/grid"));
        (showAward.Active, panel.Find("startOne").Active, panel.Find("startFive").Active) = (true, draws == 1, draws != 1);
        grid.LocalPosition = panel.Find(draws == 1 ? "gridOne" : "gridFive").LocalPosition;
        // Going through won rather than the prizes keeps the order of the stops and shows an item
        // twice if it was won twice. Items that are not among the prizes are left out.
        List<IdStruct> awards = [.. won.Select(item => prizes.Find(prize => prize.Id == item)).OfType<IdStruct>()];
        ViewHelper.FormatTemplate(F("itemAward"), grid, awards, (IdStruct award, Node cell) => ShowPrize(award, cell));
        grid.Get<Grid>().Arrange();
    }

    void CloseShowAward() => showAward.Active = false;

    public void ShowTurnTableWnd()
    {
        List<TreasureTurnTableExchangeVo> itemExchangeVo = [.. Table.TreasureTurnTableHash.Values.Where(FitsCareer)];
        ViewHelper.FormatTemplate(F("itemExchange"), F("turnTableWnd/scrollView/Grid"), itemExchangeVo, (TreasureTurnTableExchangeVo row, Node cell) =>
        {
            var item = cell.Get<EventAwardCell>();
            item.Show(row.itemAwardID);
            item.Preview(row.DisplayModelType, row.ModelID, withTips: row.DisplayModelType != BtnModelManager.Pets);
            cell.Get<Image>("Icon").Texture = SourceManager.Instance.getTextByIconName(row.icon);
            cell.Get<Label>("Bottom/moneyNum").Text = $"{row.itemUseNum}";
            cell.Find("btnExchange").Events.Click = _ => OpenTradeSureWnd(row);
        });
    }

    /// <summary>
    /// Only items of type eMediciLua are tied to a career. Items of other types are offered to
    /// everyone.
    /// </summary>
    static bool FitsCareer(TreasureTurnTableExchangeVo row) => ItemTemplate.Of(row.itemAwardID) is var item
        && (item.itemType != eItemType.eMediciLua || item.career == CharacterPlayer.character_property.career);

    void OpenTradeSureWnd(TreasureTurnTableExchangeVo row)
    {
        // A row without an icon opens no confirmation, so it can't be bought.
        if (row.icon.Length > 0) tradeSure.Ask(row.itemAwardID, $"{row.itemUseNum}", () => AskTreasureExchange(row), row.icon);
    }

    /// <summary>
    /// The request carries the ID in one byte, so row IDs have to lie between 0 and 255.
    /// </summary>
    static void AskTreasureExchange(TreasureTurnTableExchangeVo row) => new sAskTreasureTurnTableExchange((byte)row.id).Send();
}
