namespace Realm;

static class MailRequests
{
    [OnEnter]
    public static void TellAll(Player player)
    {
        var box = player.Role.State<Mailbox>();
        box.Tidy(player.Server.UnixTime);
        if (box.Mails.Count > 0) player.Send(MailMessages.List(box.Shown));
    }

    [Answers(eC2GType.C2G_AskEMailList)]
    public static Result List(Player player, ref FrameReader r)
    {
        WelcomeMail.Send(player);
        var box = player.Role.State<Mailbox>();
        box.Tidy(player.Server.UnixTime);
        player.Send(MailMessages.List(box.Shown));
        return Result.Answered;
    }

    /// <summary>Marks a mail as read. The client shows its own copy, even if the mail has just been taken and has made room for others.</summary>
    [Answers(eC2GType.C2G_AskReadEMail)]
    public static Result Read(Player player, ref FrameReader r)
    {
        if (Find(player, r.U32()) is not { } mail) return Result.Answered;
        mail.IsRead = true;
        player.Send(MailMessages.List([mail]));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskGetEMailPrize, Skips = 1)]
    public static Result Take(Player player, ref FrameReader r)
    {
        if (Find(player, r.U32()) is not { } mail) return Result.NoSuchMail;
        if (!mail.HasAward) return Result.AlreadyClaimed;
        if (player.Give(mail.Attachments) is { Refused: true } refusal) return refusal;
        (mail.IsRead, mail.IsTaken) = (true, true);
        // The message of the result names no mail, so the mail is sent after it. In a box that is too full, it then makes room for the next one, and
        // is no longer in the list.
        player.Send(ResultMessage.Of(eC2GType.C2G_AskGetEMailPrize, Result.Done));
        player.Send(MailMessages.List([mail]));
        TellAll(player);
        return Result.Answered;
    }

    /// <summary>Removes a mail. The client has removed it from its own list already, so the mail is sent again if it must stay.</summary>
    [Answers(eC2GType.C2G_AskRemoveEMail)]
    public static Result Remove(Player player, ref FrameReader r)
    {
        if (Find(player, r.U32()) is not { } mail) return Result.Answered;
        if (mail.HasAward)
        {
            player.Send(MailMessages.List([mail]));
            return Result.MailHasAward;
        }
        var box = player.Role.State<Mailbox>();
        box.Mails.Remove(mail);
        if (box.Mails.Count >= MailRules.BoxSize) player.Send(MailMessages.List([box.Mails[MailRules.BoxSize - 1]]));
        return Result.Answered;
    }

    static Mail? Find(Player player, uint id) =>
        player.Role.State<Mailbox>().Mails.Find(mail => mail.Id == id && !mail.HasExpired(player.Server.UnixTime));
}
