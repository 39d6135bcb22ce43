namespace Realm;

static class MailMessages
{
    /// <summary>The most attachments of one mail. The first has fields of its own, and five more of any size fit into the text for further
    /// awards.</summary>
    public const int MostAttachments = 6;
    const int TitleWidth = 30, TextWidth = 240, AwardsWidth = 100;

    /// <summary>A list of mails. The client adds or updates these, and keeps all others.</summary>
    public static FrameWriter List(IEnumerable<Mail> mails) => new FrameWriter(eG2CType.G2C_NotifyEMailList).I32(mails.Count()).All(mails, Write);

    static void Write(FrameWriter w, Mail mail)
    {
        // Only the first attachment can be shown as bound.
        var awards = mail.Attachments.OrderByDescending(goods => goods.Bound).ToList();
        var first = awards.FirstOrDefault(new Goods(0, 0));
        w.U32(mail.Id).CutText(mail.Title, TitleWidth).CutText(mail.Text, TextWidth)
            .Zeros(5 * sizeof(int) /* currencies: they are sent as items */).U32(first.Item).I32(first.Count).Bool(first.Bound)
            .Text(string.Join('|', awards.Skip(1).Select(goods => $"{goods.Item},{goods.Count}")), AwardsWidth)
            // The client marks the mailbox as long as any mail is not taken. So a mail that holds nothing is sent as taken.
            .Bool(!mail.HasAward).Bool(mail.IsRead).U32(mail.Sent).U32(mail.Expires);
    }
}
