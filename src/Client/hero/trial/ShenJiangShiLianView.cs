/*
 * Draws one chapter of the trial at a time and starts the challenge of the next stage. OnLoadUI
 * ties the buttons to their handlers and OnOpneUI fills in what depends on the player's progress.
 * The arrows, like the opening, lead to ShowChapterInfo, which first decides whether the chapter
 * may be seen, then stores it in NowShowChapter and draws its stages from there. The progress
 * itself lives in ShenJiangShiLianData; server messages change it there and reach the open window
 * through instance.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>The trial of heroes: one chapter with its ten stages, and the challenge of the next one.</summary>
sealed partial class ShenJiangShiLianView : UIBase
{
    public const string Window = "ui_ShenJiangShiLian", BagIsFull = "bag_space_not_enough";
    const int LastStage = 10, RankingTab = 23;

    [Child("TuiJianZhanLi")] Label TuiJianZhanLi = null!;
    [Child("ZhangTitle")] Label ZhangTitle = null!;
    [Child("TurnLeft")] Node TurnLeft = null!;
    [Child("TurnRight")] Node TurnRight = null!;
    [Child("GLTou")] Node GLTou = null!;
    int NowShowChapter;

    public static ShenJiangShiLianView? instance => UIManager.Instance.ViewOf<ShenJiangShiLianView>(Window);
    public static int Power => CharacterPlayer.character_property.getFightPower();
    static ShenJiangShiLianData Trial => ShenJiangShiLianData.Instance;
    /// <summary>
    /// Null if no row has the next sequence, so the readers here test for null or fall back.
    /// </summary>
    static ShenJiangShiLianXMLData? WillChallenge => Trial.StageOf(Trial.GetWillChallengeSequence());

    /// <summary>
    /// Searched anew at each read and dependent on NowShowChapter, which therefore has to be set
    /// before the stages are drawn.
    /// </summary>
    List<ShenJiangShiLianXMLData> ShownStages => Trial.AllSJSLXMLDatas.FindAll(row => row.Chapter == NowShowChapter);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton("close", CloseThisUI);
        RegistUIButton("challenge", ClickTiaoZhan);
        RegistUIButton(TurnLeft, ChangeChapter);
        RegistUIButton(TurnRight, ChangeChapter);
        RegistUIButton("ranking", ClickPaiHangBang);
        RegistUIButton("roster", ClickHeroPu);
        RegistUIButton("info", ClickBtnInfo);
        RegistUIButton("infoUI/Mask", CloseInfo);
        BindAwards();
        BindSweeping();
        JiangLiItem();
    }

    public override void OnOpneUI(object? args)
    {
        F<Label>("best").Text = Trial.StageOf(Trial.MaxedSequence) is { } best ? $"{best.ChapterName}-{Trial.MaxChapterLevel}" : "无";
        SetSaoDangBtnState();
        SetFirstServerRedPoint();
        InitShowChapterInfo();
        FollowGrowth(ShowPower);
    }

    void ShowPower()
    {
        F<Label>("power").Text = $"{Power}";
        // Red only while the power is below the recommendation: for 5000, a power of 4999 is red
        // and 5000 is green.
        if (WillChallenge is { } stage) TuiJianZhanLi.Write($"{stage.Capability}", Power < stage.Capability ? Red : Green);
    }

    public void InitShowChapterInfo() => ShowChapterInfo(WillChallenge?.Chapter ?? 1);

    /// <summary>
    /// A refused chapter only brings a message and leaves NowShowChapter and the picture as they
    /// were. In the midst of a chapter, those beyond MaxChapter are refused: with MaxChapter 3 and
    /// level 4, chapter 4 stays shut. At level 0 or 10 that test is skipped.
    /// </summary>
    public void ShowChapterInfo(int chapter)
    {
        if (chapter > Trial.XMLMaxChapter) ViewHelper.DisplayMessageLanguage("NoZhangJie");
        else if (Trial.NowChapterLevel is not (0 or LastStage) && chapter > Trial.MaxChapter)
            ViewHelper.DisplayMessage(ViewHelper.FormatLanguage("NextZhangJie", Trial.MaxChapter));
        else
        {
            NowShowChapter = chapter;
            // Without the left arrow on chapter 1, ChangeChapter cannot ask for chapter 0. The
            // right arrow stays, and the checks above answer it after the last chapter.
            TurnLeft.Active = chapter != 1;
            // Hidden before the stages are drawn, because ShowStage moves both markers only if the
            // next stage is in this chapter. Otherwise they would linger over a stage of another
            // chapter.
            TuiJianZhanLi.Active = GLTou.Active = false;
            ShownStages.ForEach(ShowStage);
            ZhangTitle.Text = ViewHelper.FormatLanguage("ZhangTitle", chapter, ShownStages.FirstOrDefault()?.ChapterName ?? "");
            SetBaoXiangEffect();
            ArrowPoint();
        }
    }

    void ShowStage(ShenJiangShiLianXMLData stage)
    {
        var cell = F($"stages/Tou{stage.level}");
        var head = cell.Get<Image>("head");
        (cell.Get<Label>("number").Text, cell.Get<Label>("name").Text) = ($"{stage.level}", stage.name);
        cell.Find("done").Active = stage.Sequence <= Trial.NowSequence;
        head.Texture = SourceManager.Instance.getTextByIconName(stage.MonsterHead, "UI/Texture/PaTaTexture/MonsterHead/");
        // Stages beyond the next one are grey. If 13 is next, 13 is still white and 14 is grey.
        head.Color = stage.Sequence > Trial.GetWillChallengeSequence() ? Grey : White;
        if (stage != WillChallenge) return;
        GLTou.MoveOnto(cell);
        TuiJianZhanLi.Node.MoveOnto(cell, new(41, -76, 0));
        ShowPower();
    }

    /// <summary>Shows the items that the next stage may drop.</summary>
    public void JiangLiItem()
    {
        foreach (var (k, id) in (Trial.StageOf(Trial.NowSequence + 1)?.LevelReward_UI ?? []).Index())
            Copy(F("drops/item"), at: new(100 * k, -70, 0)).Get<item>().SetInfo(id);
    }

    /// <summary>
    /// Both arrows share this handler and are told apart by node name, so the two names must
    /// differ.
    /// </summary>
    void ChangeChapter(Node arrow) => ShowChapterInfo(NowShowChapter + (arrow.Name == TurnLeft.Name ? -1 : 1));

    static void ClickTiaoZhan()
    {
        // This test comes first because the last branch takes WillChallenge as not null, which
        // needs a stage that is still to be cleared.
        if (Trial.NowSequence >= Trial.XMLMaxSequence) ViewHelper.DisplayMessageLanguage("MaxChapterLv");
        else if (BagManager.Instance.bagIsFull()) ViewHelper.DisplayMessageLanguage(BagIsFull);
        else SJTiaoZhanView.ChallengeIfStrongEnough(WillChallenge!);
    }

    void ClickBtnInfo() => ShowPanel(F("infoUI"), true).Get<Label>("Label").Text = LanguageManager.GetText("SJInfo");
    void CloseInfo() => ShowPanel(F("infoUI"), false);

    /// <summary>Shows or hides a panel. The chests are hidden behind an open panel, as their glow would shine through it.</summary>
    Node ShowPanel(Node panel, bool shown)
    {
        panel.Active = shown;
        SetBaoXiangEffectState(!shown);
        return panel;
    }

    static void ClickPaiHangBang() => UIManager.Instance.OpenAlone(() =>
    {
        RankManager.Instance.InitTab = RankingTab;
        RankManager.Instance.OpenWindow();
    });

    static void ClickHeroPu() => FastOpenManager.Open(YingXiongPuView.Window, closeOthers: true);
    static void CloseThisUI() => UIManager.Instance.closeWindow(Window);
}
