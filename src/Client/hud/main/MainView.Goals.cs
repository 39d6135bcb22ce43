using System.Globalization;

namespace Qinglan;

// What some maps add: their goals, the time that is left, the exit button, and the scores of a war for the city.
partial class MainView
{
    const int CountsUp = 1, CountsDown = 2;
    static readonly Color defColor = Color.Hex("b97c38ff"), atkColor = Color.Hex("6a9ce7ff");

    [Child("top_right/UI_FuBenMuBiao")] Node _sceneCountPanel = null!;
    [Child("top_right/labTotalTime")] Label m_labTotalTime = null!;
    [Child("top_right/BtnExit")] Node _btnExit = null!;
    [Child("center/ui_count")] Node _scoreBoard = null!;

    /// <summary>The seconds that are left for a fight or on this map; below 0 there is no countdown.</summary>
    int m_totalTime = -1;
    float m_oneSecond = 1;

    /// <summary>Shows or hides the exit button. Maps that the player can't leave by the world map have one.</summary>
    public void BtnExitShow(bool show)
    {
        if (!Global.InMapType(MapCate.GuildWar)) _btnExit.Active = show;
        if (!Global.bInArena && !Global.bInGloryField) _btnshowFuncs.Active = true;
    }

    // ---- goals

    void InitSceneCount() => _sceneCountPanel.Find("FBMBbtn").Events.Click = _ => ShowFBMBContent(Input.Switched(_sceneCountPanel.Find("Content").Active));

    public void ShowFBMBContent(bool show)
    {
        _sceneCountPanel.Find("Content").Active = show;
        _sceneCountPanel.Find("FBMBbtn/jiantou").LocalAngles = new(0, 0, show ? 0 : 180);
    }

    public void UpdateSceneCountPage()
    {
        var state = MainManager.Instance;
        if (state.isShowSceneCount || !Global.InMapType(MapCate.GuildWar)) ShowActiveSceneCount(state.isShowSceneCount);
        if (!state.isShowSceneCount) return;
        var content = _sceneCountPanel.Find("Content");
        content.Get<Label>("title").Text = state.titleSceneCount;
        ViewHelper.FormatTemplate(content.Find("list/temp"), content.Find("list/Grid"), state.SceneCountList, ShowGoal);
    }

    /// <summary>Shows the goals of the map in the place of the next feature and the main task.</summary>
    void ShowActiveSceneCount(bool active)
    {
        if (_sceneCountPanel.Active == active) return;
        (_sceneCountPanel.Active, _openFun.Active) = (active, false);
        _topright.Get<TaskFollow>("taskFollowing").HasRoom = !active;
        GetSoonOpenList();
    }

    static void ShowGoal(SceneCountVo goal, Node row)
    {
        int done = Math.Min(goal.Value, goal.ValueMax);
        string[] name = goal.Name.Split('|');
        row.Get<Label>("title").Text = name[0];
        row.Get<Label>("num").Text = goal.Type switch { CountsUp => $"{done}/{goal.ValueMax}", CountsDown => $"{goal.ValueMax - done}", _ => "" };
        row.GetOrAdd<HitBox>();
        row.Events.Click = name is [_, var column, var line]
            && int.TryParse(column, CultureInfo.InvariantCulture, out int x) && int.TryParse(line, CultureInfo.InvariantCulture, out int z)
            ? _ => CharacterPlayer.sPlayerMe?.LetMeMoveThePos(PathGrid.Center(x, z))
            : null;
    }

    // ---- time

    /// <summary>Shows the countdown of a dungeon. At its end the player returns to the city.</summary>
    public static void DisplayFBLefttime()
    {
        var fight = FightManager.Instance;
        if (Me.getServerMapID() != fight.MapID || fight.time == 0) TimerTick.StopTimer();
        else
            TimerTick.StartTimer(fight.time, static () => MessageManager.Instance.sendMessageReturnCity(false),
                TimerTick.TimerDirect.Backward, TimerTick.TimerWarnEffect.SoftEffect);
    }

    /// <summary>Whether the countdown of this map is shown. Other clocks that stand in the same place are hidden then.</summary>
    public bool ShowsTotalTime => m_labTotalTime.Active;

    public void SetTotalTime(int totalTime)
    {
        (m_totalTime, m_oneSecond, m_labTotalTime.Active) = (totalTime, 1, totalTime > 0);
        TotleTimeLab();
    }

    /// <summary>Stops the countdown. Its label keeps the last time.</summary>
    public void StopTotleTime() => m_totalTime = -1;

    void ShowTotalTime()
    {
        if (m_totalTime < 0 || (m_oneSecond -= Time.Delta) > 0) return;
        (m_totalTime, m_oneSecond) = (m_totalTime - 1, m_oneSecond + 1);
        TotleTimeLab();
    }

    void TotleTimeLab()
    {
        int left = m_totalTime;
        if (left < 0) m_labTotalTime.Active = false;
        else m_labTotalTime.Text = $"剩余时间 {(left >= 3600 ? $"{left / 3600:D2}:" : "")}{left / 60 % 60:D2}:{left % 60:D2}";
    }

    // ---- the war for the city

    public void ShowScoreBoard(bool show)
    {
        _scoreBoard.Active = show;
        UpdateScoreBoard();
    }

    public void UpdateScoreBoard()
    {
        if (!_scoreBoard.Active) return;
        ViewHelper.FormatTemplate(_scoreBoard.Find("msgPanel/item"), _scoreBoard.Find("msgPanel/Grid"),
            CityWarManager.Instance.GuildGradeList, ShowScore);
        TopRightView.ShowFlagOwners(_scoreBoard.Find("occupy"), "guildOccupy");
    }

    static void ShowScore(WarGrade guild, Node row)
    {
        bool defends = guild.Name == CityWarManager.Instance.CurCastellanVo.guildName;
        Write("guild", guild.Name);
        Write("zhenying", defends ? "守" : "攻");
        Write("leader", guild.ChairManName);
        Write("score", $"{guild.Grade}");

        void Write(string name, string text)
        {
            var label = row.Get<Label>(name);
            (label.Text, label.Color) = (text, defends ? defColor : atkColor);
        }
    }
}
