namespace Qinglan;

// The buttons of the features: which are shown, and which comes next.
partial class MainView
{
    const float ComingSeconds = 2;

    [Child("top_right/OpenFun")] Node _openFun = null!;
    [Child("top_right/OpenFun/OpenFunSprite")] Image _openFunSprite = null!;
    [Child("top_right/OpenFun/Label")] Label _openCondition = null!;

    /// <summary>Shows the buttons of all features that the player has reached.</summary>
    public void UpdateFuction()
    {
        var functions = FastOpenManager.Instance;
        List<FastOpenVo> top = [], bottom = [];
        foreach (var row in functions.FastOpenList) IconOf(row)?.Active = false;
        foreach (var row in functions.FastOpenList.TakeWhile(FastOpenManager.IsReached))
        {
            functions.DirOpenTypeValue[row.Type] = row.Value;
            if (row.UIUrl.Length == 0) Unlock(row);
            else if (row.Location is LocationType.RightTop or LocationType.RightBottom && IconOf(row) is not null && IsShowFun(row.Id))
            {
                (row.Location == LocationType.RightTop ? top : bottom).Add(row);
                functions.AddFunctionEffect(row);
            }
        }
        AnnounceFunctions();
        functions.IsLogin = false;
        FunSort(top, LocationType.RightTop);
        FunSort(bottom, LocationType.RightBottom);
        GetSoonOpenList();
    }

    /// <summary>Announces new features as soon as all windows are closed, as their icons fly across the HUD. The announcement also waits for the
    /// notice of a new title, which takes the same place.</summary>
    void AnnounceFunctions()
    {
        Cancel(AnnounceFunctions);
        if (!UIManager.Instance.ButtonsInSight || MsgWink.IsShown) After(1, AnnounceFunctions);
        else FastOpenManager.Instance.OpenNewFunctionWindow();
    }

    /// <summary>Whether the button of a feature is shown now. Some features run only at certain times.</summary>
    public static bool IsShowFun(int id) => id switch
    {
        FunctionName.SevenAward => FastOpenManager.Instance.IsLogin_SevenDayAward,
        FunctionName.FirstCharge => SignInManager.Instance.firstRecharge != SignInManager.RechargeGiftTaken,
        FunctionName.LeiJiChongZhi => SignInManager.Instance.firstRecharge >= SignInManager.RechargeGiftTaken,
        FunctionName.KaiFuYouLi => FastOpenManager.Instance.IsLogin_KaiFuYouLi,
        FunctionName.jieRiHuoDong => FastOpenManager.Instance.IsLogin_JieRiHuoDong,
        FunctionName.openHeFuHuoDong => HeFuHuoDongManager.Instance.IsLogin_HeFuHuoDong,
        FunctionName.XianShiHuoDong => TopRightView._instance?._data is not null && ActivitysManager.MayInvite,
        _ => true,
    };

    /// <summary>Whether a feature still has to be announced. Its button appears only after that.</summary>
    public static bool OpenFunList(FastOpenVo row) => FastOpenManager.Instance.FunctionEffectList.Contains(row);

    public void ShowFunIcon(FastOpenVo? row)
    {
        if (row is not null) IconOf(row)?.Active = true;
        topRight.OnFuncRightNotify();
    }

    /// <summary>Finds the feature that opens next, and shows it to the player after a moment.</summary>
    public void GetSoonOpenList()
    {
        int level = Me.getLevel();
        var next = FastOpenManager.Instance.SoonOpenList.Find(row => row.minLevel <= level && level < row.maxlevel);
        if (next is null || next != OpenFunManager.Instance.vo) _openFun.Active = false;
        OpenFunManager.Instance.vo = next;
        if (next is not null) After(ComingSeconds, () => UpdateComing(next));
    }

    void UpdateComing(FastOpenVo row)
    {
        // The player may have reached this feature meanwhile.
        if (row != OpenFunManager.Instance.vo || _sceneCountPanel.Active) return;
        (_openFun.Active, _openCondition.Text, _openFunSprite.Sprite) = (true, row.dec, row.FunctionIcon);
    }

    Node? IconOf(FastOpenVo row) => row.UIUrl.Length > 0 ? Node.FindOrNull(row.UIUrl) : null;

    static void Unlock(FastOpenVo row)
    {
        if (row.Id == FunctionName.Medicine) Send(MsgConstant.MSG_MEDICINE_UPDATE_FUNCTION);
        if (row.Id == FunctionName.BianShen) Send(MsgConstant.MSG_BIAN_SHEN_UPDATE_FUNCTION);
    }
}
