/*
 * Draws the mail page from the state that EmailManager holds and switches between the four tabs.
 * OnOpneUI starts with no mail open and selects the mail tab, and Display then shows a tab's page
 * and sends the messages that fill the friend page. The open mail is Mailbox.SelectMail, and the
 * visibility of the details panel tells whether it is shown; SetInfo keeps the two in step. The
 * red dots are computed anew from the managers at each ShowDots, so they hold no state of their
 * own.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of messages, friends, masters and mail. This class draws the tabs and the mail. The other pages have views of their
/// own.</summary>
sealed class EmailView : UIBase
{
    const string Get = "领 取", Delete = "删 除";

    /// <summary>
    /// The first two tabs share the page "friend"; the message that Display sends for each decides
    /// what that page shows.
    /// </summary>
    static readonly Dictionary<Table, (string Title, string Page)> pages = new()
    {
        [Table.Table1] = ("消   息", "friend"),
        [Table.Table2] = ("好   友", "friend"),
        [Table.Table3] = ("江   湖", "jianghu"),
        [Table.Table4] = ("邮   件", "news"),
    };

    [Child("Background/label_title")] Label _imgtitle = null!;
    [Child("tab/tab1/tips")] Node messagesDot = null!;
    [Child("tab/tab2/tips")] Node friendsDot = null!;
    [Child("tab/tab3/tips")] Node mastersDot = null!;
    [Child("tab/tab4/tips")] Node mailDot = null!;
    [Child("news/npc")] Node _npc = null!;
    [Child("news/EmailList/Desc/Count")] Label unreadCount = null!;
    [Child("news/EmailList/Panel/allEmail/Count")] Label mailCount = null!;
    [Child("news/EmailList/Panel/allEmail/tips")] Node listDot = null!;
    [Child("news/EmailList/Panel/allEmail/page")] Node foldButton = null!;
    [Child("news/EmailList/Panel/Grid")] Node grid = null!;
    [Child("news/EmailList/Panel/Item")] Node rowTemplate = null!;
    [Child("news/EmailList/empty")] Node emptyHint = null!;
    [Child("news/Descrption")] Node details = null!;
    [Child("news/Descrption/emailbg/emailTitle")] Label mailTitle = null!;
    [Child("news/Descrption/HaveItem/Context")] Label mailText = null!;
    [Child("news/Descrption/Button/Label")] Label buttonText = null!;
    [Child("news/Descrption/AwardPanel")] Node awards = null!;
    [Child("news/Descrption/AwardPanel/Panel/Grid")] Node awardGrid = null!;
    [Child("news/Descrption/AwardPanel/Panel/Item")] Node awardTemplate = null!;
    [Child("news/OneDrawButton")] Node takeAll = null!;
    [Child("news/Panel")] Node deleteQuestion = null!;

    readonly TabPages<Table> tabs = new();
    /// <summary>
    /// While this is true, the list is drawn without rows, but the mails stay in the manager.
    /// </summary>
    bool folded;

    /// <summary>
    /// Null while the window is not in memory, so callers must check it.
    /// </summary>
    public static EmailView? Instance => UIManager.Instance.getUIFromMemory(UiNameConst.ui_email)?.GetOrNull<EmailView>();

    static EmailManager Mailbox => EmailManager.Instance;

    public override ViewMediator Register() => new EmailMediator(this);

    public override void Wake()
    {
        // The number behind the Table member is part of the node's path, so it has to match the
        // name of the tab's node.
        foreach (var (tab, (_, page)) in pages) tabs.Add(tab, F($"tab/tab{(int)tab}"), F(page), tapped: false);
        foldButton.Events.Click = _ => ShowEmailList();
        Mailbox.jianghuNotify = mastersDot;
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        // Must come before Display, which draws the list: a row is drawn open if the details are
        // visible and its mail is selected.
        SetInfo(false);
        Display(Table.Table4);
        ShowDeleteQuestion(false);
        DisplayEmailCount();
        _npc.Get<FigureStand>("stand").ShowModel("Models/Prefab/Npc/xiaoya", "Models/Animation/Npc/xiaoya");
        ShowDots();
        Gate.Send(MSG_FRIEND_NOTIFY);
    }

    // ---- tabs

    public void Display(Table tab)
    {
        // A tab without an entry in pages changes nothing, not even Mailbox.SelectTable.
        if (!pages.TryGetValue(tab, out var page)) return;
        tabs.Select(tab);
        _imgtitle.Text = page.Title;
        // Table3 needs no step here beyond the switch of page and title.
        switch (tab)
        {
            case Table.Table1:
                Gate.Send(MSG_FRIEND_DISPLAY_MESSAGE);
                break;
            case Table.Table2:
                Gate.Send(MSG_FRIEND_DISPLAY_MAIN);
                Gate.Send(MSG_ISSHOW_CHATPANEL, false);
                break;
            case Table.Table4:
                DisplayEmailList();
                break;
        }
        Mailbox.SelectTable = tab;
    }

    public void ShowDots()
    {
        messagesDot.Active = FriendManager.Instance.NewMsgNum > 0;
        UpdateFriendPageNotify();
        ShowShiTuNotify();
        UpdateEmailNotify();
    }

    /// <summary>
    /// The dot on the tab and the one above the list go on and off together, and both stay off in
    /// an arena.
    /// </summary>
    public void UpdateEmailNotify() => mailDot.Active = listDot.Active = !Global.InMapType(MapCate.Arena) && Mailbox.CheckEmailState();

    public void UpdateFriendPageNotify() =>
        friendsDot.Active = FriendManager.Instance is var friends
        && (friends.HaveNewFriend || friends.CheckIsRecord() || friends.MyRecentChatList.Exists(chat => chat.isShowNotify));

    public void ShowShiTuNotify() => ShowOrHideJianghuNotify(JiangHuManager.Instance.HasApplications || JiangHuManager.Instance.HasUnseenTasks);

    public void ShowOrHideJianghuNotify(bool shown) => mastersDot.Active = shown;

    // ---- the list

    public void DisplayNews() => takeAll.Active = F("news/OneCancleButton").Active = _npc.Active = true;

    public void DisplayEmailList()
    {
        // Decides the look of the button that takes everything: with no attachments left to take,
        // its plain sprite shows and its hit box is off.
        bool anyAward = Mailbox.Emails.Exists(mail => mail.IsHaveAward);
        takeAll.Find("normal").Active = !anyAward;
        takeAll.Find("Label").Active = takeAll.Find("select").Active = takeAll.GetOrAdd<HitBox>().Enabled = anyAward;
        // Expiry depends on the clock and no message reports it here, so the state is brought up
        // to date before the rows are drawn.
        foreach (var mail in Mailbox.Emails.Where(mail => mail.HasExpired)) mail.State = EmailState.Overdue;
        // Depends on the number of mails, not of rows, so a folded list does not look like an
        // empty mailbox.
        emptyHint.Active = Mailbox.EmailCount == 0;
        ViewHelper.FormatTemplate(rowTemplate, grid, folded ? [] : Mailbox.Emails,
            (EmailVo mail, Node row) => row.Get<EmailDisplayMail>().Display(mail, open: details.Active && mail == Mailbox.SelectMail));
    }

    public void DisplayEmailCount()
    {
        // With 3 unread mails among 20, this shows "3/20", while the label below compares the 20
        // with the size of the box.
        unreadCount.Text = $"{Mailbox.NotReadCount}/{Mailbox.EmailCount}";
        mailCount.Text = $"({Mailbox.EmailCount}/{MailRules.BoxSize})";
    }

    /// <summary>Opens the first mail.</summary>
    public void SelectIndex()
    {
        // Goes through a message, so the mail opens on the same path as any other request to read.
        // With a folded or empty list there is no row to open, and the details close instead.
        if (!folded && Mailbox.Emails is [var first, ..]) Gate.Send(MSG_EMAIL_READ_EMAIL, first.Id);
        else SetInfo(false);
    }

    public void ShowDeleteQuestion(bool shown) => deleteQuestion.Active = shown;

    /// <summary>Hides the list of mails, or shows it again.</summary>
    void ShowEmailList()
    {
        folded = Input.Switched(folded);
        // A negative height turns the arrow upside down while the list is folded.
        foldButton.LocalScale = new(1, folded ? -1 : 1, 1);
        // Closes the mail before the redraw, so that no row is marked as open when the list comes
        // back.
        SetInfo(false);
        DisplayEmailList();
    }

    // ---- the open mail

    public void SetInfo(bool mailIsOpen)
    {
        (details.Active, _npc.Active) = (mailIsOpen, !mailIsOpen);
        // If the mail stayed selected, it would open again as soon as a new one arrives.
        if (!mailIsOpen) Mailbox.SelectMail = null;
    }

    public void DisplayEmailInfo()
    {
        // Without a selected mail, the panel stays as it is.
        if (Mailbox.SelectMail is not { } mail) return;
        SetInfo(true);
        (mailTitle.Text, mailText.Text) = (mail.Title, mail.Content);
        // IsHaveAward is also false once the attachments are taken, so the panel then disappears
        // and the button below offers to delete the mail.
        awards.Active = mail.IsHaveAward && mail.State != EmailState.Overdue;
        buttonText.Text = awards.Active ? Get : Delete;
        ViewHelper.FormatTemplate(awardTemplate, awardGrid, mail.AwardItems,
            (IdStruct award, Node cell) => cell.Get<EmailDisplayAward>().Display(award, locked: !awards.Active));
    }
}
