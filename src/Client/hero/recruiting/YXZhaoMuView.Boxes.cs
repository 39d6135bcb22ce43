/*
 * Shows the award boxes of the special draw and sends the claim for one. BoxState paints the row,
 * ClickLeftBox stores the tapped index and opens the panel, and ClickBoxBtn and ClickLingQuBox
 * work on that stored index. A claim changes nothing here by itself: the row and the panel are
 * repainted when the server's counters arrive.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

// The award boxes that open after certain numbers of special draws.
partial class YXZhaoMuView
{
    static readonly string[] boxes = ["blueBox", "greenBox", "redBox"];

    [Child("ZhaoMuInfoUI/baoxiangUI")] Node boxPanel = null!;
    int NowClickBoxIndex;

    void BindBoxes()
    {
        foreach (string box in boxes) RegistUIButton(F($"ZhaoMuInfoUI/Special/{box}"), ClickLeftBox);
        RegistUIButton("ZhaoMuInfoUI/baoxiangUI/BtnGet", ClickLingQuBox);
        RegistUIButton("ZhaoMuInfoUI/baoxiangUI/Close", CloseBoxUI);
    }

    public void BoxState()
    {
        if (ChouType == Normal) return;
        foreach (var (index, name) in boxes.Index())
        {
            var (box, state) = (drawing.Find($"Special/{name}"), Kind.BoxState(index));
            box.Get<Image>().Sprite = $"IMG_baoxiang{index + 1}{(state == HeroAward.Claimed ? "" : "_1")}";
            box.Get<Label>("times").Text = ViewHelper.FormatLanguage(state == HeroAward.Claimed ? "YXP_BoxTaken" : "YXP_BoxAt", Kind.RewardTimes[index]);
            box.Find("chouka_baoxiang").Active = state == HeroAward.Earned;
        }
    }

    public void ClickBoxBtn()
    {
        if (ChouType != Normal) ShowClaim(boxPanel, Kind.BoxState(NowClickBoxIndex));
    }

    void ClickLeftBox(Node box)
    {
        // IndexOf gives -1 for a name that is not listed; Max turns it into box 0, which keeps the
        // index valid for RewardTimes.
        NowClickBoxIndex = Math.Max(Array.IndexOf(boxes, box.Name), 0);
        boxPanel.Active = true;
        boxPanel.Get<Label>("num").Text = Kind.RewardTimes[NowClickBoxIndex];
        if (Kind.RewardItem.ElementAtOrDefault(NowClickBoxIndex) is { } award) Copy(boxPanel.Find("Items/itempre")).Get<item>().ShowAward(award);
        ClickBoxBtn();
    }

    void ClickLingQuBox() => YingXiongPuData.Ask(HeroAction.ClaimBox, (int)ChouType, NowClickBoxIndex);

    void CloseBoxUI()
    {
        // The first child stays as the template for ClickLeftBox; the copies go, or they would
        // pile up with each opening.
        foreach (var cell in boxPanel.Find("Items").Children.Skip(1)) cell.Destroy();
        boxPanel.Active = false;
    }
}
