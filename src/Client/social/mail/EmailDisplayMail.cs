/*
 * Draws a mail as a row of the list and reports a click on it with the mail's ID, which Display
 * must have stored before.
 */
namespace Qinglan;

/// <summary>A row of the mail list.</summary>
sealed class EmailDisplayMail : Component
{
    const int Hour = 3600, Day = 24 * Hour;
    const string Grey = "b0b0b1";

    int mailId;

    /// <summary>
    /// Rounds down to whole days or hours, but shows at least one hour: 90,000 seconds give "1天",
    /// 7,200 give "2小时" and 600 give "1小时".
    /// </summary>
    public static string ShowTime(int secondsLeft) => secondsLeft switch
    {
        < 1 => "已过期",
        >= Day => $"{secondsLeft / Day}天",
        _ => $"{Math.Max(1, secondsLeft / Hour)}小时",
    };

    public void Display(EmailVo mail, bool open)
    {
        mailId = mail.Id;
        Node.Get<Label>("name").Text = mail.State == EmailState.Overdue ? ColorConst.Format(Grey, mail.Title) : mail.Title;
        Node.Get<Label>("date").Text = Global.ToNearSaturday(mail.CreateTime);
        Node.Get<Label>("time").Text = mail.Type == EmailType.Restrict_Time ? ShowTime(ViewHelper.getEndTime(mail.EndTime)) : "";
        Node.Find("state").Active = mail.IsHaveAward;
        Node.Find("Sprite").Active = open;
        // Exactly one of the two backgrounds is active; an overdue mail counts as read.
        Node.Find("normalback/unLookState").Active = mail.State == EmailState.NotRead;
        Node.Find("normalback/lookState").Active = mail.State != EmailState.NotRead;
    }

    public override void Wake() => Node.GetOrAdd<HitBox>();

    public override void OnClick() => Gate.Send(MsgConstant.MSG_EMAIL_READ_EMAIL, mailId);
}
