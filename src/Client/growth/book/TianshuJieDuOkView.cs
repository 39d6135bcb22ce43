namespace Qinglan;

/// <summary>Lists the characters that a fragment has given.</summary>
sealed class TianshuJieDuOkView : HelperView
{
    const float EntryWidth = 104;

    public override void Wake()
    {
        F("sure").Events.Click = static _ => GoOn();
        ShowItemList();
    }

    public void ShowItemList()
    {
        var all = GetListZI();
        ViewHelper.FormatTemplate(F("AwardList/Item"), F("AwardList/Grid"), all, (gained, i, entry) =>
        {
            entry.LocalPosition = new((i - (all.Count - 1) / 2f) * EntryWidth, 0, 0);
            TianshuManager.DrawCharacter(entry.Find("Sprite"), gained.itemId);
            entry.Get<Label>("Sprite/Label").Text = $"{gained.itemNum}";
        });
    }

    /// <summary>Closes the window. If the player has more fragments, the window for deciphering the next one opens.</summary>
    static void GoOn()
    {
        UIManager.Instance.closeWindow(TianshuManager.ResultWindow);
        if (ItemManager.GetInstance().GetItemNumById(HeavenlyBookRules.Fragment) > 0) TianshuManager.Instance.OpenTianshuJd();
    }

    static List<TianshuJieDuDataItem> GetListZI() =>
    [
        .. from count in TianshuManager.Instance.tianshuZi.Index()
           where count.Item != 0
           select new TianshuJieDuDataItem(HeavenlyBookRules.FirstCharacter + count.Index, (int)count.Item),
    ];
}
