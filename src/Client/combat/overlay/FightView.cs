using static Qinglan.MapCate;

namespace Qinglan;

/// <summary>What timed and special maps show over the world: a count-down, the words of a boss, the floor of the tower, the
/// standing of two sides.</summary>
sealed partial class FightView : UIBase
{
    public const string Window = "ui_fight";
    const int WarPoints = 200;
    const float AwardDelay = 3, BarsBottom = 202;

    [Child("Top/Tip_Function")] Node banner = null!;
    [Child("Top/TowerWave")] Node towerWave = null!;
    [Child("Top/TowerWave/Label")] Label _lblTowerWave = null!;
    [Child("Top_Right/Hand_Function")] Node _arenaHeadFunc = null!;
    [Child("Top/Tree_Function")] Node _lifeTreeObj = null!;
    [Child("Top/Tree_Function/TreeOfMine/Boss Bar")] HealthBar _treeOfMineHp = null!;
    [Child("Top/Tree_Function/TreeOfOtherSide/Boss Bar")] HealthBar _treeOfOtherSideHp = null!;
    [Child("Top/guild_Function")] Node _guildWarObj = null!;
    [Child("Top/guild_Function/TreeOfMine/Boss Bar")] HealthBar _mineWarPoint = null!;
    [Child("Top/guild_Function/TreeOfOtherSide/Boss Bar")] HealthBar _otherWarPoint = null!;
    [Child("Top/guild_Function/TreeOfMine/name")] Label ownGuild = null!;
    [Child("Top/guild_Function/TreeOfOtherSide/name")] Label otherGuild = null!;
    [Child("Top/guild_Function/Time")] Label _guildWarTime = null!;

    /// <summary>The health bars of the two sides, and how many units lower than in the layout they hang.</summary>
    HealthBar[] hungBars = [];
    float hungBy;

    /// <summary>Whether the present map needs this view.</summary>
    public static bool IsWanted => Global.inTowerMap() || Global.InMapType(LifeTree, GuildWar, PanShen) || Global.InMapType(MapCate.Award)
        || ConfigDataManager.GetInstance().getMapTipsConfig().getMapTipsData(CharacterPlayer.character_property.getServerMapID()).listTips.Count > 0;

    /// <summary>How far below the upper edge of the screen the health bars of the two sides end; 0 on maps without them.</summary>
    public static float BarsEnd => Global.InMapType(LifeTree, GuildWar) ? BarsBottom + MainView.IconsBeyond : 0;

    public override ViewMediator Register() => new FightMediator(this);

    public override void Wake() => ShowFloor(true);

    /// <summary>Shows or hides the number of the floor, which only the tower has.</summary>
    public void ShowFloor(bool shown) => towerWave.Active = shown && Global.inTowerMap();

    public override void OnEnable()
    {
        base.OnEnable();
        if (Global.inTowerMap()) Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_UPDATE_TOWER_WAVE);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        FightManager.Instance.Clear();
    }

    public override void Start()
    {
        showRmTime();
        if (Global.InMapType(Arena))
        {
            _arenaHeadFunc.Active = true;
            UIManager.Instance.closeCommonUI(UiNameConst.ui_shortcut);
            FastOpenManager.Open("ui_jjc");
        }
        else if (Global.InMapType(LifeTree)) ShowTrees();
        else if (Global.InMapType(GuildWar)) BeginWar();
        else if (Global.InMapType(PanShen)) CountToEnd();
        else if (Global.inGoldenGoblin()) BattleGoblin.GetInstance().Init();
    }

    public void UpdateTowerWave()
    {
        if (DemonManager.Instance.GetDemonVoById((int)Global.cur_TowerId) is { } floor)
            _lblTowerWave.Text = $"[f6d861]【{DemonManager.GetLevelString(floor.Diff)}】[-][ffffff]第 [-][f6d861]{floor.Level}[-][ffffff] 关[-]";
    }

    /// <summary>Shows the words of a boss, which fade by themselves.</summary>
    public void DisplayTip(string tips)
    {
        banner.Active = true;
        banner.Get<Label>("lbl_BossSay").Text = tips;
        foreach (var part in banner.Children) Tween.On(part, TweenKind.Fade)?.Restart();
        Tween.On(banner.Find("lbl_BossSay"), TweenKind.Fade)?.Finished = TweenTipComplate;
    }

    void TweenTipComplate() => banner.Active = false;

    // ---- two sides

    public void updateLifeTreeHp(int monsterID, int hp)
    {
        var battle = BattltprotectLifeTree.Instance;
        if (monsterID == battle._myTreeID) _treeOfMineHp.Set(hp, battle._lifeTreeHp);
        else if (monsterID == battle._otherTreeID) _treeOfOtherSideHp.Set(hp, battle._lifeTreeHp);
    }

    void ShowTrees()
    {
        int full = BattltprotectLifeTree.Instance._lifeTreeHp;
        _lifeTreeObj.Active = true;
        HangBars(_treeOfMineHp, _treeOfOtherSideHp);
        _treeOfMineHp.Set(full, full);
        _treeOfOtherSideHp.Set(full, full);
    }

    public void openAwardUI(bool success) => After(AwardDelay, () => ActiveAwardManager.Instance.openWindow(success));

    void HangBars(params HealthBar[] bars)
    {
        hungBars = bars;
        HangBelowButtons();
    }

    /// <summary>Keeps the health bars of the two sides below the upper buttons, which need more or fewer rows when the size of the screen
    /// changes.</summary>
    void HangBelowButtons()
    {
        float lower = MainView.IconsBeyond - hungBy;
        if (lower == 0 || hungBars.Length == 0) return;
        hungBy += lower;
        foreach (var bar in hungBars) bar.Node.Parent!.LocalPosition -= new Vector3(0, lower, 0);
    }

    /// <summary>A value below 0 leaves the points of that side unchanged.</summary>
    public void updateGuildWarPoint(int m_hp, int o_hp)
    {
        (ownGuild.Text, otherGuild.Text) = (GuildWarManager.Instance.redguildname, GuildWarManager.Instance.blueguildname);
        if (m_hp >= 0) _mineWarPoint.Set(m_hp, WarPoints);
        if (o_hp >= 0) _otherWarPoint.Set(o_hp, WarPoints);
    }

    public void ShowWarTime()
    {
        foreach (var day in (ReadOnlySpan<DayOfWeek>)[DayOfWeek.Tuesday, DayOfWeek.Thursday])
            if (Global.IsBetween(day, GuildWarRules.WarOpens, GuildWarRules.WarBegins))
                Run(CountDownToTime(() => Global.ToDayTime(day, GuildWarRules.WarBegins.Hours, GuildWarRules.WarBegins.Minutes)));
    }

    void BeginWar()
    {
        var war = GuildWarManager.Instance;
        _guildWarObj.Active = war.IsNotDefeat = true;
        HangBars(_mineWarPoint, _otherWarPoint);
        CharacterPlayer.character_property.resetModeChangeTime();
        updateGuildWarPoint(war.minePoint, war.otherPoint);
        ShowWarTime();
    }

    IEnumerator CountDownToTime(Func<int> secondsLeft)
    {
        for (_guildWarTime.Active = true; secondsLeft() is >= 1 and var left;)
        {
            _guildWarTime.Text = Global.TimeFormat(left, 1);
            yield return Wait.Seconds(1);
        }
        _guildWarTime.Active = false;
    }
}
