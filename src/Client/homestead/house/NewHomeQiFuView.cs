/*
 * Lists the fortune levels of a home, marks the one that the player's environment points reach,
 * and sends the daily prayer. Opening the window binds its buttons and runs SetInfo, which ends in
 * ShowToday; the callbacks registered in OnEnable run ShowToday alone. The prayer takes a detour
 * through a dialog: the back button opens it, and NewHomeAnswers leads its answer to Pray on the
 * open window.
 */
namespace Qinglan;

/// <summary>The levels of a home's fortune with what they give, and the daily prayer.</summary>
sealed class NewHomeQiFuView : NewHomeWindow
{
    public const string Window = "ui_NewHomeQiFu";

    /// <summary>The texts of the omens for the day, in the order of the buffs that stand for them.</summary>
    static readonly string[] omens = ["TodayFitShengXing", "TodayFitShengPin", "TodayFitQiangHua", "TodayNotFit"];
    static readonly Vector3 besideLevel = new(-42, 0, 0);

    public static NewHomeQiFuView? instance => UIManager.Instance.ViewOf<NewHomeQiFuView>(Window);

    public override void OnEnable()
    {
        base.OnEnable();
        FollowBuffs(ShowToday);
        FollowDay(ShowToday);
    }

    public override void OnOpneUI(object? args)
    {
        OnTap("BackHomeBtn", () => UIManager.Instance.ShowDialog(eDialogSureType.eQiFu, LanguageManager.GetText("eQiFu")));
        OnTap("InfoBtn", ClickInfoBtn);
        OnTap("InfoMask", () => F("InfoMask").Active = false);
        SetInfo();
    }

    public void SetInfo()
    {
        Write("Value", Me.nEnvirPoints);
        var reached = Tables.QiFuXML.FindDataByEnvironment(Me.nEnvirPoints);
        foreach (var (i, level) in Tables.QiFuXML.QiFuXMLDatas.Index())
        {
            // The bonus label of a row repeats the index: row 3 writes its bonus to Value33 and
            // its name to Value3. A row without a name label is skipped.
            Node.GetOrNull<Label>($"Grid/Value{i}{i}")?.Text = BonusText(level);
            if (Node.GetOrNull<Label>($"Grid/Value{i}") is not { } name) continue;
            name.Text = $"{level.Name} ( {level.Environment} )";
            // If no level is reached, no row matches and the marker isn't moved.
            if (level != reached) continue;
            var marker = F("Select");
            Mark(marker, name.Node);
            marker.LocalPosition = besideLevel;
        }
        ShowToday();
    }

    /// <summary>
    /// The three lists run in parallel, so values and value types must be as long as the types. A
    /// value of 5 with value type 1 ends in "+5%", with another in "+5".
    /// </summary>
    public static string BonusText(QiFuFengShuiXMLData level) => string.Concat(level.ShuXingType.Select((type, k) =>
        $"{LanguageManager.GetText($"{(eFighintPropertyCate)type}")}+{level.ShuXingValue[k]}{(level.ValueType[k] == 1 ? "%" : "")}    "));

    /// <summary>
    /// Omen i stands for buff FirstOmen + i, and the first one held wins. Without an omen, the
    /// day's Prayed flag decides the text.
    /// </summary>
    public void ShowToday() => Write("today", LanguageManager.GetText(
        omens.Where((_, i) => Me.isHaveTheBuff(PrayerRules.FirstOmen + i)).FirstOrDefault()
        ?? (Global.getDayMask((int)DayFlag.Prayed) ? "JiShiYiGuo" : "JiShiYiDao")));

    void ClickInfoBtn()
    {
        F("InfoMask").Active = true;
        // A missing house or courtyard counts as 0.
        var (indoors, outdoors) = (House?.Home_EnvironmentMax ?? 0, Court?.Home_EnvironmentMax ?? 0);
        foreach (var (i, label) in ((string[])["Label", "Label1", "Label2", "Label3"]).Index())
            Write($"InfoMask/{label}", ViewHelper.FormatLanguage($"QiFuGuiZeInfo{i + 1}", indoors, outdoors));
    }

    public void Pray()
    {
        LuaAction.sendAction(HomesteadActions.Pray, 0, 0);
        UIManager.Instance.closeWindow(Window);
    }
}

sealed class NewHomeAnswers : Entries<DialogAnswer>
{
    /// <summary>
    /// If the window has closed before the answer comes, instance is null and nothing is sent.
    /// </summary>
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eQiFu, static () => NewHomeQiFuView.instance?.Pray()),
        new(eDialogSureType.eHeChengJiaJu, static () => NewHomeZhiZuo.instance?.ApplyHeCheng()),
    ];
}
