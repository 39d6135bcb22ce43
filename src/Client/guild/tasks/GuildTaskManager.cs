using static Qinglan.eGuildTaskState;

namespace Qinglan;

enum eGuildTaskState { eGuildTask_CanReceive, eGuildTask_HaveReceived, eGuildTask_Finish, eGuildTask_Abandon }

/// <param name="DifficultyLevel">The task's difficulty in stars.</param>
sealed record GuildTaskVo(uint TaskId, string TaskName, int DifficultyLevel, eGuildTaskState State, string FinishExlpain,
    List<IdStruct> RewardRes, int Reward_banggong, int Reward_caifu);

sealed class AskRefreshGuildTask(bool _isCost) : ClientRequest(eC2GType.C2G_GCAskRefreshGuildTask)
{
    protected override void Write(FrameWriter w) => w.Bool(_isCost);
}

[ServerMessage(eG2CType.G2C_GSNotifyGuildTaskData)]
sealed class GCNotifyGuildTaskData : ServerMessage
{
    const int GUILD_TASK_COUNT = 4;

    List<uint> ids = [];
    byte[] states = [];
    ushort guildTaskCount;

    protected override void Read(ref FrameReader r) =>
        (ids, states, guildTaskCount) = (r.List(GUILD_TASK_COUNT, static (ref r) => r.U32()), r.Bytes(GUILD_TASK_COUNT), r.U16());

    protected override void Apply()
    {
        var manager = GuildTaskManager.Instance;
        manager.GuildTaskList.Clear();
        foreach (var (id, state) in ids.Zip(states))
            if (TaskManager.Instance.getTaskById(id) is { } task) manager.AddGuildTask(task, (eGuildTaskState)state);
        manager.DoneCount = guildTaskCount;
        Gate.Send(MsgConstant.MSG_INIT_REFRESH);
    }
}

/// <summary>Keeps the four tasks that the guild offers to the player. Once he has taken one, it works like any other task.</summary>
sealed class GuildTaskManager
{
    public const int COST_ITEM_ID = GuildRules.TaskTicket;
    const int CONSUME_SYCEE_COUNT = GuildRules.TicketPrice;

    public static GuildTaskManager Instance => One<GuildTaskManager>.Instance;

    public Dictionary<int, GuildTaskTemplate> GuildTaskHash { get; } = [];
    public List<GuildTaskVo> GuildTaskList { get; } = [];
    /// <summary>The number of guild tasks that the player has done this week.</summary>
    public int DoneCount { get; set; }
    public int RemainNum => (ViewHelper.FindPublicById(GuildRules.WeeklyTasksSetting)?.type2Data ?? 0) - DoneCount;
    public static int Tickets => (int)ItemManager.GetInstance().GetItemNumById(COST_ITEM_ID);

    /// <summary>True if the player agrees to pay with crystals for missing tickets.</summary>
    public bool isConsumeSycee;
    /// <summary>True once the player has asked for new tasks or handed one in, until he takes the next. Meanwhile the window selects its first
    /// row.</summary>
    public bool IsRefresh;
    int syceeNum;

    public void OpenWindows()
    {
        isConsumeSycee = false;
        UIManager.Instance.closeAllUI(false, false);
        UIManager.Instance.openWindowUI(UiNameConst.ui_guildTask, null);
    }

    public GuildTaskTemplate? GetGuildTaskTemplateById(uint id) => GuildTaskHash.GetValueOrDefault((int)id);

    public void AddGuildTask(Task task, eGuildTaskState state) => GuildTaskList.Add(new(task.taskID, task.taskName,
        GetGuildTaskTemplateById(task.taskID)?.Star ?? 0, state, task.description, task.rewardRes, task.reward_banggong, task.reward_caifu));

    /// <summary>True if the player has no guild task in progress.</summary>
    public bool IsFinishAll() => !GuildTaskList.Exists(task => task.State == eGuildTask_HaveReceived);

    /// <summary>The number of tickets that new tasks cost.</summary>
    public int ConsumeNum() => Math.Max(GuildTaskList.Count(task => task.State is not (eGuildTask_Finish or eGuildTask_Abandon)) - 1, 0);

    public void AskRefresh()
    {
        int missing = ConsumeNum() - Tickets;
        if (RemainNum <= 0) ViewHelper.DisplayMessageLanguage("eGuild_TaskHasBeenCompleted");
        else if (!IsFinishAll()) ViewHelper.DisplayMessageLanguage("eGuild_TaskHasNotBeenCompletedd");
        else if (missing <= 0) Refresh(paysCrystals: false);
        else if (!isConsumeSycee) ViewHelper.DisplayMessageLanguage("eGuild_RefreshNotEnough");
        else
        {
            syceeNum = missing * CONSUME_SYCEE_COUNT;
            UIManager.Instance.ShowDialog(eDialogSureType.eGuildTaskConsume, ViewHelper.FormatLanguage("eGuild_SpendMoneyCommit", syceeNum, missing),
                about: new(() => ConsumeNum() - Tickets, AskRefresh));
        }
    }

    public void DialogSure()
    {
        if (ViewHelper.CheckIsHava(eGoldType.shuijing, syceeNum, true)) Refresh(paysCrystals: true);
    }

    public void AskAcceptedTask(int row)
    {
        if (RemainNum <= 0) ViewHelper.DisplayMessageLanguage("eGuild_TaskHasBeenCompleted");
        else if (!IsFinishAll()) ViewHelper.DisplayMessageLanguage("eGuild_TaskHasNotBeenCompleted");
        else
        {
            IsRefresh = false;
            new GCAcceptTask(GuildTaskList[row].TaskId).Send();
            ViewHelper.DisplayMessageLanguage("eGuild_TaskReceiveSuccess");
        }
    }

    public void ClearData()
    {
        GuildTaskList.Clear();
        syceeNum = 0;
        isConsumeSycee = false;
        IsRefresh = false;
    }

    void Refresh(bool paysCrystals)
    {
        IsRefresh = true;
        new AskRefreshGuildTask(paysCrystals).Send();
    }
}
