/*
 * Shows the chests of the displayed chapter and the awards for the first players to clear a stage,
 * and sends the claims for both. BindAwards connects the buttons; the Set methods and ArrowPoint
 * redraw from the states kept in the stage rows. A tap on a chest remembers its stage in
 * baoXiangData, which the claim button reads afterwards. The list of first clears is built on its
 * first opening, and SetFirstSercerAwardState then updates single cells.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

// The player's own chests, and the awards that everybody gets once somebody has cleared a stage.
partial class ShenJiangShiLianView
{
    const string ChestEffect = "Effect/Prefab/UI/ui_liuguang/ui_lingqu";

    /// <summary>The chests. Each is named by the number of its stage.</summary>
    [Child("chests")] Node chests = null!;
    [Child("baoxiangUI")] Node baoxiangUI = null!;
    [Child("firstUI")] Node firstUI = null!;
    [Child("firstUI/list")] Node firstList = null!;
    /// <summary>
    /// The stage of the chest tapped last. ClickFirstMineAward relies on it, so the panel may be
    /// opened only through ClickBaoXiang.
    /// </summary>
    ShenJiangShiLianXMLData? baoXiangData;

    void BindAwards()
    {
        foreach (var chest in chests.Children) RegistUIButton(chest, ClickBaoXiang);
        RegistUIButton("baoxiangUI/Close", CloseBaoXiangUI);
        RegistUIButton("baoxiangUI/BtnGet", ClickFirstMineAward);
        RegistUIButton("first", ServerFirstManItem);
        RegistUIButton("firstUI/Close", CloseFirstManUI);
    }

    public void SetBaoXiangEffectState(bool shown) => chests.Active = shown;

    public void SetBaoXiangEffect()
    {
        foreach (var stage in ShownStages)
        {
            // Chests bear the level within the chapter, and a stage without a chest is passed
            // over.
            if (chests.FindOrNull($"{stage.level}") is not { } chest) continue;
            // An earned chest glows and a claimed one is grey; one not yet earned is neither.
            PetWidgets.Glow(chest, ChestEffect, stage.baoXiangState == HeroAward.Earned);
            chest.Get<Image>().Grey = stage.baoXiangState == HeroAward.Claimed;
        }
    }

    /// <summary>
    /// Marks the arrows when an unclaimed chest waits in another chapter. With chapter 3 shown, an
    /// earned chest in chapter 1 marks the left arrow; one in chapter 3 marks neither.
    /// </summary>
    public void ArrowPoint()
    {
        var earned = Trial.AllSJSLXMLDatas.FindAll(row => row.baoXiangState == HeroAward.Earned);
        TurnLeft.Find("notify").Active = earned.Exists(row => row.Chapter < NowShowChapter);
        TurnRight.Find("notify").Active = earned.Exists(row => row.Chapter > NowShowChapter);
    }

    void ClickBaoXiang(Node chest)
    {
        if ((baoXiangData = ShownStages.Find(row => row.level == chest.Number())) is not { } stage) return;
        ShowPanel(baoxiangUI, true).Get<Label>("title").Text = ViewHelper.FormatLanguage("BaoXiangTitle", $"{stage.Chapter:00}", $"{stage.level:00}");
        ViewHelper.FormatTemplate(baoxiangUI.Find("item"), baoxiangUI.Find("Items"), stage.Boxreward,
            (string award, Node cell) => cell.Get<item>().ShowAward(award));
        ShowClaim(baoxiangUI, stage.baoXiangState);
    }

    void CloseBaoXiangUI() => ShowPanel(baoxiangUI, false);

    void ClickFirstMineAward()
    {
        // The request carries the sequence number, because levels repeat from chapter to chapter.
        // The panel closes without waiting for the answer.
        NetBase.GetInstance().Require906(S2C_913.Chest, (uint)baoXiangData!.Sequence);
        CloseBaoXiangUI();
    }

    // ---- the first players of the server to clear a stage

    public void SetFirstServerRedPoint() => F("first/notify").Active = Trial.AllSJSLXMLDatas.Exists(row => row.FirstServerState == HeroAward.Earned);

    public void SetFirstSercerAwardState(ShenJiangShiLianXMLData stage)
    {
        // The red dot comes before the early return, as it must be right even while the list has
        // not been built.
        SetFirstServerRedPoint();
        if (firstList.FindOrNull($"{stage.Sequence}") is not { } cell) return;
        bool cleared = stage.FirstServerState != HeroAward.NotEarned;
        ShowClaim(cell, stage.FirstServerState);
        cell.Get<Label>("name").Text = cleared ? stage.FirstName : LanguageManager.GetText("XuWeiYiDai");
        if (cleared) cell.Get<PlayerHead>("head").Show((CHARACTER_CAREER)stage.Firstcareer, (eUseSex)stage.FirstSex);
    }

    void ServerFirstManItem()
    {
        ShowPanel(firstUI, true);
        // More than one child means that copies already stand beside the template, so the list is
        // kept.
        if (firstList.Children.Length > 1) return;
        // The index is taken after the filter, so stages without such an award leave no gap
        // between the cells.
        foreach (var (n, stage) in Trial.AllSJSLXMLDatas.Where(row => row.ServiceFristAward.Count > 0).Index())
        {
            var cell = Copy(firstList.Find("cell"), at: firstList.Find("cell").LocalPosition + new Vector3(-12, -152 * n, 0));
            // The name must be set before SetFirstSercerAwardState looks for it;
            // ClickFirstServerAward also reads the sequence from it.
            cell.Name = $"{stage.Sequence}";
            RegistUIButton(cell.Find("BtnGet"), ClickFirstServerAward);
            // Awards stand 100 apart, the first three at -100, 0 and 100.
            foreach (var (i, award) in stage.ServiceFristAward.Index())
                Copy(firstUI.Find("item"), cell, new(100 * i - 100, 90, 0)).Get<item>().ShowAward(award);
            cell.Get<Label>("stage").Text = ViewHelper.FormatLanguage("GuanTitle", stage.Chapter, stage.level);
            SetFirstSercerAwardState(stage);
        }
        firstList.Get<ScrollView>().Reset();
    }

    static void ClickFirstServerAward(Node button) => NetBase.GetInstance().Require906(S2C_913.FirstClear, (uint)button.Parent!.Number());
    void CloseFirstManUI() => ShowPanel(firstUI, false);
}
