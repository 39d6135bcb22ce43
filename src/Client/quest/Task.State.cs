namespace Qinglan;

enum eTaskState { eInit, eCanAccept, eInProgress, eFinish, eAward }

partial class Task
{
    public eTaskState taskState;
    /// <summary>An earlier task that leaves the rewarded ones when this one can be accepted; 0 for none.</summary>
    public uint prevTask;
    /// <summary>The task could be accepted if the player's level were higher.</summary>
    public bool notEnoughLevel;
    /// <summary>The rewards that the player gets; -1 until they are counted.</summary>
    public int rewardNum = -1;
    /// <summary>The next line of the dialogue.</summary>
    public int currentStep;
    public int finishGateNum;
    /// <summary>Condition and count, as the server last told them.</summary>
    public List<IdStruct> curCondition = [];
    /// <summary>What completes the task; null until it is asked for.</summary>
    public List<IdStruct>? complateCondition;
    /// <summary>The server's time in seconds when the task ends; 0 for no limit.</summary>
    public uint underlineTime;
}
