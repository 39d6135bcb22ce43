namespace Qinglan;

/// <summary>The buttons of the list of activities, of the awards for liveness, and of the week's calendar.</summary>
sealed class BtnActivitysMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Texture"] = () => ActiveValueManager.Instance.SendAskActiveAward(Node.Parent.Number()),
        ["awards"] = ActiveValueManager.Instance.OpenWindow,
        ["doubleExp"] = () => SignInManager.Instance.OpenAt(ESignInType.eDoubleExp),
        ["close_active"] = CloseList,
        ["background"] = OpenWeek,
        ["close"] = CloseWeek,
    };

    static void CloseList()
    {
        WorldBossManager.Instance.isWorBosTr = false;
        if (DuorenActiveManager.Instance.IsMatching) QuitMatchQuestion.Ask(null);
        else Gate.Send(MsgConstant.MSG_CLOSE_ACTIVITYS);
    }

    static void OpenWeek()
    {
        UIManager.Instance.closeAllUI(false, false);
        ActiveValueManager.Instance.OpenWindowWeekTime();
    }

    static void CloseWeek()
    {
        UIManager.Instance.closeWindow(ActiveWeekTimeView.Window);
        ActivitysManager.Instance.SelectActiveID = 0;
        FastOpenManager.Instance.OpenWindow(FunctionName.Event, closeAllUi: true);
    }
}

/// <summary>Asks a player who waits for a match whether he gives it up. It appears when he closes the list or chooses another row.</summary>
sealed class QuitMatchQuestion : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eQuitMatch, Quit, () => ActivitysManager.Instance.selectActiveItem = null)];

    public static void Ask(ActiveItem? row)
    {
        ActivitysManager.Instance.selectActiveItem = row;
        UIManager.Instance.ShowDialog(eDialogSureType.eQuitMatch, "eClose_UI_Is_Leave_Match_Please_Make_True");
    }

    static void Quit()
    {
        var row = ActivitysManager.Instance.selectActiveItem;
        ActivitysManager.Instance.selectActiveItem = null;
        if (DuorenActiveManager.Instance.IsMatching) BattltprotectLifeTree.Instance.SendAskLifeTreeCancelMatch();
        if (!row.Exists)
        {
            Gate.Send(MsgConstant.MSG_CLOSE_ACTIVITYS);
            return;
        }
        row.Select();
        row.OnClick();
    }
}
