/*
 * Shows two lists: the candidates found for a master or an apprentice, and the people who have
 * applied to the player. ShowTeacherList checks the player's level, resets the paging and sends a
 * request; RefreshTeacherList then draws one block of Masters.masterVoList. DisplayPupilApplyList
 * draws the applications from Masters.ApplyVoList. Both lists share tipPanel for the hint that
 * nobody was found, so closing either of them hides it too. InitTeacher and InitPupilApplyList are
 * called from Start.
 */
using static Qinglan.JiangHuManager;
using static Rules.eMasterABaseOptType;

namespace Qinglan;

// The list of candidates, and that of applications.
partial class jianghuView
{
    /// <summary>
    /// The number of people in one block. RefreshTeacherList multiplies by it, so it has to equal
    /// the number of rows in the grid, or blocks would overlap or skip people.
    /// </summary>
    public const int CandidatesShown = 3;
    const int HIGH = 110, HIGHY = 145;

    [Child("TipPanel")] Node tipPanel = null!;
    [Child("teacherList")] Node teacherList = null!;
    [Child("teacherList/grid")] Node candidates = null!;
    [Child("pupilApplyList")] Node applyList = null!;

    public void ShowTeacherList(eMasterABaseOptType operation)
    {
        if (operation == eRecruitlist && !IsMasterLevel) ViewHelper.DisplayMessageLanguage("cannot_go_shoutu", MasterLevel);
        else if (operation == eApprenticelist && !IsPupilLevel)
            ViewHelper.DisplayMessageLanguage("cannot_go_baishi", PupilLevels.Lowest, PupilLevels.Highest);
        else
        {
            teacherList.Active = true;
            Masters.currentPage = Masters.currentBlock = 0;
            RequestRefreshTeaList(operation);
        }
    }

    public void RequestRefreshTeaList(eMasterABaseOptType operation) => Masters.AskBaiShi(operation, Me.GetName(), Masters.currentPage);

    /// <summary>
    /// An empty answer beyond page 1 leaves the rows as they were and reports the last block; on
    /// page 0 or 1 the rows are hidden and the hint appears.
    /// </summary>
    public void RefreshTeacherList()
    {
        var found = Masters.masterVoList;
        if (found.Count == 0 && Masters.currentPage > 1)
        {
            ViewHelper.DisplayMessageLanguage("is_last_block");
            return;
        }
        foreach (var (i, row) in candidates.Children.Index())
        {
            // With currentBlock 2, row 1 shows entry 3 * 2 + 1 = 7. Past the end of the list the
            // result is null and the row is hidden.
            var person = found.ElementAtOrDefault(CandidatesShown * Masters.currentBlock + i);
            row.Active = person is not null;
            if (person is not null) ShowCandidate(row, person);
        }
        ShowEmptyHint(found.Count == 0, IsPupilLevel ? "没有搜索到拜师的对象" : "没有搜索到收徒的对象");
    }

    /// <summary>
    /// Takes the name from the label that ShowCandidate wrote, so that label must hold the plain
    /// name, without markup.
    /// </summary>
    public void RequestOperation(Node row)
    {
        if (IsMasterLevel || IsPupilLevel) Masters.AskBaiShi(IsMasterLevel ? eRecruit : eApprentice, row.Get<Label>("name").Text);
    }

    public void SearchPeopleByName()
    {
        string name = teacherList.Get<TextInput>("search/Input").Text;
        if (name == "")
        {
            ViewHelper.DisplayLanguage("请输入内容");
            return;
        }
        if (IsMasterLevel || IsPupilLevel) Masters.AskBaiShi(IsMasterLevel ? eRecruit_Name : eApprentice_Name, name);
    }

    public void ShowPupilApplyList()
    {
        applyList.Active = true;
        DisplayPupilApplyList();
        ShowOrHideTip();
    }

    public void RefreshApplications()
    {
        applyButton.Find("tips").Active = Masters.HasApplications;
        if (applyList.Active) DisplayPupilApplyList();
    }

    void InitTeacher()
    {
        RegistUIButton("teacherList/btn_close", TeacherListCloseCall);
        if (!IsPupilLevel) return;
        teacherList.SetLabel("title", "找师父");
        foreach (var row in candidates.Children) row.SetLabel("btn_operate/Label", "拜师");
    }

    void InitPupilApplyList()
    {
        RegistUIButton("pupilApplyList/btn_close", CloseApplyList);
        applyList.Get<Toggle>("shieldApply/shieldSelect").On = Masters.IsShieldApply;
    }

    void TeacherListCloseCall() => teacherList.Active = tipPanel.Active = false;
    void CloseApplyList() => applyList.Active = tipPanel.Active = false;

    void DisplayPupilApplyList()
    {
        ShowEmptyHint(!Masters.HasApplications, "暂时没有人申请");
        ViewHelper.FormatTemplate(applyList.Find("panel/item"), applyList.Find("panel/grid"), Masters.HasApplications ? Masters.ApplyVoList : [],
            (MasterDataVo person, int n, Node row) =>
            {
                ShowCandidate(row, person);
                // The entry with n = 2 lies at 145 - 110 * 2 = -75.
                row.LocalPosition = new(0, HIGHY - HIGH * n, 0);
            });
    }

    void ShowOrHideTip()
    {
        EmailView.Instance?.ShowShiTuNotify();
        Gate.Send(MsgConstant.MSG_FRIEND_NOTIFY);
    }

    void ShowEmptyHint(bool shown, string words)
    {
        tipPanel.Active = shown;
        tipPanel.SetLabel("Label", words);
    }

    /// <summary>
    /// Also fills the head of the task panel, so nodes with these names must exist there as well as
    /// in the rows of both lists.
    /// </summary>
    static void ShowCandidate(Node row, MasterDataVo person)
    {
        row.SetLabel("name", person.MasterName);
        row.SetLabel("fight/num", $"{person.n32FPScore}");
        row.SetLabel("level/Label", $"{person.un32Level}");
        row.Get<Image>("head/Sprite").Sprite = person.HeadIcon;
    }
}
