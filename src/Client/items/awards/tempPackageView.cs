/*
 * Draws from the list in tempPackageManager and keeps no copy. The claim button only sends a
 * request; the award stays on show until NoticeUpDataAwardSys removes it and calls
 * DisPlayTempBagInfo again.
 */
namespace Qinglan;

/// <summary>Shows the first of the waiting awards, and closes when none is left.</summary>
sealed class tempPackageView : UIBase
{
    const string Window = UiNameConst.ui_tempPackage;

    [Child("title")] Label title = null!;
    [Child("timeCount/num")] Label waitingCount = null!;
    [Child("grid")] AwardRow awards = null!;

    /// <summary>The open window; null while it is closed.</summary>
    public static tempPackageView? packageView => UIManager.Instance.ViewOf<tempPackageView>(Window);

    static tempPackageManager Waiting => tempPackageManager.Instance;

    public override void OnOpneUI(object? args) => DisPlayTempBagInfo();

    public override void Wake()
    {
        RegistUIButton("btn_GetAward", Waiting.ClaimFirst);
        RegistUIButton("btn_close", CloseCall);
    }

    /// <summary>
    /// With awards 7 and 9 waiting it shows row 7 and the count 2; once 7 is removed, row 9 and the
    /// count 1. An empty list closes the window, even right after it was opened.
    /// </summary>
    public void DisPlayTempBagInfo()
    {
        if (Waiting.tempAwardList is not [var first, ..])
        {
            CloseCall();
            return;
        }
        var row = Waiting.GetTemplateByTempId((uint)first);
        (title.Text, waitingCount.Text) = (row.name, $"{Waiting.tempAwardNumber}");
        awards.Show([(row.Getitem_1, row.Num_1), (row.Getitem_2, row.Num_2), (row.Getitem_3, row.Num_3), (row.Getitem_4, row.Num_4)]);
    }

    static void CloseCall() => UIManager.Instance.closeWindow(Window);
}
