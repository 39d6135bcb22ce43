/*
 * Draws the wing window and runs the timer of automatic evolution. WingMediator calls it when
 * notifications arrive, and it takes its data from WingManager, the item store and the language
 * texts. showView refreshes the current wing and its cost, while updateLadder shows a previewed
 * model, which may differ from the worn one. The automatic routine only repeats attempts; the
 * mediator decides when it ends.
 */
namespace Qinglan;

/// <summary>The wing: its models at the left, its level and evolution at the right.</summary>
sealed class WingView : UIBase
{
    /// <summary>
    /// Stone is the item drawn in the cost cell, whereas the count beside it follows the current
    /// wing's evoCostItem. From LastLevel on, the evolution widgets are hidden.
    /// </summary>
    const uint Stone = 5000301, LastLevel = 99;
    const float AutoSeconds = 0.3f;

    /// <summary>The widgets that are hidden at the last level, as they only serve evolution.</summary>
    static readonly string[] evolutionParts =
    [
        "middle/right/luckInfo/consumeLbl", "middle/right/luckInfo/stone", "middle/right/luckInfo/stoneNum", "middle/right/luckInfo/luckInfo",
        "middle/right/luckInfo/successState", "middle/right/btn/btnEvolution", "middle/right/btn/btnAuto", "middle/right/expBar",
        "background/bg_right/level", "background/bg_right/Label (1)",
    ];

    [Child("background/fazhen")] FigureStand stand = null!;
    [Child("background/SuccessAnim")] ResultEffect success = null!;
    [Child("middle/left")] Node left = null!;
    [Child("middle/right")] Node right = null!;

    /// <summary>
    /// The previewed model, remembered so that the button and the unlock text can be refreshed
    /// without a new preview.
    /// </summary>
    uint tempModelID;

    /// <summary>False while the model is still loading.</summary>
    public bool HaveShowWing => stand.Figure.Exists;

    static WingManager Wings => WingManager.Instance;

    /// <summary>
    /// A factor of "1" shows the plain text; "2" puts 暴击X2 before it.
    /// </summary>
    public static void showEffect(string doubleStr, string floatMsg) =>
        ViewHelper.DisplayMessage(doubleStr == "1" ? floatMsg : $"暴击X{doubleStr} {floatMsg}");

    public override ViewMediator Register() => new WingMediator(this);

    public override void Wake()
    {
        right.Get<Label>("luckInfo/luckInfo").Text = LanguageManager.GetText("wing_luckinfo_text");
        right.Get<Label>("luckInfo/infoMaxWing").Text = LanguageManager.GetText("wing_full_ladder");
        right.Get<ItemCell>("luckInfo/stone").Show(Stone);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ChanageNum);
    }

    public override void OnOpneUI(object? args) => showView(true);

    /// <summary>
    /// Buttons and material count are refreshed on every call. The title, power and attributes
    /// follow only if isUpdateAttr is true and there is a current wing, so a call with false keeps
    /// the old ones on screen.
    /// </summary>
    public void showView(bool isUpdateAttr)
    {
        enableButton();
        ChanageNum();
        if (!isUpdateAttr || Wings.CurrentWing is not { } wing) return;
        right.Get<Label>("title/title").Text = Wings.getLadder();
        right.Get<Label>("title/name").Text = wing.wingName;
        // Zip pairs each type with the value at the same index and stops at the shorter list, so
        // an entry without a partner does not count.
        F<Label>("middle/power/num").Text = $"{ConfigDataManager.GetInstance().GetZhanliconfig().PowerOf(wing.attrTypes.Zip(wing.attrValues))}";
        updateAttr(right.Find("attr"), wing);
        updateAttr(right.Find("attr2"), Wings.NextWing);
    }

    public void updateLuckPoint(uint luckNum, uint maxLuckNum, string successRate)
    {
        ViewHelper.ShowProgress(right.Get<Slider>("expBar"), right.Get<Label>("expBar/Label"), luckNum, maxLuckNum);
        right.Get<Label>("luckInfo/successState").Text = successRate;
    }

    public void updateLimiteLevel(int level) => F<Label>("background/bg_right/level").Text = ColorConst.Format("fcb136", $"{level}级解锁下一阶");

    /// <summary>
    /// The label names what the next click does, so it offers to stop while the routine runs.
    /// </summary>
    public void changeBtn(bool beginAuto) =>
        right.Get<Label>("btn/btnAuto/Label").Text = LanguageManager.GetText(beginAuto ? "wing_stop_evolution" : "wing_auto_evolution");

    /// <summary>Starts the automatic evolution. False if the player has too little material to begin.</summary>
    public bool autoCultureEvo()
    {
        // The result becomes the mediator's _autoEvolution, so nothing may be started or
        // relabelled before this check.
        if (!Wings.canEvolute()) return false;
        changeBtn(true);
        Run(autoEvolution());
        return true;
    }

    public void SuccessPlayAnim() => success.Play(true);

    public void updateLadder(WingModelVo look)
    {
        left.Get<Label>("wingLadder").Text = look.name;
        left.Get<Label>("unlockCondition").Text = look.describe;
        // Has to be set before updateChangeBtnState, which reads it; otherwise the button would
        // describe the model shown before.
        tempModelID = look.id;
        updateChangeBtnState();
        stand.ShowModel(look.wingModle, look.anim_path);
    }

    public void updateChangeBtnState()
    {
        bool unlocked = Wings.ModelUnLock(tempModelID);
        left.Find("unlockCondition").Active = !unlocked;
        // The worn model is tested first, so it offers 取消幻化 whatever its unlock state. Otherwise
        // an unlocked model offers 幻化 and a locked one 解锁.
        left.Get<Label>("change/Label").Text = tempModelID == Wings.CurrentWingModelId ? "取消幻化" : unlocked ? "幻化" : "解锁";
    }

    /// <param name="isNull">True if no model follows the shown one.</param>
    public void hiddenArrow(bool isNull) => (F("background/upArrow").Active, F("background/downArrow").Active) = (Wings.previewLadder > 1, !isNull);

    /// <summary>
    /// The first attempt comes at once and the others at pauses of AutoSeconds. The loop has no end
    /// of its own: StopAutomatic in the mediator ends it through StopRoutines.
    /// </summary>
    static IEnumerator autoEvolution()
    {
        while (true)
        {
            Wings.beginEvolute(true);
            yield return Wait.Seconds(AutoSeconds);
        }
    }

    static void updateAttr(Node column, WingVO? wing)
    {
        // A null wing, as when no next one exists, gives an empty list and therefore no attribute
        // rows.
        List<(int Type, int Value)> rows = wing is null ? [] : [.. wing.attrTypes.Zip(wing.attrValues)];
        ViewHelper.FormatTemplate(column.Find("attrTemplate"), column.Find("rows"), rows, (attribute, row) =>
        {
            string name = EquipmentManager.GetEquipAttributeName((eFighintPropertyCate)attribute.Type, true, false);
            row.Get<Label>("attrTitle").Text = ColorConst.GetClearColorString(name);
            row.Get<Label>("attrNum").Text = $"+{attribute.Value}";
        });
    }

    void enableButton()
    {
        bool full = Wings.CurrentLevel >= LastLevel;
        foreach (string part in evolutionParts) F(part).Active = !full;
        right.Find("luckInfo/infoMaxWing").Active = full;
        if (!full) return;
        // The next wing's column disappears, so the current one moves to X 0. Its other
        // coordinates are kept.
        var current = right.Find("attr");
        (right.Find("attr2").Active, current.LocalPosition) = (false, current.LocalPosition with { X = 0 });
    }

    void ChanageNum()
    {
        if (Wings.CurrentWing is not { } wing) return;
        uint owned = ItemManager.GetInstance().GetItemNumById(wing.evoCostItem);
        // Red means too little material: with 3 owned and 5 needed the text is a red 3/5, while
        // 5/5 is already green.
        right.Get<Label>("luckInfo/stoneNum").Text = ColorConst.Format(owned < wing.evoNum ? "ff0000" : "00ff00", $"{owned}/{wing.evoNum}");
    }
}
