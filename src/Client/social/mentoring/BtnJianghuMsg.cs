/*
 * Translates clicks in the social window into messages for JianghuMediator or requests to the
 * server through JiangHuManager. Buttons whose effect depends on the view send a message, with
 * their row where it matters; the others act on the manager's selected person and lists directly.
 * Replies arrive later as server messages, which update the manager and redraw the view.
 */
using static Qinglan.MsgConstant;
using static Rules.eMasterABaseOptType;

namespace Qinglan;

sealed class BtnJianghuMsg : Buttons
{
    static JiangHuManager Masters => JiangHuManager.Instance;

    /// <summary>
    /// The row that holds the clicked button; jianghuView.IndexOf turns it into a position in the
    /// matching list.
    /// </summary>
    Node Row => Node.Parent!;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["shitu"] = () => Gate.Send(MSG_CHANGE_TABLE, jianghuView.MentoringPage),
        ["hunyin"] = () => Gate.Send(MSG_CHANGE_TABLE, jianghuView.MarriagePage),
        ["btn_relieve"] = () => UIManager.Instance.ShowDialog(eDialogSureType.eShiTuRelieve,
            ViewHelper.FormatLanguage("relieve_shitu_relation", Masters.SelectedName), Masters.currentSelectHead),
        ["btn_task"] = AskForTasks,

        ["pupilAward"] = () => Masters.AskBaiShi(ePupilGetTaskAward, Masters.SelectedName),
        ["masterAward"] = () => Masters.AskBaiShi(eTeacherGetTaskAward, Masters.SelectedName),
        ["Btn_report"] = Report,
        ["btn_draw"] = () =>
            Masters.AskBaiShi(eGetMasterTeachAward, Masters.SelectedName, goal: Masters.TeachResultVoList[jianghuView.IndexOf(Row)].id),
        ["btn_Go"] = () => Gate.Send(MSG_GO_TO_SHITU_TASK, Row),
        ["Btn_issue"] = () => Gate.Send(MSG_MASTER_TASK_ISSUE),
        ["bg"] = () => Gate.Send(MSG_MASTER_TASK_SELECT, Row),

        ["btn_baishi"] = () => Gate.Send(MSG_GOTO_BAISHI, eApprenticelist),
        ["btn_shoutu"] = () => Gate.Send(MSG_GOTO_BAISHI, eRecruitlist),
        ["Btn_ChangeTeacher"] = ShowNextCandidates,
        ["btn_operate"] = () => Gate.Send(MSG_SEND_OPERATION, Row),
        ["btn_search"] = () => Gate.Send(MSG_SEARCH_NAME),
        ["btn_ApplyList"] = () => Gate.Send(MSG_PUPIL_APPLY_LIST),
        ["reject"] = Refuses(() => Answer(agree: false)),
        ["agree"] = () => Answer(agree: true),
        ["shieldSelect"] = () =>
        {
            // Blocking stops the dialog and the applications hint, but NoteApplication still adds
            // newcomers to the list.
            Masters.IsShieldApply = Input.Switched(Masters.IsShieldApply);
            Gate.Send(MSG_PUPIL_APPLY_LIST);
        },
    };

    /// <summary>
    /// Marks the tasks as seen before notifying, because HasUnseenTasks depends on hasScanTask. The
    /// panel opens later, when the server's task list arrives.
    /// </summary>
    static void AskForTasks()
    {
        Masters.hasScanTask = true;
        MainView.scanTime = 0;
        Gate.Send(MSG_FRIEND_NOTIFY);
        EmailView.Instance?.ShowShiTuNotify();
        Masters.AskBaiShi(eMasterTaskList, Masters.SelectedName);
    }

    static void Report()
    {
        // The request has room for exactly three task ids, so a shorter list sends nothing and
        // entries after the third are left out.
        if (Masters.AcceptTaskVoList is [var first, var second, var third, ..])
            Masters.SendTaskToPupil(eMasterTaskCommit, Masters.SelectedName, first.u32ReWuID, second.u32ReWuID, third.u32ReWuID);
    }

    static void ShowNextCandidates()
    {
        // Moves to the next group, or requests a new page when the list is used up. With 7
        // candidates and 3 shown, blocks 1 and 2 start at 3 and 6 and are drawn; block 3 would
        // start at 9, so the server is asked. The arriving page sets the block back to 0.
        if (++Masters.currentBlock * jianghuView.CandidatesShown < Masters.masterVoList.Count) Gate.Send(MSG_REFRESH_TEACHER_LIST);
        else if (JiangHuManager.IsMasterLevel) Gate.Send(MSG_CHANGE_TEACHER_PAGE, eRecruitlist);
        else if (JiangHuManager.IsPupilLevel) Gate.Send(MSG_CHANGE_TEACHER_PAGE, eApprenticelist);
    }

    void Answer(bool agree)
    {
        // A row without a matching applicant is ignored, for example after the list has shrunk.
        if (Masters.ApplyVoList.ElementAtOrDefault(jianghuView.IndexOf(Row)) is not { } applicant) return;
        // The type states what the applicant wants: eApprentice asks this player to be the master,
        // so the answer comes from the apprentice pair.
        bool wantsMaster = applicant.u8RelationType == eApprentice;
        var (yes, no) = wantsMaster ? (eApprentice_Consent, eApprentic_Reject) : (eRecruit_Consent, eRecruit_Reject);
        Masters.SendInviteResult(agree ? yes : no, applicant.MasterName);
        Gate.Send(MSG_PUPIL_APPLY_LIST);
    }
}

/// <summary>Explains the use of the points that a master earns by teaching.</summary>
sealed class BtnJianghujiaoxueMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Sprite"] = () =>
            ViewHelper.DisplayMessageLanguage(JiangHuManager.Instance.CurTeacherJiFen < 1 ? "nothave_jifen" : "bacameshifu_get_award"),
    };
}
