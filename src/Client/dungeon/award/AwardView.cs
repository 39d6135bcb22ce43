using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window at the end of a run. It shows the stars one after the other, and then what the run has brought.</summary>
sealed class AwardView : UIBase
{
    /// <summary>How good the run was. The value is the number of stars, and of cards to turn.</summary>
    public enum AssessLevel { NoseOut = 1, Win, Perfect }

    public const string Window = "ui_award";
    const string BigStar = "Effect/Effect_Prefab/UI/TongGuan_star01", SmallStar = "Effect/Effect_Prefab/UI/TongGuan_star02";
    const float StarInterval = 0.5f, MayCloseAfter = 4, HalfCellStep = 44;
    static readonly string[] gradeSprites = ["tongguan_xiansheng", "tongguan_tongguan", "tongguan_wanmei"];

    [Child("Award_Function/Desc/Starts")] Node stars = null!;
    [Child("Award_Function/Desc/Starts/Assess")] Image grade = null!;
    [Child("Award_Function/Desc/Info")] Node info = null!;
    [Child("Award_Function/ItemPrefab")] Node template = null!;
    [Child("Award_Function/Items")] Node items = null!;

    /// <summary>True once the player may close the window.</summary>
    bool isOk;

    static AwardVo Result => AwardManager.Instance.Vo;
    static int Stars => Math.Clamp((int)Result.AssessLvl, 1, GateRules.MostStars);

    public override ViewMediator Register() => new AwardMediator(this);

    public override void Wake() => RegistUIButton("Award_Function/miaoshu/sure", Confirm);

    public override void Start()
    {
        Gate.Send(MSG_AWARD_INITIAL_DATA);
        Gate.Send(MSG_AWARD_GO_HOME);
        (info.Active, grade.Alpha, grade.Sprite) = (false, 0, gradeSprites[Stars - 1]);
        grade.FitPicture();
        Run(LaterDisplay(Stars));
        StartDisplayInfo();
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_WarVictory);
        After(MayCloseAfter, () => isOk = true);
    }

    public void StartDisplayInfo()
    {
        if (!isOk) After((Stars + 1) * StarInterval, LayerDisplayInfo);
    }

    IEnumerator LaterDisplay(int count)
    {
        for (int number = 1; number <= count; number++)
        {
            yield return Wait.Seconds(StarInterval);
            var star = stars.Find($"Start{number}");
            star.Active = true;
            BundleMemManager.Instance.getTemplateByName(number == 2 ? BigStar : SmallStar)?.Create(star).SetLayer(Node.Layer);
        }
    }

    void LayerDisplayInfo()
    {
        (info.Active, grade.Alpha) = (true, 1);
        DisplayAwardInfo();
        DisplayAwardItems();
    }

    void DisplayAwardInfo()
    {
        info.Get<Label>("lbl_Exp").Text = $"{Result.GetExp}";
        FollowWealth(ShowGold);
        info.Get<Label>("lbl_Time").Text = $"{Result.GetTime / 60:00}:{Result.GetTime % 60:00}";
        info.Get<Label>("lbl_Title").Text = ColorConst.Format("fff555", Result.MapName);
        info.Get<Label>("missed").Text = MissedStars();
    }

    /// <summary>Shows the gold of the run, which still grows while the window is open: the automatic fight goes on picking up the loot.</summary>
    void ShowGold()
    {
        AwardManager.Instance.CountGold();
        // The difference can be negative, as the automatic fight may have spent more gold on potions than the run has brought.
        info.Get<Label>("lbl_Gold").Text = $"{Math.Max(Result.GetMoney, 0)}";
    }

    /// <summary>Tells why the player has missed stars; empty if he has all three.</summary>
    static string MissedStars()
    {
        bool slow = Result.GetTime > GateRules.QuickSeconds, revived = Stars < GateRules.MostStars - (slow ? 1 : 0);
        string tooSlow = $"用时超过{GateRules.QuickSeconds}秒";
        return (slow, revived) switch
        {
            (true, true) => $"原地复活、{tooSlow}，各少一星",
            (true, false) => $"{tooSlow}，少一星",
            (false, true) => "原地复活，少一星",
            _ => "",
        };
    }

    void DisplayAwardItems()
    {
        isOk = true;
        var awarded = Result.CurAwardItemList;
        ViewHelper.FormatTemplate(template, items, awarded, (ItemStruct item, int i, Node cell) =>
        {
            cell.LocalPosition = new((2 * i - awarded.Count + 1) * HalfCellStep, 0, 0);
            cell.Get<ItemCell>().Show(item.tempId, item.num);
            cell.Get<Label>("Label").Text = $"x{item.num}";
        });
        if (awarded.Count >= 2) AwardManager.Instance.ClearOtherInfo();
    }

    void Confirm()
    {
        if (!isOk) return;
        UIManager.Instance.closeWindow(Window);
        if (!Global.InMapType(MapCate.Dungeon)) UIManager.Instance.openWindowUI(CardView.Window, null);
    }
}

sealed class AwardMediator(AwardView view) : ViewMediator<AwardView>(view, MediatorName.AWARD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_AWARD_INITIAL_DATA] = _ => AwardManager.Instance.InitialAwardInfo(),
        [MSG_AWARD_GO_HOME] = _ => AwardManager.Instance.SendGoHome(),
        [MSG_AWARD_DISPALY_INFO] = _ => View.StartDisplayInfo(),
    };
}
