namespace Qinglan;

/// <summary>Describes the timed activity that the main screen offers, and lets the player join it.</summary>
sealed class XianShiQuickBtnView : UIBase
{
    /// <summary>The activity that this window describes. It is kept here, since the main screen forgets the activity when it ends.</summary>
    ActivitysDataItem? shown;

    public override void Wake()
    {
        RegistUIButton("Btn_Join", Join);
        if ((shown = TopRightView._instance?._data) is not { } activity) return;
        F<Image>("ActiveIcon").Texture = SourceManager.Instance.getTextByIconName(activity.activeIcon, "UI/Texture/active/");
        F<Label>("title").Text = activity.name;
        F<Label>("num").Text = activity.MaxNum == 0 ? "无限" : $"{activity.MaxNum}";
        F<Label>("huoyue").Text = $"{activity.activeValue}";
        F<Label>("activeTime").Text = string.Join('\n', activity.desc);
        F<Label>("activeInfo").Text = activity.desctwo;
        foreach (var (i, award) in activity.ConsumeItem.Index())
            AwardCells.Copy(F("item1"), Node, $"award{i}", new(-210 + 100 * i, -160, 0)).Get<DisplayAwardItem>().DisplayItem(award);
    }

    void Join()
    {
        if (shown is not { } activity) return;
        if (ActivitysManager.Instance.IsActivityOpen(activity.id))
        {
            DuorenActiveManager.Instance.SelectActiveID = activity.id;
            DuorenActiveManager.Instance.matchDuorenActive();
        }
        else ViewHelper.DisplayMessage("活动已结束");
        UIManager.Instance.closeWindow(UiNameConst.ui_XianShiQuickActive);
    }
}
