/*
 * Runs the lottery's window from the free draws to the items won. Opening it asks the server for
 * the times, and the answer starts two countdowns that decide which single draws are free. A click
 * sends a draw and notes its currency in LuckDrawMgr; the items that come back raise getItems,
 * which shows the opening chest. LuckDrawAnim then raises hideAnimi, and the window shows one item
 * or reveals up to ten. These classes meet only in LuckDrawMgr, and ShowOnly keeps one of the four
 * panels visible.
 */
namespace Qinglan;

/// <summary>The lottery's window with two chests, one for gold and one for diamonds. After a draw, it shows the chest opening, and then the item, or
/// the ten items one by one.</summary>
sealed class LuckDrawView : UIBase
{
    const string GoldChest = "Model/UImodel/box/prefab/jibixiangzi", DiamondChest = "Model/UImodel/box/prefab/zuanshixiangzi";

    readonly CdTimer cdGoldTimer = new(), cdDiamondTimer = new();
    [Child("drawPanel/chests")] Node chests = null!;
    [Child("showSingel")] Node _showSingel = null!;
    [Child("showPanel")] Node _showPanel = null!;
    [Child("effectPanel")] Node _effectPanel = null!;
    [Child("effectPanel/centerModel")] FigureStand centerModel = null!;
    /// <summary>The index of the next item to be shown, after a draw of ten.</summary>
    int index;

    static LuckDrawMgr Lottery => LuckDrawMgr.Instance;

    public override void Wake()
    {
        cdGoldTimer.onTimer += changeGoldCD;
        cdDiamondTimer.onTimer += changeDiamondCD;
    }

    public override void OnEnable()
    {
        // LuckDrawMgr outlives the window, so its events are followed only while the window is
        // shown. The timers belong to the window, and their handlers are attached once, in Wake.
        WhileShown(() => Lottery.refreshLotteryInfo += initLotteryInfo, () => Lottery.refreshLotteryInfo -= initLotteryInfo);
        WhileShown(() => Lottery.getItems += getItems, () => Lottery.getItems -= getItems);
        WhileShown(() => Lottery.reInitUI += reInitUI, () => Lottery.reInitUI -= reInitUI);
        WhileShown(() => Lottery.hideAnimi += hideAnimi, () => Lottery.hideAnimi -= hideAnimi);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        cdGoldTimer.Stop();
        cdDiamondTimer.Stop();
    }

    public override void OnOpneUI(object? args)
    {
        initData();
        RequestCD();
    }

    void initData()
    {
        F<Cost>("drawPanel/gold").ShowBalance(eGoldType.gold);
        F<Cost>("drawPanel/diamond").ShowBalance(eGoldType.zuanshi);
        ShowPrice(chests, "gold/price1", eLotteryType.eLT_SingleGold);
        ShowPrice(chests, "gold/price10", eLotteryType.eLT_MulGold);
        ShowPrice(chests, "diamond/price1", eLotteryType.eLT_SingleDiamond);
        ShowPrice(chests, "diamond/price10", eLotteryType.eLT_MulDiamond);
        // Until a draw is made, Repeated takes this value as gold. The two flags stay false until
        // the server's times arrive, so a draw clicked before that is checked against the balance.
        Lottery._costType = eLKCostType.kLKCT_NULL;
        Lottery._goldFree = false;
        Lottery._diamondFree = false;
        chests.Get<FigureStand>("gold/leftModel").ShowModel(GoldChest);
        chests.Get<FigureStand>("diamond/rightModel").ShowModel(DiamondChest);
    }

    static void RequestCD() => new EmptyMsgStruct(eC2GType.C2G_AskLotteryInfo).Send();

    static void ShowPrice(Node parent, string path, eLotteryType draw)
    {
        var (currency, amount) = LotteryRules.PriceOf(draw);
        parent.Get<Cost>(path).Show(currency, amount);
    }

    void initLotteryInfo()
    {
        cdGoldTimer.Start(Lottery._goldCD);
        cdDiamondTimer.Start(Lottery._diamondCD);
        // Shows the new times at once instead of waiting for the timers to report.
        changeGoldCD();
        changeDiamondCD();
    }

    void changeGoldCD()
    {
        Lottery._goldFree = ShowTimer(chests.Find("gold"), cdGoldTimer);
        chests.Get<Label>("gold/due/count").Text = $"{Lottery._goldCount}/{LotteryRules.FreeGoldDraws}次";
    }

    void changeDiamondCD() => Lottery._diamondFree = ShowTimer(chests.Find("diamond"), cdDiamondTimer);

    /// <returns>True if the chest has a free draw.</returns>
    static bool ShowTimer(Node chest, CdTimer timer)
    {
        // A countdown of 0 from the server makes the draw free immediately.
        bool due = timer.ticks < 1;
        (chest.Find("due").Active, chest.Find("waiting").Active) = (due, !due);
        chest.Get<Label>("waiting/time").Text = timer.FormatTime();
        return due;
    }

    void getItems()
    {
        // Without items there is nothing to reveal, so the window stays on its present panel.
        if (Lottery.items.Count == 0) return;
        ShowOnly(_effectPanel);
        // The opening chest is a model of its own, whose path is that of the closed one with a "1"
        // at the end.
        centerModel.ShowModel((Lottery._costType == eLKCostType.kLKCT_GOLD ? GoldChest : DiamondChest) + "1");
    }

    void hideAnimi()
    {
        centerModel.Clear();
        // Exactly one item goes to the single panel; any other number uses the ten slots.
        if (Lottery.items is [var only])
        {
            ShowOnly(_showSingel);
            Fill(_showSingel.Find("itemSingle"), only);
            ShowPrice(_showSingel, "price", LuckDrawBtnClick.Repeated(many: false));
            return;
        }
        // Must come before the call of Every below, because ShowOnly cancels a running reveal.
        ShowOnly(_showPanel);
        ShowPrice(_showPanel, "price", LuckDrawBtnClick.Repeated(many: true));
        for (int i = 0; i < LotteryRules.ManyChests; i++)
        {
            Slot(i).Active = false;
            // Past the end of the list this passes a default item with the id 0, for which Fill
            // clears the cell, so nothing from an earlier draw remains.
            Fill(Slot(i), Lottery.items.ElementAtOrDefault(i));
        }
        index = 0;
        // Shows the first item without delay; Every brings the others.
        showMutilItem();
        Every(1, 1, showMutilItem);
    }

    void showMutilItem()
    {
        // The reveal ends itself: with ten items, the eleventh call finds index at 10 and cancels
        // the repetition.
        if (index < Math.Min(Lottery.items.Count, LotteryRules.ManyChests)) Slot(index++).Active = true;
        else Cancel(showMutilItem);
    }

    void reInitUI() => ShowOnly(chests);

    Node Slot(int i) => _showPanel.Find($"item{i + 1}");

    static void Fill(Node cell, sLotteryItem item)
    {
        if (item.m_un32ItemID == 0) cell.Get<ItemCell>().Clear();
        else cell.Get<ItemCell>().Show(item.m_un32ItemID);
    }

    void ShowOnly(Node shown)
    {
        // If the player leaves the panel of ten during a reveal, the repetition would otherwise go
        // on and advance index during the next draw.
        Cancel(showMutilItem);
        foreach (var panel in (Node[])[chests, _effectPanel, _showSingel, _showPanel]) panel.Active = panel == shown;
    }
}

/// <summary>Reports when the animation of the opening chest is over. If the chest has no animation, it reports after a moment.</summary>
sealed class LuckDrawAnim : Component
{
    const float WithoutClip = 1.5f;

    float seconds;

    /// <summary>
    /// Every opening is timed from zero, or the time of the last one would end it too early.
    /// </summary>
    public override void OnEnable() => seconds = 0;

    public override void Update()
    {
        seconds += Time.Delta;
        var clip = Node.Get<FigureStand>().Figure?.All<ClipPlayer>().FirstOrDefault()?["open"];
        // Reports just before the end: a clip of 2 seconds after 1.98, and a chest without a clip
        // after about 1.49.
        if (seconds > 0.99f * (clip?.Length ?? WithoutClip)) LuckDrawMgr.Instance.OnHideAnimi();
    }
}

sealed class LuckDrawBtnClick : Buttons
{
    static LuckDrawMgr Lottery => LuckDrawMgr.Instance;

    /// <summary>
    /// Repeated is called inside the lambdas, so the currency of the last draw is read at the
    /// click.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_gold1"] = () => SendLotteryDrawData(eLotteryType.eLT_SingleGold, Lottery._goldFree),
        ["btn_gold10"] = () => SendLotteryDrawData(eLotteryType.eLT_MulGold),
        ["btn_diamond1"] = () => SendLotteryDrawData(eLotteryType.eLT_SingleDiamond, Lottery._diamondFree),
        ["btn_diamond10"] = () => SendLotteryDrawData(eLotteryType.eLT_MulDiamond),
        ["btn_contineLK"] = () => SendLotteryDrawData(Repeated(many: false)),
        ["btn_buy1"] = () => SendLotteryDrawData(Repeated(many: true)),
        ["btn_buy10"] = Lottery.OnReInitUI,
        ["btn_OK"] = Lottery.OnReInitUI,
        ["luckDrawClose"] = CloseWindow,
    };

    /// <summary>The kind of draw that uses the currency of the last draw again, once or ten times.</summary>
    public static eLotteryType Repeated(bool many) => Lottery._costType == eLKCostType.kLKCT_DIAMOND
        ? many ? eLotteryType.eLT_MulDiamond : eLotteryType.eLT_SingleDiamond
        : many ? eLotteryType.eLT_MulGold : eLotteryType.eLT_SingleGold;

    static void SendLotteryDrawData(eLotteryType draw, bool free = false)
    {
        var (currency, amount) = LotteryRules.PriceOf(draw);
        // A free draw skips the check of the balance. If the player cannot pay, nothing is sent
        // and the last currency stays as it was.
        if (!free && Cost.BalanceOf(currency) < amount) return;
        new sAskLottery(draw).Send();
        // Noted for getItems, which picks the chest by it, and for Repeated.
        Lottery._costType = currency == eGoldType.gold ? eLKCostType.kLKCT_GOLD : eLKCostType.kLKCT_DIAMOND;
    }
}
