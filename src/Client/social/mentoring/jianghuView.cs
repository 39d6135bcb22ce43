/*
 * Draws the page of masters and apprentices: the player's own card, his master, and either his
 * apprentices or his fellow apprentices. Start draws it through InitInterface and ShowRelations,
 * and OnEnable repeats ShowRelations on later openings. A click on the master's card sends a
 * request, and RefreshComate shows the fellow apprentices and selects the master. The selection is
 * kept in Masters.currentSelectHead, which the task panel and the private chat read. In the master
 * layout the card hasteacher holds the player himself, otherwise his master.
 */
using static Qinglan.JiangHuManager;
using static Rules.eMasterABaseOptType;

namespace Qinglan;

/// <summary>The page of masters and apprentices, with the page of marriage beside it. This file draws the frame and the player's master and
/// apprentices.</summary>
sealed partial class jianghuView : UIBase
{
    public const int MentoringPage = 1, MarriagePage = 2;
    const string WEIFABU = "IMG_shitu_renwukejie", YIFABU = "IMG_shitu_renwuyijie", YIWANCHENG = "BTN_liaotianzhujiemian_xuanzexiangmu";
    const float HighlightSeconds = 0.15f;

    [Child("shitu/myself")] Node myself = null!;
    [Child("shitu/teacher/hasteacher")] Node hasteacher = null!;
    [Child("shitu/teacher/noteacher")] Node noteacher = null!;
    [Child("shitu/nopupil")] Node nopupil = null!;
    [Child("shitu/haspupil")] Node haspupil = null!;
    [Child("shitu/haspupil/list")] Node people = null!;
    [Child("shitu/haspupil/btn_relieve")] Node relieveButton = null!;
    [Child("shitu/haspupil/btn_task")] Node taskButton = null!;
    [Child("shitu/btn_ApplyList")] Node applyButton = null!;
    [Child("shitu/Tips")] Node tips = null!;

    /// <summary>True if the master stays selected when the rows are drawn the next time.</summary>
    bool isClickMaster;
    /// <summary>
    /// Set at the end of InitInterface. Until then OnEnable leaves the drawing of the relations to
    /// Start.
    /// </summary>
    bool hasStarted;

    static JiangHuManager Masters => JiangHuManager.Instance;
    static CharacterProperty Me => CharacterPlayer.character_property;

    public override ViewMediator Register() => new JianghuMediator(this);

    public override void Start()
    {
        SwitchTable(MentoringPage);
        InitTeacher();
        InitTask();
        InitInterface();
        InitPupilApplyList();
    }

    /// <summary>Draws the page again, as it does not notice any changes while another tab is open.</summary>
    public override void OnEnable()
    {
        base.OnEnable();
        if (hasStarted) ShowRelations();
        FollowLevel(ShowOwnLevel);
    }

    void ShowOwnLevel() => (IsMasterLayout ? hasteacher : myself).Get<Label>("level/Label").Text = $"{Me.getLevel()}";

    public void SwitchTable(int page)
    {
        if (page is not (MentoringPage or MarriagePage)) return;
        F("shitu").Active = F("tabs/shitu/current").Active = page == MentoringPage;
        F("marry").Active = F("tabs/hunyin/current").Active = page == MarriagePage;
    }

    public void RefreshTeacherData()
    {
        var teacher = Masters.TeacherNumber > 0 ? Masters.teacherVoList.FirstOrDefault() : null;
        // Has to be worked out before the next line shows the card. It is true when the card turns
        // from hidden to shown, so a later refresh with the card in place does not click the
        // master again.
        bool appears = teacher is not null && !hasteacher.Active;
        (hasteacher.Active, noteacher.Active) = (teacher is not null, teacher is null);
        ShowTaskNotify();
        if (teacher is not null) ShowCard(hasteacher, teacher.MasterName, (int)teacher.un32Level, teacher.HeadIcon);
        else if (!myself.Active) ShowOwnCard();
        if (appears) MasterClickCall();
    }

    /// <summary>
    /// Draws a master's apprentices or an apprentice's fellows, depending on the list passed. The
    /// count decides between the empty and the filled panel, while the rows stop at the smaller of
    /// count and list length: with count 3 and two entries, two rows show.
    /// </summary>
    public void RefreshPupilData(int count, List<MasterDataVo> list)
    {
        (nopupil.Active, haspupil.Active) = (count < 1, count >= 1);
        if (count < 1)
        {
            ShowButtons(ofRelation: false);
            return;
        }
        foreach (var (i, row) in people.Children.Index())
        {
            row.Active = i < Math.Min(count, list.Count);
            if (row.Active) ShowPerson(row, list[i]);
        }
        // isRefresh keeps the highlight and the selection over a mere update of data. Otherwise
        // the highlight goes, and a selection whose buttons are visible moves to the first person,
        // unless the master was clicked.
        if (!Masters.isRefresh) Highlight(null);
        if (Masters.currentSelectHead is not null && !Masters.isRefresh && relieveButton.Active && !isClickMaster)
        {
            Masters.currentSelectHead = list[0];
            Highlight(people.Children[0]);
        }
        // For a master, the node named after the count is active. At MostApprentices, which the
        // loop does not reach, none is.
        for (int place = 1; place < MentoringRules.MostApprentices; place++)
            haspupil.Find($"shouTuList/{place}").Active = place == count && IsMasterLevel;
        Masters.isRefresh = isClickMaster = false;
    }

    /// <summary>
    /// The order matters: RefreshPupilData may hide the buttons or select the first person, and the
    /// lines after it show the buttons and select the master again.
    /// </summary>
    public void RefreshComate()
    {
        RefreshPupilData(Masters.ComateNumber, Masters.ComateVoList);
        ShowButtons(ofRelation: true);
        myself.Active = false;
        Masters.currentSelectHead = Masters.teacherVoList.FirstOrDefault();
        Highlight(hasteacher);
    }

    /// <param name="person">The person whom the question named.</param>
    public static void RequestRelieve(MasterDataVo person)
    {
        // Works on the person passed in, not on currentSelectHead, which may have changed while
        // the question was open. A relation other than master or apprentice sends nothing.
        if (person.u32MasterType is MasterDataVo.Master or MasterDataVo.Apprentice)
            Masters.AskBaiShi(person.u32MasterType == MasterDataVo.Master ? eDeleMaster : eDeleProtege, person.MasterName);
    }

    void InitInterface()
    {
        RegistUIButton(hasteacher.Find("head"), _ => MasterClickCall());
        foreach (var row in people.Children) RegistUIButton(row.Find("head"), HeadClickCall);
        ShowRelations();
        hasStarted = true;
    }

    /// <summary>
    /// Sets cards, buttons and highlight back to the view without a chosen person, then lets
    /// RefreshTeacherData or RefreshPupilData fill in the people already known.
    /// </summary>
    void ShowRelations()
    {
        ShowOrHideTip();
        ShowTaskNotify();
        ShowButtons(ofRelation: false);
        Highlight(null);
        haspupil.Active = false;
        nopupil.Active = IsMasterLayout && IsMasterLevel;
        F("shitu/teacher/noteacherAndNoPupil").Active = IsMasterLayout && !IsMasterLevel;
        (myself.Active, hasteacher.Active, noteacher.Active) = (!IsMasterLayout, IsMasterLayout, !IsMasterLayout);
        string head = ZhuangBanManager.Instance.SetCurrentTitleIcon(Me.curUsedTitleID, Me.career, (eUseSex)Me.sex);
        ShowCard(IsMasterLayout ? hasteacher : myself, Me.GetName(), Me.getLevel(), head);
        // hasteacher was just hidden in this layout, so RefreshTeacherData sees the card appear
        // and calls MasterClickCall, which sends its request again.
        if (!IsMasterLayout && Masters.TeacherNumber > 0) RefreshTeacherData();
        else if (IsMasterLayout && IsMasterLevel && Masters.PupilNumber > 0) RefreshPupilData(Masters.PupilNumber, Masters.PupilVoList);
    }

    void MasterClickCall()
    {
        if (!IsMasterLayout && Masters.teacherVoList is [var teacher, ..])
        {
            ShowTaskNotify();
            Highlight(hasteacher);
            // Tells the next RefreshPupilData not to move the selection to the first person. It is
            // set before the request, so that the answer finds it.
            isClickMaster = true;
            Masters.AskBaiShi(eMasterRebellionList, teacher.MasterName);
        }
        else if (IsMasterLevel)
        {
            ShowButtons(ofRelation: false);
            Highlight(null);
        }
    }

    /// <summary>
    /// The clicked node is the head, and its parent is the row whose name gives the index. A master
    /// selects that apprentice. An apprentice gets his own card by clicking his own row, while a
    /// fellow's row just hides the two buttons.
    /// </summary>
    void HeadClickCall(Node head)
    {
        var row = head.Parent!;
        if (IsMasterLevel)
        {
            ShowButtons(ofRelation: true);
            Masters.currentSelectHead = Masters.PupilVoList.ElementAtOrDefault(IndexOf(row));
            Highlight(row);
        }
        else if (IsPupilLevel && row.Get<Label>("Sprite/name").Text == Me.GetName()) ShowOwnCard();
        else if (IsPupilLevel) relieveButton.Active = taskButton.Active = false;
    }

    /// <summary>Opens the conversation with the selected person, even if he is not a friend.</summary>
    static void PrivateChatClickCall()
    {
        if (Masters.currentSelectHead is not { } person) return;
        UIManager.Instance.closeWindow(UiNameConst.ui_email);
        UIManager.canOpenWindow = true;
        FriendManager.Instance.WriteTo(FriendManager.Instance.FindFriend(person.MasterName) ?? new()
        {
            RoleId = (int)person.u32MasterTypeID, Name = person.MasterName, Level = (int)person.un32Level,
            Career = (CHARACTER_CAREER)person.eCareerID, Sex = (eUseSex)person.n8Gender, Fighter = person.n32FPScore,
        });
    }

    /// <summary>Shows the player's own card in place of his fellow apprentices.</summary>
    void ShowOwnCard()
    {
        (myself.Active, haspupil.Active) = (true, false);
        ShowButtons(ofRelation: false);
        Highlight(null);
    }

    /// <summary>Shows the buttons that concern the selected person. If nobody is selected, the button for applications takes their place.</summary>
    void ShowButtons(bool ofRelation)
    {
        relieveButton.Active = taskButton.Active = ofRelation;
        applyButton.Active = tips.Active = !ofRelation;
    }

    void Highlight(Node? chosen)
    {
        foreach (var card in people.Children.Append(hasteacher)) card.Find("head/Sprite").Active = card == chosen;
        if (chosen is not null) Tween.Fade(chosen.Find("head/Sprite"), HighlightSeconds, 0, 1);
    }

    static void ShowPerson(Node row, MasterDataVo person)
    {
        ShowCard(row, person.MasterName, (int)person.un32Level, person.HeadIcon);
        var flag = row.Get<Image>("flag");
        flag.Sprite = person.u8RenWuState switch { 0 => WEIFABU, 1 => YIFABU, _ => YIWANCHENG };
        flag.FitPicture();
        // An apprentice sees the flag on his own row but not on those of his fellows; for other
        // players it shows on every filled row.
        flag.Active = !IsPupilLevel || person.MasterName == Me.GetName();
    }

    static void ShowCard(Node card, string name, int level, string head)
    {
        card.SetLabel("Sprite/name", name);
        card.SetLabel("level/Label", $"{level}");
        card.Get<Image>("head").Sprite = head;
    }

    /// <summary>The index of a row, which is the name of its node.</summary>
    public static int IndexOf(Node row) => Cells.Int(row.Name);
}
