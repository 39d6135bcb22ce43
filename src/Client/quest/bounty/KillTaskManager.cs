using static Qinglan.eKillTaskState;
using static Rules.TaskType;

namespace Qinglan;

enum eKillTaskState { eGuildTask_CanReceive, eGuildTask_HaveReceived, eGuildTask_Finish }

/// <summary>A row of the list of kill tasks.</summary>
sealed record KillTaskVo(Task Task, eKillTaskState State)
{
    public uint TaskId => Task.taskID;
    public string TaskName => Task.taskName;
    public string FinishExlpain => Task.description;
    public List<IdStruct> RewardRes => Task.rewardRes;
    public string MapName => MapManager.getMapnameByMapId(Task.mapId);
    public MonsterDataItem? Monster => ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(Task.finish_value1);
    public int Level => Monster?.level ?? 0;
}

/// <summary>The catalogue of kill tasks, each of which can be done once a day.</summary>
sealed class KillTaskManager
{
    const int BitsPerWord = 32;

    /// <summary>One bit for each task: whether it is taken, and whether it is finished.</summary>
    public readonly uint[] uExorcismFlags = new uint[TaskRules.KillTaskWords], uExorcismTimes = new uint[TaskRules.KillTaskWords];
    /// <summary>The task that the player has chosen to hand in, even if he must still agree to pay for it.</summary>
    public uint miaoShaId;

    public static KillTaskManager Instance => One<KillTaskManager>.Instance;

    /// <summary>The kill tasks, ordered by the level of their monsters.</summary>
    public List<KillTaskVo> KillTaskList { get; private set; } = [];

    public int GetTaskNum() => GetTaskItemByType(TaskType_Kill).Count;

    /// <summary>All tasks of a type that the table has, not only those that the player has taken.</summary>
    public List<Task> GetTaskItemByType(TaskType type) =>
        [.. TaskManager.Instance.TaskHash.Values.Where(task => task.taskLine == type).OrderBy(task => task.taskID)];

    public void updateServerData()
    {
        var catalogue = GetTaskItemByType(TaskType_Kill).Take(TaskRules.KillTaskWords * BitsPerWord);
        KillTaskList = [.. catalogue.Select((task, k) => new KillTaskVo(task, StateOf(k))).OrderBy(row => row.Level)];
        if (KillTaskList.Count > 0) Gate.Send(MsgConstant.MSG_KILLTASK);
    }

    /// <summary>The row that is selected at first: the first one of the player's level, or else one of the next lower level. -1 if all levels are
    /// above his.</summary>
    public int GetDefaultTask() => DefaultRow([.. KillTaskList.Select(row => row.Level)], CharacterPlayer.character_property.getLevel());

    public static int DefaultRow(int[] levels, int level)
    {
        int i = Array.FindIndex(levels, one => one >= level);
        return i < 0 ? levels.Length - 1 : levels[i] == level ? i : i >= 2 && levels[i - 1] == levels[i - 2] ? i - 2 : i - 1;
    }

    /// <summary>For scripts: leads the player to the monsters of a task, or to the NPC who gives the task if there is one.</summary>
    public void FindDoTask(Task task)
    {
        if (Global.InMapType(MapCate.Prison)) ViewHelper.DisplayMessageLanguage("Task_Canot_Excute_In_Prison");
        else TaskManager.Instance.TaskFollowPathFinding(task);
    }

    public void AskAcceptedTask(int index) => new GCAcceptDialyTaskReq(TaskType_Kill, true, KillTaskList[index].TaskId).Send();

    public void AskGiveUpTask(int index)
    {
        uint id = KillTaskList[index].TaskId;
        UIManager.Instance.ShowMessageBox(LanguageManager.GetText("eGuild_TaskGiveUpCommit"), GiveUp, null, 0, "", "确定", "取消");

        void GiveUp()
        {
            TaskManager.Instance.isGiveUpTask = true;
            TaskManager.Instance.giveUpTask(TaskType_Kill, id);
        }
    }

    public void OpenWindows()
    {
        UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowUI("ui_killTask", null));
        Gate.Send(MsgConstant.MSG_INIT_REFRESH);
    }

    eKillTaskState StateOf(int k) =>
        IsSet(uExorcismTimes, k) ? eGuildTask_Finish : IsSet(uExorcismFlags, k) ? eGuildTask_HaveReceived : eGuildTask_CanReceive;

    static bool IsSet(uint[] words, int k) => (words[k / BitsPerWord] >> (k % BitsPerWord) & 1) != 0;
}

sealed class KillTaskAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eMiaoSha, () => HandIn(eDialogSureType.eMiaoSha)),
        new(eDialogSureType.eAllMiaoSha, () => HandIn(eDialogSureType.eAllMiaoSha)),
    ];

    /// <summary>Hands in the chosen kill task, or all that are taken.</summary>
    public static void HandIn(eDialogSureType purpose)
    {
        bool one = purpose == eDialogSureType.eMiaoSha;
        NetBase.GetInstance().Require903(one ? KillTaskManager.Instance.miaoShaId : 0, one ? (byte)0 : (byte)TaskType_Kill);
    }
}
