/*
 * Runs the panel for the selected person, with a tab of tasks and a tab of goals. OpenTaskPanel
 * notes in taskPanelOf whose panel it is, and LateUpdate closes it when the selection in Masters
 * moves to someone else. A master gathers task indexes through TaskSelectBack and sends them with
 * SendTaskIssueMessage; an apprentice sees his progress through RefreshPupilTask. ShiTuBackTips
 * adjusts icons and buttons after an operation has succeeded, without redrawing the lists.
 * TaskAwardIcon draws the award for either side.
 */
using static Qinglan.JiangHuManager;
using static Rules.eMasterABaseOptType;

namespace Qinglan;

// The panel of the selected person: the tasks that a master issues, those that an apprentice has to do, and the goals of teaching.
partial class jianghuView
{
    const int TASK_HIGH = 67, TASK_HIGHY = 22, HIGH_TEACH = 70, HIGH_TEACHY = 36, Reported = 2;

    [Child("shituTask")] Node taskPanel = null!;
    [Child("shituTask/masterTask")] Node masterTask = null!;
    [Child("shituTask/pupilTask")] Node pupilTask = null!;
    [Child("shituTask/resultList")] Node resultList = null!;
    [Child("shituTask/masterTask/masterAward")] TaskAwardIcon masterAward = null!;
    [Child("shituTask/pupilTask/pupilAward")] TaskAwardIcon pupilAward = null!;

    /// <summary>The role of the person for whom the panel was opened.</summary>
    uint? taskPanelOf;
    /// <summary>The indexes of the tasks that the master has selected, in the order of his clicks.</summary>
    readonly List<int> selectTaskIndex = [];

    static bool IsIssued => Masters.acceptTaskCount > 0;

    public void OpenTaskPanel()
    {
        (taskPanel.Active, taskPanelOf) = (true, Masters.currentSelectHead?.u32MasterTypeID);
        // The tab of goals stays in front if it was active when the panel was closed, as
        // TaskCloseCall hides only the panel itself.
        if (!resultList.Active) ShowTaskTab();
        if (IsMasterLevel) RefreshMasterTask();
        InitTaskHeadInfo();
        ShowTaskNotify();
    }

    /// <summary>
    /// A click on a selected row takes it out, and a click on another adds it at the end until the
    /// set is full. Once a full set has been issued, clicks change nothing.
    /// </summary>
    public void TaskSelectBack(Node row)
    {
        if (Masters.acceptTaskCount >= MentoringRules.TasksOfSet) return;
        Input.MeantOnce();
        if (selectTaskIndex.Remove(IndexOf(row))) ShowChoice();
        else if (selectTaskIndex.Count >= MentoringRules.TasksOfSet) ViewHelper.DisplayMessageLanguage("is_shitu_task_more_than_3");
        else
        {
            selectTaskIndex.Add(IndexOf(row));
            ShowChoice();
        }
    }

    public void SendTaskIssueMessage()
    {
        // The pattern matches exactly three ids, in the order of the clicks. The indexes refer to
        // masterTaskVoList as it was last drawn, so RefreshMasterTask has to run after that list
        // changes.
        if (selectTaskIndex.ConvertAll(index => Masters.masterTaskVoList[index].taskID) is [var first, var second, var third])
            Masters.SendTaskToPupil(eMasterTaskRelease, Masters.SelectedName, first, second, third);
        else ViewHelper.DisplayMessageLanguage("is_shitu_task_less_than_3");
    }

    public void ShiTuBackTips(eMasterABaseOptType operation)
    {
        switch (operation)
        {
            case eMasterTaskRelease:
                ShowIssued(true);
                ViewHelper.DisplayMessageLanguage("issue_task_success");
                break;
            case eMasterTaskCommit:
                // The stored master gets the new state at once. FollowTasks compares this field
                // with Masters.u8RenWuState, so the two can differ for a while.
                if (Masters.teacherVoList is [var teacher, ..]) teacher.u8RenWuState = Reported;
                ShowTaskNotify();
                pupilAward.Show(taken: false, due: true);
                ViewHelper.DisplayMessageLanguage("report_master_success");
                break;
            case eTeacherGetTaskAward:
                masterAward.Show(taken: true, due: false);
                ViewHelper.DisplayMessageLanguage("master_get_award");
                break;
            case ePupilGetTaskAward:
                pupilAward.Show(taken: true, due: false);
                ViewHelper.DisplayMessageLanguage("pupil_get_award");
                break;
        }
    }

    public void RefreshPupilTask()
    {
        if (IsMasterLevel)
        {
            RefreshPupilDoneTask();
            return;
        }
        ShowProgress(pupilTask, pupilAward);
        (pupilTask.Find("panel/noTask").Active, pupilTask.Find("panel/grid").Active) = (!IsIssued, IsIssued);
        // Rows and tasks are paired by position; a row without a task keeps its old contents. A
        // task missing from the table gets an empty description and a label such as "2/", without
        // a target number.
        foreach (var (row, progress) in pupilTask.Find("panel/grid").Children.Zip(Masters.AcceptTaskVoList))
        {
            var task = TaskManager.Instance.getTaskById(progress.u32ReWuID);
            row.SetLabel("describe", task?.description ?? "");
            row.SetLabel("biliLabel", $"{progress.u8ReWuFinishNum}/{task?.finish_value1}");
            (row.Find("btn_Go").Active, row.Find("flag").Active) = (progress.u8ReWuFinishType == 0, progress.u8ReWuFinishType != 0);
        }
    }

    /// <summary>Shows the master how far his apprentice's tasks are done.</summary>
    void RefreshPupilDoneTask()
    {
        ShowProgress(masterTask, masterAward);
        ShowIssued(IsIssued);
    }

    /// <summary>
    /// Both values are tied to IsIssued, so a state left over from an earlier set cannot mark the
    /// icon when no tasks are accepted. With state 2 and the award already taken, both are true,
    /// and Show lets taken win: grey, without a pulse.
    /// </summary>
    static void ShowProgress(Node page, TaskAwardIcon award)
    {
        page.SetLabel("doneLabel/Label", $"{Masters.masterDoneNumber}");
        award.Show(taken: IsIssued && Masters.u8AwardState, due: IsIssued && Masters.u8RenWuState == Reported);
    }

    /// <summary>Opens the list of activities at the activity in which the player can do the task.</summary>
    public void GoToShiTuTask(Node row)
    {
        // Leads from the row to its accepted task, from there to the entry in the table, and on to
        // the activity. If a link is missing, no window opens.
        if (Masters.AcceptTaskVoList.ElementAtOrDefault(IndexOf(row)) is { } progress
            && TaskManager.Instance.getTaskById(progress.u32ReWuID) is { shituTaskID: var activity })
        {
            FastOpenManager.Instance.OpenWindow(FunctionName.Event, true);
            Gate.Send(MsgConstant.MSG_ACTIVE_SWTICHING_TABLE, ActivitysView.TabOf(ActivitysManager.Table.getActivitysData(activity).type));
            Gate.Send(MsgConstant.MSG_RESERT_SELECT_NOTIFY);
            DuorenActiveManager.Instance.OpenWindow(activity);
            UIManager.Instance.getUIFromMemory(ActivitysManager.Window)?.GetOrNull<ActivitysView>()?.DragPos(activity);
        }
    }

    public void RefreshResultList()
    {
        // Goals and progress belong together by position, so both lists must have the same order;
        // Zip drops what is left over in the longer one.
        var goals = Masters.TeachResultVoList.Zip(Masters.teachProcessVoList).ToList();
        ViewHelper.FormatTemplate(resultList.Find("panel/item"), resultList.Find("panel/grid"), goals,
            ((ShiTuJiFenData Row, TeachResultDataVo Progress) goal, int n, Node row) => ShowGoal(row, n, goal.Row, goal.Progress));
        UpdateShiTuJiFen(Masters.CurTeacherJiFen, Masters.MaxTeacherJiFen);
    }

    void InitTask()
    {
        RegistUIButton("shituTask/btn_close", TaskCloseCall);
        RegistUIButton("shituTask/info/PrivateChat", PrivateChatClickCall);
        RegistUIButton("shituTask/Toggle/task", ShowTaskTab);
        RegistUIButton("shituTask/Toggle/result", ShowResultTab);
        if (IsMasterLevel || IsPupilLevel) taskPanel.SetLabel("info/flgLabel", IsMasterLevel ? "徒" : "师");
    }

    /// <summary>Closes the panel if another person is selected, for example because the apprentice has graduated. Its buttons would act on the wrong
    /// person.</summary>
    public override void LateUpdate()
    {
        // Nobody selected counts as a value of its own: a panel opened for nobody stays open until
        // someone is selected, and one opened for a person closes when the selection becomes null.
        if (taskPanel.Active && taskPanelOf != Masters.currentSelectHead?.u32MasterTypeID) TaskCloseCall();
    }

    /// <summary>Requests the tasks again if their state has changed while the panel is open, for example on a new day. Each answer brings the state
    /// for which it was requested, so the requests come to an end.</summary>
    public void FollowTasks()
    {
        var person = Masters.teacherVoList.Concat(Masters.PupilVoList).FirstOrDefault(one => one.u32MasterTypeID == taskPanelOf);
        if (taskPanel.Active && person is not null && person.u8RenWuState != Masters.u8RenWuState)
            Masters.AskBaiShi(eMasterTaskList, person.MasterName);
    }

    void TaskCloseCall() => taskPanel.Active = false;

    void ShowTaskTab() => (masterTask.Active, pupilTask.Active, resultList.Active) = (IsMasterLevel, !IsMasterLevel, false);

    void ShowResultTab()
    {
        (masterTask.Active, pupilTask.Active, resultList.Active) = (false, false, true);
        Masters.AskBaiShi(eApplyMasterTeach, Masters.SelectedName);
    }

    void InitTaskHeadInfo()
    {
        if (Masters.currentSelectHead is not { } person) return;
        var info = taskPanel.Find("info");
        // ShowCandidate writes plain texts to name and fight/num, so it has to come before the
        // lines that set them in bold.
        ShowCandidate(info, person);
        info.SetLabel("name", $"[b]{person.MasterName}[-]");
        info.SetLabel("fight", "[b]当前战力[-]");
        info.SetLabel("fight/num", $"[b]{person.n32FPScore}[-]");
    }

    /// <summary>Draws the list of tasks. The tasks that are issued already are selected, so that the marks always show what would be sent.</summary>
    void RefreshMasterTask()
    {
        var tasks = Masters.masterTaskVoList;
        selectTaskIndex.Clear();
        selectTaskIndex.AddRange(Masters.AcceptTaskVoList.Select(issued => tasks.FindIndex(task => task.taskID == issued.u32ReWuID)));
        ViewHelper.FormatTemplate(masterTask.Find("panel/item"), masterTask.Find("panel/grid"), tasks,
            (Task task, int n, Node row) => ShowRow(row, n, task.description, TASK_HIGHY - TASK_HIGH * n));
        // Runs after FormatTemplate, because the marks are set on the rows in the grid.
        ShowChoice();
    }

    void ShowChoice()
    {
        foreach (var row in masterTask.Find("panel/grid").Children)
            row.Find("bg/Sprite").Active = row.Find("btn_Check/Sprite").Active = selectTaskIndex.Contains(IndexOf(row));
        masterTask.SetLabel("taskFlagLabel/Label", $"{selectTaskIndex.Count}");
    }

    void ShowIssued(bool issued) => (masterTask.Find("Issued").Active, masterTask.Find("Btn_issue").Active) = (issued, !issued);

    void ShowTaskNotify() => taskButton.Find("tips").Active = Masters.HasUnseenTasks;

    void UpdateShiTuJiFen(int current, int max)
    {
        // The test for 0 keeps 0 / 0 from yielding NaN when both values are 0. With 30 of 120
        // points the slider stands at 0.25.
        resultList.Get<Slider>("tipLabel/slider").Value = current == 0 ? 0 : (float)current / max;
        resultList.SetLabel("tipLabel/slider/Label", $"{current}/{max}");
    }

    /// <summary>
    /// A goal is in progress, ready to be drawn or drawn already: finish type 0 shows the counters,
    /// 1 with award type 0 the button, and 1 with award type 1 the node named normal. The flag
    /// appears for any finish type but 0.
    /// </summary>
    static void ShowGoal(Node row, int n, ShiTuJiFenData goal, TeachResultDataVo progress)
    {
        ShowRow(row, n, goal.description, HIGH_TEACHY - HIGH_TEACH * n);
        row.Get<AwardRow>("awards").Show([(goal.reward1, 1), (goal.reward2, 1)]);
        row.Find("flag").Active = progress.u8FinishType != 0;
        row.Find("btn_draw").Active = progress is { u8FinishType: 1, u8AwardType: 0 };
        row.Find("normal").Active = progress is { u8FinishType: 1, u8AwardType: 1 };
        row.Find("processLabel").Active = progress.u8FinishType == 0;
        row.SetLabel("processLabel/processLabelA", $"{progress.u32FinishNum}");
        row.SetLabel("processLabel/processLabelB", $"{progress.u32MaxFinishNum}");
    }

    static void ShowRow(Node row, int n, string words, float height)
    {
        row.SetLabel("describe", words);
        row.Get<Image>("bg").Sprite = n % 2 == 1 ? "IMG_bangpai_hengtiao_qian" : "IMG_jichuxuxingshujudikuang";
        row.LocalPosition = new(0, height, 0);
    }
}

/// <summary>The icon of the award for a set of tasks. It pulses while the player can take the award, and is grey once he has taken it.</summary>
sealed class TaskAwardIcon : Component
{
    const float Swing = 0.08f, Pace = 6;

    bool pulses;

    /// <summary>
    /// A taken award loses its hit box as well as its colour, and does not pulse even if due is
    /// true.
    /// </summary>
    public void Show(bool taken, bool due)
    {
        Global.setGray(Node, taken);
        Node.Get<HitBox>().Enabled = !taken;
        pulses = due && !taken;
    }

    /// <summary>
    /// The scale is written on each run, also without a pulse, so the icon returns to 1 when the
    /// pulse stops. While pulsing it moves between 0.92 and 1.08.
    /// </summary>
    public override void Update() => Node.LocalScale = new(pulses ? 1 + Swing * (float)Math.Sin(Time.Now * Pace) : 1);
}
