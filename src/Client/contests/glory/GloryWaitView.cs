/*
 * Shows the matched players while they confirm. Wake binds the button, starts the countdown and
 * draws the list from GloryFieldManager, which must therefore be filled before the window opens.
 * After that NotifyBattlefieldMenberData has the list redrawn for each member's record.
 */
namespace Qinglan;

/// <summary>The window with the nine players who were matched, which shows who has confirmed. At the end of the countdown the server decides what
/// follows.</summary>
sealed class GloryWaitView : UIBase
{
    public const string Window = "ui_glory_wait";
    const int HAND_PET_LIST_ROW = 3, HAND_BOOK_PET_LIST_STEP_X = 200, HAND_BOOK_PET_LIST_STEP_Y = -140;

    public static GloryWaitView? _waitView => UIManager.Instance.ViewOf<GloryWaitView>(Window);

    [Child("showPanel/headList/item")] Node item = null!;
    [Child("showPanel/headList/grid")] Node grid = null!;
    [Child("showPanel/EnterBtn")] Node EnterBtn = null!;
    [Child("showPanel/TimeCount/Label")] Label _timeCount = null!;
    [Child("showPanel/CurrenN/Label")] Label CurrenN = null!;

    int count = 30;

    public override void Wake()
    {
        EnterBtn.Events.Click = _ => new ReqMatchConfirm().Send();
        _timeCount.Text = $"{count}";
        Every(1, 1, CountDown);
        DisplayHeadList();
    }

    public void DisplayHeadList()
    {
        var members = GloryFieldManager.Instance.GloryMemberInfo;
        ViewHelper.FormatTemplate(item, grid, members, (GloryVo member, int i, Node head) =>
        {
            head.Get<Image>("dikuang/head").Sprite = ViewHelper.GetStringByCareerAndSex(member.nCareerID, member.n8Gender);
            head.Get<Label>("name").Text = member.strRoleName;
            head.Find("select").Active = !member.bConfirm;
            // Places the heads in rows of three: index 4 is column 1 of row 1 and lands at (200,
            // -140).
            head.LocalPosition = new(i % HAND_PET_LIST_ROW * HAND_BOOK_PET_LIST_STEP_X, i / HAND_PET_LIST_ROW * HAND_BOOK_PET_LIST_STEP_Y, 0);
        });
        CurrenN.Text = $"{members.Count(member => member.bConfirm)}";
    }

    public void UpdateButton() => Global.setGray(EnterBtn, true);

    void CountDown()
    {
        // Lowered before it is shown, so the first tick turns 30 into 29. Below 10 a leading zero
        // is added, as in "09".
        _timeCount.Text = $"{--count:00}";
        // Reaching 0 only stops the timer; the window stays open here.
        if (count == 0) Cancel(CountDown);
    }
}
