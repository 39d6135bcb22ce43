/*
 * Handles the sweep panel, from the button that opens it to the lines that report each result.
 * ClickGoSaoDang checks the conditions and either asks the server or offers a purchase; SaoDangSuc
 * adds the line for a result and refreshes the remaining count. Trial.SaoDanged is the shared
 * count behind the texts and both buttons.
 */
using static Qinglan.HeroWidgets;
using static Qinglan.ShenJiangShiLianData;

namespace Qinglan;

// Sweeping brings what the highest cleared stage drops, without a fight.
partial class ShenJiangShiLianView
{
    const int PlacesForASweep = 3, NewestLine = -48, LineStep = 155;

    [Child("saoDangUI")] Node saoDangUI = null!;
    [Child("saoDangUI/list/lines/line")] Node SaoDangPre = null!;

    void BindSweeping()
    {
        RegistUIButton("sweep", ClickSaoDang);
        RegistUIButton("saoDangUI/goSaoDang", ClickGoSaoDang);
        RegistUIButton("saoDangUI/Mask", CloseSaoDangUI);
        RegistUIButton("saoDangUI/Close", CloseSaoDangUI);
    }

    public void SetSaoDangBtnState()
    {
        F("sweep").Active = Trial.MaxedSequence != 0 && Trial.SaoDanged < CanSaoDang;
        F("noSweep").Active = !F("sweep").Active;
    }

    public void SaoDangNumInfo()
    {
        int used = Trial.SaoDanged;
        // Free sweeps are counted first, then those left of the whole allowance. With 2 free of 5,
        // one used shows 1 and three used show 2.
        saoDangUI.Get<Label>("left").Text = used < CanFree ? ViewHelper.FormatLanguage("SJsd_num", CanFree - used)
            : used < CanSaoDang ? ViewHelper.FormatLanguage("SJsd_sf", CanSaoDang - used) : LanguageManager.GetText("SJsd_no");
        SetUsable(saoDangUI.Find("goSaoDang"), used < CanSaoDang);
    }

    public void SaoDangSuc(int sequence, uint itemId, uint count, bool bound)
    {
        saoDangUI.Find("words").Active = false;
        var line = Copy(SaoDangPre);
        var lines = line.Parent!.Children;
        line.Find("back").Active = lines.Length % 2 == 0;
        if (Trial.StageOf(sequence) is { } stage)
            line.Get<Label>("text").Text = ViewHelper.FormatLanguage("SJJiBai", $"{stage.Chapter:00}", $"{stage.level:00}",
                ViewHelper.NameInSentence(stage.name));
        line.Get<item>("item").ShowAward((int)itemId, (int)count, bound);
        // Index 0 is the template and the last line is the newest. After three sweeps the lines
        // stand at 262, 107 and -48, so older ones move up.
        for (int i = 1; i < lines.Length; i++) lines[i].LocalPosition = new(0, NewestLine + LineStep * (lines.Length - 1 - i), 0);
        SaoDangNumInfo();
    }

    void ClickSaoDang()
    {
        ShowPanel(saoDangUI, true);
        SaoDangNumInfo();
    }

    static void ClickGoSaoDang()
    {
        int used = Trial.SaoDanged;
        // The first failing condition gives the message, so a full bag is reported before a
        // used-up allowance.
        if (BagManager.Instance.getBagUnUseSize() < PlacesForASweep) ViewHelper.DisplayMessageLanguage(BagIsFull);
        else if (Trial.MaxedSequence < 1) ViewHelper.DisplayMessageLanguage("NoSaoDang");
        else if (used >= CanSaoDang) ViewHelper.DisplayMessageLanguage("NoCanSaoDang");
        else if (used < CanFree) NetBase.GetInstance().Require905(1);
        else UIManager.Instance.ShowDialog(eDialogSureType.eBuySD, LanguageManager.GetText(used + 1 == CanSaoDang ? "eBuySD2" : "eBuySD"));
    }

    void CloseSaoDangUI()
    {
        ShowPanel(saoDangUI, false);
        // Sweeps leave the view behind the panel as it was, so it is refreshed on closing.
        InitShowChapterInfo();
        SetSaoDangBtnState();
    }
}
