namespace Qinglan;

/// <summary>The cell in the window of a timed activity and in the homestead's forge: a line below the icon names the item, or counts it.</summary>
sealed class DisplayAwardItem : ItemCell
{
    public DisplayAwardItem() => (Frame, Icon, Count, Title) = ("Sprite", "Icon", "Label", "name");

    public void DisplayItem(ItemInfo itemInfo)
    {
        Show(itemInfo.Id);
        SetActive(Frame, true);
        SetText(Count, itemInfo.Item.name);
        SetText(Title, ColorConst.GetClearColorString(itemInfo.Item.name));
    }

    public void SetNum(int hadNum, int needNum) => SetText(Count, HaveAndNeed(hadNum, needNum, ColorConst.Color_Bai));

    public void resertItem()
    {
        Clear();
        SetActive(Frame, false);
    }

    /// <summary>Turns off the tips that a tap on the icon opens.</summary>
    public void EnabledTips() => Tips?.Node.Get<HitBox>().Enabled = false;
}
