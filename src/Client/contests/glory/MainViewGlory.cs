/*
 * Switches the HUD between its usual form and that of the field of glory, and runs two clocks.
 * Arrange swaps the panels after a change of map, ShowGloryMatching counts the time in the queue
 * upwards, and Update counts the battle down and marks players with low health. The scores come
 * from GloryFieldManager; its static methods reach this component through _mainViewGlory and call
 * UpdateData when they change.
 */
namespace Qinglan;

/// <summary>The HUD's part in the field of glory: the time in the queue, and in the battle its scores and its clock.</summary>
sealed class MainViewGlory : Component
{
    const int LowHealthPercent = 20;

    public static MainViewGlory? _mainViewGlory => UIManager.Instance.ViewOf<MainViewGlory>("ui_main_new");

    [Child("left")] Node left = null!;
    [Child("top_right")] Node _top_right = null!;
    [Child("left/taskAndTeam/task")] Node task = null!;
    [Child("left/taskAndTeam/team")] Node team = null!;
    [Child("left/taskAndTeam/team/follow")] Node? follow = null;
    [Child("left/taskAndTeam/showFunc")] Node showfunc = null!;
    [Child("left/taskAndTeam/table/Table1")] Toggle _teamBtnSpr = null!;
    [Child("left/taskAndTeam/table/Table2")] Toggle _taskBtnSpr = null!;
    [Child("bottom/GloryMatching")] Node _gloryMatching = null!;
    [Child("bottom/GloryMatching/time")] Label matchTime = null!;
    [Child("GloryKillNum")] Node _gloryKillNum = null!;
    [Child("GloryKillNum/KillNumByMe/Label")] Label killNumByMe = null!;
    [Child("GloryKillNum/Time")] Label timeLeft = null!;

    bool followAct;
    int secondsWaited;

    static GloryFieldManager Glory => GloryFieldManager.Instance;

    /// <summary>
    /// 125 seconds give "2:05". Minutes do not turn into hours: 3600 seconds give "60:00".
    /// </summary>
    public static string Clock(long seconds) => $"{seconds / 60}:{seconds % 60:00}";

    /// <summary>Called when the player has come to a map. The HUD changes when he enters the field of glory, and when he has left it.</summary>
    public void Arrange()
    {
        bool inField = Global.bInGloryField;
        // The visibility of the kill panel tells which form the HUD has now, so a move between two
        // ordinary maps changes nothing.
        if (inField == _gloryKillNum.Active) return;
        // Remembered before the next line hides the node, so that it comes back after the battle
        // only if it was visible before. A missing node counts as hidden.
        if (inField) followAct = follow?.Active == true;
        follow?.Active = !inField && followAct;
        (showfunc.Active, _gloryKillNum.Active, _top_right.Active) = (true, inField, !inField);
        var panel = left.Get<LeftView>();
        // Entering always selects _teamBtnSpr. On leaving, _taskBtnSpr is selected unless
        // _teamBtnSpr is still on.
        if (inField || !_teamBtnSpr.On)
        {
            (inField ? _teamBtnSpr : _taskBtnSpr).On = true;
            panel.RecordClickTimes();
        }
        (task.Active, team.Active) = (_taskBtnSpr.On, _teamBtnSpr.On);
        Gate.Send(MsgConstant.MSG_UPDATE_TEAMMEM_LIST);
        if (!inField) return;
        panel.MovePanel(true);
        ShowGloryMatching(false);
        UpdateData();
    }

    public override void Update()
    {
        if (!Global.bInGloryField) return;
        CountTime();
        UpdateBloodSp();
    }

    public void ShowGloryMatching(bool matching)
    {
        (secondsWaited, _gloryMatching.Active) = (0, matching);
        // Cancelled first, as a second start would otherwise leave two timers that both advance
        // the clock.
        Cancel(CountWaiting);
        if (matching)
        {
            // The timer's first tick comes after a second; this call shows "0:00" at once.
            CountWaiting();
            Every(1, 1, CountWaiting);
        }
        GloryFieldManager.CloseWindow();
    }

    public void UpdateData()
    {
        foreach (var (i, score) in Glory.TeamKillScore.Index()) _gloryKillNum.Get<Label>($"Team{i + 1}/Label").Text = $"{score}";
        killNumByMe.Text = $"{Glory.myKillNum}";
    }

    void CountWaiting() => matchTime.Text = Clock(secondsWaited++);
    /// <summary>
    /// The sum is made in long so that it cannot overflow an int. Ten seconds after the start
    /// GloryRules.Seconds less 10 remain, and after the end the clock stays at 0.
    /// </summary>
    void CountTime() => timeLeft.Text = Clock(Math.Max((long)Glory.nGameStartTime + GloryRules.Seconds - Global.getServetTime(), 0));

    static void UpdateBloodSp()
    {
        // Members without a figure on the map are skipped. Health counts as low up to and
        // including 20 percent: 200 of 1000 does, 201 does not. Multiplying in long avoids both
        // rounding and overflow.
        foreach (var member in Glory.GloryMemberInfo)
            if (PlayerManager.Instance.getPlayerOtherAndMe((int)member.uRoleID) is { } figure && figure.GetProperty() is { } record)
                figure.m_hud?.UpdateHpSprite(record.getHP() * 100L <= record.getHPMax() * (long)LowHealthPercent);
    }
}
