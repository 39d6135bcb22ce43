using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The tasks.</summary>
sealed class DataReadTask() : TableReader<Task>(columns)
{
    static readonly Columns<Task> columns = new()
    {
        { "ID", (row, text) => row.taskID = UInt(text) },
        { "task_name", (row, text) => row.taskName = text },
        { "task_discrip", (row, text) => row.description = text },
        { "task_type", (row, text) => row.taskLine = (TaskType)Int(text) },
        { "start_level", (row, text) => row.startLevel = Int(text) },
        { "finish_level", (row, text) => row.finishLevel = Int(text) },
        { "show_level", (row, text) => row.showLevel = Int(text) },
        { "finish_type", (row, text) => row.finishType = (eTaskFinish)Int(text) },
        { "finish_Des", SetFinishDescription },
        { "finish_value1", SetFinishValue1 },
        { "finish_value2", SetFinishValue2 },
        { "finish_value3", SetFinishValue3 },
        { "start_NPC", (row, text) => row.acceptNPCID = UInt(text) },
        { "finish_NPC", (row, text) => row.submitNPCID = UInt(text) },
        { "start_NPC_word", (row, text) => row.startNPCDialog.AddRange(Texts(text)) },
        { "start_button_word", (row, text) => row.startBtn.AddRange(Texts(text)) },
        { "unfinish_NPC_word", (row, text) => row.progressDialog.AddRange(Texts(text)) },
        { "unfinish_button_word", (row, text) => row.progressBtn.AddRange(Texts(text)) },
        { "finish_NPC_word", (row, text) => row.finishNPCDialog.AddRange(Texts(text)) },
        { "finish_button_word", (row, text) => row.finishBtn.AddRange(Texts(text)) },
        { "reward_Resource", AddResources },
        { "reward_Item", AddRewardItems },
        { "item_ID", AddRewardItems },
        { "nextID", (row, text) => row.nextTasks.AddRange(Texts(text).Select(UInt).Where(id => id != 0)) },
        { "task_typeNum", (row, text) => row.taskOrder = UInt(text) },
        { "MapID", (row, text) => row.mapId = UInt(text) },
        { "pos", SetPosition },
        { "relatemap", (row, text) => row.relateMap = Int(text) },
        { "FunctionID", (row, text) => row.functionId = UInt(text) },
        { "animation", (row, text) => row.cutSceneId = Int(text) },
        { "difficult_task", (row, text) => row.difficultTask = Int(text) },
        { "recommend_level", (row, text) => row.recommendLevel = Int(text) },
        { "relatedActiveId", (row, text) => row.relateActiveId = Int(text) },
        { "GiveUp", (row, text) => row.isShowGiveUpBtn = Flag(text) },
    };

    readonly TaskManager manager = TaskManager.Instance;
    readonly JiangHuManager masters = JiangHuManager.Instance;
    bool mainLineBegun;

    protected override Task Row(int key) => GetOrAdd(manager.TaskHash, (uint)key);

    public override void appendAttribute(int key, string name, string value)
    {
        var task = Row(key);
        // The tasks in some lines use their fourth finish value for something else.
        if (name == "finish_value4" && task.taskLine is >= TaskType.TaskType_GuildSpring and <= TaskType.TaskType_SelkaBonfire) return;
        base.appendAttribute(key, name, value);
        if (name == "task_type") Enlist(task, (uint)key);
    }

    public override void appendOver(int key)
    {
        var task = Row(key);
        manager.setId(task.taskLine, (int)task.taskID);
    }

    public override void readOver() => manager.sortTaskOrder();

    void Enlist(Task task, uint id)
    {
        if (task.taskLine == TaskType.TaskType_Main && !mainLineBegun)
        {
            mainLineBegun = true;
            manager.FirstID = id;
        }
        manager.addTaskByLine(task);
        if (task.taskLine == TaskType.taskType_masterTask) masters.masterTaskVoList.Add(task);
    }

    static void SetFinishDescription(Task row, string text)
    {
        row.finish_Des.AddRange(Texts(text));
        row.shituTask_Des = text;
    }

    static void SetFinishValue1(Task row, string text)
    {
        row.finishParams.Add(text);
        if (!text.Contains(',')) row.finish_value1 = Int(text);
    }

    static void SetFinishValue2(Task row, string text)
    {
        row.finishParams.Add(text);
        row.shituTaskID = Int(text);
    }

    static void SetFinishValue3(Task row, string text)
    {
        row.finishParams.Add(text);
        if (!text.Contains(',')) row.finish_value3 = UInt(text);
    }

    /// <summary>Reads the currencies of the reward: "currency,amount,amount for each level" and so on.</summary>
    static void AddResources(Task row, string text)
    {
        int[] numbers = Ints(text);
        for (int i = 0; i < numbers.Length; i += 3, row.rewardResNum++)
            row.rewardRes.Add(new(numbers[i], numbers[i + 1], numbers[i + 2]));
    }

    /// <summary>Reads the items of the reward: "career,item,count" and so on.</summary>
    static void AddRewardItems(Task row, string text)
    {
        int[] numbers = Ints(text);
        for (int i = 0; i < numbers.Length; i += 3)
            row.rewardItems.Add(new(numbers[i + 1], numbers[i + 2], numbers[i]));
    }

    /// <summary>Reads the task's place: "x,height,z" names a cell of the path grid.</summary>
    static void SetPosition(Task row, string text)
    {
        if (Texts(text) is [var x, _, var z, ..]) row.mapPos = PathGrid.Center(Int(x), Int(z));
    }
}

sealed partial class Task
{
    public uint taskID, finish_value3, finish_value4, finish_value5, taskOrder, mapId, functionId;
    public string taskName = "", description = "";
    public List<string> finish_Des = [], startNPCDialog = [], startBtn = [], progressDialog = [], progressBtn = [],
        finishNPCDialog = [], finishBtn = [];
    public int finish_value1, shituTaskID, rewardResNum, task_type_value1, startLevel, finishLevel, showLevel,
        reward_banggong, reward_caifu, relateMap, difficultTask, recommendLevel, relateActiveId;
    public List<uint> nextTasks = [];
    public Vector3 mapPos;
    public eTaskFinish finishType;
    public eTaskJudgeType judgeType;
    public bool isShowGiveUpBtn;
    /// <summary>The NPC that gives the task.</summary>
    public uint acceptNPCID;
    /// <summary>The NPC to whom the player reports the finished task.</summary>
    public uint submitNPCID;
    /// <summary>The same text as <see cref="finish_Des"/>, in one piece.</summary>
    public string shituTask_Des = "";
    /// <summary>The first three finish values as they stand in the table.</summary>
    public List<string> finishParams = [];
    /// <summary>The cut-scene of the task: its row in CutScene.xml.</summary>
    public int cutSceneId;
    /// <summary>The currencies of the reward: each with its amount, and what each level of the player adds.</summary>
    public List<IdStruct> rewardRes = [];
    /// <summary>The items of the reward: each with its count and the career that gets it.</summary>
    public List<IdStruct> rewardItems = [];
    /// <summary>The line that the task belongs to.</summary>
    public TaskType taskLine;

    /// <summary>The task's place in its line, from 0.</summary>
    public int taskIndex;
}

enum eTaskJudgeType { eClient = 1, eServer }
