namespace Qinglan;

/// <summary>Lists the characters that a fragment has given.</summary>
sealed class TianshuJieDuOkView : HelperView
{
    public override void Wake() => ShowItemList();

    public void ShowItemList()
    {
        ViewHelper.FormatTemplate(F("AwardList/Item"), F("AwardList/Grid"), GetListZI(), (TianshuJieDuDataItem gained, Node entry) =>
        {
            TianshuManager.DrawCharacter(entry.Find("Sprite"), gained.itemId);
            entry.Get<Label>("Sprite/Label").Text = $"{gained.itemNum}";
        });
        F<ScrollView>("AwardList").Reset();
    }

    static List<TianshuJieDuDataItem> GetListZI() =>
    [
        .. from count in TianshuManager.Instance.tianshuZi.Index()
           where count.Item != 0
           select new TianshuJieDuDataItem(TianshuManager.FirstCharacter + count.Index, (int)count.Item),
    ];
}
