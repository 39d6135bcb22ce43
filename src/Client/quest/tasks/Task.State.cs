namespace Qinglan;

enum eTaskState { eInit, eCanAccept, eInProgress, eFinish, eAward }

/// <summary>The tabs of the task window.</summary>
enum eTaskType { eTaskType_Begin, eTaskType_MainLine, eTaskType_BranChLine, eTaskType_Daily, eTaskType_Active, eTaskType_Epic }

partial class Task
{
    const int EveryCareer = (int)CHARACTER_CAREER.CC_ALLCAREER;

    public eTaskState taskState;
    /// <summary>The id of an earlier task that is dropped from the rewarded tasks when this one is offered; 0 for none. The next task of a line gets
    /// this id only after it was offered for the first time.</summary>
    public uint prevTask;
    /// <summary>Whether the task could be accepted if the player's level were higher.</summary>
    public bool notEnoughLevel;
    /// <summary>For scripts: the number of rewards that the player gets; -1 until they are counted.</summary>
    public int rewardNum = -1;
    /// <summary>The index of the next line of the dialogue.</summary>
    public int currentStep;
    public int finishGateNum;
    /// <summary>The player's progress: each condition with the last count that the server has reported; for some tasks, the highest one.</summary>
    public List<IdStruct> curCondition = [];
    /// <summary>What completes the task: each condition with its count. Null until it is asked for.</summary>
    public List<IdStruct>? complateCondition;
    /// <summary>The server's time in seconds when the task ends; 0 for no limit.</summary>
    public uint underlineTime;

    public bool IsTimeLimitTask => finishType == eTaskFinish.guaji;
    public bool IsMain => taskLine == TaskType.TaskType_Main;
    /// <summary>Whether the task is finished by handing items over.</summary>
    public bool WantsItems => finishType is eTaskFinish.getItem or eTaskFinish.xingyao;

    public int GetRewardNum(CHARACTER_CAREER career) => rewardNum = rewardResNum + RewardItems(career).Count;

    public List<IdStruct> RewardItems(CHARACTER_CAREER career) =>
        rewardItems.FindAll(item => item.Value2 == EveryCareer || item.Value2 == (int)career);

    public NPC? getRelateNPC() => NPCManager.Instance.getNPCByID(taskState == eTaskState.eCanAccept ? acceptNPCID : submitNPCID);

    /// <summary>A parameter of what finishes the task; empty if the table has none.</summary>
    public string Param(int index) => finishParams.ElementAtOrDefault(index) ?? "";

    /// <summary>The first number of a parameter; 0 without one.</summary>
    public int FirstOfParam(int index) => Cells.TryInt(Param(index).Split(',')[0], out int number) ? number : 0;

    public List<IdStruct> GetTaskCondition()
    {
        if (complateCondition is not null) return complateCondition;
        complateCondition = [];
        try
        {
            foreach (var target in ReadTargets()) complateCondition.Add(target);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            Log.Error("Task脚本,GetTaskCondition:" + fault.Message);
        }
        return complateCondition;
    }

    IEnumerable<IdStruct> ReadTargets() => finishType switch
    {
        eTaskFinish.killEnemy or eTaskFinish.xingyao =>
            Cells.Ints(finishParams[0]).Select(id => new IdStruct(id, Cells.Ints(finishParams[1])[0])),
        eTaskFinish.getBindItem or eTaskFinish.getItem => Cells.Ints(finishParams[0]).Chunk(2).Select(pair => new IdStruct(pair[0], pair[1])),
        _ => [],
    };
}
