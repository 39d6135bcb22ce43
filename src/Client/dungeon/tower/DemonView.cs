using static Qinglan.DemonDiffEnum;

namespace Qinglan;

/// <summary>The window from which the player enters the demon tower: the gates around the one that he has reached, the awards of the next gate, and
/// panels for the daily award, the ranking and the purchase of entries.</summary>
sealed class DemonView : UIBase
{
    const int ACTIVE_DEMO_ID = TowerRules.Activity, Stages = 5, AwardCells = 3;

    [Child("DayRank")] DayRankView dayRankView = null!;
    [Child("BuyCount")] Node _buyCount = null!;
    [Child("Vip")] Node _vip = null!;
    [Child("Rank")] Node _oldRankViewObj = null!;
    [Child("Panel/right/rule/desc")] Label _rule = null!;

    static DemonManager Tower => DemonManager.Instance;

    public override ViewMediator Register() => new DemonMediator(this);

    public override void Start() => _rule.Text = Global.showActiveDesc(ActivitysManager.Table.getActivitysData(ACTIVE_DEMO_ID).desc);

    public override void OnEnable()
    {
        base.OnEnable();
        // Not drawn at once, as the server has yet to tell how far the player has come.
        WhileShown(() => Dispatcher.PlayerLevel += ShowNextGate, () => Dispatcher.PlayerLevel -= ShowNextGate);
    }

    public void ShowGate()
    {
        for (var diff = Level1; diff < End; diff++)
        {
            var button = F($"Panel/Btn/Btn_Diff_Level{diff:D}");
            button.Find("lock").Active = diff > Tower.CurLevel;
            button.Find("current").Active = diff == Tower.CurLevel;
        }
        int reached = Tower.ReachedNumber, first = Math.Clamp(reached - Stages / 2, 1, TowerRules.Top - Stages + 1);
        for (int i = 0; i < Stages; i++) F<PassItem>($"Panel/left/stage/stage{i + 1}").DisPlayItem(first + i, reached);
        ShowNextGate();
    }

    public void RefreshAwardState()
    {
        F("Panel/Btn_DayRank/notify").Active = Tower is { yesterdayTowerID: not 0, haveReceivedAward: false };
        if (dayRankView.Node.Active) dayRankView.RefreshState();
    }

    public void DisplayBuyCount(bool isShow)
    {
        _buyCount.Active = isShow;
        if (isShow) _buyCount.Get<Label>("Background/tip").Text =
            ViewHelper.FormatLanguage("[d9cda8]是否花费[-][fff555] {0}钻石 [-][d9cda8]购买一次挑战机会？[-]", DemonManager.EntryPrice);
    }

    public void DisplayVip(bool isShow) => _vip.Active = isShow;
    public void DisplayRank(bool isShow) => _oldRankViewObj.Active = isShow;

    public void DisplayDayRankView(bool isShow)
    {
        dayRankView.Node.Active = isShow;
        if (isShow) dayRankView.Init();
    }

    /// <param name="lines">The places of the ranking, one per line. A line joins name, career and gate by '_', which no name contains.</param>
    public void ShowRanks(DemonDiffEnum diff, string lines)
    {
        var places = lines.Split('\n').Select(line => line.Split('_')).Where(cells => cells.Length == 3).ToList();
        DisplayRank(true);
        F("Rank/none").Active = places.Count == 0;
        for (var other = Level1; other < End; other++) F($"Rank/Btn_Rank{other:D}/current").Active = other == diff;
        ViewHelper.FormatTemplate(F("Rank/list/item"), F("Rank/list/grid"), places, (cells, index, row) =>
        {
            var award = Tower.BandOf(diff, Cells.Int(cells[2]))?.Items.FirstOrDefault();
            row.Get<DemonRankItem>().Display(index + 1, index + 1, $"tower_career{cells[1]}", cells[0], cells[2], "", (int)(award?.Num ?? 0));
        });
    }

    void ShowNextGate()
    {
        int free = Math.Max(DemonManager.FreeEntries - Tower.freeEnterTimes, 0);
        int paid = Math.Max(VipManager.Instance.EMDK_TimesBuy - Tower.chargeEnterTimes, 0);
        F<Label>("Panel/times").Text = $"今日免费 [f6d861]{free}[-] 次　可购买 [f6d861]{paid}[-] 次";
        RefreshAwardState();
        if (Tower.NextGate is not { } next) return;
        F<Label>("Panel/left/next").Text = DemonManager.GateLine(next.Diff, next.Level, "ffffff");
        F<Label>("Panel/left/level").Text = ColorConst.Format(Tower.CheckCanbeGoing(next.Id) ? "d9cda8" : "ff5040", $"需要等级 {next.UnLockLevel}");
        // A player who has cleared the whole tower can climb its last difficulty again, but gets no awards for it.
        bool taken = next.Id <= Tower.curTowerID;
        (F("Panel/right/award/item").Active, F("Panel/right/award/taken").Active) = (!taken, taken);
        for (int i = 0; i < AwardCells; i++)
        {
            var cell = F<ItemCell>($"Panel/right/award/item/item{i + 1}");
            if (next.RankRewards.ElementAtOrDefault(i) is { } award) cell.Show(award.Id, award.Num);
            else cell.Clear();
        }
    }
}

/// <summary>The panel of the daily award: the gate that the player has reached, and the award for gates in its range.</summary>
sealed class DayRankView : Component
{
    const int LastCurrency = 10;

    [Child("item2")] Node _trItem2 = null!;
    [Child("Btn_YesterdayAward")] Node _objButton = null!;
    [Child("Btn_HaveGet")] Node _objHaveGet = null!;

    static DemonManager Tower => DemonManager.Instance;

    public void Init()
    {
        bool hasGate = Tower.curTowerID != 0;
        for (int tip = 1; tip <= 4; tip++) Node.Find($"Background/lbl_tip{tip}").Active = hasGate == tip <= 2;
        if (!hasGate)
        {
            _trItem2.Active = false;
            return;
        }
        Node.Get<Label>("Background/lbl_tip2").Text = DemonManager.GateLine(Tower.ReachedDiff, Tower.ReachedNumber, "d9cda8");
        SetVo(_trItem2, Tower.GetThreeReward());
        RefreshState();
    }

    public void RefreshState() => (_objButton.Active, _objHaveGet.Active) = (!Tower.haveReceivedAward, Tower.haveReceivedAward);

    static void SetVo(Node trItem, RankXmlVo? vo)
    {
        if (vo is null) return;
        trItem.Active = true;
        trItem.Get<Label>("level").Text = $"[d9cda8]【{DemonManager.GetLevelString((DemonDiffEnum)vo.towerType)}】[-]";
        trItem.Get<Label>("left_right").Text = $"[d9cda8]第[-][d9cda8]{vo.MinRank} ~ {vo.MaxRank}[-][d9cda8]关[-]";
        trItem.Get<AwardRow>("award").Show(vo.Items.Select(item => ((int)item.Id + (item.Id <= LastCurrency ? CurrencyItems.First : 0), (int)item.Num)));
    }
}

/// <summary>A row in the ranking of the tower.</summary>
sealed class DemonRankItem : Component
{
    const string rankOther = "d8d0a7";
    static readonly string[] medalColors = ["fefd00", "fe9300", "ef5700"];

    /// <param name="itemIcon">Scripts pass an icon, but the row has no place for it.</param>
    /// <param name="num">The count of the first item in this player's daily award.</param>
    public void Display(int id, int rank, string carrer, string name, string level, string itemIcon, int num)
    {
        bool hasMedal = id >= 1 && id <= medalColors.Length;
        string color = hasMedal ? medalColors[id - 1] : rankOther;
        Node.Find("icon").Active = hasMedal;
        if (hasMedal) Node.Get<Image>("icon").Sprite = $"emodongku_paihang{id}";
        Node.Get<Label>("rank").Text = ColorConst.Format(color, rank);
        Node.Get<Label>("name").Text = ColorConst.Format(color, name);
        Node.Get<Label>("level").Text = ColorConst.Format(color, level + "层");
        Node.Get<Label>("num").Text = $"x{num}";
        Node.Get<Image>("career").Sprite = carrer;
    }
}
