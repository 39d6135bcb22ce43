using static Rules.eMasterABaseOptType;

namespace Qinglan;

/// <summary>Keeps the player's master and apprentices, the players who want to become one, and their tasks and goals.</summary>
sealed class JiangHuManager
{
    public static JiangHuManager Instance => One<JiangHuManager>.Instance;

    /// <summary>The last page of candidates that the server has sent.</summary>
    public List<MasterDataVo> masterVoList = [];
    public readonly List<MasterDataVo> teacherVoList = [], PupilVoList = [], ApplyVoList = [];
    /// <summary>The apprentices of the player's master, including the player.</summary>
    public List<MasterDataVo> ComateVoList = [];
    /// <summary>The tasks that a master can give to his apprentices.</summary>
    public List<Task> masterTaskVoList { get; } = [];
    /// <summary>The player's progress in the goals of teaching, in the order of <see cref="TeachResultVoList"/>.</summary>
    public List<TeachResultDataVo> teachProcessVoList = [];
    public List<MasterTaskData> AcceptTaskVoList = [];

    /// <summary>The group of three candidates that is shown, and the page of candidates to request next.</summary>
    public int currentBlock, currentPage;
    public int PupilNumber, TeacherNumber, ApplyNumber;
    public MasterDataVo? currentApplyVo, currentSelectHead;
    public bool IsShieldApply;
    public int CurTeacherJiFen, MaxTeacherJiFen;
    public eMasterABaseOptType currentResultType;
    /// <summary>True if the selected person stays selected when the page is drawn the next time, for example because only the state of a task has
    /// changed.</summary>
    public bool isRefresh;
    /// <summary>True for some time after the player has looked at his tasks. The red dot is hidden then.</summary>
    public bool hasScanTask;
    /// <summary>The state of the tasks in the open panel: whether the player has taken his award; then 1 if the tasks are issued, 2 if they are
    /// reported as done.</summary>
    public bool u8AwardState;
    public int u8RenWuState;

    public Dictionary<int, ShiTuJiFenData> shiTuJiFen { get; } = [];
    /// <summary>The rows of <see cref="shiTuJiFen"/> in the order of the table.</summary>
    public List<ShiTuJiFenData> TeachResultVoList { get; } = [];

    /// <summary>The name of the person whom the player's present title mentions, and of the one whom his newest title as a master or an
    /// apprentice mentions.</summary>
    public string chenghaoMasterName = "", currentUnlockTitleName = "";

    /// <summary>True since a dialog asked about the application of the player with this name, until the player answers any application.</summary>
    bool isBaiShi;
    string name = "";

    public static int MasterLevel => Band(0);
    public static (int Lowest, int Highest) PupilLevels => (Band(1), Band(2));
    public static bool IsMasterLevel => Level >= MasterLevel;
    public static bool IsPupilLevel => Level >= PupilLevels.Lowest && Level <= PupilLevels.Highest;
    public static bool IsMasterLayout => Level >= Band(3);

    public int acceptTaskCount => AcceptTaskVoList.Count;
    public int masterDoneNumber => AcceptTaskVoList.Count(task => task.u8ReWuFinishType == 1);
    public int ComateNumber => ComateVoList.Count;
    public string SelectedName => currentSelectHead?.MasterName ?? "";
    public bool HasUnseenTasks => teacherVoList is [{ u8RenWuState: 1 }, ..] && !hasScanTask;
    public bool HasApplications => !IsShieldApply && ApplyVoList.Count > 0;

    static int Level => CharacterPlayer.character_property.getLevel();

    public ShiTuJiFenData? GetShiTuJiFenData(int key, bool add) => shiTuJiFen.Row(key, add, TeachResultVoList);

    public void AskBaiShi(eMasterABaseOptType operation, string roleName, int page = 0, int goal = 0)
    {
        new GSMasterARequest(operation, roleName, (byte)page, (uint)goal).Send();
        if (operation is eApprenticelist or eRecruitlist) currentPage++;
    }

    public void SendTaskToPupil(eMasterABaseOptType operation, string roleName, uint first, uint second, uint third) =>
        new C2G_GCMasterATask(operation, roleName, first, second, third).Send();

    /// <summary>Answers an application. If the player can't accept it at the moment, it stays in the list.</summary>
    /// <param name="roleName">The name of the applicant; empty for the one whom the dialog has named.</param>
    public void SendInviteResult(eMasterABaseOptType operation, string roleName = "")
    {
        string applicant = isBaiShi && roleName == "" ? name : roleName;
        isBaiShi = false;
        if ((operation == eApprentice_Consent && PupilNumber >= MentoringRules.MostApprentices ? "徒弟已满，不能收徒"
            : operation == eRecruit_Consent && TeacherNumber > 0 ? "您已有师父，不能拜师" : null) is { } refusal)
        {
            ViewHelper.DisplayLanguage(refusal);
            return;
        }
        AskBaiShi(operation, applicant);
        ForgetApplication(applicant);
        Gate.Send(MsgConstant.MSG_FRIEND_NOTIFY);
    }

    /// <summary>Adds an application and asks the player about it, unless he has blocked applications. It stays in the list too, since another
    /// question may replace the dialog.</summary>
    public void NoteApplication(MasterDataVo applicant)
    {
        ForgetApplication(applicant.MasterName);
        ApplyVoList.Add(applicant);
        if (IsShieldApply) return;
        if (applicant.u8RelationType == eApprentice) responsesBaiShiInvite(applicant.MasterName);
        else responsesShouTuInvite(applicant.MasterName);
    }

    public void ForgetApplication(string applicant) => ApplyVoList.RemoveAll(one => one.MasterName == applicant);

    public void responsesBaiShiInvite(string sender) => Ask(eDialogSureType.eAddTeacher, "teacher_add_name_add", sender);
    public void responsesShouTuInvite(string sender) => Ask(eDialogSureType.eAddPupil, "pupil_add_name_add", sender);

    public void RefreshTeaProData(int goal)
    {
        int index = TeachResultVoList.FindIndex(row => row.id == goal);
        if (teachProcessVoList.ElementAtOrDefault(index) is { } progress) teachProcessVoList[index] = progress with { u8AwardType = 1 };
    }

    public void ClearData()
    {
        foreach (var people in (List<MasterDataVo>[])[masterVoList, teacherVoList, PupilVoList, ApplyVoList, ComateVoList]) people.Clear();
        teachProcessVoList.Clear();
        AcceptTaskVoList.Clear();
        currentPage = currentBlock = u8RenWuState = PupilNumber = TeacherNumber = ApplyNumber = CurTeacherJiFen = MaxTeacherJiFen = 0;
        currentResultType = eMasterType_Start;
        currentApplyVo = currentSelectHead = null;
        isBaiShi = IsShieldApply = u8AwardState = isRefresh = hasScanTask = false;
        name = chenghaoMasterName = currentUnlockTitleName = "";
    }

    static int Band(int index) => ViewHelper.FindPublicById(MentoringRules.LevelsSetting)?.type1List.ElementAtOrDefault(index) ?? 0;

    void Ask(eDialogSureType purpose, string key, string sender)
    {
        (isBaiShi, name) = (true, sender);
        UIManager.Instance.ShowDialog(purpose, ViewHelper.FormatLanguage(key, sender));
    }
}

sealed class JiangHuAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eAddTeacher, Answer(eApprentice_Consent), Answer(eApprentic_Reject)),
        new(eDialogSureType.eAddPupil, Answer(eRecruit_Consent), Answer(eRecruit_Reject)),
        new(eDialogSureType.eShiTuRelieve, () => Gate.Send(MsgConstant.MSG_RELATION_RELIEVE, DialogManager.Instance.SureParam)),
    ];

    static Action Answer(eMasterABaseOptType operation) => () => JiangHuManager.Instance.SendInviteResult(operation);
}
