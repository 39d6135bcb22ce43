using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's mailbox. It also opens the window in which the mail is shown together with friends and masters.</summary>
sealed class EmailManager
{
    const string BagIsFull = "-99999927";

    /// <summary>The mails whose attachments the player has requested. The server's answers name no mail, but arrive in this order.</summary>
    readonly Queue<int> askedPrizes = [];

    public static EmailManager Instance => One<EmailManager>.Instance;

    /// <summary>The mails in the order of their arrival.</summary>
    public List<EmailVo> Emails { get; } = [];
    public EmailVo? SelectMail { get; set; }
    public Table SelectTable { get; set; }
    /// <summary>The red dot of the masters' tab; null until the window has been created.</summary>
    public Node? jianghuNotify;

    public int EmailCount => Emails.Count;
    public int NotReadCount => Emails.Count(mail => mail.State == EmailState.NotRead);

    public EmailVo? FindEmailVoById(int id) => Emails.Find(mail => mail.Id == id);

    /// <summary>Whether the player has unread mail or attachments to take.</summary>
    public bool CheckEmailState() => Emails.Exists(mail => mail.State == EmailState.NotRead || mail.AwardState == EmailState.NotReceive);

    public void AddEmailInfo(EmailInfo info)
    {
        var mail = FindEmailVoById(info.id);
        if (mail is null) Emails.Add(mail = new() { Id = info.id });
        (mail.Title, mail.Content, mail.CreateTime, mail.EndTime) = (info.title, info.content, info.createTime, info.endTime);
        mail.AwardItems.Clear();
        mail.AwardItems.AddRange(info.Awards());
        mail.State = info.isread ? EmailState.Read : EmailState.NotRead;
        mail.AwardState = info.isread && info.isreceive ? EmailState.Receive : EmailState.NotReceive;
        Gate.Send(MSG_FRIEND_NOTIFY);
    }

    /// <summary>Deletes old mails when the box is full. The server deletes the same ones without reporting it.</summary>
    public void MakeRoom()
    {
        if (Emails.Count > MailRules.BoxSize) Emails.RemoveAll(mail => mail.HasExpired);
        MailRules.MakeRoom(Emails, mail => mail.IsHaveAward);
    }

    public void ClearEmail()
    {
        SelectMail?.AwardItems.Clear();
        SelectMail = null;
        Emails.Clear();
        askedPrizes.Clear();
    }

    // ---- requests

    public void RequestEmailList() => new GCAskEMailList().Send();

    public void RequestReadEmail(int id)
    {
        if (FindEmailVoById(id) is { } mail)
        {
            SelectMail = mail;
            if (mail.State != EmailState.Overdue)
            {
                mail.State = EmailState.Read;
                new GCAskReadEMail(id).Send();
            }
            Gate.Send(MSG_EMAIL_DISPLAY_EMAIL_INFO);
        }
        Tell(MSG_EMAIL_DISPLAY_EMAIL_LIST, MSG_FRIEND_NOTIFY);
    }

    /// <summary>Takes the attachments of the open mail. If there are none, it deletes the mail.</summary>
    public void Request_ReceiveOrDelete()
    {
        switch (SelectMail)
        {
            case { State: EmailState.Overdue }:
                RemoveSelected();
                break;
            case { HasExpired: true }:
                ViewHelper.DisplayMessage("此邮件已经过期");
                RemoveSelected();
                break;
            case { IsHaveAward: true } mail:
                if (!AskForPrize(mail, takesAll: false)) return;
                break;
            case { } mail:
                new GCAskRemoveEMail(mail.Id).Send();
                RemoveSelected();
                break;
        }
        Gate.Send(MSG_FRIEND_NOTIFY);
    }

    public void DrawAllAward()
    {
        foreach (var mail in Emails.FindAll(mail => mail.IsHaveAward))
            if (!AskForPrize(mail, takesAll: true)) return;
        Tell(MSG_FRIEND_NOTIFY, MSG_EMAIL_DISPLAY_EMAIL_LIST, MSG_SELECT_INDEX_EMAIL);
    }

    /// <summary>Deletes every mail that holds nothing to take.</summary>
    public void CancleAllEmail()
    {
        foreach (var mail in Emails.FindAll(mail => !mail.IsHaveAward))
        {
            if (!mail.HasExpired) new GCAskRemoveEMail(mail.Id).Send();
            Emails.Remove(mail);
        }
        if (Emails.Count > 0) ViewHelper.DisplayMessageLanguage("MailHaveAwardCannotCancle");
        if (!HasSelectedMail) Gate.Send(MSG_EMAIL_HIDE_INFO, false);
        Tell(MSG_EMAIL_DISPLAY_EMAIL_LIST, MSG_SELECT_EMAIL_COUNT, MSG_FRIEND_NOTIFY);
    }

    public void SuccessReceiveItem()
    {
        if (askedPrizes.TryDequeue(out int id) && SelectMail?.Id == id) SelectMail.AwardState = EmailState.Receive;
        RefreshWindow();
        Gate.Send(MSG_FRIEND_NOTIFY);
    }

    public void FailReceiveItem() => askedPrizes.TryDequeue(out _);

    // ---- the window

    public void OpenWindow()
    {
        var windows = UIManager.Instance;
        if (windows.isWindowOpen(UiNameConst.ui_email)) return;
        windows.openWindow(UiNameConst.ui_email, isCloseAll: true, isShowBlurEffect: true);
        if (windows.isWindowOpen(UiNameConst.ui_email))
        {
            FriendManager.Instance.isHadOpenFriend = false;
            Gate.Send(MSG_FRIEND_NOTIFY);
        }
        ChooseTable();
    }

    /// <summary>The window starts with the tab of mail. If there is nothing new, it switches to the tab of friends.</summary>
    public void ChooseTable()
    {
        if (CheckEmailState()) return;
        Gate.Send(MSG_EMAIL_SWITCH_TAB, Table.Table2);
        Gate.Send(MSG_ISSHOW_CHATPANEL, false);
    }

    public void CloseWindow()
    {
        Gate.Send(MSG_FRIEND_NOTIFY);
        UIManager.Instance.closeWindow(UiNameConst.ui_email);
        FriendManager.Instance.SelectWhisper = null;
    }

    public void RefreshWindow()
    {
        Tell(MSG_EMAIL_DISPLAY_EMAIL_LIST, MSG_SELECT_EMAIL_COUNT);
        if (HasSelectedMail) Gate.Send(MSG_EMAIL_DISPLAY_EMAIL_INFO);
    }

    /// <summary>Whether the selected mail still exists. Deleting all mails does not change the selection.</summary>
    bool HasSelectedMail => SelectMail is not null && Emails.Contains(SelectMail);

    /// <summary>Requests the attachments of a mail. False if the bag is full and an item does not fit onto a stack.</summary>
    bool AskForPrize(EmailVo mail, bool takesAll)
    {
        var bag = BagManager.Instance;
        if (bag.bagIsFull() && mail.AwardItems.Exists(award =>
            ItemTemplate.Of(award.Id).itemType != eItemType.eCurrency && !bag.CheckCanAddItemToBag((uint)award.Id, award.Value)))
        {
            ViewHelper.DisplayMessageLanguage(BagIsFull);
            return false;
        }
        askedPrizes.Enqueue(mail.Id);
        new GCAskGetEMailPrize(mail.Id, takesAll).Send();
        Gate.Send(MSG_EMAIL_DISPLAY_EMAIL_LIST);
        return true;
    }

    void RemoveSelected()
    {
        Emails.Remove(SelectMail!);
        SelectMail = null;
        Gate.Send(MSG_EMAIL_HIDE_INFO, false);
        Tell(MSG_EMAIL_DISPLAY_EMAIL_LIST, MSG_SELECT_EMAIL_COUNT);
    }

    static void Tell(params ReadOnlySpan<int> notifications)
    {
        foreach (int notification in notifications) Gate.Send(notification);
    }
}
