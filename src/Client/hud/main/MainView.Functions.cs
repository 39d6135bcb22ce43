namespace Qinglan;

// The buttons of the features: which are there, and where.
partial class MainView
{
    const int rightRowCount = 8, Medicine = 900604, Transformation = 900601;
    const float PanelSpring = 35;
    static readonly Vector3 panelOpen = new(93, 170, 0), panelClosed = new(430, 170, 0);
    static readonly Vector3 _rightTopBaseLocation = new(-110, 10, 0), _rightTopStepValue = new(-80, -80, 0);
    static readonly Vector3 _rightBottomBaseLocation = new(496, -100, 0), _rightBottomStepValue = new(-80, -95, 0);

    [Child("bottom_right/allFunction")] Node _choicePanel = null!;
    [Child("bottom_right/btnShowFunc")] Node _btnBottomRightFunc = null!;
    [Child("top_right/OpenFun")] Node _openFun = null!;
    [Child("top_right/OpenFun/OpenFunSprite")] Image _openFunSprite = null!;
    [Child("top_right/OpenFun/Label")] Label _openCondition = null!;

    /// <summary>The panel of features stands where the skills were.</summary>
    bool visb;

    /// <summary>Shows the buttons of all features that the player has reached.</summary>
    public void UpdateFuction()
    {
        var functions = FastOpenManager.Instance;
        List<FastOpenVo> top = [], bottom = [];
        foreach (var row in functions.FastOpenList.TakeWhile(FastOpenManager.IsReached)) functions.DirOpenTypeValue[row.Type] = row.Value;
        foreach (var row in functions.FastOpenList)
        {
            if (row.UIUrl.Length == 0) Unlock(row);
            else if (Node.FindOrNull(row.UIUrl) is { } button)
            {
                button.Active = false;
                if (!FastOpenManager.IsReached(row) || !IsShowFun(row.Id)) continue;
                if (row.Location == LocationType.RightTop) top.Add(row);
                else if (row.Location == LocationType.RightBottom) bottom.Add(row);
                else continue;
                functions.AddFunctionEffect(row);
            }
        }
        functions.IsLogin = false;
        FunSort(top, _rightTopBaseLocation, _rightTopStepValue);
        FunSort(bottom, _rightBottomBaseLocation, _rightBottomStepValue);
        GetSoonOpenList();
    }

    /// <summary>Some features run only at times.</summary>
    public static bool IsShowFun(int id) => id switch
    {
        900609 => FastOpenManager.Instance.IsLogin_SevenDayAward,
        900611 => false,
        900612 => FastOpenManager.Instance.IsLogin_KaiFuYouLi,
        900614 => FastOpenManager.Instance.IsLogin_JieRiHuoDong,
        900619 => FastOpenManager.Instance.CheckFunctionIsOpen(id, false),
        900621 => false,
        901618 => TopRightView._instance?._data is not null,
        _ => true,
    };

    /// <summary>Packs the buttons of each row without gaps.</summary>
    void FunSort(List<FastOpenVo> rows, Vector3 first, Vector3 step)
    {
        foreach (var line in rows.GroupBy(static row => row.rowPotion))
        {
            int count = 0;
            foreach (var row in line.OrderBy(static row => row.columnPotion))
            {
                var button = Node.Find(row.UIUrl);
                button.LocalPosition = first + step * new Vector3(count++ % rightRowCount, 0, 0)
                    + new Vector3(0, MathF.Abs(step.Y) * (row.rowPotion - 1) * (row.Location == LocationType.RightTop ? -1 : 1), 0);
                button.Active = true;
            }
        }
    }

    static void Unlock(FastOpenVo row)
    {
        if (!FastOpenManager.IsReached(row)) return;
        if (row.Id == Medicine) Gate.instance.sendNotification(MsgConstant.MSG_MEDICINE_UPDATE_FUNCTION);
        if (row.Id == Transformation) Gate.instance.sendNotification(MsgConstant.MSG_BIAN_SHEN_UPDATE_FUNCTION);
    }

    /// <summary>Tells the player what comes next.</summary>
    public void GetSoonOpenList()
    {
        int level = Me.getLevel();
        var next = FastOpenManager.Instance.SoonOpenList.Find(row => row.minLevel <= level && level < row.maxlevel);
        _openFun.Active = next is not null;
        if (next is null) return;
        (_openCondition.Text, _openFunSprite.Sprite) = (next.dec, next.FunctionIcon);
    }

    // ---- the panel at the lower right

    /// <param name="isGuide">Only opens.</param>
    public void ShowOrHideChoicePanel(bool isGuide, bool ischoice)
    {
        if (isGuide && visb) return;
        if (ShortcutView._shortCutView is not { } skills)
        {
            Loger.LogError("右下角技能栏切换错误");
            return;
        }
        visb = !visb;
        BtnBottomRightRotate(visb);
        skills.ShowOrHideSkillPanel(!visb);
        Cancel(InvokeHideCPanel);
        if (visb)
        {
            _choicePanel.Active = true;
            After(0.05f, InvokeShowCPanel);
        }
        else
        {
            Tween.Spring(_choicePanel, panelClosed, PanelSpring);
            After(0.2f, InvokeHideCPanel);
        }
    }

    public bool ChoicePanelOpen => visb;

    public void ChangeFunSkill()
    {
        if (visb) Gate.instance.sendNotification(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, false);
    }

    void InvokeShowCPanel() => Tween.Spring(_choicePanel, panelOpen, PanelSpring);
    void InvokeHideCPanel() => _choicePanel.Active = visb;

    void BtnBottomRightRotate(bool open)
    {
        Vector3 plus = default, cross = new(0, 0, 45);
        Tween.Turn(_btnBottomRightFunc, 0.1f, open ? plus : cross, open ? cross : plus);
        ButtonSuofang(_btnBottomRightFunc, true);
    }
}
