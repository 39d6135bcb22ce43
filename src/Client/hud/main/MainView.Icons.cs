namespace Qinglan;

// Where the buttons of the features stand, on screens of every shape.
partial class MainView
{
    const int rightRowCount = 8;
    const float PanelSpring = 35, OpenDelay = 0.05f, CloseDelay = 0.2f, TurnSeconds = 0.1f;
    static readonly Vector3 panelOpen = new(93, 170, 0), panelClosed = new(430, 170, 0), cross = new(0, 0, 45);
    static readonly Vector3 _rightTopBaseLocation = new(-110, 10, 0), _rightTopStepValue = new(-80, -80, 0);
    static readonly Vector3 _rightBottomBaseLocation = new(496, -100, 0), _rightBottomStepValue = new(-80, 95, 0);

    // Distances of the layout, in units: how far the first upper button reaches from the right edge, the step to the next button, the width of the
    // player's corner at the left, and the top and the size of the largest target panel.
    const float FirstIconReach = 318, IconStep = 68, OwnCorner = 318, TargetTop = 80;
    static readonly Vector2 TargetSize = new(290, 56);
    const int UsualRows = 2;

    [Child("bottom_right/allFunction")] Node _choicePanel = null!;
    [Child("bottom_right/btnShowFunc")] Node _btnBottomRightFunc = null!;
    /// <summary>Holds the word of the button that turns. It turns the other way, so that the word stays where it is.</summary>
    [Child("bottom_right/btnShowFunc/upright")] Node _upright = null!;

    float targetTop = TargetTop;

    /// <summary>How many units further down than usual the upper buttons reach. On a narrow screen they need more rows.</summary>
    public static float IconsBeyond { get; private set; }

    /// <summary>Whether the panel of features is shown in the place of the skills.</summary>
    public bool visb;

    Vector2 ScreenUnits => Node.Root.GetOrNull<UiRoot>()?.Size ?? App.ScreenSize;

    /// <summary>Packs the buttons of each row without gaps. A button that finds no room in its row moves to the next one.</summary>
    public void FunSort(List<FastOpenVo> rows, LocationType group)
    {
        bool top = group == LocationType.RightTop;
        var (first, step) = top ? (_rightTopBaseLocation, _rightTopStepValue) : (_rightBottomBaseLocation, _rightBottomStepValue);
        int columns = top ? Math.Clamp(IconsWithin(ScreenUnits.X - OwnCorner), 1, rightRowCount) : rightRowCount;
        Dictionary<int, int> filled = [];
        foreach (var row in rows.OrderBy(static row => row.rowPotion).ThenBy(static row => row.columnPotion))
        {
            int line = row.rowPotion - 1;
            while (filled.GetValueOrDefault(line) == columns) line++;
            int column = filled.GetValueOrDefault(line);
            filled[line] = column + 1;
            var icon = Node.Find(row.UIUrl);
            icon.LocalPosition = first + step * new Vector3(column, line, 0);
            icon.Active = !OpenFunList(row);
        }
        if (!top) return;
        int besideTarget = IconsWithin(ScreenUnits.X - OwnCorner - TargetSize.X), free = 1;
        while (filled.GetValueOrDefault(free) > besideTarget) free++;
        targetTop = TargetTop + (free - 1) * IconStep;
        IconsBeyond = Math.Max(filled.Keys.DefaultIfEmpty().Max() + 1 - UsualRows, 0) * IconStep;
        HangTargets();
        topRight.HangFlags();
        topRight.OnFuncRightNotify();
    }

    /// <summary>How many upper buttons of a row stay within this distance of the right edge.</summary>
    static int IconsWithin(float reach) => Math.Max((int)MathF.Floor((reach - FirstIconReach) / IconStep) + 1, 0);

    // ---- the panel at the lower right

    /// <param name="isGuide">True to only open the panel of features, and never close it. The game itself always passes false.</param>
    public void ShowOrHideChoicePanel(bool isGuide, bool ischoice)
    {
        if (isGuide && visb) return;
        if (ShortcutView._shortCutView is not { Exists: true } skills)
        {
            Loger.LogError("右下角技能栏切换错误");
            return;
        }
        visb = Input.Switched(visb);
        BtnBottomRightRotate(visb);
        skills.ShowOrHideSkillPanel(!visb);
        Cancel(InvokeShowCPanel);
        Cancel(InvokeHideCPanel);
        if (visb)
        {
            _choicePanel.Active = true;
            After(OpenDelay, InvokeShowCPanel);
        }
        else
        {
            Tween.Spring(_choicePanel, panelClosed, PanelSpring);
            After(CloseDelay, InvokeHideCPanel);
        }
    }

    public void ChangeFunSkill()
    {
        if (visb) Send(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, false);
    }

    void InvokeShowCPanel() => Tween.Spring(_choicePanel, panelOpen, PanelSpring);
    void InvokeHideCPanel() => _choicePanel.Active = false;

    void BtnBottomRightRotate(bool open)
    {
        Tween.Turn(_btnBottomRightFunc, TurnSeconds, open ? default : cross, open ? cross : default);
        Tween.Turn(_upright, TurnSeconds, open ? default : -cross, open ? -cross : default);
        ButtonSuofang(_btnBottomRightFunc, true);
    }
}
