/*
 * Shows the lines of qi and asks the server to raise one of them or to break through. Each line
 * has its own level in Spirit.uYuanQi, while Spirit.uYuanQiTuPo is the stage that they share. The
 * next row of the chosen line decides what the button does, what it costs and what its caption
 * says. A click on a line stores its number and redraws the marks, then the data.
 */
namespace Qinglan;

// The six lines of qi. They rise within a stage, and break through to the next one together.
partial class FenShenYuanShenView
{
    const int MAX_YUANQI_LEVEL = 300;

    static readonly string[] yuanqinameList = ["阴气", "卫气", "宗气", "营气", "肺腑之气", "经脉之气"];

    [Child("yuanqipanel/leftPanel/qilist")] Node qiList = null!;
    [Child("yuanqipanel/leftPanel/tupolevel")] Image stageIcon = null!;
    [Child("yuanqipanel/rightPanel")] Node qi = null!;
    [Child("yuanqipanel/rightPanel/btnImportYuanQi")] Node raiseQi = null!;

    /// <summary>The chosen line of qi, from 1 to 6. The items of the list are named by the same numbers.</summary>
    int yuanqiCurrentSelectYuanQi = 1;

    static FenShenYuanQiInfo? Stage => Clones.GetFenShenYuanQiInfoExByLevel((int)Spirit.uYuanQiTuPo);
    static FenShenYuanQiInfo? NextStage => Clones.GetFenShenYuanQiInfoExByLevel((int)Spirit.uYuanQiTuPo + 1);
    int QiLevel => (int)Spirit.uYuanQi[yuanqiCurrentSelectYuanQi - 1];
    FenShenYuanQiInfo? CurrentQi => Clones.GetFenShenYuanQiInfoByObjName(yuanqiCurrentSelectYuanQi, QiLevel);
    FenShenYuanQiInfo? NextQi => Clones.GetFenShenYuanQiInfoByObjName(yuanqiCurrentSelectYuanQi, QiLevel + 1);
    /// <summary>
    /// The next level belongs to the present stage if its BreakLevel equals it. At stage 2, a next
    /// row with BreakLevel 2 is a rise, and one with 3 needs a breakthrough. Without a next row the
    /// comparison is false.
    /// </summary>
    bool RisesInStage => NextQi?.BreakLevel == Spirit.uYuanQiTuPo;
    /// <summary>
    /// A rise costs the item of the line's next row, a breakthrough that of the next stage. Null
    /// means no item cost, which HasItems accepts as paid.
    /// </summary>
    IdStruct? QiCost => NextQi is not { } next ? null : RisesInStage ? next.need_item : NextStage?.need_item;

    public void RefreshYuanQiPanel() => RefreshYuanQiTypeState();

    public void RefreshYuanQiTypeState()
    {
        foreach (var item in qiList.Children) item.Find("select").Active = int.Parse(item.Name) == yuanqiCurrentSelectYuanQi;
        RefreshYuanQiDataByYuanQiType();
    }

    public void RefreshYuanQiDataByYuanQiType()
    {
        qi.Get<Label>("jingjielevel/name").Text = Bold(yuanqinameList[yuanqiCurrentSelectYuanQi - 1]);
        qi.Get<Label>("jingjielevel/num").Text = Bold(Words("level_num", QiLevel));
        if (Stage is not { } stage) return;
        stageIcon.Sprite = stage.iconName;
        ShowButtonOrMaximum(raiseQi, NextQi is not null);
        raiseQi.Get<Label>("Label").Text = Words(RisesInStage ? "jingjie_import_jingjie" : "jingjie_break_jingjie");
        RefreshCostPlayerAssetNum();
        RefreshItemInfo(qi.Find("itempre"), QiCost);
        foreach (var item in qiList.Children) ShowQiLine(item, stage);
    }

    void InitYuanQi()
    {
        InitPricedPanel(qi, raiseQi, OnClickImportYuanQiLevel);
        foreach (var item in qiList.Children) item.Events.Click = OnClickChangeYuanQi;
    }

    void ShowQiLine(Node item, FenShenYuanQiInfo stage)
    {
        int line = int.Parse(item.Name);
        if (Clones.GetFenShenYuanQiInfoByObjName(line, (int)Spirit.uYuanQi[line - 1]) is not { } step) return;
        var now = Clones.QiAttribute(step);
        string? next = null;
        // Only the chosen line gets a preview of its next value.
        if (line == yuanqiCurrentSelectYuanQi) Clones.GetCurrentYuanQiNextAttribute(step, stage, NextQi, NextStage, out next);
        ShowAttribute(qi, line - 1, now.Type, Clones.QiWithBonus(step, stage), next);

        // Progress is measured in attribute value, not in levels, from the level where this stage
        // begins to the one where the next begins, or to level 300 in the last stage. With 100 at
        // the start, 130 now and 200 at the end, gained is 30, whole is 100 and the bar stands at
        // 0.3. If whole is 0, the bar is full and nothing is divided by zero.
        int start = ValueAt(stage.needLevel), gained = now.Value - start, whole = ValueAt(NextStage?.needLevel ?? MAX_YUANQI_LEVEL) - start;
        item.Get<Label>("AttributeItem/attriNum").Text = ViewHelper.FormatLanguage("fenshen_yuanqi_lelf_attribute_num", NameOf(now.Type), gained, whole);
        item.Get<Slider>("progress").Value = whole > 0 ? (float)gained / whole : 1;

        int ValueAt(int level) => Clones.QiAttribute(Clones.GetFenShenYuanQiInfoByObjName(line, level)).Value;
    }

    void OnClickChangeYuanQi(Node item)
    {
        yuanqiCurrentSelectYuanQi = int.Parse(item.Name);
        RefreshYuanQiTypeState();
    }

    void OnClickImportYuanQiLevel()
    {
        // The gold comes from the chosen line's next row in both cases. CheckIsYuanQiBreak is
        // asked only for a breakthrough.
        string? refusal = NextQi is not { } next ? "fenshen_yuanqi_level_is_max"
            : Gold < next.need_gold ? LacksGold
            : !FenShenManager.HasItems(QiCost) ? LacksItems
            : !RisesInStage && !Clones.CheckIsYuanQiBreak() ? "fenshen_yuanshen_level_not_enogh_cant_break"
            : null;
        if (RisesInStage) Ask(SpiritRequest.RaiseQi, yuanqiCurrentSelectYuanQi - 1, refusal);
        else Ask(SpiritRequest.BreakThrough, 0, refusal);
    }
}
